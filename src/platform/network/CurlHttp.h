#pragma once

#include <cstdint>

#include "platform/network/Http.h"

// The network. Transfers run beside each other without a thread: the run loop looks after them while there are any.
class CurlHttp : public Http {
public:
    CurlHttp();
    ~CurlHttp() override;

protected:
    void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) override;
    void stop(int number) override;

private:
    struct Transfer;

    void perform();
    void advance();
    void watch(Transfer& transfer);
    void finish(Transfer& transfer, HttpAnswer answer);

    void* _curl;
    std::vector<std::unique_ptr<Transfer>> _transfers;
    int _timer = 0;
};
