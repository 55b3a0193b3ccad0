#include <gtest/gtest.h>

#include <atomic>

#include "data/SelfStatus.h"
#include "net/APIConnecter.h"
#include "platform/data/Settings.h"
#include "platform/flow/RunLoop.h"
#include "server/ServerListener.h"

namespace {

// The real client and the real server, with the network between them.
struct ServerListenerTest : testing::Test, Owner {
    ServerListenerTest()
        : listener(0, [this](std::string address) {
              ServerSetup setup = ServerSetup::fromSettings();
              setup.address = std::move(address);
              auto made = std::make_unique<GameServer>(std::move(setup));
              server = made.get();
              return made;
          }) {
        Settings::instance().set("server.api", listener.address() + "/api");
        SelfStatus::getInstance("7");
        connecter.addEventListener(APIConnecter::COMPLETE, *this, [this](const Event&) { outcome = "complete"; });
        for (const EventType type : {APIErrorEvent::CONNECTION_FAILED, APIErrorEvent::STATUS_ERROR}) {
            connecter.addEventListener(type, *this, [this](const Event& event) {
                outcome = dynamic_cast<const APIErrorEvent&>(event).errorCode();
            });
        }
    }

    std::string ask(bool isPatient = false) {
        outcome.clear();
        connecter.getData("/member/getmember");
        // Frames pass faster than the network answers.
        for (int frame = 0; outcome.empty() && frame < 1500; ++frame) {
            RunLoop::instance().advanceFrame();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            if (isPatient && frame == 50) RunLoop::instance().advanceMilliseconds(31'000);
        }
        return outcome;
    }

    std::atomic<GameServer*> server = nullptr;
    ServerListener listener;
    APIConnecter connecter;
    std::string outcome;
};

TEST_F(ServerListenerTest, FailsInEachWayThatAServerCan) {
    EXPECT_EQ(ask(), "complete");
    using Kind = Fault::Kind;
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
        server.load()->behave();
    }
    server.load()->misbehave({.kind = Kind::SILENT, .times = 1});
    EXPECT_EQ(ask(true), "000");
    EXPECT_EQ(ask(), "complete");
}

}  // namespace
