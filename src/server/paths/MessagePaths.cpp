/*
 * Carries lives and help at checkpoints between a player and his friends, who are other players or
 * great persons. A player who is asked gets a message, and his answer later comes back with its
 * token; for a great person, the reply is written into the asker's own inbox at once, with a later
 * time of arrival. The favors remember who was asked, which keeps a request from being repeated
 * and shortens the lists of friends to ask.
 */
#include "server/Day.h"
#include "server/Favors.h"
#include "server/GreatPersons.h"
#include "server/Letters.h"
#include "server/Messages.h"
#include "server/PathGroup.h"
#include "server/Road.h"
#include "server/UnaskedMessages.h"

namespace {

constexpr int FAVORS_FOR_A_RETURN = 3;

// A reply is dated ahead instead of being sent by a timer: a person who takes 5 minutes has it
// arrive at now + 5 * MINUTE.
std::int64_t answerTime(const Request& request, const GreatPerson& person) {
    return request.now + person.minutesToAnswer * MINUTE;
}

// New messages are sent first, so that they are already in the list that is read next.
Answer inbox(Request& request) {
    unaskedMessages::send(request);
    return Json::object({{"messages", messages::inbox(request)}});
}

Answer take(Request& request) {
    const Json gift = messages::take(request, request.data["message_id"].toInt());
    return gift.isNull() ? Answer::refusal("errors.message.nosuchmessage") : Answer(gift);
}

// A ServerPlayer can be made from any id, so the field registered is what tells a real player from
// an invented one.
bool isPlayer(const Request& request, const std::string& id) {
    return !ServerPlayer(request.database, id).get("registered").isNull();
}

bool isKnown(const Request& request, const std::string& id) {
    return greatPersons::find(request, id) || isPlayer(request, id);
}

// Great persons and Tobbin have all that they need, and return one favor of a few.
void thank(Request& request, const std::string& from) {
    // Counted over all receivers together, this favor included: 2 becomes 3, and 3 % 3 is 0, so
    // something comes back; the next one makes 4, and nothing does.
    const int favors = request.player.get("favors_done", 0).toInt() + 1;
    request.player.set("favors_done", favors);
    if (favors % FAVORS_FOR_A_RETURN != 0) return;
    // Null for a sender who is neither a player nor a great person, since giveLife sends everybody
    // here who isn't a player. His thanks come as a letter.
    const GreatPerson* const person = greatPersons::find(request, from);
    // Goes to the player who did the favor. It comes an hour after the person's usual time to
    // answer, or an hour from now if it is a letter.
    messages::send(request, {.type = person ? messages::RETURN_GIFT : messages::LETTER,
                             .to = request.player.id(),
                             .from = person ? from : std::string(Letter::THANKS),
                             .arrives = (person ? answerTime(request, *person) : request.now) + HOUR,
                             .lives = 1});
}

// Another player gets the life at once. Anybody else has no use for it, so the favor is counted
// instead.
void giveLife(Request& request, const std::string& to, std::string_view type) {
    if (!isPlayer(request, to)) return thank(request, to);
    messages::send(request, {.type = type, .to = to, .from = request.player.id(), .arrives = request.now, .lives = 1});
}

Answer returnGift(Request& request) {
    const Json message = messages::takeToken(request, request.data["gift_token"].toText());
    // A token without a message gives no life, but is answered just like one that does.
    if (!message.isNull()) {
        // The answer to a request is marked as a reply, and that to any other message as a gift in
        // return.
        giveLife(request, message["sender"].toText(),
                 message["type"] == Json(messages::LIFE_REQUEST) ? messages::REQUEST_REPLY : messages::RETURN_GIFT);
    }
    return {};
}

Answer returnUnlock(Request& request) {
    const Json message = messages::takeToken(request, request.data["unlock_token"].toText());
    if (message.isNull()) return {};
    const std::string asker = message["sender"].toText();
    // Seen from the asker: in his row he is the player, and the one who answers now is the friend.
    // Swapping the two would look for help that was asked in the other direction.
    request.database.run("UPDATE unlock_helps SET answered = ? WHERE player = ? AND friend = ? AND checkpoint = ?",
                         {request.now, asker, request.player.id(), message["checkpoint"]});
    // A great person who gets help moves on along the road and needs no message, while the
    // player's help counts as a favor.
    if (const GreatPerson* person = greatPersons::find(request, asker)) {
        Road::map().goOn(request, *person);
        thank(request, asker);
        return {};
    }
    messages::send(request,
                   {.type = messages::UNLOCK_REPLY, .to = asker, .from = request.player.id(), .arrives = request.now});
    return {};
}

Answer sendLife(Request& request) {
    const std::string to = request.data["to_memid"].toText();
    if (!isKnown(request, to)) return Answer::refusal("errors.message.nosuchmember");
    // A favor that was noted before gives no second life, and the answer doesn't tell the
    // difference.
    if (favors::note(request, to, favors::LIFE)) giveLife(request, to, messages::PRESENT);
    return {};
}

// Asks each receiver, and lists those that could not be asked.
template <class Ask>
Answer askAll(Request& request, Ask ask) {
    Json errors = Json::array();
    for (const Json& to : request.data["to_memids"].elements()) {
        // The order matters: ask notes a favor, so it must not be called for an id that nobody
        // has. Both failures get the same status.
        if (!isKnown(request, to.toText()) || !ask(to.toText())) {
            errors.push(Json::object({{"to_memid", to}, {"status", "errors.message.alreadysent"}}));
        }
    }
    // Errors don't undo anything: whoever could be asked has been asked, even if others in the
    // list are told as failed.
    return {Json::object(), errors.size() > 0 ? errors : Json()};
}

Answer requestLives(Request& request) {
    return askAll(request, [&request](const std::string& to) {
        // Noted before the message is sent, so a second request to the same friend stops here and
        // sends nothing.
        if (!favors::note(request, to, favors::REQUEST)) return false;
        const std::string& self = request.player.id();
        // No request goes to a great person. His reply is sent right away in his name, to the
        // player who asks.
        if (const GreatPerson* person = greatPersons::find(request, to)) {
            const std::int64_t arrives = answerTime(request, *person);
            messages::send(request,
                           {.type = messages::REQUEST_REPLY, .to = self, .from = to, .arrives = arrives, .lives = 1});
        } else {
            // Carries no life itself; the life comes when the receiver answers through returnGift.
            messages::send(request, {.type = messages::LIFE_REQUEST,
                                     .to = to,
                                     .from = self,
                                     .arrives = request.now,
                                     .canBeAnswered = true});
        }
        return true;
    });
}

Answer requestUnlock(Request& request) {
    const int checkpoint = request.data["unlock_id"].toInt();
    return askAll(request, [&request, checkpoint](const std::string& to) {
        const GreatPerson* const person = greatPersons::find(request, to);
        // A great person's help is noted with the time at which it will come. A player's stays at
        // NOT_YET until returnUnlock writes the time of his answer.
        const std::int64_t answered = person ? answerTime(request, *person) : favors::NOT_YET;
        if (!favors::ask(request, to, checkpoint, answered)) return false;
        const std::string& self = request.player.id();
        if (person) {
            // Arrives at the very time that was noted for the help, so the message and the count
            // of answers agree.
            messages::send(request, {.type = messages::UNLOCK_REPLY, .to = self, .from = to, .arrives = answered});
        } else {
            messages::send(request, {.type = messages::UNLOCK_REQUEST,
                                     .to = to,
                                     .from = self,
                                     .arrives = request.now,
                                     .canBeAnswered = true,
                                     .checkpoint = checkpoint});
        }
        return true;
    });
}

// Offers great persons only, and none at all to a player without a link. The test gets the id as
// this player knows it, and leaves out whoever was asked already.
template <class IsAsked>
Json friendsExcept(const Request& request, IsAsked isAsked) {
    Json list = Json::array();
    if (!greatPersons::isLinked(request)) return list;
    for (const GreatPerson& person : greatPersons::all()) {
        if (!isAsked(greatPersons::idOf(request, person))) list.push(greatPersons::describe(request, person));
    }
    return list;
}

Answer requestList(Request& request) {
    return Json::object({{"request_list", friendsExcept(request, [&request](const std::string& id) {
                              return favors::isDone(request, id, favors::REQUEST);
                          })}});
}

// Asks for one checkpoint at a time, so a friend who helped at an earlier one is offered again at
// the next.
Answer unlockList(Request& request) {
    const int checkpoint = request.data["unlock_id"].toInt();
    return Json::object({{"unlock_list", friendsExcept(request, [&request, checkpoint](const std::string& id) {
                              return favors::isAsked(request, id, checkpoint);
                          })}});
}

Answer unlockProgress(Request& request) {
    return Json::object({{"accept_count", favors::answers(request, request.data["unlock_id"].toInt())}});
}

Answer nothing(Request&) {
    return {};
}

}  // namespace

