/*
 * Draws an icon button from two pictures, the icon and a frame whose texture tells whether it is
 * the current choice.
 */
#include "weekly/WeeklyRankingSettingIconButton.h"

#include "media/TextureManager.h"

namespace {

constexpr double SIZE = 62;
constexpr std::string_view ICONS = "window_weekly_ranking_nationalicon_";

}  // namespace

WeeklyRankingSettingIconButton::WeeklyRankingSettingIconButton(int index)
    : _icon(TextureManager::instance().createImage(std::string(ICONS) + std::to_string(index), true)),
      _frame(TextureManager::instance().createImage(std::string(ICONS) + "normal_frame", true)) {
    // The frame is added after the icon and so lies above it.
    for (Image* picture : {_icon.get(), _frame.get()}) {
        picture->setTouchable(true);
        addChild(*picture);
    }
    // Just the icon is brought to SIZE; the frame keeps its own measures.
    _icon->setWidth(SIZE);
    _icon->setHeight(SIZE);
}

void WeeklyRankingSettingIconButton::setCurrent(bool isCurrent) {
    _frame->setTexture(
        TextureManager::instance().getTexture(std::string(ICONS) + (isCurrent ? "current_frame" : "normal_frame")));
}
