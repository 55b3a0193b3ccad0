#include "server/Places.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>

namespace {

// For how long he has heard nothing, because he is slow to say his question or to take his answer.
std::int64_t silenceOf(int caller) {
    tcp_info info{};
    socklen_t size = sizeof info;
    if (getsockopt(caller, IPPROTO_TCP, TCP_INFO, &info, &size) != 0 || info.tcpi_state != TCP_ESTABLISHED) return -1;
    return info.tcpi_last_data_sent;
}

}  // namespace

void Places::enqueue(std::function<void()> answer) {
    if (++_taken > COUNT) {
        const std::vector<int> callers = callersOf(_port);
        const auto slowest = std::ranges::max_element(callers, {}, silenceOf);
        if (slowest != callers.end()) ::shutdown(*slowest, SHUT_RDWR);
    }
    _threads.enqueue([this, answer = std::move(answer)] {
        answer();
        --_taken;
    });
}

std::vector<int> Places::callersOf(int port) {
    std::vector<int> callers;
    std::error_code error;
    for (const auto& open : std::filesystem::directory_iterator("/proc/self/fd", error)) {
        const int file = std::atoi(open.path().filename().c_str());
        sockaddr_in own{}, other{};
        const auto ask = [file](auto question, sockaddr_in& answer) {
            socklen_t size = sizeof answer;
            return question(file, reinterpret_cast<sockaddr*>(&answer), &size) == 0;
        };
        const bool isConnection = ask(getsockname, own) && ask(getpeername, other) && own.sin_family == AF_INET;
        if (isConnection && ntohs(own.sin_port) == port) callers.push_back(file);
    }
    return callers;
}
