/*
 * Signs GET requests and reads the header form of such parameters back. sign() gathers the
 * protocol's parameters, has signature() compute over them together with the query, and puts them
 * into the query or an Authorization header. The server repeats the computation, so what is signed
 * must be what is sent: a query changed after sign() makes the signature wrong.
 */
#include "platform/network/OAuth.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <array>
#include <stdexcept>

#include "platform/data/Escape.h"
#include "platform/flow/Clock.h"

namespace oauth {

namespace {

constexpr std::string_view SIGNATURE = "oauth_signature", SCHEME = "OAuth ";

std::string inBase64(const unsigned char* bytes, unsigned count) {
    // Four letters for every three bytes begun, and one place for the zero that EVP_EncodeBlock
    // adds: 20 bytes need 28 + 1. The length it returns leaves the zero out, so resize() cuts it
    // off.
    std::string text((count + 2) / 3 * 4 + 1, '\0');
    text.resize(static_cast<std::size_t>(
        EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes, static_cast<int>(count))));
    return text;
}

// Letters and digits that no request had before.
std::string nonce() {
    std::array<unsigned char, 16> bytes{};
    if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("The system has no random numbers");
    std::string text;
    for (const unsigned char byte : bytes) text += static_cast<char>('a' + byte % 26);
    return text;
}

}  // namespace

std::string signature(std::string_view address, const Parameters& parameters, const std::string& programSecret,
                      const std::string& personSecret) {
    std::string all;
    // The map yields the names sorted, as the signed text needs them; in another order the server
    // would get another signature.
    for (const auto& [name, value] : parameters) {
        if (name != SIGNATURE) all += (all.empty() ? "" : "&") + escapeValue(name) + "=" + escapeValue(value);
    }
    const std::string text = "GET&" + escapeValue(address) + "&" + escapeValue(all);
    // The '&' stays even when the person has no secret yet: "abc" alone gives the key "abc&".
    const std::string key = escapeValue(programSecret) + "&" + escapeValue(personSecret);
    std::array<unsigned char, EVP_MAX_MD_SIZE> bytes{};
    unsigned count = 0;
    HMAC(EVP_sha1(), key.data(), static_cast<int>(key.size()), reinterpret_cast<const unsigned char*>(text.data()),
         text.size(), bytes.data(), &count);
    return inBase64(bytes.data(), count);
}

HttpRequest sign(HttpRequest request, Place place, const OAuthToken& program, const OAuthToken& person,
                 Parameters more) {
    Parameters own = std::move(more);
    // insert() leaves names that are there already, so a value in more wins over the usual one.
    own.insert({{"oauth_consumer_key", program.key},
                {"oauth_nonce", nonce()},
                {"oauth_signature_method", "HMAC-SHA1"},
                {"oauth_timestamp", std::to_string(Clock::instance().sinceEpoch() / 1000)},
                {"oauth_version", "1.0"}});
    if (!person.key.empty()) own.insert({"oauth_token", person.key});
    Parameters all = own;
    all.insert(request.query.begin(), request.query.end());
    // Comes last, since it covers all the others. The query is signed too but isn't copied into
    // own, so the header doesn't repeat it.
    own.insert({std::string(SIGNATURE), signature(request.address, all, program.secret, person.secret)});

    if (place == Place::QUERY) {
        request.query.insert(request.query.end(), own.begin(), own.end());
        return request;
    }
    std::string header;
    for (const auto& [name, value] : own) {
        header += (header.empty() ? std::string(SCHEME) : ", ") + escapeValue(name) + "=\"" + escapeValue(value) + "\"";
    }
    request.headers.emplace_back("Authorization", header);
    return request;
}

Parameters readHeader(std::string_view authorization) {
    if (!authorization.starts_with(SCHEME)) return {};
    std::string pairs;
    // Turns the header into the form that readValues() takes: a="1", b="2" becomes a=1&b=2.
    // Escaped commas and quotes pass untouched and are unescaped there.
    for (const char letter : authorization.substr(SCHEME.size())) {
        if (letter == ',') pairs += '&';
        if (letter != ',' && letter != '"' && letter != ' ') pairs += letter;
    }
    return readValues(pairs);
}

}  // namespace oauth
