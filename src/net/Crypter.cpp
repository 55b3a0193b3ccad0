/*
 * Writes JSON as text and encrypts it with the key from CoreConfig, and takes the same steps
 * backwards.
 */
#include "net/Crypter.h"

#include "data/CoreConfig.h"
#include "net/AESCrypter.h"

std::string Crypter::fromObj(const Json& value) {
    return AESCrypter(CoreConfig::ENCRYPTO_KEY()).encrypt(value.write());
}

std::optional<Json> Crypter::uncrypt(std::string_view cipherText) {
    const auto text = AESCrypter(CoreConfig::ENCRYPTO_KEY()).decrypt(cipherText);
    // Text that can't be decrypted never reaches the parser.
    return text ? Json::parse(*text) : std::nullopt;
}
