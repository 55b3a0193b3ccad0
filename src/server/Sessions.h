#pragma once

#include <cstdint>
#include <string>

#include "server/ServerDatabase.h"

// Who may speak for which player, and until when. Only fingerprints of the secrets are kept.
namespace sessions {

constexpr std::int64_t SESSION_LASTS = 24 * 60 * 60 * 1000;
constexpr std::int64_t CREDENTIAL_LASTS = 10 * 60 * 1000;

struct Session {
    std::string id;
    std::int64_t expires;
};

void createTables(ServerDatabase& database);

std::string newSecret();

std::string newCredential(ServerDatabase& database, std::int64_t now);
bool takeCredential(ServerDatabase& database, const std::string& credential, std::int64_t now);  // each serves once

Session open(ServerDatabase& database, const std::string& player, std::int64_t now);  // the player's others stay valid
std::string playerOf(const ServerDatabase& database, const std::string& session, std::int64_t now);  // empty for nobody

}  // namespace sessions
