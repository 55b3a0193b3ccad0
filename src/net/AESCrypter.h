#pragma once

#include <optional>
#include <string>
#include <string_view>

// The cipher of everything that goes to and comes from the game server: AES-128 in CBC mode, a fresh random vector in
// front of each text, written as hexadecimal digits. Any thread may use it.
class AESCrypter {
public:
    explicit AESCrypter(std::string key) : _key(std::move(key)) {}

    std::string encrypt(std::string_view text) const;
    std::optional<std::string> decrypt(std::string_view cipherText) const;  // nothing when any of it is wrong

private:
    std::string _key;
};
