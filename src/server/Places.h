#pragma once

#include <httplib.h>

#include <atomic>
#include <functional>
#include <vector>

// The threads on which a server answers, one for each caller. Whoever comes when all are taken gets that of the slowest.
class Places : public httplib::TaskQueue {
public:
    explicit Places(int port) : _port(port) {}

    void enqueue(std::function<void()> answer) override;
    void shutdown() override { _threads.shutdown(); }

    static std::vector<int> callersOf(int port);  // their connections

private:
    static constexpr int COUNT = 64;

    const int _port;
    std::atomic<int> _taken = 0;
    httplib::ThreadPool _threads{COUNT};
};
