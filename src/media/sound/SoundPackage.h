#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "platform/sound/SoundClip.h"

// A downloaded container of sounds under labels: "ROMESND1", then for each the length of its label in one byte, the
// label, the length of the sound in four bytes (lowest first), and the sound. It is only read; damage ends the list.
namespace soundPackage {

using Clips = std::map<std::string, std::shared_ptr<const SoundClip>, std::less<>>;

constexpr std::string_view TRACK = "track";  // the label of the one sound of a music package

Clips read(std::string_view bytes);
std::string write(const std::map<std::string, std::string>& sounds);

}  // namespace soundPackage
