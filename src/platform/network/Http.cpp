#include "platform/network/Http.h"

#include "platform/data/Escape.h"
#include "platform/data/Files.h"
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

void Http::replace(std::unique_ptr<Http> by) {
    current() = std::move(by);
}

std::string HttpRequest::fullAddress() const {
    if (query.empty()) return address;
    return address + (address.find('?') == std::string::npos ? '?' : '&') + joined(query);
}

std::string HttpRequest::body() const {
    return joined(form);
}

int Http::send(Owner& owner, HttpRequest request, Answered answered, Progress progress) {
    const int number = ++_lastNumber;
    _open.insert(number);
    answered = [this, self = OwnerHandle(*this), number, answered = std::move(answered)](const HttpAnswer& answer) {
        if (self.isAlive() && _open.erase(number) > 0) answered(answer);
    };
    if (progress) {
        progress = [this, number, progress = std::move(progress)](std::size_t loaded, std::size_t expected) {
            if (_open.contains(number)) progress(loaded, expected);
        };
    }
    if (const auto content = Files::player().readAddress(request.address)) {
        RunLoop::instance().later(owner, [answered = std::move(answered), content = *content] {
            answered({HttpAnswer::Outcome::DONE, 200, content});
        });
    } else {
        start(number, owner, std::move(request), std::move(answered), std::move(progress));
    }
    return number;
}

void Http::close(int request) {
    if (_open.erase(request) > 0) stop(request);
}
