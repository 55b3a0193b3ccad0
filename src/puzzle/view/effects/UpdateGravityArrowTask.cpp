/*
 * Sends trains of four arrows up the columns that have cells and don't have normal gravity. The
 * constructor makes the arrows and two tweens that start each other in turn: the train, which
 * moves the arrows half a row per step, and the rest between two runs. execute starts the first
 * run; exit stops both tweens and gives the arrows up.
 */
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
        if (FieldData::isNormalGravityAt(column) ||
            !hasCells(FieldData::bgPieceSet[static_cast<std::size_t>(column)])) {
            continue;
        }
        for (int place = 0; place < AFTER_IMAGES; ++place) {
            auto& arrow = GameGlobal::partsFactory->get<GravityArrowEffect>(GameSubTextureID::PARTS_GRAVITY_ARROW);
            arrow.init(column, place);
            layer.addChild(arrow);
            _arrows.push_back(&arrow);
        }
    }
    // With last row 6 this makes 21 steps, from yIndex 6 to −4. The last arrow trails by 1.5 and
    // so ends at −2.5, hidden like the others.
    const int steps = 2 * (lastRow() + AFTER_IMAGES) + 1;
    _train = tween::repeat(steps, tween::serial({tween::call(*this, [this] { step(); }), tween::wait(UPDATE_SECOND)}));
    _train->onComplete(*this, [this] {
        _yIndex = lastRow();
        if (_enableLoop) _rest->play();
    });
    // The wait of 0.1 seconds after the last step counts toward the interval, so the rest is 6.9.
    _rest = tween::wait(INTERVAL - UPDATE_SECOND)->onComplete(*this, [this] { _train->play(); });
}

void UpdateGravityArrowTask::execute() {
    if (!_arrows.empty()) _train->play();
}

void UpdateGravityArrowTask::step() {
    for (GravityArrowEffect* arrow : _arrows) arrow->update(_yIndex);
    _yIndex -= 0.5;
}

void UpdateGravityArrowTask::pause() {
    // A train on its way still runs to its end; it just isn't followed by a rest.
    _enableLoop = false;
    _rest->stop();
}

void UpdateGravityArrowTask::unPause() {
    _enableLoop = true;
    // A running train starts the rest itself when it is done, so the rest is started here only
    // between runs.
    if (!_arrows.empty() && !_train->isPlaying()) _rest->play();
}

void UpdateGravityArrowTask::exit() {
    _train->stop();
    _rest->stop();
    for (GravityArrowEffect* arrow : _arrows) arrow->stopMotion();
    _arrows.clear();
}
