#include "session/hud/ConditionIcon.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/view/pieces/BasicPiece.h"
#include "puzzle/view/pieces/DynamitePiece.h"
#include "puzzle/view/pieces/EnergyPiece.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

namespace {

BasicPiece& coin(int colorId) {
    BasicPiece& piece = GameGlobal::partsFactory->getResourceByColorId(colorId);
    piece.initialize();
    piece.updateType = 1;
    return piece;
}

template <class T>
T& piece(std::string_view id) {
    T& made = GameGlobal::partsFactory->get<T>(id);
    made.initialize();
    return made;
}

}  // namespace

DisplayObject* makeConditionIcon(unsigned mode, int colorId, double baseScale) {
    Piece* icon = nullptr;
    double scale = baseScale;
    switch (mode) {
    case PieceMode::NORMAL_MODE:
        icon = &coin(colorId);
        scale *= 1.1;
        break;
    case PieceMode::EVOLVING_MODE: {
        BasicPiece& bill = coin(colorId);
        bill.evolve(false);
        icon = &bill;
        break;
    }
    case PieceMode::EVOLVING_MODE2:
    case PieceMode::EVOLVING_MODE3: {
        BasicPiece& bill = coin(colorId);
        bill.evolve2(false);
        if (mode == PieceMode::EVOLVING_MODE3) bill.setConditionItem();
        icon = &bill;
        break;
    }
    case PieceMode::EVOLVING_PERSON_MODE: {
        BasicPiece& person = coin(colorId);
        person.evolvePerson(false);
        person.setConditionItem();
        icon = &person;
        break;
    }
    case PieceMode::DYNAMITE_MODE: {
        auto& dynamite = piece<DynamitePiece>(GameSubTextureID::PIECE_DYNAMITE);
        dynamite.setConditionItem();
        dynamite.changeColor(colorId);
        icon = &dynamite;
        scale *= 0.95;
        break;
    }
    case PieceMode::ENERGY_MODE:
    case PieceMode::ERASED_LOSS: {
        auto& energy = piece<EnergyPiece>(GameSubTextureID::PIECE_ENERGY);
        if (mode == PieceMode::ERASED_LOSS) energy.turn = -10;
        energy.changeColor(colorId);
        energy.setConditionItem();
        icon = &energy;
        break;
    }
    default: return nullptr;
    }
    icon->setScale(scale);
    return icon;
}
