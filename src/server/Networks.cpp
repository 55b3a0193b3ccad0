/*
 * Plays the social networks out of the server's own database, and builds the pages that a browser
 * sees of them. No account is stored as such: accounts derives the list from the players'
 * registrations, and both lookups by token end in account, which searches that list. The tie
 * between a game account and a network lives in the players' own values, which playerOf reads and
 * unlink blanks. sealOldKeys moves older keys into the table that twitterAccount asks, so they are
 * found only after it has run. For the pages, paragraph, link and quietLink make escaped pieces
 * for the body of page.
 */
#include "server/Networks.h"

#include <algorithm>
#include <array>

#include "platform/data/Files.h"
#include "platform/data/Numbers.h"
#include "server/Sessions.h"

namespace networks {

namespace {

constexpr std::string_view FACEBOOK_TOKEN = "facebook-";  // in front of the number of the account
constexpr int FIRST_PLAYER = 1'000'000;

const std::array<Account, 9> STRANGERS{{{"910000001", "坂本龍馬"},
                                        {"910000002", "小野小町"},
                                        {"910000003", "織田信長"},
                                        {"910000004", "ニュートン"},
                                        {"910000005", "ジャンヌ・ダルク"},
                                        {"910000006", "宮本武蔵"},
                                        {"910000007", "シェイクスピア"},
                                        {"910000008", "一休さん"},
                                        {"910000009", "マルコ・ポーロ"}}};

// Goes through the text once, so the ampersands that it writes itself are not escaped again. The
// single quote stays as it is, so an attribute that takes the result needs double quotes, as in
// link.
std::string escaped(std::string_view text) {
    std::string html;
    for (const char letter : text) {
        switch (letter) {
        case '&': html += "&amp;"; break;
        case '<': html += "&lt;"; break;
        case '>': html += "&gt;"; break;
        case '"': html += "&quot;"; break;
        case '\n': html += "<br>"; break;
        default: html += letter;
        }
    }
    return html;
}

}  // namespace

std::vector<Account> accounts(SqlDatabase& database) {
    std::vector<Account> all;
    for (const Json& row :
         database.rows("SELECT player FROM players WHERE name = 'registered' ORDER BY value, player")) {
        const std::string player = row["player"].toText();
        // Keeps what follows the last colon. Without one, rfind gives npos, which wraps to 0 when
        // 1 is added, and the whole text is the number.
        const std::string id = player.substr(player.rfind(':') + 1);
        // The number 1000007 ends in 7 here, the remainder after a million.
        all.push_back({id, "たびびと" + std::to_string(toInt(std::string_view(id)) % FIRST_PLAYER)});
    }
    return all;
}

std::optional<Account> account(SqlDatabase& database, std::string_view id) {
    for (Account& one : accounts(database)) {
        if (one.id == id) return std::move(one);
    }
    return std::nullopt;
}

// Falls back from the account's own picture to the common one, and to an empty address when that
// is absent too; link then draws no picture.
std::string pictureOf(const ServerSetup& setup, std::string_view id) {
    const Files served(setup.served);
    const auto file = [](std::string_view name) { return "assets/people/" + std::string(name) + ".png"; };
    const std::string name = served.exists(file(id)) ? file(id) : file("player");
    return served.exists(name) ? setup.address + "/" + name : "";
}

std::span<const Account> strangers() {
    return STRANGERS;
}

// Network and number lie in two rows of the same player, hence the inner query. The number alone
// would not do, since it is the same in both networks.
std::string playerOf(SqlDatabase& database, std::string_view network, std::string_view id) {
    return database
        .value(
            "SELECT player FROM players WHERE name = 'network' AND value = ? AND player IN"
            " (SELECT player FROM players WHERE name = 'network_id' AND value = ?)",
            {network, id})
        .toText();
}

void unlink(ServerPlayer& player) {
    for (const std::string_view name : {"network", "network_id", "icon_url"}) player.set(name, "");
}

std::optional<Account> twitterAccount(SqlDatabase& database, const std::string& token, const std::string& secret) {
    // Only the fingerprint and the sealed secret are stored, so both are computed anew and
    // compared. This needs functions that give the same result for the same input. A row that
    // still has a verifier doesn't count.
    const Json id =
        database.value("SELECT account FROM twitter_keys WHERE token = ? AND secret = ? AND verifier IS NULL",
                       {sessions::fingerprint(token), sessions::sealed(secret, token)});
    return id.isNull() ? std::nullopt : account(database, id.toText());
}

void sealOldKeys(SqlDatabase& database) {
    // Once the old table is dropped, a later call ends here.
    if (database.value("SELECT 1 FROM sqlite_schema WHERE name = 'twitter_tokens'").isNull()) return;
    // SQLite then overwrites deleted content with zeros, so it has to be on before the table with
    // the readable keys is dropped.
    database.execute("PRAGMA secure_delete = ON;");
    SqlDatabase::Transaction transaction(database);
    // Rows that still have a verifier are not copied and go with the table.
    for (const Json& row : database.rows("SELECT * FROM twitter_tokens WHERE verifier IS NULL")) {
        const std::string token = row["token"].toText();
        database.run("INSERT INTO twitter_keys (token, secret, account, expires) VALUES (?, ?, ?, ?)",
                     {sessions::fingerprint(token), sessions::sealed(row["secret"].toText(), token), row["account"],
                      row["expires"]});
    }
    database.execute("DROP TABLE twitter_tokens;");
    transaction.release();
}

std::optional<Account> facebookAccount(SqlDatabase& database, const std::string& token) {
    if (!token.starts_with(FACEBOOK_TOKEN)) return std::nullopt;
    return account(database, std::string_view(token).substr(FACEBOOK_TOKEN.size()));
}

// The body goes in as it is, so its texts must be escaped before; only the network's name is
// escaped here.
ServerAnswer page(std::string_view network, const std::string& body) {
    const std::string title = "このパソコンの中の" + escaped(network);
    return {
        .type = "text/html; charset=utf-8",
        .body =
            "<!DOCTYPE html>\n<html lang=\"ja\">\n<meta charset=\"utf-8\">\n"
            "<meta name=\"viewport\" content=\"width=device-width\">\n<title>" +
            title +
            "</title>\n"
            "<link rel=\"stylesheet\" href=\"/static/html/page.css\">\n<h1>" +
            title +
            "</h1>\n"
            "<img src=\"/assets/pages/campaign.png\" width=\"522\" height=\"220\" alt=\"\">\n" +
            body +
            "<p class=\"note\">このページは、ロメカがこのパソコンの中だけに用意したものです。"
            "本物のSNSにはつながらず、パスワードもいりません。</p>\n"
            "<footer><img src=\"/assets/pages/foot.png\" width=\"522\" height=\"130\" alt=\"\"></footer>\n</html>\n"};
}

std::string paragraph(std::string_view text) {
    return "<p>" + escaped(text) + "</p>\n";
}

std::string link(std::string_view address, std::string_view text, std::string_view picture) {
    const std::string face =
        picture.empty() ? "" : "<img src=\"" + escaped(picture) + "\" width=\"44\" height=\"44\" alt=\"\">";
    return "<a class=\"button\" href=\"" + escaped(address) + "\">" + face + escaped(text) + "</a>\n";
}

std::string quietLink(std::string_view address, std::string_view text) {
    return "<a class=\"button quiet\" href=\"" + escaped(address) + "\">" + escaped(text) + "</a>\n";
}

}  // namespace networks
