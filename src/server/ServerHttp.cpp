/*
 * Hands a request straight to the game server in memory and passes the answer back through a timer
 * on the run loop, not from within start(). Where isOff is set or the address is not the server's,
 * an empty answer follows after the shortest delay.
 */
#include "server/ServerHttp.h"

#include <algorithm>

#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"

void ServerHttp::start(int, Owner& owner, HttpRequest request, Answered answered, Progress) {
    const std::string& address = _server.setup().address;
    HttpAnswer answer;
    int delay = 1;
    if (!isOff && request.address.starts_with(address)) {
        const std::string whole = request.fullAddress(), asked = whole.substr(address.size());
        // Without a "?" the mark is the length, and the min in the next line keeps substr() in
        // range, so the query is empty.
        const std::size_t mark = std::min(asked.find('?'), asked.size());
        PageVisit visit{asked.substr(std::min(mark + 1, asked.size()))};
        if (!request.headers.empty()) visit.authorization = request.headers.front().second;  // the game sends no other
        ServerAnswer sent =
            _server.answer(asked.substr(0, mark), request.body(), Clock::instance().sinceEpoch(), visit);
        const bool isWhole = sent.missing == 0 && !sent.isSilent && (!request.form.empty() || sent.status == 200);
        answer.status = sent.status;
        if (isWhole) {
            answer.outcome = HttpAnswer::Outcome::DONE;
            answer.body = std::move(sent.body);
        }
        delay = sent.isSilent ? request.patience : std::max(sent.delay, 1);
        // With a patience of 5000 and a delay of 8000 the client gets an empty answer after 5000.
        if (delay > request.patience) answer = {};
        delay = std::min(delay, request.patience);
    }
    RunLoop::instance().setTimer(owner, delay,
                                 [answered = std::move(answered), answer = std::move(answer)] { answered(answer); });
}
