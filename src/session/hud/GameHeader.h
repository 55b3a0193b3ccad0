#pragma once

#include "puzzle/rules/cycle/GameCycle.h"
#include "puzzle/screen/AbstructGamePartsContainer.h"
#include "puzzle/screen/IGameHeader.h"
#include "session/hud/PuzzleHeaderBtn.h"
#include "ui/BitmapText.h"

// The row of controls along the top of a play: settings, shuffles, and flip coins or the shop that sells them. Its
// parts lie in the same layer as its picture; it is never on the display itself.
class GameHeader : public AbstructGamePartsContainer, public IGameHeader {
public:
    explicit GameHeader(GameCycle& cycle) : _cycle(cycle) {}

    void readyGame() override { updateItems(); }
    void enableUI(unsigned index) override;
    void updateItemNumAtReplay() override { updateItems(); }

protected:
    void _initialized() override;

private:
    void addButton(PuzzleHeaderBtn& button, TexturePtr picture, Point place, void (GameHeader::*onTap)());
    void updateItems();
    void useItem(GameCycle::Item item, int itemId);

    void openSettings();
    void closeSettings(bool isLeaving, bool isAtStake);
    void useShuffle();
    void useFlipCoin();
    void openShop();
    void takeBoughtCoins();

    GameCycle& _cycle;
    PuzzleHeaderBtn _configBtn, _shuffleBtn, _flipBtn, _openShopBtn;
    BitmapText _shuffleCount{"itemFont2", "", 120, 40, true};
    BitmapText _flipCount{"itemFont2", "", 130, 40};
};
