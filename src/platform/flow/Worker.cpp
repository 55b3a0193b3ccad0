/*
 * Runs queued functions on one thread for each worker, started by the first put(). The lock guards
 * queues and flags but is let go of while a piece runs, so more can be added meanwhile. A piece
 * leaves its queue only when done, so an empty queue tells finish() that nothing is still running.
 */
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
    }
    _changed.notify_all();
    if (_thread.joinable()) _thread.join();
}

void Worker::add(std::function<void()> work) {
    const auto once = [work = std::move(work)] {
        work();
        return false;
    };
    put(_work, once, false);
}

void Worker::addForLater(std::function<bool()> piece, bool isUrgent) {
    put(_later, std::move(piece), isUrgent);
}

void Worker::beginWithTheRest() {
    {
        const std::lock_guard guard(_lock);
        if (std::exchange(_hasTime, true)) return;
    }
    _changed.notify_all();
}

void Worker::put(Queue& queue, std::function<bool()> work, bool isFirst) {
    {
        const std::lock_guard guard(_lock);
        queue.insert(isFirst ? queue.begin() : queue.end(), std::move(work));
        if (!_thread.joinable()) _thread = std::thread([this] { run(); });
    }
    _changed.notify_all();
}

bool Worker::isBusy() {
    const std::lock_guard guard(_lock);
    return !_work.empty();
}

void Worker::finish() {
    std::unique_lock guard(_lock);
    _changed.wait(guard, [this] { return _work.empty(); });
}

void Worker::finishAll() {
    beginWithTheRest();
    std::unique_lock guard(_lock);
    _changed.wait(guard, [this] { return _work.empty() && _later.empty(); });
}

void Worker::run() {
    std::unique_lock guard(_lock);
    for (;;) {
        _changed.wait(guard, [this] { return _isEnding || !_work.empty() || (_hasTime && !_later.empty()); });
        // On ending, _work is still drained, while what is left in _later is dropped.
        if (_isEnding && _work.empty()) return;
        Queue& queue = _work.empty() ? _later : _work;
        // Stays valid while unlocked: inserting into a list moves no other element, and only this
        // thread erases.
        const auto current = queue.begin();
        guard.unlock();
        const bool hasMore = (*current)();
        // Done before locking again, so that destructors of captured objects don't run under the
        // lock.
        if (!hasMore) *current = {};  // with all that it holds
        guard.lock();
        if (hasMore) continue;
        queue.erase(current);
        _changed.notify_all();
    }
}
