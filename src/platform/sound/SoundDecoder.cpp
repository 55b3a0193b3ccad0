/*
 * Runs queued work in order on one thread, which the first `add` starts. `_lock` guards the queue
 * and `_isBusy`, and `_changed` wakes both the thread and `finish`.
 */
#include "platform/sound/SoundDecoder.h"

SoundDecoder& SoundDecoder::instance() {
    static SoundDecoder decoder;
    return decoder;
}

SoundDecoder::~SoundDecoder() {
    // `_thread` is declared last, so it is joined before the members it uses are destroyed.
    _thread.request_stop();
    _changed.notify_all();
}

void SoundDecoder::add(std::function<void()> work) {
    {
        const std::lock_guard guard(_lock);
        _work.push_back(std::move(work));
        if (!_thread.joinable()) _thread = std::jthread([this](const std::stop_token& stop) { run(stop); });
    }
    _changed.notify_all();
}

void SoundDecoder::finish() {
    std::unique_lock guard(_lock);
    _changed.wait(guard, [this] { return _work.empty() && !_isBusy; });
}

void SoundDecoder::run(const std::stop_token& stop) {
    std::unique_lock guard(_lock);
    // Once the program ends, what is left is left.
    while (_changed.wait(guard, stop, [this] { return !_work.empty(); }) && !stop.stop_requested()) {
        const std::function<void()> work = std::move(_work.front());
        _work.pop_front();
        // Set under the same lock as the removal, so `finish` can't take an empty queue for
        // finished work.
        _isBusy = true;
        guard.unlock();
        work();
        guard.lock();
        _isBusy = false;
        _changed.notify_all();
    }
}
