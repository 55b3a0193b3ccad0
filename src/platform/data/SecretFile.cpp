/*
 * Encrypts one text with AES-256-GCM and keeps it beside its key in the given folder. write()
 * reuses the key that it finds or makes one, and read() gives nothing when either file is missing
 * or the tag doesn't fit.
 */
#include <openssl/evp.h>
#include <openssl/rand.h>

#include "platform/data/Files.h"
#include "platform/data/SecretPlaces.h"

namespace {

constexpr std::string_view CONTENT = "secrets", KEY = "secrets.key";
constexpr std::size_t KEY_SIZE = 32, VECTOR_SIZE = 12, TAG_SIZE = 16;

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

const unsigned char* bytes(const std::string& text, std::size_t from = 0) {
    return reinterpret_cast<const unsigned char*>(text.data()) + from;
}
unsigned char* bytes(std::string& text, std::size_t from = 0) {
    return reinterpret_cast<unsigned char*>(text.data()) + from;
}

// Behind the vector and the tag.
std::string encrypt(const std::string& key, const std::string& text) {
    // 12 bytes of vector, 16 of tag, then as many as the text has, since GCM doesn't pad: 100
    // bytes become 128.
    std::string out(VECTOR_SIZE + TAG_SIZE + text.size(), '\0');
    const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0;
    const bool isDone =
        RAND_bytes(bytes(out), VECTOR_SIZE) == 1 &&
        EVP_EncryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, bytes(key), bytes(out)) == 1 &&
        EVP_EncryptUpdate(context.get(), bytes(out, VECTOR_SIZE + TAG_SIZE), &length, bytes(text),
                          static_cast<int>(text.size())) == 1 &&
        EVP_EncryptFinal_ex(context.get(), bytes(out, VECTOR_SIZE + TAG_SIZE) + length, &length) == 1 &&
        EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, TAG_SIZE, bytes(out, VECTOR_SIZE)) == 1;
    // Empty can only mean failure, since even an empty text gives 28 bytes.
    return isDone ? out : std::string();
}

std::optional<std::string> decrypt(const std::string& key, std::string content) {
    // OpenSSL gets the key as a bare pointer and can't see that it is too short. A shorter content
    // would make the size below wrap around.
    if (key.size() != KEY_SIZE || content.size() < VECTOR_SIZE + TAG_SIZE) return std::nullopt;
    std::string text(content.size() - VECTOR_SIZE - TAG_SIZE, '\0');
    const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0;
    const bool isDone =
        EVP_DecryptInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, bytes(key), bytes(content)) == 1 &&
        EVP_DecryptUpdate(context.get(), bytes(text), &length, bytes(content, VECTOR_SIZE + TAG_SIZE),
                          static_cast<int>(text.size())) == 1 &&
        EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, TAG_SIZE, bytes(content, VECTOR_SIZE)) == 1 &&
        EVP_DecryptFinal_ex(context.get(), bytes(text) + length, &length) == 1;
    // What was decrypted counts only once the final step has found that the tag fits.
    return isDone ? std::optional(text) : std::nullopt;
}

}  // namespace

std::optional<std::string> SecretFile::read() const {
    const Files files(_folder);
    const auto key = files.read(KEY), content = files.read(CONTENT);
    return key && content ? decrypt(*key, *content) : std::nullopt;
}

bool SecretFile::write(const std::string& text) const {
    const Files files(_folder);
    std::string key = files.read(KEY).value_or("");
    if (key.size() != KEY_SIZE) {
        key.assign(KEY_SIZE, '\0');
        // The key is stored before anything is encrypted with it, or the content could lie there
        // with nothing to open it.
        if (RAND_bytes(bytes(key), KEY_SIZE) != 1 || !files.write(KEY, key)) return false;
    }
    const std::string content = encrypt(key, text);
    return !content.empty() && files.write(CONTENT, content);
}

void SecretFile::remove() const {
    const Files files(_folder);
    // As the key goes too, the next write() makes a new one.
    for (const std::string_view name : {CONTENT, KEY}) (void)files.remove(name);
}
