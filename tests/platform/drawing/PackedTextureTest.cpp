#include "platform/drawing/PackedTexture.h"

#include <gtest/gtest.h>

namespace {

TEST(PackedTexture, GivesThePictureBackOrNothing) {
    Bitmap picture(30, 20, Bitmap::pixel(0x80FF8000));
    picture.at(29, 19) = 0;
    const std::string whole = packedTexture::pack(picture);
    const auto unpacked = packedTexture::unpack(whole);
    ASSERT_TRUE(unpacked);
    EXPECT_EQ(unpacked->width(), 30);
    EXPECT_EQ(unpacked->pixels(), picture.pixels());

    for (std::size_t length = 0; length < whole.size(); ++length) {
        EXPECT_FALSE(packedTexture::unpack(std::string_view(whole).substr(0, length))) << length;
    }
    for (const std::size_t byteOfSize : {8, 9, 10, 11, 12, 13, 14, 15}) {
        std::string lying = whole;
        lying[byteOfSize] = static_cast<char>(lying[byteOfSize] ^ 0x7F);
        EXPECT_FALSE(packedTexture::unpack(lying)) << byteOfSize;
    }
    EXPECT_FALSE(packedTexture::unpack(picture.toPng()));
}

}  // namespace
