/*
 * Serves the parts around the field with pictures from the parts factory and with effects placed
 * in the puzzle's coordinates.
 */
#include "session/hud/HudParts.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

// Takes the first texture of the id, so the factory must have at least one for it.
TexturePtr hudParts::picture(std::string_view id) {
    return GameGlobal::partsFactory->getTexturesById(id).front();
}

FrameClip& hudParts::addClip(Sprite& container, std::string_view id, Point place) {
    auto& clip = container.create<FrameClip>(GameGlobal::partsFactory->getTexturesById(id));
    clip.stop();
    clip.moveTo(place.x, place.y);
    return clip;
}

void hudParts::fireAt(const DisplayObject& part, std::string_view effect, int count, Point offset) {
    // The offset is added after the conversion, so it counts in the puzzle's units and not in the
    // part's.
    const Point place = part.convertTo(*GameGlobal::puzzle, {part.pivotX(), part.pivotY()});
    IEffectManager::instance().fire(effect, {place.x + offset.x, place.y + offset.y}, count,
                                    {.layer = GameGlobal::effectBase2});
}
