/*
 * Feeds damaged texts to both ends of the connection, 100,000 times each. The client gets damaged
 * answers through a replaced Http and must report each request exactly once, as complete or as
 * failed. The server gets forms with odd values, and now and then a damaged encrypted one, and
 * must go on answering. Each run seeds the shared generator with its own number, which makes its
 * choices repeatable.
 */
#include <gtest/gtest.h>

#include "Chance.h"
#include "data/SelfStatus.h"
#include "net/APIConnecter.h"
#include "net/Crypter.h"
#include "platform/flow/RunLoop.h"
#include "platform/network/Http.h"
#include "server/ServerClient.h"

namespace {

constexpr int COUNT = 100'000;

std::string damage(std::string text) {
    // The cut text is at least one character shorter, since below() stays under the size. The text
    // must not be empty.
    if (below(8) == 0) return text.substr(0, below(text.size()));
    // One to three bytes are overwritten. Two may hit the same place, or a byte may be replaced by
    // itself, so a text can also come out whole.
    for (std::size_t i = below(3) + 1; i > 0; --i) text[below(text.size())] = static_cast<char>(below(256));
    return text;
}

// Answers everything with a text of its own choice.
class DamagedHttp : public Http {
public:
    std::string body;

protected:
    void start(int, Owner& owner, HttpRequest, Answered answered, Progress) override {
        // Answers from the run loop, not within the call, as a network would. The body is read
        // only then, so it must stay unchanged until the frames have been advanced.
        RunLoop::instance().later(owner, [this, answered] { answered({HttpAnswer::Outcome::DONE, 200, body}); });
    }
};

}  // namespace

TEST(DamagedAnswersTest, TheClientReportsEachOnce) {
    auto made = std::make_unique<DamagedHttp>();
    // Taken before the object is handed over, because the test goes on setting the body of the one
    // that Http now owns.
    DamagedHttp& http = *made;
    Http::replace(std::move(made));
    SelfStatus::getInstance("7").session.setSession("abc", 1e15);

    const Json data =
        Json::object({{"time", 1'700'000'000'000}, {"name", "円"}, {"list", Json::array({1, "2", nullptr})}});
    const std::string plain = Json::object({{"status", "0"}, {"message", ""}}).write();
    Owner owner;
    APIConnecter connecter;
    int outcomes = 0, completed = 0;
    // Success counts as an outcome too. The other counter is never set back and shows at the end
    // how many got through.
    connecter.addEventListener(APIConnecter::COMPLETE, owner, [&](const Event&) { ++outcomes, ++completed; });
    for (const EventType type : {APIErrorEvent::CONNECTION_FAILED, APIErrorEvent::STATUS_ERROR}) {
        connecter.addEventListener(type, owner, [&](const Event&) { ++outcomes; });
    }
    for (int i = 0; i < COUNT; ++i) {
        chance.seed(static_cast<unsigned>(i));
        const std::string whole = Json::object({{"status", "0"}, {"data", Crypter::fromObj(data)}}).write();
        // One in four is an answer without encrypted data, so damage also hits the plain JSON
        // alone.
        http.body = damage(below(4) == 0 ? plain : whole);
        outcomes = 0;
        connecter.getData("/common/getservertime");
        // The answer comes through the run loop, so without these frames there would be no outcome
        // yet.
        RunLoop::instance().advanceFrames(2);
        ASSERT_EQ(outcomes, 1) << i << ": " << http.body;
    }
    // These check the damage itself: were it harmless, all 100,000 would complete, and were it
    // always fatal, none.
    EXPECT_GT(completed, 0);
    EXPECT_LT(completed, COUNT / 2);
}

// Whatever it is told, the server answers, and goes on.
TEST(DamagedAnswersTest, TheServerUnderstandsOrRefuses) {
    const Json item = Json::object({{"item_id", 10001}, {"use_count", 1}, {"free_use", false}});
    const Json play = Json::object({{"stage", "3"},
                                    {"area", 0},
                                    {"start_time", 5},
                                    {"end_time", 6},
                                    {"score", 100},
                                    {"get_star", 2},
                                    {"status", "clear"},
                                    {"use_items", Json::array({item})},
                                    {"try_item", nullptr}});
    const Json level = Json::object({{"stage_id", 3}, {"cleared", true}, {"high_score", 5}, {"stars", 1}});
    // Each form is sensible as it stands, so what is odd later comes from the replaced members
    // alone.
    const std::vector<std::pair<std::string_view, Json>> questions{
        {"/auth/session", Json::object({{"temporary_credential", "x"}, {"verification_code", "7"}})},
        {"/game/registgame", play},
        {"/map/backup", Json::object({{"onetime_token", "x"},
                                      {"total_score", 5},
                                      {"latest_unlock_id", 1},
                                      {"backup_stage", Json::array({level})}})},
        {"/map/openstage", Json::object({{"unlock_id", 1}, {"open_type", "F"}})},
        {"/map/clearextrastage", Json::object({{"area", 1}})},
        {"/stage/rank", Json::object({{"stage", 3}})},
        {"/item/grant", Json::object({{"item_id", 10001}, {"count", 1}})},
        {"/item/useitem", Json::object({{"item_id", 10001}, {"use_count", 1}, {"free_use", false}, {"use_time", 5}})},
        {"/member/openskin", Json::object({{"skin_id", "x"}})},
        {"/setting/update", Json::object({{"notificaton", "on"}, {"bgm", "on"}, {"sound_effect", "on"}})},
        {"/message/getitem", Json::object({{"message_id", 1}})},
        {"/message/returngift", Json::object({{"gift_token", "x"}})},
        {"/message/sendrequest", Json::object({{"to_memids", Json::array({"player.test:900000001"})}})},
        {"/message/sendunlock",
         Json::object({{"unlock_id", "1"}, {"to_memids", Json::array({"player.test:900000001"})}})},
        {"/weekly/setname", Json::object({{"nickname", "x"}, {"icon_id", 1}})},
    };
    ServerClient client;
    client.logIn("7");
    client.link("7");
    for (int i = 0; i < COUNT; ++i) {
        chance.seed(static_cast<unsigned>(i));
        // The time moves on by less than an hour per question, so the runs also pass through many
        // days.
        client.now += below(HOUR);
        if (i % 20 == 0) client.logIn("7");
        // A copy, so that the list stays whole for the later runs.
        auto [path, data] = questions[below(questions.size())];
        for (std::size_t count = below(3) + 1; count > 0; --count) {
            // Only members at the top are replaced, and one may be hit twice: three rounds can
            // leave just one odd member.
            data.set(data.members()[below(data.size())].first, oddValue());
        }
        SCOPED_TRACE(data.write());
        // Any status will do, a refusal as well as a success; an empty one means that there was no
        // proper answer.
        ASSERT_FALSE(client.status(path, data).empty()) << path;
        if (i % 100 == 0) {
            // The damage is done after the encryption, so it also reaches the decryption and the
            // reading of the form. The answer is not looked at: it is enough that the server
            // survives.
            const std::string form = "data=" + damage(AESCrypter("0123456789abcdef").encrypt(data.write()));
            client.server.answer("/api" + std::string(path), form, client.now);
        }
    }
}
