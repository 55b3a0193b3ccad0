#pragma once

#include <map>

#include "platform/network/Http.h"

// No network at all: every request fails, except those whose answers a test has given beforehand.
class SilentHttp : public Http {
public:
    void answer(std::string address, HttpAnswer answer) {
        _answers.insert_or_assign(std::move(address), std::move(answer));
    }
    const std::vector<HttpRequest>& requests() const { return _requests; }

protected:
    void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) override;

private:
    std::map<std::string, HttpAnswer> _answers;  // by address, without the query
    std::vector<HttpRequest> _requests;
};
