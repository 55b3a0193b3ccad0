#pragma once

#include <vector>

#include "puzzle/screen/IGameMessageWindow.h"
#include "session/TemporarySprite.h"
#include "session/messages/GameMessageItem.h"
#include "session/messages/WindowBase.h"

// Drops in before a play and tells what the stage asks for. Its origin is the middle of the panel.
class GameMessageWindow : public TemporarySprite, public IGameMessageWindow {
public:
    using TemporarySprite::TemporarySprite;

    void readyGame() override;
    void show() override;
    void hide() override;  // starts the opening voice, unless items come first

protected:
    void _initialized() override;
    void _disposed() override;

private:
    void addLines();
    void addMoneyWeekRule();

    WindowBase _frame;
    Image _title;
    Sprite _lineBase, _separatorBase;
    std::vector<GameMessageItem*> _lines;
    TweenPtr _motion;
};
