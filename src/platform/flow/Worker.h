#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

// Does work beside the game on one thread, one piece after the other. What
// it works on belongs to it alone; to hear of a result see `RunLoop::later`.
class Worker {
public:
    static Worker& instance();
    static Worker& forDisk();  // writes: whoever waits for them doesn't wait for pictures, too
    ~Worker();

    void add(std::function<void()> work);          // done before the program ends, in this order
    void addForLater(std::function<void()> work);  // when nothing else is left, or never
    void beginWithTheRest();                       // what is for later waits until the game has shown itself

    void finish();  // waits for what has to be done
    void finishAll();

private:
    Worker() = default;
    void put(std::deque<std::function<void()>>& queue, std::function<void()> work);
    void run();

    std::mutex _lock;
    std::condition_variable _changed;
    std::deque<std::function<void()>> _work, _later;
    enum { IDLE, WORKING, WORKING_FOR_LATER } _state = IDLE;
    bool _hasTime = false;  // for what is for later
    bool _isEnding = false;
    std::thread _thread;
};
