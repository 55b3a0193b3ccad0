#pragma once

#include <condition_variable>
#include <functional>
#include <list>
#include <mutex>
#include <thread>

// Does work beside the game on one thread, one piece after the other. What
// it works on belongs to it alone; to hear of a result see `RunLoop::later`.
class Worker {
public:
    static Worker& instance();
    static Worker& forDisk();  // writes: whoever waits for them doesn't wait for pictures, too
    ~Worker();

    void add(std::function<void()> work);  // done before the program ends, in this order
    // When nothing else is left, or never. Called again as long as it says that there is more, so that other work needn't
    // wait for all of it. What is urgent goes before the rest of this kind.
    void addForLater(std::function<bool()> piece, bool isUrgent = false);
    void beginWithTheRest();  // what is for later waits until the game has shown itself

    bool isBusy();  // with what has to be done
    void finish();  // waits for that
    void finishAll();

private:
    using Queue = std::list<std::function<bool()>>;  // what is being done stays in it

    Worker() = default;
    void put(Queue& queue, std::function<bool()> work, bool isFirst);
    void run();

    std::mutex _lock;
    std::condition_variable _changed;
    Queue _work, _later;
    bool _hasTime = false;  // for what is for later
    bool _isEnding = false;
    std::thread _thread;
};
