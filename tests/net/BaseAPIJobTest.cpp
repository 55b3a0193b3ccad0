/*
 * Drives a small job through BaseAPIJob against a test server and checks which events its API
 * reports. TestAPI starts a TestJob, which hands back one key of the answer as a Text or says that
 * the data is missing. The Local choice decides whether a failure is answered locally, and the
 * first test tries each choice against each kind of failure. The second test has three calls under
 * way on one API, where CallAPI must give each the outcome that belongs to it.
 */
#include "net/BaseAPIJob.h"

#include <gtest/gtest.h>

#include "api/BaseAPI.h"
#include "api/CallAPI.h"
#include "data/SelfStatus.h"
#include "platform/flow/RunLoop.h"
#include "player/TestServer.h"

namespace {

struct Text : IContext {
    explicit Text(std::string text) : text(std::move(text)) {}
    std::string text;
};

// Asks for what a path says of one key.
class TestJob : public BaseAPIJob {
public:
    using BaseAPIJob::Local;

    TestJob(std::string_view path, std::string key, Local local) : BaseAPIJob(Send::GET, path), _key(std::move(key)) {
        _local = local;
        _knownRefusals = {{"errors.scratch.alreadyplay", GameError::SCRATCH_ALREADY_PLAY}};
    }

protected:
    // A missing key isn't reported as an empty text: it goes through _dataIsMissing(), which the
    // tests hear as error 666, as a local answer, or as both.
    void _fetchedHandler(const Json& data) override {
        data.contains(_key) ? _complete(std::make_shared<Text>(data[_key].toText())) : _dataIsMissing();
    }

private:
    std::string _key;
};

class TestAPI : public BaseAPI {
public:
    void ask(std::string_view path, std::string key, TestJob::Local local = TestJob::Local::NEVER) {
        _start(make<TestJob>(path, std::move(key), local));
    }
    // Reports without any job, so the outcome arrives while the caller is still inside this call.
    void answerAtOnce() { _reportComplete(std::make_shared<Text>("at once")); }
};

struct BaseAPIJobTest : testing::Test, Owner {
    BaseAPIJobTest() { SelfStatus::getInstance("7"); }

    TestServer server;
    TestAPI api;
};

TEST_F(BaseAPIJobTest, ReportsByItsChoiceOnAFailure) {
    std::string heard;
    api.addEventListener(GameAPIEvent::COMPLETE, *this, [&](const Event& event) {
        heard += dynamic_cast<const GameAPIEvent&>(event).fromLocal() ? "local " : "server ";
    });
    // The exclamation mark tells that the error brought a message, so "503! " and "1000 " differ
    // in more than the code.
    api.addEventListener(GameAPIErrorEvent::ERROR, *this, [&](const Event& event) {
        const auto& error = dynamic_cast<const GameAPIErrorEvent&>(event);
        heard += error.errorCode() + (error.message().empty() ? " " : "! ");
    });
    using Local = TestJob::Local;
    struct Case {
        // Each text is all that was heard, in order: "local 503! " is a local answer followed by
        // an error, while "local " means that the error was kept quiet.
        Local local;
        std::string refused, unreachable, senseless, missing;
    };
    const std::vector<Case> cases{
        {Local::NEVER, "503! ", "000! ", "500! ", "666! "},
        {Local::WHEN_REFUSED, "local 503! ", "000! ", "500! ", "local 666! "},
        {Local::WHEN_UNREACHABLE_OR_REFUSED, "local 503! ", "local ", "500! ", "local 666! "},
        {Local::ALWAYS, "local ", "local ", "local ", "local "},
    };
    // 40 seconds are enough for a silent server to be given up. The fault is lifted afterwards and
    // heard is emptied, so the next question starts afresh.
    const auto ask = [&](Local local, std::optional<Fault> fault, std::string key = "memid") {
        if (fault) server.server.misbehave(*fault);
        api.ask("/member/getmember", std::move(key), local);
        RunLoop::instance().advanceMilliseconds(40'000);
        server.server.behave();
        return std::exchange(heard, "");
    };
    for (const Case& one : cases) {
        EXPECT_EQ(ask(one.local, {}), "server ");
        EXPECT_EQ(ask(one.local, Fault{.kind = Fault::Kind::REFUSED, .text = "errors.x"}), one.refused);
        EXPECT_EQ(ask(one.local, Fault{.kind = Fault::Kind::SILENT}), one.unreachable);
        EXPECT_EQ(ask(one.local, Fault{.kind = Fault::Kind::STATUS, .number = 500}), one.senseless);
        EXPECT_EQ(ask(one.local, {}, "no such key"), one.missing);
        // A refusal listed in _knownRefusals is an outcome of the game: even ALWAYS gives no local
        // answer to it, just the game's error code.
        EXPECT_EQ(ask(one.local, Fault{.kind = Fault::Kind::REFUSED, .text = "errors.scratch.alreadyplay"}), "1000 ");
    }
}

TEST_F(BaseAPIJobTest, EachCallEndsOnItsOwnOutcome) {
    server.server.misbehave({.kind = Fault::Kind::SLOW, .path = "/member/getmember", .number = 3000});
    const auto text = [](const CallAPI& call) {
        return call.isCompleted() ? call.context<Text>()->text : call.errorCode();
    };
    const auto slow = std::make_shared<CallAPI>(api, [this] { api.ask("/member/getmember", "memid"); });
    const auto quick = std::make_shared<CallAPI>(api, [this] { api.ask("/item/itemlist", "nothing"); });
    const auto inside = std::make_shared<CallAPI>(api, [this] { api.answerAtOnce(); });
    // The slow call starts first and ends last. All three share one API, so a call that took the
    // first event it heard would end with another's text.
    slow->execute();
    quick->execute();
    inside->execute();
    EXPECT_EQ(text(*inside), "at once");
    EXPECT_TRUE(slow->isExecuting());
    EXPECT_TRUE(quick->isExecuting());

    // After 1 second the item list has been answered, but without the key "nothing". The other
    // answer is held back for 3 seconds and comes within the next 5.
    RunLoop::instance().advanceMilliseconds(1000);
    EXPECT_EQ(text(*quick), "666");
    EXPECT_TRUE(slow->isExecuting());
    RunLoop::instance().advanceMilliseconds(5000);
    EXPECT_EQ(text(*slow), "player.velmoran:1000001");
}

}  // namespace
