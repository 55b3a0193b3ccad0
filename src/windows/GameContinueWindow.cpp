/*
 * Asks after a lost play whether to go on for a coin or to give up. The opening method passes what
 * is still missing, and _onInit lists it line by line above the two buttons. The purchase button
 * starts a request whose callbacks tell the life handling, continue the play and save it; giving
 * up closes with false. Whether turns or seconds are offered depends on the game type alone.
 */
#include "api/CallItemGrantAPI.h"
#include "api/ItemAPI.h"
#include "data/ItemID.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "puzzle/screen/IGameManager.h"
#include "session/LifeAPIUtil.h"
#include "session/hud/HudParts.h"
#include "ui/BitmapText.h"
#include "ui/SpecifiedCommercialTransactionsButton.h"
#include "ui/WindowManager.h"

namespace {

constexpr double ICON_X = 130, TEXT_X = 170, TEXT_WIDTH = 320, LINE = 50;
constexpr double MISSING_Y = 225, SEPARATOR_Y = 268, CONTINUE_Y = 345, GIVE_UP_Y = 455, NOTICE_Y = 565;
constexpr double CONDITION_ICON_SCALE = 0.6;

// A lost play that may go on: by how much the goal was missed, and more turns or seconds for a coin. Only a granted coin
// submits it, only giving up closes it otherwise.
class GameContinueWindow : public BaseWindow {
public:
    GameContinueWindow(WindowManager& manager, std::string_view gameType, int score, int numSquare)
        : BaseWindow(manager, WindowId::GAME_CONTINUE, WindowType::MODAL, {.hasCloseButton = false, .hasTitle = false}),
          _isTimed(gameType == "time"), _score(score), _numSquare(numSquare) {}

protected:
    void _onInit() override {
        addStaticImage("window_common_tobbin_worried", localCenterX(), -60);
        addShortfall();
        addBitmapText("dateFont26", StringBuilder::gameRemained(), localCenterX(), MISSING_Y)
            .setColor(TextColor::NORMAL);
        addStaticImage("window_continue_line", localCenterX(), SEPARATOR_Y);
        // The item is looked up afresh for each window and supplies what the label of the button
        // says about the purchase.
        const ItemContext item = ItemAPI::getInstance().getItem(ItemID::CONTINUE);
        addBitmapTextBalloonButton(WindowButtonType::LARGE,
                                   _isTimed ? StringBuilder::gameContinueTimePurchaseButton(item)
                                            : StringBuilder::gameContinueTurnPurchaseButton(item),
                                   localCenterX(), CONTINUE_Y, [this] { takeCoin(); });
        addLabelBalloonButton(WindowButtonType::LARGE, "window_game_continue_common_label_button_giveup",
                              localCenterX(), GIVE_UP_Y, [this] { requireClosing(false); });
        addEntity(make<SpecifiedCommercialTransactionsButton>(), localCenterX(), NOTICE_Y).setTouchable(true);
    }

private:
    void addShortfall() {
        // The special conditions get a line only if the stage has them and they are not yet met.
        const bool hasConditions = PuzzleClearConditionInfo::enabled() && !PuzzleClearConditionInfo::getGameResult();
        // Counted before anything is drawn, because the first line's height depends on the number.
        // The tests here must match those of the blocks below, or the group sits too high or too
        // low.
        const int lines = (_score > 0) + (_numSquare > 0) + hasConditions;
        // More lines start higher: one stands at 130, two at 100 and 150, three at 70, 120 and
        // 170. All stay above the text at MISSING_Y.
        double y = 130 + 30 - 30 * lines;
        // y is captured by reference, so each call moves the next line down by LINE and absent
        // lines leave no gap.
        const auto addLine = [this, &y](Owned<Image> icon, const std::string& text) {
            addEntity(std::move(icon), ICON_X, y);
            auto missing = make<BitmapText>("continueiFont", text);
            missing->setHAlign(HAlign::LEFT);
            missing->shrinkTo(TEXT_WIDTH);
            // Half the height as pivot puts the middle of the text level with the icon.
            // Horizontally the text starts at TEXT_X, whatever its length.
            missing->setPivotY(missing->height() / 2);
            addEntity(std::move(missing), TEXT_X, y);
            y += LINE;
        };
        const TextureManager& textures = TextureManager::instance();
        if (_score > 0) {
            addLine(textures.createImage("window_game_continue_icon_coin", true),
                    StringBuilder::gameRemainScore(_score));
        }
        if (_numSquare > 0) {
            addLine(textures.createImage("window_game_continue_icon_flip", true),
                    StringBuilder::gameRemainSquare(_numSquare));
        }
        if (hasConditions) {
            auto icon = TextureManager::makeImage(hudParts::picture("clearTarget_icon4"), true);
            // This picture comes from the parts of the play's own display and is scaled down to
            // sit beside the other icons.
            icon->setScale(CONDITION_ICON_SCALE);
            addLine(std::move(icon), StringBuilder::gameRemainSquare(PuzzleClearConditionInfo::getRemainNum()));
        }
    }

    // The play is kept before the question goes out: after a sudden end it goes on without the loss of a life.
    void takeCoin() {
        // Captures nothing, so it does not depend on the window when the answer arrives. The play
        // is continued first and saved second; the other way round the saved state would lack what
        // the coin has bought.
        const auto goOn = [] {
            IGameManager::instance().continueTurns();
            StateSaveTask::save(GameStateData::ABNORMAL_END);
        };
        // Each outcome has its own callback: onRequest belongs to the asking, goOn to a granted
        // coin, onTurnEnd to a refusal. The window itself is passed along because the grant is
        // what closes it.
        CallItemGrantAPI::closeWhenGranted(*this, {.itemId = ItemID::CONTINUE,
                                                   .onRequest = [] { LifeAPIUtil::onContinueWindowClose(true); },
                                                   .onGranted = goOn,
                                                   .onRefused = LifeAPIUtil::onTurnEnd});
    }

    bool _isTimed;
    // What is missing, not what was reached. Zero or less leaves the line out.
    int _score, _numSquare;
};

}  // namespace

void WindowManager::showGameContinueWindow(std::string_view gameType, int score, int numSquare, OnResult onResult) {
    if (!answerIfOpen(WindowId::GAME_CONTINUE, onResult)) {
        exchange<GameContinueWindow>(std::move(onResult), gameType, score, numSquare);
    }
}
