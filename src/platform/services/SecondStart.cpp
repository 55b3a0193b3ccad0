/*
 * Lets a second start reach the running game through a datagram socket in the player's folder.
 * isOne() tries to claim the folder and, while another has it, sends an empty message by passOn().
 * The running game's timer calls look(), which fetches one message at a time, reports the call and
 * dispatches an address of the game's own kind. Only the game that holds the folder may construct
 * a SecondStart, since that removes whatever socket is there.
 */
#include "platform/services/SecondStart.h"

#include <fcntl.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <array>
#include <chrono>
#include <thread>
#include <utility>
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
    // With the folder open as 7 this is "/proc/self/fd/7/running", short however deep the folder
    // lies. The descriptor must stay open until the function has used the path.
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

SecondStart::SecondStart(std::function<void()> called) : _called(std::move(called)), _socket(openSocket()) {
    // bind() fails when the name exists, even if nobody listens there any more.
    removeSocket();  // of a game that ended suddenly
    atSocket([this](const sockaddr* place, socklen_t size) { return bind(_socket, place, size); });
    RunLoop::instance().setTimer(*this, MILLISECONDS_BETWEEN_LOOKS, [this] { look(); }, true);
}

SecondStart::~SecondStart() {
    close(_socket);
    removeSocket();
}

bool SecondStart::isOne(const FolderClaim& claim) {
    using namespace std::chrono;
    // A game that is just beginning or ending can't be called yet, or any more.
    for (const auto start = steady_clock::now(); !claim.take(); std::this_thread::sleep_for(milliseconds(50))) {
        // The empty message only calls the other game. While none listens, the loop tries the
        // claim again every 50 milliseconds.
        if (passOn("") || steady_clock::now() > start + seconds(PATIENCE)) return true;
    }
    return false;
}

bool SecondStart::isOwnAddress(const std::string& address) {
    const std::string scheme = Settings::instance().text("app.scheme");
    // Without the check an empty scheme would let "://" through.
    return !scheme.empty() && address.starts_with(scheme + "://");
}

bool SecondStart::passOn(const std::string& address) {
    const int visitor = openSocket();
    // A longer address would arrive cut off in look(), whose buffer has the same size, so it is
    // refused here.
    const bool isTaken = address.size() <= LONGEST_ADDRESS && atSocket([&](const sockaddr* place, socklen_t size) {
                             return sendto(visitor, address.data(), address.size(), 0, place, size);
                         });
    close(visitor);
    return isTaken;
}

void SecondStart::look() {
    std::array<char, LONGEST_ADDRESS> letters{};
    const ssize_t count = recv(_socket, letters.data(), letters.size(), 0);
    // The socket doesn't block, so this is the usual case of no message. A count of 0 is a call
    // without an address.
    if (count < 0) return;
    _called();
    const std::string address(letters.data(), static_cast<std::size_t>(count));
    if (isOwnAddress(address)) {
        RunLoop::instance().dispatchEventWith(RunLoop::INVOKE, false, std::vector<std::string>{address});
    }
}
