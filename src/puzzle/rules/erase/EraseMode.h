#pragma once

// Why pieces are erased.
enum class EraseMode : unsigned {
    NORMAL,                // the traced chain
    EVOLVE_BILL,           // the lines of fired bills
    EVOLVE_PERSON,         // the colors of fired persons
    EVOLVE_PERSON_DOUBLE,  // another color, for a chain with several persons
    DYNAMITE,
    FLIP_COIN,  // the item
};

// All pieces vanish together, with one sound.
constexpr bool isAtOnce(EraseMode mode) {
    return mode == EraseMode::NORMAL || mode == EraseMode::EVOLVE_PERSON_DOUBLE || mode == EraseMode::DYNAMITE;
}

// The pieces or blocks beside the cells of these are hit too, not only those on them.
constexpr bool hitsNeighbours(EraseMode mode) {
    return mode == EraseMode::NORMAL || mode == EraseMode::DYNAMITE;
}
