#include "platform/flow/Worker.h"

#include <utility>

Worker& Worker::instance() {
    static Worker worker;
    return worker;
}

Worker& Worker::forDisk() {
    static Worker worker;
    return worker;
}

Worker::~Worker() {
    {
        const std::lock_guard guard(_lock);
        _isEnding = true;
        _later.clear();
    }
    _changed.notify_all();
    if (_thread.joinable()) _thread.join();
}

void Worker::add(std::function<void()> work) {
    put(_work, std::move(work));
}

void Worker::addForLater(std::function<void()> work) {
    put(_later, std::move(work));
}

void Worker::beginWithTheRest() {
    {
        const std::lock_guard guard(_lock);
        if (std::exchange(_hasTime, true)) return;
    }
    _changed.notify_all();
}

void Worker::put(std::deque<std::function<void()>>& queue, std::function<void()> work) {
    {
        const std::lock_guard guard(_lock);
        queue.push_back(std::move(work));
        if (!_thread.joinable()) _thread = std::thread([this] { run(); });
    }
    _changed.notify_all();
}

void Worker::finish() {
    std::unique_lock guard(_lock);
    _changed.wait(guard, [this] { return _work.empty() && _state != WORKING; });
}

void Worker::finishAll() {
    beginWithTheRest();
    std::unique_lock guard(_lock);
    _changed.wait(guard, [this] { return _work.empty() && _later.empty() && _state == IDLE; });
}

void Worker::run() {
    std::unique_lock guard(_lock);
    for (;;) {
        _changed.wait(guard, [this] { return _isEnding || !_work.empty() || (_hasTime && !_later.empty()); });
        if (_work.empty() && _later.empty()) return;
        _state = _work.empty() ? WORKING_FOR_LATER : WORKING;
        auto& queue = _work.empty() ? _later : _work;
        std::function<void()> work = std::move(queue.front());
        queue.pop_front();
        guard.unlock();
        work();
        work = {};  // with all that it holds
        guard.lock();
        _state = IDLE;
        _changed.notify_all();
    }
}
