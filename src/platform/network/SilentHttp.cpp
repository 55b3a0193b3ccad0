/*
 * Answers from the prepared list on a later turn, as a real network would, and keeps each request
 * for tests to look at.
 */
#include "platform/network/SilentHttp.h"

#include "platform/flow/RunLoop.h"

void SilentHttp::start(int, Owner& owner, HttpRequest request, Answered answered, Progress progress) {
    const auto found = _answers.find(request.address);
    const HttpAnswer answer = found == _answers.end() ? HttpAnswer{} : found->second;
    // Moved only now, because the search above needs its address.
    _requests.push_back(std::move(request));

    RunLoop::instance().later(owner, [answer, answered = std::move(answered), progress = std::move(progress)] {
        if (progress && answer.isDone()) progress(answer.body.size(), answer.body.size());
        answered(answer);
    });
}
