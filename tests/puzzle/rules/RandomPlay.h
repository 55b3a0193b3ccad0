#pragma once

#include <random>
#include <string>
#include <vector>

#include "puzzle/rules/DrawnPlay.h"

// Plays on boards that nobody would draw, on which everything meets everything.
class RandomPlay : public DrawnPlay {
protected:
    std::string drawBoard(unsigned seed);  // with a stage that fits
    static std::vector<Cell> bestChain();
    static void expectSame(const Json& state, const Json& wanted);

    unsigned below(unsigned limit) { return std::uniform_int_distribution<unsigned>(0, limit - 1)(_chance); }
    static unsigned countOfBoards(unsigned usual);  // or what the variable RANDOM_BOARDS asks for

private:
    std::string drawCell(bool isInner);
    template <std::size_t N>
    std::string oneOf(const char* const (&signs)[N]) {
        return signs[below(N)];
    }

    std::mt19937 _chance;
};
