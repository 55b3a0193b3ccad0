/*
 * Offers a result, or any prepared texts, for posting on Facebook, LINE and Twitter. The show
 * functions at the end turn a result into one text for each way, and the window adds a button only
 * where it finds a text. LINE and Twitter are posted to directly, while Facebook may need a link
 * first. That detour can outlast the window, so it works with copies.
 */
#include "api/ApiUtil.h"
#include "api/SettingAPI.h"
#include "api/SpecialStageAPI.h"
#include "data/LevelResultContext.h"
#include "data/WeeklyStageResultContext.h"
#include "media/StringBuilder.h"
#include "session/effects/EffectUser.h"
#include "social/LinkFacebook.h"
#include "social/SocialUtils.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"

namespace {

// Posts a text by the way that the player chooses, and stays open for the next. A way without a text is missing.
class ShareWindow : public BaseWindow {
public:
    ShareWindow(WindowManager& manager, std::string_view windowId, WindowManager::ShareTexts texts)
        : BaseWindow(manager, windowId, WindowType::MODAL), _texts(std::move(texts)) {}

protected:
    void _onInit() override {
        loadAtlas("WindowShare");
        setWindowSize(WindowSize::SMALL);
        const double x = localCenterX(), y = localCenterY();
        addStaticImage("window_share_title", x, titleY());
        addDeviceTextField(StringBuilder::shareCopy(), x, titleY() + 120, 400, 80);
        // Either of the two Facebook texts is enough for the button. The places are fixed at 150
        // to the left, the middle and 150 to the right, so a missing button leaves a gap and the
        // others don't move.
        if (!_texts.facebookName.empty() || !_texts.facebook.empty()) {
            addImageBalloonButton("common_icon_facebook2.png", x - PITCH, y + 10, [this] { postOnFacebook(); });
        }
        if (!_texts.line.empty()) {
            addImageBalloonButton("common_icon_line2.png", x, y + 10, [this] { SocialUtils::sendLine(_texts.line); });
        }
        if (!_texts.twitter.empty()) {
            addImageBalloonButton("common_icon_twitter2.png", x + PITCH, y + 10,
                                  [this] { SocialUtils::tweet(_texts.twitter); });
        }
        addMulthLineDeviceTextField(StringBuilder::shareAttention(), x, y + 154, 400, 1.2, 20);
        addScene("window_share_scene", y + 178);
        EffectUser::instance().removeAll();  // the window below may still be celebrating
    }

private:
    static constexpr double PITCH = 150;

    void postOnFacebook() {
        // Captures the manager and a copy of the texts instead of this, because the function may
        // run after the window has been destroyed.
        const auto post = [&windows = manager(), texts = _texts] {
            SocialUtils::facebookShare(&windows, StringBuilder::shareName(), texts.facebookName,
                                       StringBuilder::shareMessage(), texts.facebook,
                                       SocialUtils::shareFacebookLinkUrl(), SocialUtils::shareImageUrl());
        };
        const SettingContext setting = SettingAPI::getInstance().getSetting();
        // Posts at once only where Facebook is linked and Twitter isn't. With both on, or Facebook
        // off, the way leads through linkFacebook().
        if (setting.fbConnect && !setting.twConnect) return post();
        // This window may have been closed when the answer comes.
        const OnResult postNow = OnResult::ifSubmitted(manager(), [post] {
            ApiUtil::updateMessageBadge();
            post();
        });
        linkFacebook(manager(), RouteId::SETTING, StringBuilder::errorTryFacebookCancelTwitterMessage(), postNow);
    }

    WindowManager::ShareTexts _texts;
};

// The total comes from the caller, as it isn't taken from the result; time, mode and mission are.
WindowManager::ShareTexts textsOf(const WeeklyStageResultContext& result, double total) {
    const std::string& mode = result.weekStageMode;
    return {.line = StringBuilder::shareLineWeeklyGame(mode, total, result.time, result.weeklyMissionID),
            .twitter = StringBuilder::shareTwitterWeeklyGame(mode, total, result.time, result.weeklyMissionID),
            .facebookName = StringBuilder::shareCaptionWeeklyGame() + std::string(StringBuilder::weekStageName(mode)),
            .facebook = StringBuilder::shareDescriptionGameWeeklyGame(mode, total, result.time)};
}

// Such as 「ロメカまつり」のちょうちん3.
std::string eventLevelName(const LevelResultContext& result) {
    const SpecialStageAPI& api = SpecialStageAPI::getInstance();
    const auto event = api.getSpecialStageInfoContext(result.eventID);
    const auto course = api.getDifficultyContext(result.courseID);
    // An event or course that isn't known adds an empty text, so the sentence loses a name but is
    // still built.
    return "「" + (event ? event->eventTitle : "") + "」の" +
           StringBuilder::specialStageLevelName(course ? course->stageName : "",
                                                api.getLevelIndex(result.courseID, result.levelID));
}

WindowManager::ShareTexts textsOf(const LevelResultContext& result) {
    // The level of an event is named by its title and course, all others by their levelID alone.
    if (result.isSpecialStage) {
        const std::string level = eventLevelName(result);
        return {.line = StringBuilder::shareLineSpecialStage(level, result.score),
                .twitter = StringBuilder::shareTwitterSpecialStage(level, result.score),
                .facebookName = level,
                .facebook = StringBuilder::shareDescriptionGameSpecialStage(level, result.score)};
    }
    return {.line = StringBuilder::shareLine(result.levelID, result.score),
            .twitter = StringBuilder::shareTwitter(result.levelID, result.score),
            .facebookName = StringBuilder::shareCaptionGame(result.levelID),
            .facebook = StringBuilder::shareDescriptionGame(result.levelID, result.score)};
}

}  // namespace

void WindowManager::showShareWindow(std::shared_ptr<IContext> result, OnResult onResult, double weeklyTotalScore) {
    // Gives null for a result that isn't a weekly one, which then has to be a LevelResultContext:
    // the cast to a reference below throws std::bad_cast for another type. The result itself must
    // not be null. weeklyTotalScore counts only for the weekly kind.
    const auto* weekly = dynamic_cast<const WeeklyStageResultContext*>(result.get());
    push<ShareWindow>(
        std::move(onResult), WindowId::SHARE,
        weekly ? textsOf(*weekly, weeklyTotalScore) : textsOf(dynamic_cast<const LevelResultContext&>(*result)));
}

void WindowManager::showGeneralShareWindow(const ShareTexts& texts, OnResult onResult) {
    // No second window is pushed while one with this id is open. onResult is moved only inside the
    // branch, after answerIfOpen() has had its look at it.
    if (!answerIfOpen(WindowId::GENERAL_SHARE, onResult)) {
        push<ShareWindow>(std::move(onResult), WindowId::GENERAL_SHARE, texts);
    }
}
