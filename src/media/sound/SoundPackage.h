#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "platform/sound/SoundClip.h"

// A downloaded container of sounds under labels: "ROMESND1", then for each the length of its label in one byte, the
// label, the length of the sound in four bytes (lowest first), and the sound. It is only read; damage ends the list.
class SoundPackage {
public:
    using Clips = std::map<std::string, std::shared_ptr<const SoundClip>, std::less<>>;

    static constexpr std::string_view TRACK = "track";  // the label of the one sound of a music package

    static Clips read(std::string_view bytes);
    static std::string write(const std::map<std::string, std::string>& sounds);
};
