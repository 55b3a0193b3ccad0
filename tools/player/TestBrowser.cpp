/*
 * Acts as a browser on the list of addresses that the game has opened, the last of which is the
 * page in view. Pages come straight from the test server's answer() and are parsed into lines;
 * follow() uses their links and text() their words. Nothing is cached, so each look at a page asks
 * the server again.
 */
#include "TestBrowser.h"

#include "platform/data/Html.h"
#include "platform/data/Settings.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/network/Address.h"
#include "platform/services/Browser.h"

namespace testBrowser {

namespace {

std::vector<HtmlLine> load(TestServer& server, const std::string& address) {
    const std::string asked = address.substr(std::min(server.server.setup().address.size(), address.size()));
    const std::size_t mark = std::min(asked.find('?'), asked.size());
    const PageVisit visit{asked.substr(std::min(mark + 1, asked.size()))};
    return readHtml(server.server.answer(asked.substr(0, mark), "", Clock::instance().sinceEpoch(), visit).body);
}

std::vector<std::string> links(const std::vector<HtmlLine>& page) {
    std::vector<std::string> addresses;
    for (const HtmlLine& line : page) {
        if (line.kind == HtmlLine::Kind::LINK) addresses.push_back(line.address);
    }
    return addresses;
}

}  // namespace

bool follow(TestServer& server, int link) {
    std::vector<std::string>& opened = Browser::instance().opened;
    if (opened.empty()) return false;
    // A copy, because the push_back() below may move the strings of the list.
    const std::string page = opened.back();
    const auto choices = links(load(server, page));
    if (link < 1 || link > static_cast<int>(choices.size())) return false;
    opened.push_back(resolveAddress(page, choices[static_cast<std::size_t>(link - 1)]));
    // Outside of tests the server starts the game with such an address by itself.
    for (const std::string& next : links(load(server, opened.back()))) {
        if (!next.starts_with(Settings::instance().text("app.scheme"))) continue;
        // The address is captured by value, since the list of links is gone after the loop, before
        // the frame below is advanced.
        RunLoop::instance().post(
            [next] { RunLoop::instance().dispatchEventWith(RunLoop::INVOKE, false, std::vector<std::string>{next}); });
    }
    RunLoop::instance().advanceFrame();
    return true;
}

std::string text(TestServer& server) {
    std::string all;
    if (Browser::instance().opened.empty()) return all;
    const std::string& address = Browser::instance().opened.back();
    if (!address.starts_with(server.server.setup().address)) return address + "\n";
    for (const HtmlLine& line : load(server, address)) all += line.text + "\n";
    return all;
}

}  // namespace testBrowser
