/*
 * Plays nothing: `play` returns 0, the handle for none, and `stop` resets the caller's handle.
 */
#include "puzzle/view/PieceSound.h"

PieceSound::Handle PieceSound::play(std::string_view) {
    return 0;
}

void PieceSound::stop(Handle& sound) {
    sound = 0;
}

void PieceSound::announcePerson(int) {}
