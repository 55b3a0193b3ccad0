/*
 * Gives out random secrets and finds the player behind them. Credentials and sessions share one
 * table, where a credential has an empty player. The caller gets the secret and the table its
 * SHA-256, so a lookup hashes what it was given and compares that. The time comes from the caller,
 * in milliseconds.
 */
#include "server/Sessions.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <array>
#include <stdexcept>

#include "platform/data/Hex.h"

namespace sessions {

namespace {

using Bytes = std::array<unsigned char, 32>;
constexpr std::string_view DIGITS = "0123456789abcdef";

std::string keep(SqlDatabase& database, const std::string& player, std::int64_t expires) {
    std::string secret = newSecret();
    database.run("INSERT INTO sessions (fingerprint, player, expires) VALUES (?, ?, ?)",
                 {fingerprint(secret), player, expires});
    return secret;
}

}  // namespace

std::string newSecret() {
    Bytes bytes{};
    if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("The system has no random numbers");
    return toHex(bytes);
}

bool isSecret(std::string_view text) {
    // 32 bytes make 64 digits; capitals don't count as digits here.
    return text.size() == 2 * Bytes().size() && text.find_first_not_of(DIGITS) == text.npos;
}

std::string fingerprint(const std::string& secret) {
    Bytes bytes{};
    EVP_Digest(secret.data(), secret.size(), bytes.data(), nullptr, EVP_sha256(), nullptr);
    return toHex(bytes);
}

std::string sealed(std::string secret, const std::string& token) {
    // The prefix makes the cover differ from fingerprint(token), which the table holds if the
    // token is a session.
    const std::string cover = fingerprint("cover " + token);
    for (std::size_t i = 0; i < std::min(secret.size(), cover.size()); ++i) {
        const std::size_t digit = DIGITS.find(secret[i]);
        // XOR undoes itself: "a" under "c" becomes "6", and "6" under "c" becomes "a" again.
        // Characters that are no digits stay as they are.
        if (digit != DIGITS.npos) secret[i] = DIGITS[digit ^ DIGITS.find(cover[i])];
    }
    return secret;
}

std::string newCredential(SqlDatabase& database, std::int64_t now) {
    // Expired sessions go here too, not only credentials.
    database.run("DELETE FROM sessions WHERE expires <= ?", {now});
    return keep(database, "", now + CREDENTIAL_LASTS);
}

bool takeCredential(SqlDatabase& database, const std::string& credential, std::int64_t now) {
    // Check and removal are one statement, so of two callers with the same credential only one
    // sees a changed row. A session of a named player doesn't match.
    return database.run("DELETE FROM sessions WHERE fingerprint = ? AND player = '' AND expires > ?",
                        {fingerprint(credential), now}) > 0;
}

Session open(SqlDatabase& database, const std::string& player, std::int64_t now) {
    const std::int64_t expires = now + SESSION_LASTS;
    return {keep(database, player, expires), expires};
}

std::string playerOf(SqlDatabase& database, const std::string& session, std::int64_t now) {
    // A credential that is still unused matches here as well, and gives the empty name.
    return database
        .value("SELECT player FROM sessions WHERE fingerprint = ? AND expires > ?", {fingerprint(session), now})
        .toText();
}

}  // namespace sessions
