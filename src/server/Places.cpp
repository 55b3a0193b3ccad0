#include "server/Places.h"

#include <sys/ioctl.h>

#include <cstdlib>
#include <filesystem>

namespace {

// He hasn't said his question, or doesn't take his answer. Whoever still waits for a place has said something that nobody
// has read.
bool isSlow(int caller) {
    constexpr unsigned PATIENCE = 250;  // milliseconds
    tcp_info info{};
    socklen_t size = sizeof info;
    int unread = 0;
    return getsockopt(caller, IPPROTO_TCP, TCP_INFO, &info, &size) == 0 && info.tcpi_last_data_sent > PATIENCE &&
           ioctl(caller, FIONREAD, &unread) == 0 && unread == 0;
}

}  // namespace

auto Places::enqueue(std::function<void()> answer) -> decltype(_threads.enqueue(answer)) {
    ++_taken;
    on_idle();
    return _threads.enqueue([this, answer = std::move(answer)] {
        answer();
        --_taken;
    });
}

void Places::on_idle() {
    if (_taken <= COUNT) return;
    std::vector<int> callers = callersOf(_port);
    std::erase_if(callers, [](int caller) { return !isSlow(caller); });
    // Only now, since the first to go makes room for one who waits, and his question is read.
    for (const int caller : callers) ::shutdown(caller, SHUT_RDWR);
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
