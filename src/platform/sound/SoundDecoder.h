#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

// Does work beside the game, one piece after the other.
class SoundDecoder {
public:
    static SoundDecoder& instance();
    ~SoundDecoder();

    void add(std::function<void()> work);
    void finish();  // waits until all is done

private:
    SoundDecoder() = default;
    void run(const std::stop_token& stop);

    std::mutex _lock;
    std::condition_variable_any _changed;
    std::deque<std::function<void()>> _work;
    bool _isBusy = false;
    std::jthread _thread;
};
