#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "data/tables/SqlDatabase.h"

// Who may speak for which player, and until when. Only fingerprints of the secrets are kept.
namespace sessions {

constexpr std::int64_t SESSION_LASTS = 24 * 60 * 60 * 1000;
constexpr std::int64_t CREDENTIAL_LASTS = 10 * 60 * 1000;

// Until a player has asked something in a session he is told that he is new: the answer may have been lost.
constexpr std::string_view IS_NEW = "is_new";

struct Session {
    std::string id;
    std::int64_t expires;
};

// A credential is a session of nobody.
constexpr std::string_view TABLES =
    "CREATE TABLE IF NOT EXISTS sessions (fingerprint TEXT PRIMARY KEY, player TEXT, expires INTEGER) WITHOUT ROWID;";

std::string newSecret();
bool isSecret(std::string_view text);  // it looks like one
std::string fingerprint(const std::string& secret);
// A secret that can be kept where others read, since only the token opens it again: the same call does.
std::string sealed(std::string secret, const std::string& token);

std::string newCredential(SqlDatabase& database, std::int64_t now);
bool takeCredential(SqlDatabase& database, const std::string& credential, std::int64_t now);  // each serves once

Session open(SqlDatabase& database, const std::string& player, std::int64_t now);  // the player's others stay valid
std::string playerOf(SqlDatabase& database, const std::string& session, std::int64_t now);  // empty for nobody

}  // namespace sessions
