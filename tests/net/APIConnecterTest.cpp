/*
 * Sends requests through an APIConnecter to a test server that can be told to misbehave, and
 * compares the outcomes with what the game is to see. A request first gets a session if there is
 * none, and then ends in an event: complete, stopped, accepted or one of two errors. The fixture
 * writes these events down as text, and ask() sends, lets time pass and returns them. Some
 * failures open a dialog instead, whose button the tests press to go on. Faults stay in force
 * until behave() is called, unless a number of times is given.
 */
#include "net/APIConnecter.h"

#include <gtest/gtest.h>

#include "data/Param.h"
#include "data/SelfStatus.h"
#include "net/APIURLEnum.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/SocialPlatform.h"
#include "platform/window/AlertDialogs.h"
#include "player/TestServer.h"

namespace {

constexpr int LONG_ENOUGH = 40'000;  // for a silent server

// The server is declared before the connector and so is destroyed after it. The constructor only
// sets up the player and the listeners; no request is sent before the first ask().
struct APIConnecterTest : testing::Test, Owner {
    APIConnecterTest() {
        SelfStatus::getInstance("7");
        connecter.addEventListener(APIConnecter::COMPLETE, *this,
                                   [this](const Event&) { outcomes.push_back("complete"); });
        connecter.addEventListener(APIConnecter::STOPPED, *this,
                                   [this](const Event&) { outcomes.push_back("stopped"); });
        connecter.addEventListener(APIConnecter::ACCEPTED, *this,
                                   [this](const Event&) { outcomes.push_back("accepted"); });
        for (const EventType type : {APIErrorEvent::CONNECTION_FAILED, APIErrorEvent::STATUS_ERROR}) {
            connecter.addEventListener(type, *this, [this](const Event& event) {
                // The cast to a reference throws if an error arrives as another class of event, so
                // a wrong type can't pass unnoticed.
                const auto& error = dynamic_cast<const APIErrorEvent&>(event);
                outcomes.push_back(error.type().name() + " " + error.errorCode() + " " + error.message());
            });
        }
    }

    // What the connector reported since the last call, in one text.
    std::string ask(std::string_view path = APIURLEnum::USER_GET_MEMBER) {
        connecter.getData(path);
        // Outcomes have to arrive later from the run loop. A caller may add its listeners or
        // finish its own work after getData().
        EXPECT_TRUE(outcomes.empty()) << "an outcome inside the call";
        return wait();
    }
    std::string wait() {
        RunLoop::instance().advanceMilliseconds(LONG_ENOUGH);
        std::string all;
        // The list is emptied while it is read, so the next call reports only what is new. An
        // event sent twice shows up as "complete, complete" and fails the comparison.
        for (const std::string& outcome : std::exchange(outcomes, {})) all += (all.empty() ? "" : ", ") + outcome;
        return all;
    }
    static std::string dialog() {
        const AlertDialog* const open = AlertDialogs::instance().current();
        return open ? open->title + "|" + open->message : "";
    }

