/*
 * Shows the goal panel before a play. _initialized() builds the frame, the title and two empty
 * layers; readyGame() fills the panel from the stage, with one rule picture and a text for the
 * weekly money stage or with two to four lines otherwise. show() drops the panel in and hide()
 * lifts it out again. readyGame() has to come before show(), whose resting height depends on the
 * number of lines, and only once, since it adds to what is there.
 */
#include "session/messages/GameMessageWindow.h"

#include <cmath>

#include "data/Param.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleVoiceInfo.h"
#include "puzzle/screen/IGameSound.h"
#include "session/hud/HudParts.h"

namespace {
constexpr double WIDTH = 510;
constexpr double HEIGHT = 428;
constexpr double LINE = 105;     // from one line to the next
constexpr double HEAPS_Y = 126;  // of the money in the lower corners
}  // namespace

void GameMessageWindow::_initialized() {
    _frame.setSize(WIDTH, HEIGHT);
    _frame.moveTo(-WIDTH / 2, -HEIGHT / 2);
    addChild(_frame);
    _title.setTexture(hudParts::picture("clearTarget_title"));
    _title.readjustSize();
    _title.setPivotX(std::trunc(_title.width() / 2));
    _title.setY(-178);
    addChild(_title);
    addChild(_lineBase);
    addChild(_separatorBase);
}

void GameMessageWindow::readyGame() {
    if (PuzzleStageTypeInfo::isWeeklyMoney()) {
        addMoneyWeekRule();
    } else {
        addLines();
    }
}

void GameMessageWindow::addMoneyWeekRule() {
    auto& rule = create<Image>(hudParts::picture("weekly_stage_rule"));
    rule.setPivot(std::trunc(rule.width() / 2), std::trunc(rule.height() / 2));
    rule.setY(-10);
    // A stage of 60 seconds gives "60秒間お金を稼ぎまくれ！", a call to earn as much money as one can in that
    // time.
    const std::string seconds = std::to_string(PuzzlePlayInfo::stageData->totalSecond);
    create<EmbedFontText>(seconds + "秒間お金を稼ぎまくれ！", 0, 0, true, 32, 0x000000).setY(140);
}

void GameMessageWindow::addLines() {
    using Kind = GameMessageItem::Kind;
    std::vector<Kind> kinds{Kind::TURN, Kind::YEN};
    if (FieldData::existRollPiece()) kinds.push_back(Kind::ROLL);
    if (PuzzleClearConditionInfo::enabled()) kinds.push_back(Kind::CLEAR_CONDITION);
    std::vector<Image*> separators;
    for (const Kind kind : kinds) {
        // y runs 0, 105, 210, 315 before the shift of -76 below; the separator above the second
        // line lands at 105 - 105 - 26 = -26.
        const double y = LINE * static_cast<double>(_lines.size());
        if (!_lines.empty()) {
            separators.push_back(&_separatorBase.create<Image>(hudParts::picture("clearTarget_line")));
            separators.back()->moveTo(-204, y - LINE - 26);
        }
        _lines.push_back(&_lineBase.create<GameMessageItem>(kind));
        _lines.back()->moveTo(-198, y - 76);
        _lines.back()->readyGame();
    }
    // With the layers moved too, the two lines end up at -46 and 99, and the separator between
    // them at 24.
    if (_lines.size() == 2) {  // spread over the panel
        _lineBase.moveTo(40, 30);
        _separatorBase.moveTo(0, 30);
        _lines[1]->setY(_lines[1]->y() + 40);
        separators[0]->setY(separators[0]->y() + 20);
        create<Image>(hudParts::picture("clearTarget_heaps")).moveTo(-247, HEAPS_Y);
    } else if (_lines.size() > 3) {
        // The fourth line starts at 239, below the frame's lower edge at 214, so the frame grows
        // downwards by 100.
        _frame.setSize(WIDTH, HEIGHT + 100);
    }
}

void GameMessageWindow::show() {
    TemporarySprite::show();
    moveTo(320, -300);
    // The tall frame rests 50 higher, half of what it gained, so its middle stays where that of
    // the normal one is.
    const double rest = Param::CONTENT_H / 2.0 - 45 - (_lines.size() > 3 ? 50 : 0);
    _motion = tween::delay(0.05, tween::to(*this, {tween::y(rest)}, 0.5, easing::backOut));
    _motion->play();
}

void GameMessageWindow::hide() {
    // Stops the drop if it still runs; otherwise two tweens would pull at y.
    _disposed();
    setX(320);
    _motion = tween::serial({tween::to(*this, {tween::y(-400)}, 0.5, easing::quartOut),
                             tween::call(*this, [this] { TemporarySprite::hide(); })});
    _motion->play();
    // With items their cut-ins come first, and the voice after them.
    if (!PuzzleItemInfo::getEnableFirstItem() && !PuzzleOnetimeItemInfo::existItem()) {
        tween::delayedCall(*this, 0.1, [] { IGameSound::instance().gameStartVoice(PuzzleVoiceInfo::personIndex); });
    }
}

void GameMessageWindow::_disposed() {
    if (_motion) _motion->stop();
}
