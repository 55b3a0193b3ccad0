#pragma once

#include <httplib.h>

#include <atomic>
#include <functional>
#include <vector>

// The threads on which a server answers, one for each caller. Once somebody waits for one, the slow callers have to go.
class Places : public httplib::TaskQueue {
public:
    explicit Places(int port) : _port(port) {}

    // Newer versions of the library want to hear whether there was room.
    auto enqueue(std::function<void()> answer) -> decltype(httplib::ThreadPool(0).enqueue(answer)) override;
    void on_idle() override;  // nobody has come for a while
    void shutdown() override { _threads.shutdown(); }

    static std::vector<int> callersOf(int port);  // their connections

private:
    static constexpr int COUNT = 64;

    const int _port;
    std::atomic<int> _taken = 0;  // or waited for
    httplib::ThreadPool _threads{COUNT};
};