const PathGroup& messagePaths() {
    // The key of favors holds the day, so the same favor can be noted again on another day. That
    // of unlock_helps doesn't, so a friend can be asked once for each checkpoint.
    static const PathGroup group{
        {
            {"/message/inbox", inbox},
            {"/message/getitem", take},
            {"/message/returngift", returnGift},
            {"/message/returnunlock", returnUnlock},
            {"/message/sendlife", sendLife},
            {"/message/sendrequest", requestLives},
            {"/message/sendunlock", requestUnlock},
            {"/message/requestlist", requestList},
            {"/message/unlocklist", unlockList},
            {"/message/unlockprogress", unlockProgress},
            {"/message/helplist", nothing},
        },
        "CREATE TABLE IF NOT EXISTS messages (id INTEGER PRIMARY KEY AUTOINCREMENT, receiver TEXT, sender TEXT,"
        " type TEXT, lives INTEGER, token TEXT, checkpoint INTEGER, arrives INTEGER, expires INTEGER);"
        "CREATE INDEX IF NOT EXISTS messages_of ON messages (receiver, arrives);"
        "CREATE TABLE IF NOT EXISTS favors (player TEXT, friend TEXT, kind TEXT, day INTEGER,"
        " PRIMARY KEY (player, friend, kind, day)) WITHOUT ROWID;"
        "CREATE TABLE IF NOT EXISTS unlock_helps (player TEXT, friend TEXT, checkpoint INTEGER, answered INTEGER,"
        " PRIMARY KEY (player, friend, checkpoint)) WITHOUT ROWID;"};
    return group;
}
