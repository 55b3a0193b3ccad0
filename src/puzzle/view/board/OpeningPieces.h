#pragma once

#include <string_view>

class GamePartsFactory;
class IBoardRules;
struct PieceKind;
class PuzzleView;

// Makes what stands in the cells when a play begins, or when it is resumed with its saved colors.
class OpeningPieces {
public:
    OpeningPieces(PuzzleView& view, GamePartsFactory& parts, const IBoardRules& rules)
        : _view(view), _parts(parts), _rules(rules) {}

    void create(int xId, int yId, unsigned code, int index);

private:
    template <class T>
    T& place(std::string_view id, int xId, int yId);
    void createCoin(int xId, int yId, int color);
    void createKey(int xId, int yId);
    void createStone(int xId, int yId, unsigned code);
    void createColored(const PieceKind& kind, int xId, int yId, unsigned code, int savedColor);

    PuzzleView& _view;
    GamePartsFactory& _parts;
    const IBoardRules& _rules;
};
