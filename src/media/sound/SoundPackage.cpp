/*
 * Turns a byte container of labelled sounds into decoded clips, and a map of sounds into such a
 * container. Reading eats the bytes from the front, and a cut-off entry leaves nothing to read,
 * which ends the loop with the clips found so far.
 */
#include "media/sound/SoundPackage.h"

#include <cstdint>

namespace {

constexpr std::string_view HEAD = "ROMESND1";
constexpr std::size_t LENGTH_BYTES = 4;

std::size_t lengthAt(std::string_view bytes) {
    std::size_t length = 0;
    // Goes from the last byte to the first, as the lowest is stored first: 44, 1, 0, 0 gives 1 *
    // 256 + 44 = 300. The cast keeps bytes above 127 from turning negative.
    for (std::size_t i = LENGTH_BYTES; i > 0; --i) length = length << 8 | static_cast<std::uint8_t>(bytes[i - 1]);
    return length;
}

// Takes so many bytes off the front; nothing when there are fewer.
std::string_view take(std::string_view& rest, std::size_t count) {
    if (count > rest.size()) return rest = {};
    const std::string_view taken = rest.substr(0, count);
    rest.remove_prefix(count);
    return taken;
}

}  // namespace

soundPackage::Clips soundPackage::read(std::string_view bytes) {
    Clips clips;
    if (!bytes.starts_with(HEAD)) return clips;
    std::string_view rest = bytes.substr(HEAD.size());
    while (!rest.empty()) {
        const std::string_view label = take(rest, 1 + static_cast<std::uint8_t>(rest.front()));
        const std::string_view length = take(rest, LENGTH_BYTES);
        // Also catches a cut-off label, which empties the rest, so that substr(1) below has its
        // length byte to drop.
        if (length.empty()) break;
        const std::string_view sound = take(rest, lengthAt(length));
        if (sound.empty()) break;
        clips.emplace(label.substr(1), SoundClip::fromBytes(std::string(sound))).first->second->decode();
    }
    return clips;
}

std::string soundPackage::write(const std::map<std::string, std::string>& sounds) {
    std::string bytes(HEAD);
    for (const auto& [label, sound] : sounds) {
        bytes += static_cast<char>(label.size());
        bytes += label;
        for (std::size_t i = 0; i < LENGTH_BYTES; ++i) bytes += static_cast<char>(sound.size() >> 8 * i & 255);
        bytes += sound;
    }
    return bytes;
}
