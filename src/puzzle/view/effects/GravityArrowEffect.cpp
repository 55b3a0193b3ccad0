/*
 * Shows one arrow of a train at a whole or half row of its column, and hides it where it is
 * outside the rows or getMapTurn isn't positive.
 */
#include "puzzle/view/effects/GravityArrowEffect.h"

#include "platform/data/Numbers.h"
#include "puzzle/model/FieldData.h"

GravityArrowEffect::GravityArrowEffect(std::vector<TexturePtr> textures)
    : FrameAnimationResource(std::move(textures), 30) {
    setPivot(texture()->width() / 2, texture()->height() / 2);
    setTouchable(false);
    setVisible(false);
}

void GravityArrowEffect::init(int column, int place) {
    setCurrentFrame(place);
    _xId = column;
    _rowOffset = place / 2.0;
}

void GravityArrowEffect::update(double yIndex) {
    // With yIndex 3 the arrow at place 1 stands at 3.5: it belongs to row 3 and is drawn 47.5
    // below its center.
    const double place = yIndex + _rowOffset;
    const int row = toInt(place);
    const int rows = static_cast<int>(FieldData::mapItemDataSet[static_cast<std::size_t>(_xId)].size());
    setVisible(place >= 0 && row < rows && FieldData::getMapTurn(_xId, row) > 0);
    if (!isVisible()) return;
    const Point center = FieldData::getPiecePosById(_xId, row);
    moveTo(center.x, center.y + (place > row ? 47.5 : 0));
}

void GravityArrowEffect::stopMotion() {
    removeFromParent();
}
