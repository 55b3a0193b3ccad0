/*
 * Puts into the player's inbox what he hasn't asked for: presents, questions and letters. send()
 * runs the steps in an order that matters. A present goes out first and moves present_turn on,
 * then unopened messages from great persons are reviewed, and only then is somebody chosen to ask,
 * by the turn that now holds. The times at which the next present and the next question are due
 * are kept with the player, so a call between them sends neither.
 */
#include "server/UnaskedMessages.h"

#include <algorithm>

#include "data/tables/CoreEmbed.h"
#include "server/Favors.h"
#include "server/GreatPersons.h"
#include "server/Letters.h"
#include "server/Luck.h"
#include "server/Messages.h"

namespace unaskedMessages {

namespace {

// Both count from registration, and only until isDue() has noted a time of its own.
constexpr std::int64_t FIRST_PRESENT_AFTER = 20 * MINUTE, FIRST_QUESTION_AFTER = DAY;
constexpr std::int64_t QUESTION_HOLDS = 2 * DAY;  // by then he has helped himself

// Answers yes at most once for each pause and books the next time in the same step, whether or not
// the caller then sends anything. So it has to come after the tests that shouldn't use up a turn.
// The pause counts from now: after a long absence one message is due, not one for each pause
// missed.
bool isDue(Request& request, std::string_view next, std::int64_t first, std::int64_t pause) {
    const std::int64_t begin = request.player.get("registered").toInt64() + first;
    if (request.now < request.player.get(next, begin).toInt64()) return false;
    request.player.set(next, request.now + pause);
    return true;
}

constexpr int NOWHERE = -1;

// The checkpoint before which somebody stands who has won that level last.
int checkpointBehind(int level) {
    // Worked out once, on the first call. Each symbol that isn't a level notes the number of the
    // level before it: level, level, checkpoint, level, checkpoint gives {1, 2}, so that level 1
    // leads to checkpoint 0, level 2 to checkpoint 1, and level 0 to NOWHERE.
    static const std::vector<int> levels = [] {
        std::vector<int> before;
        int last = -1;
        const Json points = CoreEmbed::Geom()["symbols"];
        for (const Json& point : points.elements()) {
            if (point["type"] == Json("level")) {
                ++last;
            } else {
                before.push_back(last);
            }
        }
        return before;
    }();
    const auto found = std::ranges::find(levels, level);
    return found == levels.end() ? NOWHERE : static_cast<int>(found - levels.begin());
}

int checkpointOf(const Request& request, const GreatPerson& person) {
    return checkpointBehind(greatPersons::progress(request, person));
}

// Also one that the player has not opened yet, or had lately.
bool givesLife(const Request& request, const std::string& person) {
    constexpr std::int64_t LATELY = 2 * DAY;
    // Any life that hasn't expired counts while arrives is before expires. Otherwise expires less
    // KEPT must lie within the last two days: a row that expires in KEPT less one day still
    // counts, one that expires in KEPT less three days doesn't.
    return !request.database
                .value(
                    "SELECT 1 FROM messages WHERE receiver = ?1 AND sender = ?2 AND lives > 0 AND expires > ?3"
                    " AND (arrives < expires OR expires - ?4 BETWEEN ?3 - ?5 AND ?3)",
                    {request.player.id(), person, request.now, messages::KEPT, LATELY})
                .isNull();
}

// Nobody asks while he gives, for a life when he has had one today, or for help at a checkpoint that he has passed.
bool canAsk(const Request& request, const GreatPerson& person, std::string_view type, int checkpoint) {
    const std::string id = greatPersons::idOf(request, person);
    if (givesLife(request, id)) return false;
    if (type == messages::LIFE_REQUEST) return !favors::isDone(request, id, favors::LIFE);
    return checkpoint == NOWHERE || checkpoint == checkpointOf(request, person);
}

// Unlike givesLife(), this doesn't ask whether arrives is before expires, so both kinds of
// question count for as long as expires lies between now and KEPT from now.
bool hasAskedLately(const Request& request, const std::string& person) {
    return !request.database
                .value(
                    "SELECT 1 FROM messages WHERE receiver = ? AND sender = ? AND type IN (?, ?)"
                    " AND expires BETWEEN ? AND ?",
                    {request.player.id(), person, messages::LIFE_REQUEST, messages::UNLOCK_REQUEST, request.now,
                     request.now + messages::KEPT})
                .isNull();
}

bool isOver(const Request& request, const GreatPerson& person, const Json& question) {
    const std::string type = question["type"].toText();
    if (type != messages::LIFE_REQUEST && type != messages::UNLOCK_REQUEST) return false;
    // The same canAsk() that lets a question out also ends it later, so a new condition there
    // works on questions that already wait.
    return question["arrives"].toInt64() <= request.now - QUESTION_HOLDS ||
           !canAsk(request, person, type, question["checkpoint"].toInt());
}

// What lies unopened follows the times: a question ends with its reason, and who has left his network has no friends any
// more, so that their lives come from Tobbin.
void reviewFriends(Request& request) {
    const bool isLinked = greatPersons::isLinked(request);
    const Json messages =
        request.database.rows("SELECT * FROM messages WHERE receiver = ? AND arrives < expires", {request.player.id()});
    for (const Json& message : messages.elements()) {
        const GreatPerson* const person = greatPersons::find(request, message["sender"].toText());
        // Senders who are no great persons, such as those of letters, are left alone.
        if (!person) continue;
        // Without a link a message with a life keeps it and only changes its type and sender,
        // while one without a life is hidden. With a link only questions that are over go.
        if (!isLinked && message["lives"].toInt() > 0) {
            request.database.run("UPDATE messages SET type = ?, sender = ? WHERE id = ?",
                                 {messages::LETTER, Letter::PRESENT, message["id"]});
        } else if (!isLinked || isOver(request, *person, message)) {
            messages::hide(request, message["id"].toInt());
        }
    }
}

// All give by turns.
const GreatPerson& nextGiver(const Request& request, int turns = 0) {
    const auto persons = greatPersons::all();
    // present_turn only ever grows, and the remainder brings it back into the list: with 20
    // persons, turn 23 is number 3.
    const int turn = request.player.get("present_turn", 0).toInt() + turns;
    return persons[static_cast<std::size_t>(turn) % persons.size()];
}

void sendPresent(Request& request) {
    if (!isDue(request, "next_present", FIRST_PRESENT_AFTER, BETWEEN_PRESENTS)) return;
    const int turn = request.player.get("present_turn", 0).toInt();
    messages::Message present{.type = messages::LETTER,
                              .to = request.player.id(),
                              .from = std::string(Letter::present(turn).name),
                              .arrives = request.now,
                              .lives = 1,
                              .canBeAnswered = true};
    if (greatPersons::isLinked(request)) {
        present.type = messages::PRESENT;
        present.from = greatPersons::idOf(request, nextGiver(request));
    }
    // Has to follow the choice of the giver, since nextGiver() reads the same value. It moves on
    // without a link too, when the turn picks the letter instead.
    request.player.set("present_turn", turn + 1);
    messages::send(request, present);
}

// For help with a checkpoint, or else for a life. Who asks gave nothing lately, and won't soon.
void sendQuestion(Request& request) {
    constexpr int NEAR = 3;  // turns before and after he gives
    // Comes before isDue(), so that a player without a link doesn't use up the time of a question.
    if (!greatPersons::isLinked(request)) return;
    const int chance = static_cast<int>(luck(dayOf(request.now), 0) % 1000);
    // Depending on the day's luck the pause is 84, 60 or 36 hours. It is booked even if nobody
    // below can ask.
    if (!isDue(request, "next_question", FIRST_QUESTION_AFTER, MOST_BETWEEN_QUESTIONS - chance % 3 * DAY)) return;
    // The next three givers and the last three are left out. With 20 persons 14 remain, at 3 to 16
    // turns from the next giver; 17 to 19 are those who gave last. With six persons or fewer the
    // loop below doesn't run at all.
    const int persons = static_cast<int>(greatPersons::all().size()) - 2 * NEAR;
    // Everybody is tried for help with a checkpoint before anybody asks for a life.
    for (const std::string_view type : {messages::UNLOCK_REQUEST, messages::LIFE_REQUEST}) {
        const bool isForHelp = type == messages::UNLOCK_REQUEST;
        // Starts at a place chosen by luck and goes round once, so each of the remaining persons
        // is tried exactly once for each type.
        for (int turns = chance; turns < chance + persons; ++turns) {
            const GreatPerson& person = nextGiver(request, NEAR + turns % persons);
            const std::string id = greatPersons::idOf(request, person);
            const int checkpoint = isForHelp ? checkpointOf(request, person) : NOWHERE;
            if (isForHelp && checkpoint == NOWHERE) continue;
            if (hasAskedLately(request, id) || !canAsk(request, person, type, checkpoint)) continue;
            return messages::send(request, {.type = type,
                                            .to = request.player.id(),
                                            .from = id,
                                            .arrives = request.now,
                                            .canBeAnswered = true,
                                            .checkpoint = checkpoint});
        }
    }
}

}  // namespace

void send(Request& request) {
    greatPersons::travel(request);
    sendPresent(request);
    reviewFriends(request);
    sendQuestion(request);
    for (const Letter* letter : Letter::takeDue(request)) {
        messages::send(request, {.type = messages::LETTER,
                                 .to = request.player.id(),
                                 .from = std::string(letter->name),
                                 .arrives = request.now,
                                 .lives = letter->lives});
    }
}

}  // namespace unaskedMessages
