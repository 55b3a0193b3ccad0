#pragma once

#include <string_view>

// The sounds of the pieces. Two pieces that start one within a blink are heard once.
namespace PieceSound {

using Handle = int;  // 0 for none

Handle play(std::string_view id);
void stop(Handle& sound);
void announcePerson(int color);  // the voice with which a great person appears

}  // namespace PieceSound
