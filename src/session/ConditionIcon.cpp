/*
 * Builds the icon for a condition of a level from the same pieces that the puzzle uses. The mode
 * picks the kind of piece and how it is evolved, the color id its color, and the scale is set at
 * the end for all kinds. The pieces come from GameGlobal::partsFactory, which must exist before
 * the call.
 */
#include "session/ConditionIcon.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/view/BasicPiece.h"
#include "puzzle/view/DynamitePiece.h"
#include "puzzle/view/EnergyPiece.h"
#include "puzzle/view/GamePartsFactory.h"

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
    // Some kinds correct the given scale: with a base of 0.5, mode 100 ends at 0.55 and mode 800
    // at 0.475.
    double scale = baseScale;
    switch (mode) {
    case 100:
        icon = &coin(colorId);
        scale *= 1.1;
        break;
    case 200: {
        BasicPiece& bill = coin(colorId);
        bill.evolve(false);
        icon = &bill;
        break;
    }
    // Both modes show the same evolved piece, but only 90 marks it as a condition item.
    case 300:
    case 90: {
        BasicPiece& bill = coin(colorId);
        bill.evolve2(false);
        if (mode == 90) bill.setConditionItem();
        icon = &bill;
        break;
    }
    case 400: {
        BasicPiece& person = coin(colorId);
        person.evolvePerson(false);
        person.setConditionItem();
        icon = &person;
        break;
    }
    case 800: {
        auto& dynamite = piece<DynamitePiece>("dynamite_");
        dynamite.setConditionItem();
        dynamite.changeColor(colorId);
        icon = &dynamite;
        scale *= 0.95;
        break;
    }
    case 700:
    case 720: {
        auto& energy = piece<EnergyPiece>("watch_");
        if (mode == 720) energy.turn = -10;
        energy.changeColor(colorId);
        energy.setConditionItem();
        icon = &energy;
        break;
    }
    // An unknown mode makes no piece, so callers must expect null.
    default: return nullptr;
    }
    icon->setScale(scale);
    return icon;
}
