/*
 * Packs a picture, unpacks it and expects the same pixels, with and without smaller copies. Input
 * that is cut short, has a false size or is of another format must yield null data. A stored byte
 * string ties the reader to data written before.
 */
#include "platform/drawing/PackedTexture.h"

#include <gtest/gtest.h>

#include <vector>

namespace {

TEST(PackedTexture, GivesThePictureBackOrNothing) {
    Bitmap picture(30, 21, Bitmap::pixel(0x80FF8000));
    // The odd last pixel shows whether the data is complete to its very end.
    picture.at(29, 20) = 0;
    const std::string whole = packedTexture::pack(picture), withCopies = packedTexture::pack(picture, true);
    EXPECT_EQ(packedTexture::size(whole.substr(0, packedTexture::HEAD)), std::pair(30, 21));
    EXPECT_EQ(packedTexture::unpackBitmap(whole).pixels(), picture.pixels());
    EXPECT_EQ(packedTexture::unpack(whole).levels, 1);

    const Pixels unpacked = packedTexture::unpack(withCopies);
    ASSERT_EQ(unpacked.levels, 3);
    EXPECT_EQ(packedTexture::unpackBitmap(withCopies).pixels(), picture.pixels());
    const Bitmap half = picture.halved();
    // The levels lie one behind another, so the first copy begins after 30 * 21 = 630 pixels.
    const Bitmap::Pixel* const copy = unpacked.data + picture.pixels().size();
    EXPECT_EQ(std::vector(copy, copy + half.pixels().size()), half.pixels());

    for (std::size_t length = 0; length < withCopies.size(); ++length) {
        EXPECT_FALSE(packedTexture::unpack(std::string_view(withCopies).substr(0, length)).data) << length;
    }
    for (const std::size_t byteOfSize : {8, 9, 10, 11, 12, 13, 14, 15}) {
        std::string lying = whole;
        // The packed pixels stay as they were, so the changed size no longer fits them.
        lying[byteOfSize] = static_cast<char>(lying[byteOfSize] ^ 0x7F);
        EXPECT_FALSE(packedTexture::unpack(lying).data) << byteOfSize;
    }
    EXPECT_FALSE(packedTexture::unpack(picture.toPng()).data);
}

TEST(PackedTexture, ReadsWhatEarlierVersionsHaveStored) {
    // Written out instead of made by pack(), so that pack() and unpack() cannot change together
    // unnoticed. The length is given because the text contains zero bytes, at which a string_view
    // would otherwise end.
    constexpr std::string_view STORED(
        "ROMETEXP\x03\0\0\0\x02\0\0\0"
        "\x28\xB5\x2F\xFD\x20\x18\x75\0\0\x40\xFF\x80\0\xFF\0\0\0\0\x01\0\x90\x4B\x04",
        39);
    Bitmap picture(3, 2, Bitmap::pixel(0xFFFF8000));
    picture.at(2, 1) = 0;
    EXPECT_EQ(packedTexture::unpackBitmap(STORED).pixels(), picture.pixels());
}

}  // namespace
