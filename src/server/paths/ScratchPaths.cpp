#include <openssl/rand.h>

#include <array>

#include "server/Day.h"
#include "server/PathGroup.h"
#include "server/Scratch.h"

namespace {

// The ids are those for which the game has pictures.
struct Prize {
    int id;
    int item;
    int pieces;
    int tickets;  // of a hundred
    bool isRare;
    std::string_view name;
};
constexpr auto PRIZES = std::to_array<Prize>({
    {25, 10006, 1, 30, false, "マネーアップコイン"},
    {26, 10007, 1, 30, false, "マネードロップコイン"},
    {27, 10008, 1, 25, false, "ターンコイン"},
    {22, 10006, 3, 5, true, "マネーアップコイン"},
    {23, 10007, 3, 5, true, "マネードロップコイン"},
    {24, 10008, 3, 5, true, "ターンコイン"},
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
        {"rare", prize.isRare ? 1 : 0},
        {"item_set_id", prize.id},
        {"item_set_name", std::string(prize.name) + " ×" + std::to_string(prize.pieces)},
        {"item_set_desc", ""},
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