    TestServer server;
    APIConnecter connecter;
    std::vector<std::string> outcomes;
};

TEST_F(APIConnecterTest, GetsASessionBeforeItAsks) {
    EXPECT_EQ(ask(), "complete");
    EXPECT_EQ(connecter.res()["data"]["memid"].toText(), "player.velmoran:1000001");
    EXPECT_EQ(server.server.asked("/auth/session"), 1);
    EXPECT_TRUE(SelfStatus::getInstance().isNewMember());

    EXPECT_EQ(ask(), "complete");
    // The count stays at 1, as the second request uses the session of the first.
    EXPECT_EQ(server.server.asked("/auth/session"), 1);

    // After 25 hours the session is too old, and the next request gets a new one by itself. The
    // player is then known to the server and no longer new.
    Clock::instance().setSinceEpoch(Clock::instance().sinceEpoch() + 25 * 60 * 60 * 1000);
    EXPECT_EQ(ask(), "complete");
    EXPECT_EQ(server.server.asked("/auth/session"), 2);
    EXPECT_FALSE(SelfStatus::getInstance().isNewMember());
}

TEST_F(APIConnecterTest, ReportsEachFailureOnce) {
    // Gets the session first, so that the faults below strike the request itself and not the
    // handshake.
    ask();
    using Kind = Fault::Kind;
    // Code 000 stands for no complete answer at all, and 500 for an answer that can't be used,
    // whatever HTTP status it had: 404 and 503 both end as 500. A refusal that can be read becomes
    // a status_error with the server's own text.
    const std::string unreachable = "connection_failed 000 API への接続に失敗しました。";
    const std::string senseless = "connection_failed 500 API への接続に失敗しました。";
    const std::vector<std::pair<Fault, std::string>> cases{
        {{.kind = Kind::SILENT}, unreachable},
        {{.kind = Kind::CUT_SHORT}, unreachable},
        {{.kind = Kind::STATUS, .number = 503}, senseless},
        {{.kind = Kind::STATUS, .number = 404}, senseless},
        {{.kind = Kind::RUBBISH}, senseless},
        {{.kind = Kind::WRONG_KEY}, senseless},
        {{.kind = Kind::WRONG_LENGTH}, senseless},
        {{.kind = Kind::EMPTY}, "status_error 666 レスポンスデータがありません"},
        {{.kind = Kind::REFUSED, .text = "errors.openstage.alreadyopen"},
         "status_error 503 errors.openstage.alreadyopen"},
        {{.kind = Kind::SLOW, .number = 2000}, "complete"},
    };
    for (const auto& [fault, outcome] : cases) {
        server.server.misbehave(fault);
        EXPECT_EQ(ask(), outcome);
        server.server.behave();
    }
    server.setOff(true);
    EXPECT_EQ(ask(), unreachable);
    // Ordinary failures are left to the caller and open no dialog.
    EXPECT_EQ(dialog(), "");
    server.setOff(false);
    EXPECT_EQ(ask(), "complete") << "an earlier failure plays no part";
}

TEST_F(APIConnecterTest, RenewsAnExpiredSessionOnceARequest) {
    ask();
    // The refusal comes just once: the connector gets a second session, repeats the request and
    // reports only the success.
    server.server.misbehave(
        {.kind = Fault::Kind::REFUSED, .path = "/member/getmember", .times = 1, .text = "errors.session.expired"});
    EXPECT_EQ(ask(), "complete");
    EXPECT_EQ(server.server.asked("/auth/session"), 2);

    // Now the refusal lasts. One more session is fetched, which makes three, and then the error is
    // passed on; without that limit the two sides would go round for ever.
    server.server.misbehave(
        {.kind = Fault::Kind::REFUSED, .path = "/member/getmember", .text = "errors.session.expired"});
    EXPECT_EQ(ask(), "status_error 503 errors.session.expired");
    EXPECT_EQ(server.server.asked("/auth/session"), 3);
}

TEST_F(APIConnecterTest, PassesOnWhyThereIsNoSession) {
    SocialPlatform::instance().tokenError = "revoked";
    EXPECT_EQ(ask(), "connection_failed 500 revoked");
    // The platform is shared, and its error would hide the fault of the server that is tested
    // next.
    SocialPlatform::instance().tokenError.clear();
    server.server.misbehave({.kind = Fault::Kind::STATUS, .path = "/auth/session", .number = 500});
    EXPECT_EQ(ask(), "connection_failed 500 API への接続に失敗しました。");
    // Without a session the request itself is never sent.
    EXPECT_EQ(server.server.asked("/member/getmember"), 0);
}

TEST_F(APIConnecterTest, AsksThePlayerWhileTheStartNeedsTheServer) {
    // With this flag a failed connection isn't reported. The player gets a dialog, and its button
    // sends the request again.
    Param::FORCE_SERVER = true;
    server.setOff(true);
    EXPECT_EQ(ask(), "");
    EXPECT_EQ(dialog(), "通信エラー|サーバーとの通信に失敗しました。\n通信状態のよい場所でもう一度行ってください。");
    AlertDialogs::instance().press(0);
    // The server is still off, so the second attempt fails as well and opens the next dialog,
    // which is pressed below once the server is back.
    EXPECT_EQ(wait(), "");
    server.setOff(false);
    AlertDialogs::instance().press(0);
    EXPECT_EQ(wait(), "complete");
    EXPECT_EQ(dialog(), "") << "one dialog for each failed send";
}

TEST_F(APIConnecterTest, LeadsThroughAMaintenance) {
    ask();
    server.server.misbehave({.kind = Fault::Kind::REFUSED, .text = "errors.maintenance"});
    EXPECT_EQ(ask(), "stopped");
    EXPECT_EQ(dialog(), "サーバーメンテナンス|ただいまメンテナンス中です。");
    // The button asks the server again. While the maintenance lasts, the same dialog returns.
    AlertDialogs::instance().press(0);
    wait();
    EXPECT_EQ(dialog(), "サーバーメンテナンス|ただいまメンテナンス中です。");

    // Nobody answers for a while.
    server.setOff(true);
    AlertDialogs::instance().press(0);
    wait();
    EXPECT_EQ(dialog(), "サーバーメンテナンス|ただいまメンテナンス中です。");
    // A request made in the meantime still gets its own outcome, here that of an unreachable
    // server.
    EXPECT_EQ(ask(), "connection_failed 000 API への接続に失敗しました。");

    server.setOff(false);
    server.server.behave();
    // The first press after the server has recovered leads from the maintenance dialog to the one
    // that asks for a restart.
    AlertDialogs::instance().press(0);
    wait();
    const std::string end = "サーバーメンテナンス\n終了しました|アプリケーションを再起動してください。";
    EXPECT_EQ(dialog(), end);
    // A good answer is now reported as accepted and not as complete.
    EXPECT_EQ(ask(), "accepted");
    AlertDialogs::instance().dismiss();
    EXPECT_EQ(dialog(), end) << "the game can't go on";
}

TEST_F(APIConnecterTest, StopsWhereAMaintenanceAnswersTheHandshake) {
    // A maintenance can already show in the handshake, before there is a session, and has to stop
    // the game just as it does later.
    server.server.misbehave({.kind = Fault::Kind::REFUSED, .path = "/auth/session", .text = "errors.maintenance"});
    EXPECT_EQ(ask(), "stopped");
}

TEST_F(APIConnecterTest, SendsAPlayerWithAnOldGameToTheStore) {
    ask();
    server.server.misbehave({.kind = Fault::Kind::REFUSED, .text = "errors.version.invalid"});
    EXPECT_EQ(ask(), "stopped");
    const std::string update = dialog();
    EXPECT_TRUE(update.starts_with("ロメカのアップデート|"));
    AlertDialogs::instance().press(0);
    // The dialog is still there after its button was pressed, so an outdated game can't be played
    // on.
    EXPECT_EQ(dialog(), update);
}

}  // namespace
