/*
 * Brings announcements onto the layer and takes them off. show() places the layer and builds the
 * motion at once, but attach() and detach() run only as that motion plays. The layer joins its
 * container when a cut-in is attached and leaves it with the last one.
 */
#include "session/cutins/GameCutin.h"

#include "data/Param.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"

// What they still have in hand would otherwise go off once more.
void GameCutin::onRelease() {
    for (CutinBase* const cutin : std::initializer_list<CutinBase*>{&_timeUp, &_turnEnd, &_clear, &_shuffle, &_flipCoin,
                                                                    &_bonusMoney, &_lose, &_allErase}) {
        cutin->release();
    }
    TemporarySprite::onRelease();
}

void GameCutin::readyGame() {
    if (_current) detach(*_current);
}

TweenPtr GameCutin::showResourceEnd() {
    return PuzzlePlayInfo::stageData->isTimed() ? show(_timeUp) : show(_turnEnd);
}

TweenPtr GameCutin::showShuffle(bool enableSubMessage) {
    // Set before show(), which builds the motion of the cut-in immediately.
    _shuffle.setMessage(enableSubMessage);
    return show(_shuffle);
}

TweenPtr GameCutin::showFirstItem(int itemId, int personIndex) {
    _firstItem = make<FirstItemCutin>(itemId, personIndex);
    const TweenPtr motion = show(*_firstItem);
    // Undoes the 60 by which show() has just raised the layer: the backdrop of this cut-in, unlike
    // that of AllEraseCutin, has no shift to make up for it.
    setY(Param::CONTENT_H / 2.0);
    return motion;
}

TweenPtr GameCutin::show(CutinBase& cutin, bool autoHide) {
    constexpr double ABOVE_MIDDLE = 60;
    moveTo(Param::CONTENT_W / 2.0, Param::CONTENT_H / 2.0 - ABOVE_MIDDLE);
    _current = cutin;
    return tween::serial({tween::call(cutin, [this, &cutin] { attach(cutin); }), cutin.show(),
                          autoHide ? tween::call(cutin, [this, &cutin] { detach(cutin); }) : nullptr});
}

void GameCutin::attach(CutinBase& cutin) {
    TemporarySprite::show();
    addChild(cutin);
    // What is fired while it runs is seen above it.
    for (Sprite* layer : {GameGlobal::effectBase, GameGlobal::effectBase2, GameGlobal::effectBase3}) {
        GameGlobal::container->addChild(*layer);
    }
}

void GameCutin::detach(CutinBase& cutin) {
    removeChild(cutin);
    // Another cut-in may still be on the layer if two motions overlap.
    if (childCount() == 0) TemporarySprite::hide();
}
