/*
 * Shows a web page inside a game window and sorts the links that are followed in it. The PageView
 * exists only while the window is in front: openPage makes it, and going back or leaving destroys
 * it, so each return loads the first address anew. _locationWillChange decides for each link
 * whether the page may follow it or the game handles it instead. Locations are reported to the
 * statistics without their query.
 */
#include "social/WebViewWindow.h"

#include <iostream>
#include <map>

#include "data/TrackerUtil.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Browser.h"
#include "social/PageLinks.h"
#include "ui/WindowManager.h"

namespace {

constexpr double MARGIN = 30, TOP = 130, BOTTOM = 60;
constexpr std::string_view PRIVATE = "data:";  // before links that are meant for the game
constexpr std::string_view FACEBOOK_POST = "data:facebook://post?",
                           TWEET = "data:twitter://post?message=", BROWSER = "data:browser:";

// A text without this start comes back whole, so links with and without the game's prefix can take
// the same path.
std::string behind(const std::string& text, std::string_view start) {
    return text.starts_with(start) ? text.substr(start.size()) : text;
}

bool holds(const std::string& text, std::string_view part) {
    return text.find(part) != std::string::npos;
}

// Without what the page was asked, but with its mark.
std::string pathOf(const std::string& location) {
    // For "page?id=5#top?x=1" the path is "page" and the mark "#top", so "page#top" is reported.
    // The min calls cover a missing '#' or '?', where find gives npos.
    const std::size_t mark = std::min(location.find('#'), location.size());
    const std::string path = location.substr(0, std::min(location.find('?'), mark));
    if (mark == location.size()) return path;
    return path + location.substr(mark, location.find_first_of("#?", mark + 1) - mark);
}

}  // namespace

WebViewWindow::WebViewWindow(WindowManager& manager, std::string_view windowId, std::string_view titleTextureName,
                             std::string url, std::string_view label)
    : BaseWindow(manager, windowId, WindowType::MODAL), _title(titleTextureName), _url(std::move(url)), _label(label) {}

void WebViewWindow::_onInit() {
    setWindowSize(WindowSize::LARGE);
    addTitle(_title);
    addScene("window_common_lawn", windowHeight() - BOTTOM);
    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &WebViewWindow::placePage);
}

void WebViewWindow::openPage() {
    // Called both when the window is ready and when it comes to the front; the check for _page
    // keeps the second call from loading the page twice.
    if (_page || !isInFront() || isClosing()) return;
    _page = make<PageView>(*this, windowWidth() - 2 * MARGIN, windowHeight() - TOP - BOTTOM);
    placePage();
    // The page is a child of the stage's native layer and not of the window, so it doesn't move
    // along and placePage has to convert the window's coordinates.
    Stage::instance().nativeLayer().addChild(*_page);
    _page->load(_url);
}

void WebViewWindow::placePage() {
    if (!_page) return;
    const Point corner = toStage({MARGIN, TOP});
    _page->moveTo(corner.x, corner.y);
    // The scale is the width of one window unit on the stage: if the corner lies at 60 and the
    // point one unit further at 62, it is 2.
    _page->setScale((toStage({MARGIN + 1, TOP}).x - corner.x));
}

void WebViewWindow::forceBack() {
    if (_page) _page->back();
}

// False keeps the page where it is. The tests look for a part anywhere in the address and the
// first match wins, so their order matters.
bool WebViewWindow::_locationWillChange(const std::string& location) {
    const std::string lineHost = Settings::instance().text("line.host");
    // An empty host would be found in every address and send each link out of the game.
    if (!lineHost.empty() && holds(location, lineHost)) return leaveGame(location, location);
    if (holds(location, "facebook://")) {
        report(location);
        postToWall(location);
        return false;
    }
    if (holds(location, "twitter://")) {
        // Reported only if the tweet was taken on, whereas wall posts are reported before they are
        // tried.
        if (pageLinks::tweet(unescapeValue(behind(location, TWEET)))) report(location);
        return false;
    }
    // "data:mailto:x" leaves as "mailto:x", since the browser has no use for the prefix.
    if (holds(location, "mailto:")) return leaveGame(location, behind(location, PRIVATE));
    if (holds(location, "browser:")) return leaveGame(location, behind(location, BROWSER));
    // A mark may trigger something in the game, yet the page still follows the link.
    if (holds(location, "#")) {
        report(location);
        checkHash(location);
    }
    return true;
}

void WebViewWindow::_loadComplete(const std::string& location) {
    report(location);
    // At each return to this window there would be no way out.
    if (!std::exchange(_hasOfferedFacebook, true)) checkHash(location);
}

void WebViewWindow::errorHandler(const std::string& location) {
    std::cerr << "The page " << location.substr(0, location.find_first_of("?#")) << " can't be shown\n";
}

bool WebViewWindow::leaveGame(const std::string& location, const std::string& address) {
    report(location);
    Browser::instance().open(address);
    return false;
}

void WebViewWindow::postToWall(const std::string& location) {
    std::map<std::string, std::string, std::less<>> values;
    const std::string query = behind(location, FACEBOOK_POST);
    // Splits "name=A&caption=B%20C" into name "A" and caption "B C". At the last pair end is the
    // query's size, so start passes it and the loop stops.
    for (std::size_t start = 0; start < query.size();) {
        const std::size_t end = std::min(query.find('&', start), query.size());
        const std::string pair = query.substr(start, end - start);
        const std::size_t sign = std::min(pair.find('='), pair.size());
        const std::string value = pair.substr(std::min(sign + 1, pair.size()));
        // The value is cut at a further '=' before it is unescaped, so an equals sign inside it
        // has to arrive escaped.
        values[pair.substr(0, sign)] = unescapeValue(value.substr(0, value.find('=')));
        start = end + 1;
    }
    // Names that the link leaves out become empty strings through operator[].
    pageLinks::postToWall(manager(), {values["name"], values["caption"], values["message"], values["description"],
                                      values["linkUrl"], values["imageUrl"]});
}

void WebViewWindow::checkHash(const std::string& location) {
    const std::size_t start = location.find('#');
    if (start == std::string::npos) return;
    // Takes the text up to a second '#': "page#show_facebook#x" gives "show_facebook". Without a
    // second one the length is huge and substr stops at the end.
    const std::string mark = location.substr(start + 1, location.find('#', start + 1) - start - 1);
    if (holds(mark, "show_facebook")) pageLinks::offerFacebook(manager());
}

void WebViewWindow::report(const std::string& location) const {
    if (!location.empty()) TrackerUtil::sendWebViewEvent(pathOf(location), _label);
}
