#include "platform/services/SecondStart.h"

#include <fcntl.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <array>
#include <vector>

#include "platform/data/Files.h"
#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr std::string_view NAME = "running";
constexpr int MILLISECONDS_BETWEEN_LOOKS = 100;
constexpr std::size_t LONGEST_ADDRESS = 4096;

int openSocket() {
    return socket(AF_UNIX, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
}

// Calls the function with the place of the socket. A path may
// have 107 letters only, so it goes by way of the open folder.
template <class Function>
bool atSocket(Function function) {
    const int folder = open(Files::player().folder().c_str(), O_PATH | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0) return false;
    sockaddr_un place{.sun_family = AF_UNIX};
    const std::string path = "/proc/self/fd/" + std::to_string(folder) + "/" + std::string(NAME);
    path.copy(place.sun_path, sizeof(place.sun_path) - 1);
    const bool isDone = function(reinterpret_cast<const sockaddr*>(&place), sizeof(place)) >= 0;
    close(folder);
    return isDone;
}

void removeSocket() {
    std::error_code error;
    std::filesystem::remove(Files::player().folder() / NAME, error);
}

}  // namespace

SecondStart::SecondStart() : _socket(openSocket()) {
    const auto join = [this](const sockaddr* place, socklen_t size) { return connect(_socket, place, size); };
    const auto listen = [this](const sockaddr* place, socklen_t size) { return bind(_socket, place, size); };
    if (!atSocket(join)) {
        removeSocket();  // of a game that ended suddenly
        if (atSocket(listen)) {
            RunLoop::instance().setTimer(
                *this, MILLISECONDS_BETWEEN_LOOKS, [this] { look(); }, true);
            return;
        }
    }
    close(_socket);
    _socket = -1;
}

SecondStart::~SecondStart() {
    if (_socket < 0) return;
    close(_socket);
    removeSocket();
}

bool SecondStart::isOwnAddress(const std::string& address) {
    const std::string scheme = Settings::instance().text("app.scheme");
    return !scheme.empty() && address.starts_with(scheme + "://");
}

bool SecondStart::passOn(const std::string& address) {
    const int visitor = openSocket();
    const bool isTaken = address.size() <= LONGEST_ADDRESS && atSocket([&](const sockaddr* place, socklen_t size) {
                             return sendto(visitor, address.data(), address.size(), 0, place, size);
                         });
    close(visitor);
    return isTaken;
}

void SecondStart::look() {
    std::array<char, LONGEST_ADDRESS> letters{};
    const ssize_t count = recv(_socket, letters.data(), letters.size(), 0);
    if (count <= 0) return;
    const std::string address(letters.data(), static_cast<std::size_t>(count));
    if (isOwnAddress(address)) {
        RunLoop::instance().dispatchEventWith(RunLoop::INVOKE, false, std::vector<std::string>{address});
    }
}
