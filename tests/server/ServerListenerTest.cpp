/*
 * Lets the game's APIConnecter talk to a GameServer over real local connections and checks which
 * code the client reports for each fault. The fixture writes the listener's address into the
 * settings, and the events of the client write outcome, on which ask() waits. The listener owns
 * the server, so the fixture keeps only a pointer to it, through which the tests switch faults on
 * and off. The last test goes without the game's client and calls a listener through plain
 * sockets.
 */
#include "server/ServerListener.h"

#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <vector>

#include "data/SelfStatus.h"
#include "net/APIConnecter.h"
#include "platform/RealTime.h"
#include "platform/data/Settings.h"

namespace {

// The real client and the real server, with the network between them.
struct ServerListenerTest : testing::Test, Owner {
    // Port 0 lets the system choose a free one. The address is therefore known only when the
    // listener calls back with it, and it has to be in the setup before the server is made.
    ServerListenerTest()
        : listener(0, "key", [this](std::string address) {
              ServerSetup setup = ServerSetup::fromSettings();
              setup.address = std::move(address);
              auto made = std::make_unique<GameServer>(std::move(setup));
              server = made.get();
              return made;
          }) {
        Settings::instance().set("server.api", listener.api());
        SelfStatus::getInstance("7");
        // Success and failure end up in the same string, so ask() can wait for either and a test
        // compares one value.
        connecter.addEventListener(APIConnecter::COMPLETE, *this, [this](const Event&) { outcome = "complete"; });
        for (const EventType type : {APIErrorEvent::CONNECTION_FAILED, APIErrorEvent::STATUS_ERROR}) {
            connecter.addEventListener(type, *this, [this](const Event& event) {
                outcome = dynamic_cast<const APIErrorEvent&>(event).errorCode();
            });
        }
    }

    // A server that is known to be silent needn't be waited for.
    std::string ask(bool isSilent = false) {
        constexpr const char* PATH = "/member/getmember";
        outcome.clear();
        // The count before the request tells later whether this request has arrived, and not an
        // earlier one for the same path.
        const int before = server ? server.load()->asked(PATH) : 0;
        connecter.getData(PATH);
        if (isSilent) {
            // The request must have reached the server before the time jumps, or the client would
            // not yet be waiting for an answer. The 31 seconds then pass in the run loop at once,
            // and the client gives up.
            EXPECT_TRUE(passUntil([&] { return server.load()->asked(PATH) > before; }));
            RunLoop::instance().advanceMilliseconds(31'000);
        }
        EXPECT_TRUE(passUntil([this] { return !outcome.empty(); }));
        return outcome;
    }

    // Stands before listener because members are built in this order: the callback given to the
    // listener writes it, and a later initializer would set it back to null. ask() allows for
    // null, as the callback may not have run yet.
    std::atomic<GameServer*> server = nullptr;
    ServerListener listener;
    APIConnecter connecter;
    std::string outcome;
};

TEST_F(ServerListenerTest, FailsInEachWayThatAServerCan) {
    EXPECT_EQ(ask(), "complete");
    using Kind = Fault::Kind;
    // The code is the client's, not the server's: a status of 503 is reported as "500", and "503"
    // stands for a refusal that arrived in good order. A slow answer is no fault as long as it
    // comes.
    const std::vector<std::pair<Fault, std::string>> cases{
        {{.kind = Kind::CUT_SHORT}, "000"},
        {{.kind = Kind::STATUS, .number = 503}, "500"},
        {{.kind = Kind::RUBBISH}, "500"},
        {{.kind = Kind::WRONG_KEY}, "500"},
        {{.kind = Kind::WRONG_LENGTH}, "500"},
        {{.kind = Kind::EMPTY}, "666"},
        {{.kind = Kind::REFUSED, .text = "errors.none"}, "503"},
        {{.kind = Kind::SLOW, .number = 100}, "complete"},
    };
    for (const auto& [fault, expected] : cases) {
        server.load()->misbehave(fault);
        EXPECT_EQ(ask(), expected) << static_cast<int>(fault.kind);
        // Without this the fault would still be there for the next case.
        server.load()->behave();
    }
    // The fault ends by itself after one request, so the last ask() shows that the client recovers
    // from a timeout.
    server.load()->misbehave({.kind = Kind::SILENT, .times = 1});
    EXPECT_EQ(ask(true), "000");
    EXPECT_EQ(ask(), "complete");
}

// Other programs may call it, too, and then say nothing.
TEST(ServerListener, SilentCallersHoldUpNobody) {
    using Clock = std::chrono::steady_clock;
    // Taken outside the block, so that the time to shut the listener down counts too.
    const Clock::time_point start = Clock::now();
    {
        const ServerListener listener(0, "key", [](const std::string&) { return nullptr; });
        sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(static_cast<std::uint16_t>(listener.port()))};
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        std::vector<int> calls;
        const auto call = [&] {
            calls.push_back(socket(AF_INET, SOCK_STREAM, 0));
            EXPECT_EQ(connect(calls.back(), reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
            return calls.back();
        };
        // Each of the hundred sends the first 8 bytes of a request and stays connected. The call
        // after them sends all 18 bytes of its own and must get an answer while the others still
        // wait.
        for (int i = 0; i < 100; ++i) send(call(), "GET / HT", 8, 0);
        const int last = call();
        send(last, "GET / HTTP/1.1\r\n\r\n", 18, 0);
        char letter = 0;
        EXPECT_EQ(recv(last, &letter, 1, 0), 1);
        std::ranges::for_each(calls, close);
    }
    EXPECT_LT(Clock::now() - start, std::chrono::seconds(4));
}

}  // namespace
