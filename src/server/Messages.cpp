/*
 * Stores what players, great persons and letters send, and lists, counts and hands it out. A row
 * has two times: it is in the inbox from `arrives` until `expires`. Taking or hiding sets both
 * equal, which removes it from the inbox but keeps the row, so that `take` can repeat a lost
 * answer and `takeToken` can still find whom to answer. `send` clears such rows once they have
 * expired.
 */
#include "server/Messages.h"

#include <algorithm>
#include <array>

#include "data/ItemID.h"
#include "server/Day.h"
#include "server/GreatPersons.h"
#include "server/Letters.h"
#include "server/Sessions.h"

namespace messages {

namespace {

constexpr int MOST_LISTED = 25;  // fewer tell the game that these are all

struct Text {
    std::string_view type, title, body;
};
constexpr auto TEXTS = std::to_array<Text>({
    {LIFE_REQUEST, "さんから\nライフのおねだり", "ライフを1つ、\nプレゼントしませんか？"},
    {REQUEST_REPLY, "さんから\nライフが届きました", "おねだりにこたえて、\nライフコインを1枚くれました。"},
    {PRESENT, "さんから\nライフのプレゼント", "ライフコインを\n1枚もらいました。"},
    {RETURN_GIFT, "さんから\nライフのお返し", "お返しに、ライフコインを\n1枚もらいました。"},
    {UNLOCK_REQUEST, "さんから\nアンロックのお願い", "友だちが先へ進めるように、\n協力しますか？"},
    {UNLOCK_REPLY, "さんが\n協力してくれました", "アンロックに\nまた一歩近づきました。"},
});

// The values are the receiver and twice the time. A row from 1000 to 1500 is here at 1200. Once
// hidden it has 1500 twice, and no time is both at least 1500 and below it.
constexpr std::string_view HERE = " receiver = ? AND arrives <= ? AND expires > ?";

std::string nameOf(const Request& request, const std::string& id) {
    if (const GreatPerson* person = greatPersons::find(request, id)) return std::string(person->name);
    return ServerPlayer(request.database, id).get("nickname", "友だち").toText();
}

Json describeSender(const Request& request, const std::string& id) {
    if (const GreatPerson* person = greatPersons::find(request, id)) return greatPersons::describe(request, *person);
    return Json::object({{"memid", id}, {"nickname", nameOf(request, id)}});
}

// Its sender with its texts; null for a kind that there is no more.
Json describe(const Request& request, std::string_view type, const std::string& sender) {
    Json entry;
    // For a letter the sender's column holds the letter's name, not a player's id.
    if (const Letter* letter = type == LETTER ? Letter::find(sender) : nullptr) {
        entry = Letter::sender(request);
        entry.set("message_title", letter->title);
        entry.set("message_body", letter->text());
    } else if (const auto text = std::ranges::find(TEXTS, type, &Text::type); text != TEXTS.end()) {
        entry = describeSender(request, sender);
        entry.set("message_title", nameOf(request, sender) + std::string(text->title));
        entry.set("message_body", text->body);
    }
    return entry;
}

}  // namespace

void send(Request& request, const Message& message) {
    // Only what was accepted, since the clock may just be ahead.
    request.database.run("DELETE FROM messages WHERE expires <= ? AND arrives = expires", {request.now});
    // Who may answer gets a secret that leads back to this row. The rest keep an empty one, which
    // `takeToken` refuses.
    const std::string token = message.canBeAnswered ? sessions::newSecret() : "";
    request.database.run(
        "INSERT INTO messages (receiver, sender, type, lives, token, checkpoint, arrives, expires)"
        " VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
        {message.to, message.from, message.type, message.lives, token, message.checkpoint, message.arrives,
         message.arrives + KEPT});
}

// Doesn't ask whose message it is; `take` has checked that before. Hiding twice changes nothing.
void hide(Request& request, int id) {
    request.database.run("UPDATE messages SET arrives = expires WHERE id = ?", {id});
}

int unread(const Request& request) {
    return request.database
        .value("SELECT count(*) FROM messages WHERE" + std::string(HERE),
               {request.player.id(), request.now, request.now})
        .toInt();
}

Json inbox(const Request& request) {
    Json list = Json::array();
    for (const Json& row :
         request.database.rows("SELECT * FROM messages WHERE" + std::string(HERE) + " ORDER BY arrives DESC LIMIT ?",
                               {request.player.id(), request.now, request.now, MOST_LISTED})) {
        Json entry = describe(request, row["type"].toText(), row["sender"].toText());
        if (entry.isNull()) continue;
        entry.set("message_id", row["id"]);
        entry.set("message_type", row["type"]);
        // Kept in milliseconds, but the game gets whole seconds.
        entry.set("expire_time", row["expires"].toInt64() / 1000);
        if (row["lives"].toInt() > 0) {
            entry.set("item_id", ItemID::LIFE_COIN);
            entry.set("gift_count", row["lives"]);
        }
        list.push(std::move(entry));
    }
    return list;
}

// Asked for again the answer was lost on its way, so it is given again.
Json take(Request& request, int id) {
    // A message that was taken passes through its equal times. Null is for one that is another
    // player's, hasn't arrived yet or has expired.
    const Json row = request.database.row(
        "SELECT * FROM messages WHERE id = ? AND receiver = ? AND"
        " (arrives <= ? OR arrives = expires) AND expires > ?",
        {id, request.player.id(), request.now, request.now});
    if (row.isNull()) return nullptr;
    // Equal times mean that the coins were booked before, so a repeated call gives the same answer
    // but no second coin. `row` was read before `hide`, and so still shows the old state.
    if (row["arrives"] != row["expires"]) request.player.addItem(ItemID::LIFE_COIN, row["lives"].toInt());
    hide(request, id);

    Json gift = Json::object();
    const std::string token = row["token"].toText();
    // Such a request brings no item; its token is what the player needs to help.
    if (row["type"] == Json(UNLOCK_REQUEST)) {
        gift.set("unlock_token", token);
        return gift;
    }
    if (row["lives"].toInt() > 0) {
        gift.set("item_id", ItemID::LIFE_COIN);
        gift.set("gift_count", row["lives"]);
    }
    if (!token.empty()) gift.set("gift_token", token);
    return gift;
}

Json takeToken(Request& request, const std::string& token) {
    // Without this an empty token would match any of the player's messages that can't be answered.
    if (token.empty()) return nullptr;
    const Json row =
        request.database.row("SELECT * FROM messages WHERE receiver = ? AND token = ?", {request.player.id(), token});
    // A token works once. The returned row was read before, so the caller still sees the sender,
    // the type and the checkpoint to answer; null means that there is no such token for this
    // player.
    if (!row.isNull()) request.database.run("UPDATE messages SET token = '' WHERE id = ?", {row["id"]});
    return row;
}

}  // namespace messages
