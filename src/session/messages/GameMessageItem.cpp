/*
 * Builds one line of the goal window. The constructor picks the icon by kind and places the text
 * beside it, still empty; readyGame() fills the text in later, partly from
 * PuzzlePlayInfo::stageData, which must be set by then.
 */
#include "session/messages/GameMessageItem.h"

#include <array>
#include <cmath>

#include "media/StringBuilder.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "session/hud/HudParts.h"

namespace {

std::string limitText(const LevelVo& stage) {
    return stage.isTimed() ? StringBuilder::gameClearTypeTime(stage.totalSecond, PuzzleStageTypeInfo::type)
                           : StringBuilder::gameClearTypeTurn(stage.turnNum);
}

// Puts the target score into the message template. The template must hold the mark [[score]]:
// without it find() gives npos and replace() throws. An empty score string becomes "0".
std::string moneyText(const LevelVo& stage) {
    static constexpr std::string_view SCORE = "[[score]]";
    std::string text = StringBuilder::gameMessageWindowMessage1();
    const std::string score = StringBuilder::getScoreString(stage.targetScore, true);
    return text.replace(text.find(SCORE), SCORE.size(), score.empty() ? "0" : score);
}

}  // namespace

GameMessageItem::GameMessageItem(Kind kind) : _kind(kind) {
    struct Icon {
        const char* id;
        double x;
    };
    // Indexed by Kind, so the order has to follow the enum: ROLL, the third, gets
    // clearTarget_icon3 at x 7.
    static constexpr std::array<Icon, 4> ICONS{
        {{"clearTarget_icon1", 16}, {"clearTarget_icon2", 0}, {"clearTarget_icon3", 7}, {"clearTarget_icon4", -5}}};
    const Icon& icon = ICONS.at(static_cast<std::size_t>(kind));
    _icon.setTexture(hudParts::picture(icon.id));
    _icon.readjustSize();
    // Half the height up centres the icon on the line's y; a height of 51 gives -25, a whole
    // number.
    _icon.moveTo(icon.x, std::trunc(-_icon.height() / 2));
    addChild(_icon);
    _text.setAlpha(0.85);
    _text.moveTo(115, -15);
    addChild(_text);
}

void GameMessageItem::readyGame() {
    const LevelVo& stage = *PuzzlePlayInfo::stageData;
    switch (_kind) {
    case Kind::TURN: _text.setText(limitText(stage)); break;
    case Kind::YEN: _text.setText(moneyText(stage)); break;
    case Kind::ROLL:
        _text.setText("青マスを全部ひっくり返す");
        _text.setScaleX(0.9);
        break;
    case Kind::CLEAR_CONDITION: _text.setText("指定されたマスを消す"); break;
    }
}
