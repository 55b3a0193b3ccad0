/*
 * Turns a proof of identity into a game session. The client fetches a temporary credential and
 * hands it back with a verification code; a test setup can skip both and name the player directly.
 * Both ways end in openSession, which registers the player on the first visit.
 */
#include <algorithm>

#include "server/PathGroup.h"
#include "server/Sessions.h"

namespace {

// An id of digits alone gets the prefix, so 42 with prefix "p" becomes "p:42"; another id is kept
// as it is. An empty id would count as digits, too, so openSession refuses it first.
std::string wholeId(const std::string& id, const std::string& prefix) {
    const bool isNumber = std::ranges::all_of(id, [](char letter) { return letter >= '0' && letter <= '9'; });
    return isNumber ? prefix + ":" + id : id;
}

Answer openSession(Request& request, const std::string& id) {
    if (id.empty()) return Answer::refusal("errors.auth.failed");
    ServerPlayer player(request.database, wholeId(id, request.setup.playerPrefix));
    // The time of registration marks a known player, so these two values are written on the first
    // visit and not again.
    if (player.get("registered").isNull()) {
        player.set("registered", request.now);
        player.set(sessions::IS_NEW, true);
    }
    const sessions::Session session = sessions::open(request.database, player.id(), request.now);
    return Json::object({{"session", session.id},
                         {"session_expire", session.expires},
                         {"is_new_member", player.get(sessions::IS_NEW, false)}});
}

Answer credential(Request& request) {
    return Json::object({{"temporary_credential", sessions::newCredential(request.database, request.now)}});
}

// The platform proves who plays. On this machine its stand-in names the player instead, which is why the server listens
// to nobody else.
Answer session(Request& request) {
    // Checked before openSession, which would otherwise register a player for a request that is
    // then refused.
    if (!sessions::takeCredential(request.database, request.data["temporary_credential"].toText(), request.now)) {
        return Answer::refusal("errors.auth.failed");
    }
    return openSession(request, request.data["verification_code"].toText());
}

Answer testSession(Request& request) {
    if (!request.setup.isForTests) return Answer::refusal("errors.none");
    return openSession(request, request.data["memid"].toText());
}

}  // namespace

const PathGroup& sessionPaths() {
    static const PathGroup group{{
        {"/auth/tempcredential", credential, false},
        {"/auth/session", session, false},
        {"/debug/createsession", testSession, false},
    }};
    return group;
}
