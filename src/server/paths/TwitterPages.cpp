/*
 * Plays the part of Twitter's OAuth 1.0a and of a few calls of its API for the game. A signed
 * request creates a question token, the browser page lets the player pick an account or decline,
 * and the game exchanges the agreed question for a lasting token. The later calls for profile and
 * follower ids are signed with that one. All tokens live in the table twitter_keys, where the
 * verifier column tells their state: empty while unanswered, a fingerprint once agreed, null for a
 * lasting token.
 */
#include <sys/wait.h>

#include <algorithm>

#include "platform/services/Program.h"
#include "server/Day.h"
#include "server/GreatPersons.h"
#include "server/Networks.h"
#include "server/PathGroup.h"
#include "server/Sessions.h"

namespace {

constexpr std::string_view TITLE = "Twitter";
constexpr std::int64_t QUESTION_LASTS = HOUR;
constexpr std::size_t LONGEST_CALLBACK = 200;  // of ours
constexpr int MOST_QUESTIONS = 100;            // that any program on this machine can ask
constexpr std::size_t IDS_AT_ONCE = 8;         // real lists come in pages, too

ServerAnswer refusal() {
    return {.status = 401, .body = R"({"errors":[{"code":32,"message":"Could not authenticate you."}]})"};
}

// The keys with which a request is signed, as a row; null when it is not signed by the game, or wrongly.
Json signer(const PageRequest& request) {
    oauth::Parameters all = oauth::readHeader(request.authorization);
    // insert() keeps what is there, so a value from the header wins over one of the same name in
    // the request.
    all.insert(request.values.begin(), request.values.end());
    const OAuthToken& program = request.setup.twitterProgram;
    const auto value = [&all](std::string_view name) {
        const auto found = all.find(name);
        return found == all.end() ? "" : found->second;
    };
    const std::string token = value("oauth_token");
    // Without a token the row is an empty object, not null, so a request signed with the program's
    // keys alone still passes. That is how requestToken is called. An unknown or expired token
    // leaves null, which is returned even if the signature fits.
    const Json row = token.empty() ? Json::object()
                                   : request.database.row("SELECT * FROM twitter_keys WHERE token = ? AND expires > ?",
                                                          {sessions::fingerprint(token), request.now});
    // The table has just the fingerprint of the token and a secret sealed with the token, so the
    // plain token from the request is needed to find the row and to get the secret back.
    const std::string wanted = oauth::signature(request.setup.address + request.path, all, program.secret,
                                                sessions::sealed(row["secret"].toText(), token));
    const bool isRight =
        !program.key.empty() && value("oauth_consumer_key") == program.key && value("oauth_signature") == wanted;
    return isRight ? row : Json();
}

// Whose name the request is made in.
std::optional<networks::Account> signedIn(const PageRequest& request) {
    const Json row = signer(request);
    // A request signed without a token has no account column, and a question still has a verifier,
    // so neither of them signs anybody in.
    if (!row.contains("account") || !row["verifier"].isNull()) return std::nullopt;
    return networks::account(request.database, row["account"].toText());
}

ServerAnswer newToken(const PageRequest& request, const Json& account, const Json& callback, const Json& verifier,
                      std::int64_t expires) {
    // The plain token and secret leave in this answer and are not stored, so they can't be read
    // from the table later.
    const std::string token = sessions::newSecret(), secret = sessions::newSecret();
    request.database.run(
        "INSERT INTO twitter_keys (token, secret, account, callback, verifier, expires) VALUES (?, ?, ?, ?, ?, ?)",
        {sessions::fingerprint(token), sessions::sealed(secret, token), account, callback, verifier, expires});
    return {.type = "text/plain",
            .body = "oauth_token=" + token + "&oauth_token_secret=" + secret + "&oauth_callback_confirmed=true"};
}

// A token is a question first, whose verifier is empty until the player agrees, and is exchanged for one that lasts.
ServerAnswer requestToken(PageRequest& request) {
    const std::string callback = request.value("oauth_callback");
    // Both answers of the player are sent to this address, and backToGame hands it to a program,
    // so it is checked before it is stored.
    const bool isOurs = callback.starts_with(request.setup.ownAddresses) && callback.size() <= LONGEST_CALLBACK;
    if (signer(request).isNull() || !isOurs) return refusal();
    // Removes what has expired, then all questions but the 99 that expire last, which leaves room
    // for the new one within 100. As questions last equally long, the oldest go first. Lasting
    // tokens have a null verifier and are not counted. SQLite takes OFFSET just after a LIMIT, and
    // -1 means no limit.
    request.database.run(
        "DELETE FROM twitter_keys WHERE expires <= ? OR token IN (SELECT token FROM twitter_keys"
        " WHERE verifier IS NOT NULL ORDER BY expires DESC LIMIT -1 OFFSET ?)",
        {request.now, MOST_QUESTIONS - 1});
    return newToken(request, nullptr, callback, "", request.now + QUESTION_LASTS);
}

ServerAnswer accessToken(PageRequest& request) {
    const Json question = signer(request);
    const std::string verifier = request.value("oauth_verifier");
    // An unanswered question has an empty verifier, which is no fingerprint, so it can't be
    // exchanged before the player agrees.
    if (verifier.empty() || question["verifier"].toText() != sessions::fingerprint(verifier)) return refusal();
    // Deleted before the new token is made, so one question yields one lasting token.
    request.database.run("DELETE FROM twitter_keys WHERE token = ?", {question["token"]});
    // This is 2^53 - 1, later than any time of a request and still exact if it passes through a
    // double.
    return newToken(request, question["account"], nullptr, nullptr, INT64_MAX / 1024);
}

// The browser can't open the game where nobody has told the system of it, so the server does.
ServerAnswer backToGame(const PageRequest& request, std::string_view text, const std::string& address) {
    const pid_t game = request.setup.program.empty() ? 0 : startProgram(request.setup.program, address);
    int status = 1;
    // Zero must be ruled out first, because waitpid(0) would wait for any child of the process
    // group. The page is held back until the program has ended; unless it ends with status 0, the
    // player gets a link to the same address.
    const bool isThere = game != 0 && waitpid(game, &status, 0) == game && status == 0;
    const std::string way =
        isThere ? networks::paragraph("ロメカの画面にもどってください。このページは閉じてかまいません。")
                : networks::link(address, "ロメカにもどる");
    return networks::page(TITLE, networks::paragraph(text) + way);
}

// One address serves three steps: without a choice it shows the accounts, with "account" it
// agrees, and with "answer=no" it declines. An unknown account just shows the choices again.
ServerAnswer authorize(PageRequest& request) {
    const std::string token = request.value("oauth_token");
    // Only an unanswered question is found, so loading the page again after agreeing or declining
    // says that it can't be used any more.
    const Json question =
        request.database.row("SELECT * FROM twitter_keys WHERE token = ? AND verifier = '' AND expires > ?",
                             {sessions::fingerprint(token), request.now});
    if (question.isNull()) {
        return networks::page(
            TITLE, networks::paragraph("このページは、もう使えません。\nロメカからもう一度開いてください。"));
    }
    const std::string callback = question["callback"].toText();
    if (const auto account = networks::account(request.database, request.value("account"))) {
        const std::string verifier = sessions::newSecret();
        // The row gets the fingerprint, while the plain verifier goes to the game in the callback,
        // to be shown again in accessToken.
        request.database.run("UPDATE twitter_keys SET account = ?, verifier = ? WHERE token = ?",
                             {account->id, sessions::fingerprint(verifier), question["token"]});
        return backToGame(request, account->name + " で連携します。",
                          callback + "?oauth_token=" + token + "&oauth_verifier=" + verifier);
    }
    if (request.value("answer") == "no") {
        request.database.run("DELETE FROM twitter_keys WHERE token = ?", {question["token"]});
        return backToGame(request, "連携しませんでした。", callback + "?denied=" + token);
    }
    const std::string self = "/oauth/authorize?oauth_token=" + token;
    std::string choices =
        networks::paragraph("ロメカが、あなたの名前と画像、フォローしている人を見ることを許可しますか？");
    for (const networks::Account& account : networks::accounts(request.database)) {
        choices += networks::link(self + "&account=" + account.id, account.name + " で連携する",
                                  networks::pictureOf(request.setup, account.id));
    }
    return networks::page(TITLE, choices + networks::quietLink(self + "&answer=no", "連携しない"));
}

ServerAnswer credentials(PageRequest& request) {
    const auto account = signedIn(request);
    if (!account) return refusal();
    return {.body = Json::object({{"name", account->name},
                                  {"profile_image_url", networks::pictureOf(request.setup, account->id)}})
                        .write()};
}

// Everybody follows the great persons, and they follow him.
ServerAnswer ids(PageRequest& request) {
    if (!signedIn(request)) return refusal();
    const auto persons = greatPersons::all();
    // The cursor is an index into the list. Twitter's clients start with -1, which becomes 0 here.
    const auto first = static_cast<std::size_t>(std::max(Json(request.value("cursor")).toInt(), 0));
    Json list = Json::array();
    std::size_t next = first;
    for (; next < std::min(first + IDS_AT_ONCE, persons.size()); ++next) list.push(persons[next].number);
    // The cursor "0" ends the list. With 20 persons, cursor 0 brings eight ids and "8", and cursor
    // 16 brings the last four and "0". A cursor past the end brings an empty list and "0".
    return {.body =
                Json::object({{"ids", list}, {"next_cursor_str", next < persons.size() ? std::to_string(next) : "0"}})
                    .write()};
}

}  // namespace

const PathGroup& twitterPages() {
    static const PathGroup group{
        {},
        "CREATE TABLE IF NOT EXISTS twitter_keys (token TEXT PRIMARY KEY, secret TEXT, account TEXT, callback TEXT,"
        " verifier TEXT, expires INTEGER) WITHOUT ROWID;",
        {
            {"/oauth/request_token", requestToken},
            {"/oauth/authorize", authorize},
            {"/oauth/access_token", accessToken},
            {"/1.1/account/verify_credentials.json", credentials},
            {"/1.1/followers/ids.json", ids},
            {"/1.1/friends/ids.json", ids},
        }};
    return group;
}
