#include <openssl/rand.h>

#include <array>

#include "server/Day.h"
#include "server/PathGroup.h"
#include "server/Scratch.h"

namespace {

// The ids are those for which the game has pictures. A card is bronze, silver from 3 on, or golden.
struct Prize {
    int id;
    int item;
    int pieces;
    int tickets;  // of a hundred
    int rarity;
    std::string_view name, description;
};
constexpr std::string_view MONEY_UP = "かせげる金額が30%増えます。", MONEY_DROP = "たまに札束が降ってきます。",
                           TURN_UP = "5ターン、または10秒増えます。", LIFE = "ライフを回復できます。";
constexpr auto PRIZES = std::to_array<Prize>({
    {25, 10006, 1, 25, 1, "マネーアップコイン", MONEY_UP},
    {26, 10007, 1, 25, 1, "マネードロップコイン", MONEY_DROP},
    {27, 10008, 1, 20, 1, "ターンコイン", TURN_UP},
    {17, 10005, 2, 15, 3, "ライフコイン", LIFE},
    {22, 10006, 3, 5, 5, "マネーアップコイン", MONEY_UP},
    {23, 10007, 3, 5, 5, "マネードロップコイン", MONEY_DROP},
    {24, 10008, 3, 5, 5, "ターンコイン", TURN_UP},
});

const Prize& draw() {
    unsigned char number = 0;
    RAND_bytes(&number, 1);
    int ticket = number * 100 / 256;
    for (const Prize& prize : PRIZES) {
        ticket -= prize.tickets;
        if (ticket < 0) return prize;
    }
    return PRIZES.front();
}

Answer check(Request& request) {
    return Json::object({{"already_play", scratch::isPlayed(request)},
                         {"list_url", request.setup.address + "/static/html/scratch_prizes.html"}});
}

Answer play(Request& request) {
    if (scratch::isPlayed(request)) return Answer::refusal("errors.scratch.alreadyplay");
    request.player.set("scratch_day", dayOf(request.now));
    const Prize& prize = draw();
    request.player.addItem(prize.item, prize.pieces);
    const Json item = Json::object({{"item_id", prize.item}, {"item_name", prize.name}, {"gift_count", prize.pieces}});
    return Json::object({
        {"item_type", "normal"},
        {"items", Json::array({item})},
        {"rare", prize.rarity},
        {"item_set_id", prize.id},
        {"item_set_name", std::string(prize.name) + " ×" + std::to_string(prize.pieces)},
        {"item_set_desc", prize.description},
    });
}

}  // namespace

bool scratch::isPlayed(const Request& request) {
    return request.player.get("scratch_day", -1).toInt64() == dayOf(request.now);
}

const PathGroup& scratchPaths() {
    static const PathGroup group{{
        {"/scratch/check", check},
        {"/scratch/play", play},
    }};
    return group;
}
