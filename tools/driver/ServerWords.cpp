/*
 * Carries out the words after "server" in a script: switches the test server off and on, links
 * accounts, sends messages, prints its traffic or makes it fail. Verbs with a branch of their own
 * are tried first, and others are looked up in FAULTS. False means that the verb is neither.
 */
#include "ServerWords.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstdlib>

#include "data/SelfStatus.h"
#include "data/tables/Setting.h"
#include "data/tables/User.h"
#include "net/ISNSConnectionObserver.h"
#include "platform/data/Unicode.h"

namespace {

constexpr auto FAULTS = std::to_array<std::pair<std::string_view, Fault::Kind>>({
    {"refused", Fault::Kind::REFUSED},
    {"status", Fault::Kind::STATUS},
    {"slow", Fault::Kind::SLOW},
    {"silent", Fault::Kind::SILENT},
    {"empty", Fault::Kind::EMPTY},
    {"rubbish", Fault::Kind::RUBBISH},
    {"wrong_key", Fault::Kind::WRONG_KEY},
    {"cut_short", Fault::Kind::CUT_SHORT},
    {"wrong_length", Fault::Kind::WRONG_LENGTH},
});

// A body that isn't JSON is told by its type and size. If its "data" can be decrypted, the plain
// content takes its place, and otherwise the body is shown as it was sent.
std::string readable(const ServerAnswer& answer, const AESCrypter& crypter) {
    std::optional<Json> body = Json::parse(answer.body);
    if (!body) return answer.type + ", " + std::to_string(answer.body.size()) + " bytes";
    if (const auto data = crypter.decrypt((*body)["data"].toText())) {
        body->set("data", Json::parse(*data).value_or(Json()));
    }
    constexpr std::size_t SHOWN = 400;
    // Cut by characters and not by bytes, so that no letter of several bytes is split at the end.
    const std::u32string text = charactersOf(body->write());
    return textOf(text.substr(0, SHOWN)) + (text.size() > SHOWN ? "…" : "");
}

}  // namespace

bool tellServer(TestServer& server, const std::vector<std::string>& words) {
    const std::string verb = words.empty() ? "" : words[0];
    const auto word = [&](std::size_t i) { return i < words.size() ? words[i] : ""; };
    if (verb == "on" || verb == "off") {
        server.setOff(verb == "off");
    } else if (verb == "link") {
        server.link(word(1));
        // The game's own tables have to agree with the server about the link, and the observer is
        // updated last, when both are written. Any word but "twitter" clears them.
        Setting().update({}, {{"is_tw_connect", word(1) == "twitter" ? 1 : 0}});
        User().update({{"memid", SelfStatus::getInstance().memid()}}, {{"twid", word(1) == "twitter" ? "1" : ""}});
        ISNSConnectionObserver::instance().update();
    } else if (verb == "player") {
        server.addPlayer(word(1), word(2));
    } else if (verb == "message") {
        server.sendMessage(word(1));
    } else if (verb == "watch") {
        server.server.heard = [](std::string_view path, const Json& data) {
            std::printf("%.*s %s\n", static_cast<int>(path.size()), path.data(),
                        data.isNull() ? "" : data.write().c_str());
        };
        // The crypter is made once, with the key the server has now, and is kept inside the
        // lambda.
        server.server.said = [crypter = AESCrypter(server.server.setup().key)](const ServerAnswer& answer) {
            std::printf("  %d %s\n", answer.status, readable(answer, crypter).c_str());
        };
    } else if (verb == "well") {
        server.server.behave();
    } else {
        const auto fault = std::ranges::find(FAULTS, verb, &decltype(FAULTS)::value_type::first);
        if (fault == FAULTS.end()) return false;
        const std::string path = word(1) == "all" ? "" : word(1);
        // The third word is handed over both as text and as a number, whichever the fault uses:
        // "status PATH 503" gives "503" and 503, and a plain text gives 0.
        server.server.misbehave(
            {.kind = fault->second, .path = path, .text = word(2), .number = std::atoi(word(2).c_str())});
    }
    return true;
}
