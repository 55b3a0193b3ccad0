#include "puzzle/view/effects/UpdateGravityArrowTask.h"

#include <algorithm>

#include "platform/drawing/Sprite.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/view/effects/GravityArrowEffect.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

namespace {

constexpr int AFTER_IMAGES = 4;
constexpr double INTERVAL = 7;
constexpr double UPDATE_SECOND = 0.1;

bool hasCells(const std::vector<Piece*>& backgrounds) {
    return std::ranges::any_of(backgrounds, [](const Piece* hex) { return hex != nullptr; });
}

int lastRow() {
    return FieldData::bgPieceSet.empty() ? 0 : static_cast<int>(FieldData::bgPieceSet.front().size()) - 1;
}

}  // namespace

UpdateGravityArrowTask::UpdateGravityArrowTask(Sprite& layer) : _yIndex(lastRow()) {
    for (int column = 0; column < static_cast<int>(FieldData::bgPieceSet.size()); ++column) {
        if (FieldData::isNormalGravityAt(column) || !hasCells(FieldData::bgPieceSet[static_cast<std::size_t>(column)])) continue;
        for (int place = 0; place < AFTER_IMAGES; ++place) {
            auto& arrow = GameGlobal::partsFactory->get<GravityArrowEffect>(GameSubTextureID::PARTS_GRAVITY_ARROW);
            arrow.init(column, place);
            layer.addChild(arrow);
            _arrows.push_back(&arrow);
        }
    }
}

void UpdateGravityArrowTask::execute() {
    if (!_arrows.empty()) step();
}

void UpdateGravityArrowTask::step() {
    _isPlaying = true;
    for (GravityArrowEffect* arrow : _arrows) arrow->update(_yIndex);
    _yIndex -= 0.5;
    if (_yIndex >= -AFTER_IMAGES) return schedule(UPDATE_SECOND);
    _yIndex = lastRow();
    _isPlaying = false;
    if (_enableLoop) schedule(INTERVAL);
}

void UpdateGravityArrowTask::schedule(double seconds) {
    if (_next) _next->stop();
    _next = tween::wait(seconds)->onComplete(*this, [this] { step(); });
    _next->play();
}

void UpdateGravityArrowTask::pause() {
    _enableLoop = false;
    if (!_isPlaying && _next) _next->stop();
}

void UpdateGravityArrowTask::unPause() {
    _enableLoop = true;
    if (!_isPlaying && !_arrows.empty()) schedule(INTERVAL);
}

void UpdateGravityArrowTask::exit() {
    if (_next) _next->stop();
    for (GravityArrowEffect* arrow : _arrows) arrow->stopMotion();
    _arrows.clear();
}
