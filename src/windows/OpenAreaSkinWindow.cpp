/*
 * Celebrates an area's last win by showing the skin that it opens, all worked out from one skin
 * ID: the constructor gets the area and the picture's name from it, _onInit lays out texts, prize
 * picture and OK button, and _onDestroy disposes of the picture's texture. The class is local, so
 * callers come in through showOpenAreaSkinWindow.
 */
#include "assets/PreloadSkinAssetUtil.h"
#include "data/SkinIDUtil.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "media/sound/VoiceUtil.h"
#include "ui/WindowManager.h"
#include "windows/CelebrationWindow.h"

namespace {

// The player has won the last level of an area, and with it what his plays may look like from now on.
class OpenAreaSkinWindow : public CelebrationWindow {
public:
    OpenAreaSkinWindow(WindowManager& manager, std::string_view skinID)
        : CelebrationWindow(manager, WindowId::OPEN_AREA_SKIN), _skinID(skinID),
          _areaID(static_cast<int>(SkinIDUtil::getAreaIDFromSkinID(skinID))),
          _picture(SkinIDUtil::getItemIDOfOpenAreaSkinFromAreaID(_areaID)) {}

protected:
    void _onInit() override {
        // Where the skin doesn't exist, nothing is laid out and the window asks for its own
        // closing.
        if (!PreloadSkinAssetUtil::existSkin(_skinID)) return requireClosing(true);
        lightUp();
        addText(StringBuilder::areaClearMessage(_areaID), titleY() + 70, 0.6, {.size = 46});
        add(TextureManager::instance().createImage(_picture, true), PRIZE_Y, PRIZE_COMES, 0.7);
        addText(StringBuilder::areaOpenSkinMessage(_areaID), localCenterY() + 150, 1.8, {.lineHeight = 1});
        addText({StringBuilder::howtoSettingSkinMessage()}, localCenterY() + 250, 2, {.size = 26});
        addOkButton(buttonBottomY() + 10);
        sound(1.9, [] { VoiceUtil::scratchItemVoice(5); });
    }

    void _onDestroy() override {
        CelebrationWindow::_onDestroy();
        TextureManager::instance().disposeOpenAreaSkinTexture(_picture);
    }

private:
    std::string _skinID;
    // Must stay declared before _picture, whose initialiser reads it.
    int _areaID;
    std::string _picture;
};

}  // namespace

void WindowManager::showOpenAreaSkinWindow(std::string_view skinID, OnResult onResult) {
    // When answerIfOpen returns true, no second window is pushed.
    if (!answerIfOpen(WindowId::OPEN_AREA_SKIN, onResult)) push<OpenAreaSkinWindow>(std::move(onResult), skinID);
}
