/*
 * Builds the small picture of a clear condition by dressing up a real puzzle piece from the parts
 * factory. makeConditionIcon is the way in: makeIcon picks a maker by mode, the maker sets rank,
 * colour and condition look, and the result is scaled last.
 */
#include "session/hud/ConditionIcon.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/view/pieces/BasicPiece.h"
#include "puzzle/view/pieces/DynamitePiece.h"
#include "puzzle/view/pieces/EnergyPiece.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

namespace {

// Fetches a piece and initializes it before a maker changes it.
template <class T>
T& take(std::string_view id) {
    T& piece = GameGlobal::partsFactory->get<T>(id);
    piece.initialize();
    return piece;
}

Piece& makeMoney(unsigned mode, int colorId) {
    auto& money = take<BasicPiece>(GamePartsFactory::getTexturesIdByColorId(colorId));
    money.updateType = 1;
    // EVOLVING_MODE3 has no rank lookup here: it is drawn as DOUBLE_BILL, while the other money
    // modes ask PieceModeUtil.
    const bool isAnyBill = mode == PieceMode::EVOLVING_MODE3;  // a double one without arrows
    money.become(isAnyBill ? BasicPiece::DOUBLE_BILL : PieceModeUtil::getRankByMode(mode), false);
    if (isAnyBill || money.rankId == BasicPiece::PERSON) money.setConditionItem();
    return money;
}

Piece& makeDynamite(int colorId) {
    auto& dynamite = take<DynamitePiece>(GameSubTextureID::PIECE_DYNAMITE);
    dynamite.setConditionItem();
    dynamite.changeColor(colorId);
    return dynamite;
}

Piece& makeEnergy(bool isLoss, int colorId) {
    auto& energy = take<EnergyPiece>(GameSubTextureID::PIECE_ENERGY);
    // Set ahead of the colour and the condition look, so both calls already find the negative
    // turn.
    if (isLoss) energy.turn = -10;
    energy.changeColor(colorId);
    energy.setConditionItem();
    return energy;
}

Piece* makeIcon(unsigned mode, int colorId) {
    switch (mode) {
    case PieceMode::NORMAL_MODE:
    case PieceMode::EVOLVING_MODE:
    case PieceMode::EVOLVING_MODE2:
    case PieceMode::EVOLVING_MODE3:
    case PieceMode::EVOLVING_PERSON_MODE: return &makeMoney(mode, colorId);
    case PieceMode::DYNAMITE_MODE: return &makeDynamite(colorId);
    case PieceMode::ENERGY_MODE: return &makeEnergy(false, colorId);
    case PieceMode::ERASED_LOSS: return &makeEnergy(true, colorId);
    default: return nullptr;
    }
}

}  // namespace

DisplayObject* makeConditionIcon(unsigned mode, int colorId, double baseScale) {
    Piece* const icon = makeIcon(mode, colorId);
    // The factor multiplies the caller's scale: NORMAL_MODE at 0.5 ends at 0.55, dynamite at
    // 0.475.
    const double size = mode == PieceMode::NORMAL_MODE ? 1.1 : mode == PieceMode::DYNAMITE_MODE ? 0.95 : 1;
    if (icon) icon->setScale(size * baseScale);
    return icon;
}
