/*
 * Runs a daily scratch card: one request asks whether today's card is used up, the other draws a
 * prize from a weighted table. Both go by the day number kept under "scratch_day", which a play
 * stores and isPlayed compares with the day of the request. An ordinary prize is a set of items
 * granted to the player here, while a onetime item is just described in the answer.
 */
#include <openssl/rand.h>

#include <array>

#include "data/OnetimeItemId.h"
#include "server/Day.h"
#include "server/ItemSets.h"
#include "server/PathGroup.h"
#include "server/Scratch.h"

namespace {

// A card is bronze, silver from 3 on, or golden.
struct Prize {
    int set;      // of ItemSet
    int tickets;  // of a hundred
    int rarity;
    int onetimeItem = OnetimeItemId::NONE;  // in place of what is in the set, with its picture
};
constexpr auto PRIZES = std::to_array<Prize>({
    {25, 15, 1},
    {26, 15, 1},
    {27, 13, 1},
    {25, 6, 1, OnetimeItemId::MONEY_1},
    {26, 6, 1, OnetimeItemId::DROP_1},
    {27, 1, 1, OnetimeItemId::TURN_1},
    {27, 1, 1, OnetimeItemId::TURN_2},
    {27, 1, 1, OnetimeItemId::TURN_3},
    {27, 1, 1, OnetimeItemId::TURN_4},
    {27, 1, 1, OnetimeItemId::TURN_5},
    {5, 10, 3},
    {17, 15, 3},
    {22, 5, 5},
    {23, 5, 5},
    {24, 5, 5},
});

// A random byte becomes a ticket from 0 to 99, from which the shares are taken until it falls
// below zero. Byte 128 gives ticket 50, which is 1 after the first four prizes and -5 after
// DROP_1. The shares must add up to 100, or the tickets left over go to the first prize.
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
    if (prize.onetimeItem != OnetimeItemId::NONE) {
        return ItemSet{prize.set, 1, {prize.onetimeItem}}.describe(prize.rarity);  // only the game keeps it
    }
    const ItemSet& set = *ItemSet::find(prize.set);
    set.grantTo(request.player);
    return set.describe(prize.rarity);
}

}  // namespace

bool scratch::isPlayed(const Request& request) {
    // A player without a stored day gets -1, which is no present day, and so may play.
    return request.player.get("scratch_day", -1).toInt64() == dayOf(request.now);
}

const PathGroup& scratchPaths() {
    static const PathGroup group{{
        {"/scratch/check", check},
        {"/scratch/play", play},
    }};
    return group;
}
