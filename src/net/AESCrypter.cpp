/*
 * Encrypts text with AES-128 in CBC mode and writes it as hex digits, and reverses this. The
 * result starts with a random 16-byte initialisation vector, followed by the cipher blocks, so
 * decrypt() needs nothing but the key. encrypt() throws when a step fails, whereas decrypt()
 * returns an empty optional.
 */
#include "net/AESCrypter.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <memory>
#include <stdexcept>

#include "platform/data/Hex.h"

namespace {

constexpr std::size_t BLOCK = 16;

using Bytes = std::basic_string<unsigned char>;
using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

// Accepts both cases of hex letters; -1 marks any other character.
int digitOf(char letter) {
    if (letter >= '0' && letter <= '9') return letter - '0';
    if (letter >= 'a' && letter <= 'f') return letter - 'a' + 10;
    if (letter >= 'A' && letter <= 'F') return letter - 'A' + 10;
    return -1;
}

// An odd length or a foreign character rejects the whole text. "1f" becomes 1 * 16 + 15 = 31.
std::optional<Bytes> fromHex(std::string_view text) {
    if (text.size() % 2 != 0) return std::nullopt;
    Bytes bytes;
    bytes.reserve(text.size() / 2);
    for (std::size_t i = 0; i < text.size(); i += 2) {
        const int high = digitOf(text[i]), low = digitOf(text[i + 1]);
        if (high < 0 || low < 0) return std::nullopt;
        bytes += static_cast<unsigned char>(high * 16 + low);
    }
    return bytes;
}

}  // namespace

std::string AESCrypter::encrypt(std::string_view text) const {
    // Room for the vector and the padded text. Padding adds 1 to 16 bytes, so 20 bytes of text
    // need 16 + 32 = 48, and 16 bytes need 48 too.
    Bytes bytes(BLOCK + (text.size() / BLOCK + 1) * BLOCK, 0);
    const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0, rest = 0;
    // The chain stops at the first failure. The vector must be drawn before the cipher starts,
    // because it is read from the front of the buffer.
    const bool isDone =
        _key.size() == BLOCK && RAND_bytes(bytes.data(), BLOCK) == 1 &&
        EVP_EncryptInit_ex(context.get(), EVP_aes_128_cbc(), nullptr,
                           reinterpret_cast<const unsigned char*>(_key.data()), bytes.data()) == 1 &&
        EVP_EncryptUpdate(context.get(), bytes.data() + BLOCK, &length,
                          reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size())) == 1 &&
        EVP_EncryptFinal_ex(context.get(), bytes.data() + BLOCK + length, &rest) == 1;
    if (!isDone) throw std::runtime_error("The cipher needs a key of 16 letters and digits");
    return toHex(bytes);
}

std::optional<std::string> AESCrypter::decrypt(std::string_view cipherText) const {
    const auto bytes = fromHex(cipherText);
    // The smallest valid input is the vector plus one block, since even an empty text is padded to
    // a full block.
    if (!bytes || bytes->size() < 2 * BLOCK || bytes->size() % BLOCK != 0 || _key.size() != BLOCK) return std::nullopt;
    std::string text(bytes->size() - BLOCK, '\0');
    auto* const out = reinterpret_cast<unsigned char*>(text.data());
    const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0, rest = 0;
    const bool isDone =
        EVP_DecryptInit_ex(context.get(), EVP_aes_128_cbc(), nullptr,
                           reinterpret_cast<const unsigned char*>(_key.data()), bytes->data()) == 1 &&
        EVP_DecryptUpdate(context.get(), out, &length, bytes->data() + BLOCK, static_cast<int>(text.size())) == 1 &&
        EVP_DecryptFinal_ex(context.get(), out + length, &rest) == 1;
    if (!isDone) return std::nullopt;
    // The buffer still has room for the padding; length and rest together count the real text.
    text.resize(static_cast<std::size_t>(length + rest));
    return text;
}
