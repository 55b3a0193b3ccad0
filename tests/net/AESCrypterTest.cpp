/*
 * Checks the encrypted text format: hexadecimal digits, first a vector of 16 bytes and then the
 * padded blocks. Reading has to undo writing, accept what another program wrote and give no result
 * for damaged text.
 */
#include "net/AESCrypter.h"

#include <gtest/gtest.h>

namespace {

TEST(AESCrypter, WritesAVectorAndWholeBlocks) {
    const AESCrypter crypter("0123456789abcdef");
    // 15 characters and one byte of padding fill a block; with the vector that is 32 bytes or 64
    // digits. 16 characters need a whole block of padding more, hence 96.
    EXPECT_EQ(crypter.encrypt(std::string(15, 'x')).size(), 64u);
    EXPECT_EQ(crypter.encrypt(std::string(16, 'x')).size(), 96u);
    // A new vector for each call makes equal texts look different.
    EXPECT_NE(crypter.encrypt("同じ"), crypter.encrypt("同じ"));
    EXPECT_EQ(crypter.decrypt(crypter.encrypt("同じ")), "同じ");
}

TEST(AESCrypter, ReadsWhatOthersWrote) {
    // Made with the openssl program.
    constexpr std::string_view OTHERS = "000102030405060708090A0B0C0D0E0F";
    const AESCrypter crypter("0123456789abcdef");
    EXPECT_EQ(crypter.decrypt(std::string(OTHERS) + "2a59d5f0b59d6d51c02fababa9ab50bb"), "{\"time\":1}");
}

TEST(AESCrypter, GivesNothingOfADamagedText) {
    const AESCrypter crypter("0123456789abcdef");
    const std::string whole = crypter.encrypt("{\"status\":\"0\",\"time\":12345}");
    for (const std::string& damaged :
         {std::string(), whole.substr(1), whole.substr(0, 32), whole.substr(0, whole.size() - 2), "g" + whole.substr(1),
          whole.substr(0, whole.size() - 32)}) {
        EXPECT_FALSE(crypter.decrypt(damaged)) << damaged;
    }
}

}  // namespace
