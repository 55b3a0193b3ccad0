#include "server/ServerHttp.h"

#include <algorithm>

#include "platform/data/Settings.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"

void ServerHttp::start(int, Owner& owner, HttpRequest request, Answered answered, Progress) {
    const std::string& address = _server.setup().address;
    HttpAnswer answer;
    int delay = 1;
    if (!isOff && request.address.starts_with(address)) {
        const std::string path = request.address.substr(address.size(), request.address.find('?') - address.size());
        ServerAnswer sent = _server.answer(path, request.body(), Clock::instance().sinceEpoch());
        const bool isWhole = sent.missing == 0 && !sent.isSilent && (!request.form.empty() || sent.status == 200);
        answer.status = sent.status;
        if (isWhole) {
            answer.outcome = HttpAnswer::Outcome::DONE;
            answer.body = std::move(sent.body);
        }
        const int patience = static_cast<int>(Settings::instance().number("http.idleTimeout"));
        delay = sent.isSilent ? patience : std::max(sent.delay, 1);
        if (delay > patience) answer = {};
        delay = std::min(delay, patience);
    }
    RunLoop::instance().setTimer(owner, delay,
                                 [answered = std::move(answered), answer = std::move(answer)] { answered(answer); });
}
