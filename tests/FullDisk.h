#pragma once

#include <sys/resource.h>

#include <csignal>

// While it lasts, no file of the program can grow beyond its first bytes.
class FullDisk {
public:
    explicit FullDisk(rlim_t bytes = 1) {
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &_before);
        const rlimit limit{bytes, _before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &_before); }
    FullDisk(const FullDisk&) = delete;

private:
    rlimit _before{};
};
