/*
 * Draws a message, a progress bar and a percentage. Each call of showLoadingInfo may set a new
 * goal, while moveBar brings the drawn width nearer to it on every frame, so the percentage
 * follows the bar and not the goal.
 */
#include "app/LoadingInfo.h"

#include <algorithm>
#include <cmath>

#include "media/EmbedFontAsset.h"
#include "media/TextureManager.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr unsigned INK = 0xFFF6DC;  // on dark wood
constexpr double BAR_Y = 30, BAR_HEIGHT = 20;

}  // namespace

LoadingInfo::LoadingInfo()
    : _loadingBarBox(TextureManager::instance().createImage("title_bar_box", true)),
      _loadingBar(TextureManager::instance().createImage("title_bar")),
      _loadingInfoTextField(600, 40, "", EmbedFontAsset::DF_ROUNDED_BOLD, 26, INK),
      _loadingProgressNumTextField(600, 34, "", EmbedFontAsset::DF_ROUNDED_BOLD, 22, INK) {
    setTouchable(false);
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{
             _loadingBarBox.get(), _loadingBar.get(), &_loadingInfoTextField, &_loadingProgressNumTextField}) {
        addChild(*part);
    }
    _loadingBarBox->moveTo(0, BAR_Y);
    _loadingBar->moveTo(-LOADINGBAR_MAX_WIDTH / 2, BAR_Y - BAR_HEIGHT / 2);
    // The bar starts with an empty clip; moveBar sets the real one on the first frame after a
    // message.
    _loadingBar->setClip(Rectangle{});
    _loadingInfoTextField.moveTo(-300, -30);
    _loadingProgressNumTextField.moveTo(-300, 50);
}

void LoadingInfo::showLoadingInfo(std::string_view text, int steps, bool isCountFixed) {
    // Only the first message starts the timer and the frame listener; later ones would add them
    // again.
    if (!std::exchange(_isMoving, true)) {
        RunLoop::instance().setTimer(*this, LOADING_TIMER_INTERVAL, [this] { moveDots(); }, true);
        RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &LoadingInfo::moveBar);
    }
    // The third of 8 messages gives 3 / 8 * 409 = 153.375, cut to 153. More messages than steps
    // stay at 409.
    if (!isCountFixed) _goal = std::trunc(std::min(1.0, ++_shown / static_cast<double>(steps)) * LOADINGBAR_MAX_WIDTH);
    _loadingInfoTextField.setText(text);
}

void LoadingInfo::moveBar() {
    // Each frame covers a twentieth of the way left. From 0 to a goal of 153 that is 7.65, raised
    // to the minimum of 20, then 26.65.
    _width = std::max(LOADINGBAR_MIN_WIDTH, _width + (_goal - _width) * 0.05);
    _loadingBar->setClip(Rectangle{0, 0, _width, BAR_HEIGHT});
    // Four characters with at most three dots, so the text keeps its length and a space stays
    // before the number.
    std::string dots(LOADING_TEXT_LENGTH + 1, ' ');
    std::fill_n(dots.begin(), _dots, '.');
    const int percent = static_cast<int>(std::floor(_width / LOADINGBAR_MAX_WIDTH * 100 + 0.5));
    _loadingProgressNumTextField.setText("読み込み中" + dots + std::to_string(percent) + "％");
}
