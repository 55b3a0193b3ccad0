/*
 * Celebrates a prize from an event, either a skin or a set of items, in a window that is confirmed
 * with one button. The skin ID decides which: if it is empty the items are shown, otherwise the
 * skin. _onInit first checks that the prize can be shown at all, and then adds the parts with
 * growing delays, so that congratulation, prize and explanation appear one after the other.
 */
#include "assets/CacheData.h"
#include "assets/PreloadSkinAssetUtil.h"
#include "data/AppConfig.h"
#include "data/DailyScratchContexts.h"
#include "data/SkinIDUtil.h"
#include "media/SpecialStageTextureManager.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "media/sound/VoiceUtil.h"
#include "ui/WindowManager.h"
#include "windows/CelebrationWindow.h"
#include "windows/IconMaker.h"

namespace {

constexpr double ONE_LINE_Y = 147, TWO_LINES_Y = 127;

// What an event gives for the end of a course, or for three stars everywhere.
class OpenSpecialStageSkinWindow : public CelebrationWindow {
public:
    // The play result comes in as a general context. If it is of another kind than
    // DailyScratchPlayContext, or null, the cast leaves _items null, which matters just when there
    // is no skin ID.
    OpenSpecialStageSkinWindow(WindowManager& manager, bool isSecret, std::string_view skinID,
                               std::shared_ptr<IContext> items)
        : CelebrationWindow(manager, WindowId::OPEN_SKIN_SPECIAL_STAGE), _isSecret(isSecret), _skinID(skinID),
          _items(std::dynamic_pointer_cast<DailyScratchPlayContext>(items)) {
        _leadsOn = true;  // to the next prize or the levels
    }

protected:
    void _onInit() override {
        // A skin has to be present already, as nothing is loaded here, and a prize without a skin
        // needs its items. Otherwise the window closes with true before it has built anything.
        if (_skinID.empty() ? !_items : !PreloadSkinAssetUtil::existSkin(_skinID)) return requireClosing(true);
        lightUp();
        const auto congratulation = _isSecret ? StringBuilder::specialStageCompleteMessage()
                                              : StringBuilder::Lines{StringBuilder::specialStageClearMessage()};
        // The secret prize has a message of several lines, which therefore starts 20 higher than
        // the single line.
        addText(congratulation, _isSecret ? TWO_LINES_Y : ONE_LINE_Y, 0.6, {.size = 46});
        _skinID.empty() ? showItems() : showSkin();
        addOkButton(buttonBottomY() + 10);
        sound(1.9, [rare = _isSecret ? 3 : 5] { VoiceUtil::scratchItemVoice(rare); });
    }

private:
    void showSkin() {
        // The picture comes from the event's stage pictures, which must still be loaded when the
        // window opens; its name is made from the present ID that belongs to the skin.
        const std::string picture = "present_" + SkinIDUtil::getPresentIDFromSkinID(_skinID);
        add(SpecialStageTextureManager::instance().createImage(picture, true), PRIZE_Y, PRIZE_COMES, 0.7);
        const std::string name = CacheData::getSkinManifests(AppConfig::VERSION).at(_skinID).skin_name;
        addText(StringBuilder::specialStageOpenSkinMessage(name), 571, 1.8, {.lineHeight = 1});
        addText({StringBuilder::howtoSettingSkinMessage()}, 671, 2, {.size = 26});
    }
    void showItems() {
        auto picture = TextureManager::makeImage(IconMaker(*_items, false).iconTexture(), true);
        add(std::move(picture), PRIZE_Y, PRIZE_COMES, 0.7);
        addText(StringBuilder::specialStageOpenGuerrillaIncentiveMessage(_items->itemSetName), 571, 1.8,
                {.lineHeight = 1});
    }

    bool _isSecret;
    std::string _skinID;
    std::shared_ptr<DailyScratchPlayContext> _items;
    const SharedPictures::Hold _pictures = SpecialStageTextureManager::instance().hold();
};

}  // namespace

void WindowManager::showOpenSpecialStageSkinWindow(bool isSecret, std::string_view skinID,
                                                   std::shared_ptr<IContext> playResult, OnResult onResult) {
    push<OpenSpecialStageSkinWindow>(std::move(onResult), isSecret, skinID, std::move(playResult));
}
