/*
 * Numbers requests and lets them answer only while they are open. send() enters the number in
 * _open, wraps both callbacks so that they look there first, then reads a file of the player's
 * folder or calls start(). The first answer or close() takes the number out, and what comes after
 * it is dropped. The other functions write and read escaped names and values.
 */
#include "platform/network/Http.h"

#include <algorithm>

#include "platform/data/Escape.h"
#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"
#include "platform/network/CurlHttp.h"

namespace {

std::unique_ptr<Http>& current() {
    static std::unique_ptr<Http> http = std::make_unique<CurlHttp>();
    return http;
}

std::string joined(const HttpRequest::Values& values) {
    std::string text;
    for (const auto& [name, value] : values) {
        if (!text.empty()) text += '&';
        text += escapeValue(name) + '=' + escapeValue(value);
    }
    return text;
}

}  // namespace

Http& Http::instance() {
    return *current();
}

// Destroys the former Http, so a reference that instance() gave before must not be used
// afterwards.
void Http::replace(std::unique_ptr<Http> by) {
    current() = std::move(by);
}

int HttpRequest::usualPatience() {
    static const int patience = static_cast<int>(Settings::instance().number("http.idleTimeout"));
    return patience;
}

std::string HttpRequest::fullAddress() const {
    if (query.empty()) return address;
    return address + (address.find('?') == std::string::npos ? '?' : '&') + joined(query);
}

std::string HttpRequest::body() const {
    return joined(form);
}

// Splits each pair at its first '=', skips pairs without one and lets the last of equal names win:
// "a=1&b&a=2=3" gives only a, with "2=3".
std::map<std::string, std::string, std::less<>> readValues(std::string_view text) {
    std::map<std::string, std::string, std::less<>> values;
    while (!text.empty()) {
        const std::string_view pair = text.substr(0, text.find('&'));
        text.remove_prefix(std::min(pair.size() + 1, text.size()));
        const std::size_t sign = pair.find('=');
        if (sign != pair.npos) {
            values.insert_or_assign(unescapeValue(pair.substr(0, sign)), unescapeValue(pair.substr(sign + 1)));
        }
    }
    return values;
}

int Http::send(Owner& owner, HttpRequest request, Answered answered, Progress progress) {
    const int number = ++_lastNumber;
    _open.insert(number);
    answered = [this, self = OwnerHandle(*this), number, answered = std::move(answered)](const HttpAnswer& answer) {
        // The set is gone with its Http, so self is asked first. erase() lets just one answer
        // through.
        if (self.isAlive() && _open.erase(number) > 0) answered(answer);
    };
    if (progress) {
        progress = [this, number, progress = std::move(progress)](std::size_t loaded, std::size_t expected) {
            if (_open.contains(number)) progress(loaded, expected);
        };
    }
    if (request.isOwnFile) {
        HttpAnswer answer;
        if (auto content = Files::player().readAddress(request.address)) {
            answer = {HttpAnswer::Outcome::DONE, 200, std::move(*content)};
        }
        // Waits for a later turn so that the caller has the number before the answer. A file that
        // can't be read leaves the outcome FAILED.
        RunLoop::instance().later(owner,
                                  [answered = std::move(answered), answer = std::move(answer)] { answered(answer); });
    } else {
        start(number, owner, std::move(request), std::move(answered), std::move(progress));
    }
    return number;
}

void Http::close(int request) {
    if (_open.erase(request) > 0) stop(request);
}
