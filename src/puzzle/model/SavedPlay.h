#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "platform/data/Files.h"

// The file of the play that can be resumed. It lies beside what was downloaded, which never takes its place.
namespace savedPlay {

inline constexpr std::string_view FILE_NAME = "static/puzzlePlayData";

inline bool exists() {
    return Files::player().exists(FILE_NAME);
}

// Empty when there is none.
inline std::string read() {
    return Files::player().read(FILE_NAME).value_or("");
}

// Beside the game, which doesn't wait.
inline void write(std::string bytes) {
    Files::player().writeLater(FILE_NAME, std::move(bytes));
}

inline void remove() {
    (void)Files::player().remove(FILE_NAME);
}

}  // namespace savedPlay
