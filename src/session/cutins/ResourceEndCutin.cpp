/*
 * Announces that the turns or the time ran out, with one of three reasons below the title. The
 * reasons lie on the same spot, and showEnd() makes one visible before popUp() builds the motion.
 */
#include "session/cutins/ResourceEndCutin.h"

#include "media/sound/VoiceUtil.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"

namespace {
constexpr double SUB_Y = 45;
}

// _sub has to be initialized first, as the other two reasons take their left edge from it.
ResourceEndCutin::ResourceEndCutin(std::string_view mainId, std::string_view subId)
    : _main(addCentered(mainId, MAIN_Y)), _sub(addCentered(subId, SUB_Y)),
      _dynamite(addPicture(GameSubTextureID::PARTS_CUTIN_DYNAMITE_SUB, {_sub.x(), SUB_Y})),
      _notTrail(addPicture(GameSubTextureID::PARTS_CUTIN_NOT_TRAIL_SUB, {_sub.x(), SUB_Y})) {}

TweenPtr ResourceEndCutin::showEnd(void (*voice)()) {
    const bool isNotTrail = PuzzlePlayInfo::isNotTrail;
    // isNotTrail goes first: with both flags set, only _notTrail is seen.
    const bool isBlown = !isNotTrail && PuzzlePlayInfo::isFireDynamite;
    _notTrail.setVisible(isNotTrail);
    _dynamite.setVisible(isBlown);
    _sub.setVisible(!isNotTrail && !isBlown);
    return popUp(1.5, voice);
}

TweenPtr TurnEndCutin::show() {
    return showEnd(VoiceUtil::turnEndVoice);
}

TweenPtr TimeUpCutin::show() {
    const bool isWeekly = PuzzleStageTypeInfo::isWeeklyNormal();
    // Frame 0 is set again too, as the object may have shown a weekly stage before.
    for (FrameClip* clip : {&_main, &_sub}) {
        clip->setCurrentFrame(isWeekly ? 1 : 0);
        clip->readjustSize();
    }
    _main.setY(isWeekly ? -60 : MAIN_Y);
    return showEnd(VoiceUtil::timeUpVoice);
}
