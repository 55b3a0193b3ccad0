/*
 * Holds the announcements of a play and hands each out as a motion for the caller to start. They
 * are built with the layer and used again, except for the first item's, which is made anew for
 * each call. Their pictures come from GameGlobal::partsFactory, so that must be set before a
 * GameCutin is constructed.
 */
#pragma once

#include "puzzle/screen/IGameCutin.h"
#include "session/TemporarySprite.h"
#include "session/cutins/AllEraseCutin.h"
#include "session/cutins/BonusMoneyCutin.h"
#include "session/cutins/ClearCutin.h"
#include "session/cutins/FirstItemCutin.h"
#include "session/cutins/FlipCoinCutin.h"
#include "session/cutins/LoseCutin.h"
#include "session/cutins/ResourceEndCutin.h"
#include "session/cutins/ShuffleCutin.h"

// The layer over a play on which its announcements come and go. It stands on the screen only while it has one.
class GameCutin : public TemporarySprite, public IGameCutin {
public:
    using TemporarySprite::TemporarySprite;

    void readyGame() override;  // takes off the loss of the play before

    TweenPtr showClear() override { return show(_clear); }
    TweenPtr showResourceEnd() override;
    TweenPtr showShuffle(bool enableSubMessage = true) override;
    TweenPtr showFlipCoin() override { return show(_flipCoin); }
    TweenPtr showAllErase() override { return show(_allErase); }
    TweenPtr showFirstItem(int itemId, int personIndex) override;
    TweenPtr showBonusMoney() override { return show(_bonusMoney); }
    // Without the closing detach(); the loss stays until readyGame().
    TweenPtr showLose() override { return show(_lose, false); }

    void fireParticleEffect(int num = 10, double intervalSecond = 0.3) override {
        // The ring is placed on the screen, so _clear need not be showing.
        _clear.fireParticleEffect(num, intervalSecond);
    }

protected:
    void onRelease() override;

private:
    // Hides the show() of TemporarySprite, which attach() therefore calls by its full name.
    TweenPtr show(CutinBase& cutin, bool autoHide = true);
    void attach(CutinBase& cutin);
    void detach(CutinBase& cutin);

    TimeUpCutin _timeUp;
    TurnEndCutin _turnEnd;
    ClearCutin _clear;
    ShuffleCutin _shuffle;
    FlipCoinCutin _flipCoin;
    BonusMoneyCutin _bonusMoney;
    LoseCutin _lose;
    AllEraseCutin _allErase;
    // Has to outlive its motion, whose steps refer to it.
    Owned<FirstItemCutin> _firstItem;  // the latest
    Ref<CutinBase> _current;
};
