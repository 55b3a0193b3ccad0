#pragma once

#include <algorithm>
#include <array>
#include <string_view>

#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceMode.h"

// What holds for each kind of piece with a color. All pieces fall and carry others; those without a color, keys and
// stones, can't be traced.
struct PieceKind {
    unsigned code;           // the first of its hundred
    std::string_view id{};   // of its pictures, one for each color; money has more
    bool isCounted = true;   // among the pieces of its currency
    bool hasNumber = false;  // stands at the end of its code, where others have their color

    static constexpr const PieceKind* of(unsigned code);  // null for all that can't be traced

    // A saved play has every color in the last digit: that of a kind with a number stands behind the code.
    static constexpr unsigned save(unsigned code, int colorId);
    static constexpr unsigned read(unsigned saved);
};

inline constexpr auto PIECE_KINDS = std::to_array<PieceKind>({
    {.code = PieceMode::NORMAL_MODE},
    {.code = PieceMode::EVOLVING_MODE},
    {.code = PieceMode::EVOLVING_MODE2},
    {.code = PieceMode::EVOLVING_PERSON_MODE},
    {.code = PieceMode::CHANGE_MODE, .id = GameSubTextureID::PIECE_CHANGE},
    {.code = PieceMode::ENERGY_MODE, .id = GameSubTextureID::PIECE_ENERGY, .hasNumber = true},
    {.code = PieceMode::DYNAMITE_MODE, .id = GameSubTextureID::PIECE_DYNAMITE, .hasNumber = true},
    {.code = PieceMode::DIAMOND_MODE, .id = GameSubTextureID::PIECE_DIAMOND, .isCounted = false},
});

constexpr const PieceKind* PieceKind::of(unsigned code) {
    const auto found = std::ranges::find(PIECE_KINDS, code / 100 * 100, &PieceKind::code);
    return found == PIECE_KINDS.end() ? nullptr : &*found;
}

constexpr unsigned PieceKind::save(unsigned code, int colorId) {
    const PieceKind* kind = of(code);
    return kind ? (kind->hasNumber ? code : code / 10) * 10 + static_cast<unsigned>(colorId) : code;
}

constexpr unsigned PieceKind::read(unsigned saved) {
    const PieceKind* kind = of(saved / 10);
    return kind && kind->hasNumber ? saved / 10 : saved;
}

static_assert(std::ranges::all_of(PIECE_KINDS,
                                  [](const PieceKind& kind) { return PieceKind::read(kind.code) == kind.code; }),
              "a resumed play would take one kind for another: give the new one another code");
