/*
 * Tells the client about the player himself: his state when the game starts up or asks again, his
 * weekly record, and the gift for a review. member is more than a reading, since it first brings
 * the stored state up to date and then gathers the values from it. The coins for a review are
 * given once, with the field reviewed as the mark.
 */
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "server/ClockChange.h"
#include "server/GreatPersons.h"
#include "server/ItemKinds.h"
#include "server/Messages.h"
#include "server/PathGroup.h"
#include "server/PlayResults.h"
#include "server/Road.h"
#include "server/Scratch.h"
#include "server/UnaskedMessages.h"

namespace {

// The gift, the answer and the promise in the text all use this number, so they can't drift apart.
constexpr int COINS_FOR_A_REVIEW = 3;

Json clearedExtraStages(const Request& request) {
    Json areas = Json::array();
    for (int area = 0; area < CoreConfig::AREA_NUM; ++area) {
        const Road road = Road::harder(area);
        const int cleared = playResults::lastCleared(request, road.first, road.last);
        // An area without a won level is left out, not listed with a negative number.
        if (cleared >= 0) areas.push(Json::object({{"area", area}, {"cleared_stage", cleared}}));
    }
    return areas;
}

Answer member(Request& request) {
    // These three calls change what is stored, so they come before any value is read. Messages
    // sent later would be missing from unread_count.
    endWaitForWrongClock(request);
    playResults::forgetOldAnswers(request);
    unaskedMessages::send(request);
    const ServerPlayer& player = request.player;
    Json data = greatPersons::describePlayer(request);
    data.set("specialstage_stars", player.get("special_stars", 0));
    data.set("total_score", player.get("total_score", 0));
    data.set("rank", "");
    data.set("regist_time", player.get("registered"));
    data.set("unread_count", messages::unread(request));
    data.set("try_item", player.get("try_item", 1));
    // The client asks for the opposite of what is stored. was_linked can hold a time or a mere 1,
    // and both count as true.
    data.set("never_link_to_facebook", !player.get("was_linked").toBool());
    data.set("never_get_review_present", !player.get("reviewed").toBool());
    data.set("scratch_already_play", scratch::isPlayed(request));
    data.set("cleard_stage", playResults::lastCleared(request, 0, CoreConfig::MAX_MAP_ID));
    data.set("cleared_extra_stage", clearedExtraStages(request));
    return data;
}

Answer status(Request& request) {
    // A player who has no such record yet gets 0 for each of these numbers.
    const ServerPlayer& player = request.player;
    return Json::object({
        {"total_play_count", player.get("results", 0)},
        {"weekly_mission_victory_count", Json::object({{"first_rank", player.get("weekly_rank_1", 0)},
                                                       {"second_rank", player.get("weekly_rank_2", 0)},
                                                       {"third_rank", player.get("weekly_rank_3", 0)}})},
        {"weekly_mission_best_national_rank", player.get("weekly_best_national_rank", 0)},
    });
}

Answer review(Request& request) {
    // Has to be read before the field is set below, or no review would ever look new.
    const bool isNew = !request.player.get("reviewed").toBool();
    if (isNew) request.player.addItem(ItemID::LIFE_COIN, COINS_FOR_A_REVIEW);
    request.player.set("reviewed", true);
    // The coins have been given or withheld by now; this only chooses between telling of the gift
    // and a refusal.
    if (!playResults::tellsOfGift(request, "review_gift", isNew)) return Answer::refusal("errors.member.alreadyreview");
    return itemKinds::gift(ItemID::LIFE_COIN, COINS_FOR_A_REVIEW);
}

Answer reviewText(Request&) {
    const std::string coins = std::to_string(COINS_FOR_A_REVIEW);
    return Json::object({
        {"text", "ロメカを楽しんでおるか？\n「評価する」をおすと、\nライフコインを" + coins + "枚\nプレゼントするぞ！"},
        {"attention", "プレゼントは1回だけじゃ。"},
        {"force_flag", false},
    });
}

}  // namespace

const PathGroup& playerPaths() {
    static const PathGroup group{{
        {"/member/getmember", member},
        {"/member/getstatus", status},
        {"/member/review", review},
        {"/member/getreviewtext", reviewText},
    }};
    return group;
}
