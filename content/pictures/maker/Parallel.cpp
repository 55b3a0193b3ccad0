/*
 * Threads draw numbers from one atomic counter, so a slow job holds up only its own thread. A
 * failed job doesn't stop the rest; of several errors the last one stored is passed on.
 */
#include "Parallel.h"

#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

void forEach(std::size_t count, const std::function<void(std::size_t)>& job) {
    std::atomic<std::size_t> next = 0;
    std::exception_ptr error;
    std::mutex lock;
    const auto work = [&] {
        for (std::size_t i = next++; i < count; i = next++) {
            try {
                job(i);
            } catch (...) {
                const std::lock_guard guard(lock);
                error = std::current_exception();
            }
        }
    };
    {
        // The threads are joined where this block ends, so `error` is read only after all jobs.
        std::vector<std::jthread> threads;
        for (unsigned i = 0; i < std::max(1U, std::thread::hardware_concurrency()); ++i) threads.emplace_back(work);
    }
    if (error) std::rethrow_exception(error);
}
