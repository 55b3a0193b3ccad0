/*
 * Shows how the player passes a friend in this week's ranking, and offers the result for sharing.
 * The window looks up both rows when it is constructed, lays out title and buttons in _onInit, and
 * creates the moving parts in _onReady. One tween sequence then lets the rows pop up in their old
 * order, waits, and swaps them while the sentence and voices come in. Leaving stops that sequence
 * before the parts fade out.
 */
#include <algorithm>

#include "data/SelfStatus.h"
#include "data/TextureName.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "devkit/MathUtil.h"
#include "devkit/StringUtil.h"
#include "media/TextureManager.h"
#include "media/sound/VoiceUtil.h"
#include "media/texts/Shares.h"
#include "media/texts/Weekly.h"
#include "platform/data/Escape.h"
#include "social/SocialUtils.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyRankingArticle.h"
#include "windows/Sparkles.h"

namespace {

constexpr Point UPPER{315, 194}, LOWER{315, 354};
constexpr double TEXT_SIZE = 26, TEXT_WIDTH = 580;

// A row of the ranking that changes its place.
class MovingRow : public WeeklyRankingArticle {
public:
    MovingRow(const WeeklyRankingContext& person, std::string_view stageMode, Point place)
        : WeeklyRankingArticle(0, person, stageMode) {
        setPivotCenter();
        moveTo(place.x, place.y);
        // Hidden until popUp() runs, since the row would otherwise stand there in full size before
        // its entrance.
        setVisible(false);
    }

    TweenPtr popUp() {
        // Size and visibility are set when the tween gets here, not when it is built.
        const auto show = [this] {
            setScale(0.8);
            setVisible(true);
        };
        return tween::serial({tween::call(*this, show), tween::to(*this, {tween::scale(1)}, 0.3, easing::backOut)});
    }
    // It is of another size halfway.
    TweenPtr travel(Point bend, Point to, double sizeHalfway) {
        // The two size steps take 0.7 seconds together and the way takes 0.8, so the row has its
        // normal size again just before it arrives.
        return tween::parallel({tween::to(*this, tween::curve(bend, to), 0.8, easing::cubicInOut),
                                tween::serial({tween::to(*this, {tween::scale(sizeHalfway)}, 0.35),
                                               tween::to(*this, {tween::scale(1)}, 0.35)})});
    }
};

std::string sentence(const WeeklyRankingContext& friendRow) {
    constexpr std::size_t LONGEST_NAME = 15;
    // A friend without a nickname is called by a general word, so that the sentence still has a
    // subject.
    const std::string name =
        friendRow.nickname.empty() ? "ともだち" : StringUtil::toShortString(friendRow.nickname, LONGEST_NAME, "...");
    return StringBuilder::weeklyFriendOvertake(name);
}

// The player's last result has brought him past a friend: the two change places.
class WeeklyFriendOvertakeWindow : public BaseWindow {
public:
    // Both people must be in thisWeekRankings, as the later steps use their rows without asking.
    // The player's own id is unescaped for the search, while the friend's is taken as it comes.
    WeeklyFriendOvertakeWindow(WindowManager& manager, const WeeklyStageRegisterdContext& registered,
                               std::string_view stageMode)
        : BaseWindow(manager, WindowId::WEEKRY_FRIEND_OVERTAKE, WindowType::MODAL), _stageMode(stageMode),
          _own(registered.thisWeekRankings->getRnkingContext(unescapeText(SelfStatus::getInstance().memid()))),
          _friend(registered.thisWeekRankings->getRnkingContext(registered.overtakeFriendId)) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        setWindowSize(WindowSize::LARGE);
        const double x = localCenterX(), y = localCenterY();
        loadAtlas(TextureName::WINDOW_SHARE);
        addStaticImage("window_weekly_title", x, titleY() - 20);
        addStaticImage("window_weekly_share_title_bar", x, y + 30);
        addImageBalloonButton("common_icon_facebook2.png", x - 150, y + 120, [this] {
            SocialUtils::facebookShare(&manager(), StringBuilder::shareName(), StringBuilder::shareCaptionWeeklyGame(),
                                       StringBuilder::shareMessage(),
                                       post(StringBuilder::weeklyFriendOvertakeShareFacebook),
                                       SocialUtils::shareFacebookLinkUrl(), SocialUtils::shareImageUrl());
        });
        addImageBalloonButton("common_icon_line2.png", x, y + 120,
                              [this] { SocialUtils::sendLine(post(StringBuilder::weeklyFriendOvertakeShareLine)); });
        addImageBalloonButton("common_icon_twitter2.png", x + 150, y + 120,
                              [this] { SocialUtils::tweet(post(StringBuilder::weeklyFriendOvertakeShareTwitter)); });
        addMulthLineDeviceTextField(StringBuilder::shareAttention(), x, y + 240, 400, 1.2, 22, TextColor::ATTENTION);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_cleared_button_label_next", x, buttonBottomY(),
                              [this] { requireClosing(true); });
    }

    void _onReady(bool) override {
        _sentence = make<EmbedFontText>(sentence(*_friend), 0, 0, true);
        // The font shrinks in proportion once the text is wider than 580: a measured width of 725
        // gives 26 * 580 / 725 = 20.8. Shorter texts keep 26.
        _sentence->setFontSize(
            std::min(TEXT_SIZE, TEXT_SIZE * TEXT_WIDTH / _sentence->textWidth()));  // names may be long
        // The width depends on the font size, so the middle can be taken only after the size is
        // set.
        _sentence->setPivotX(_sentence->width() / 2);
        _sentence->moveTo(localCenterX(), titleY() + 40);
        _arrow = TextureManager::instance().createImage("window_weekly_friend_overtake_arrow", true);
        _arrow->moveTo(localCenterX(), localCenterY() - 146);
        // The rows start in the order from before the overtaking, friend above and player below;
        // buildSwap() exchanges them.
        _friendRow = make<MovingRow>(*_friend, _stageMode, UPPER);
        _ownRow = make<MovingRow>(*_own, _stageMode, LOWER);
        _parts = {_sentence.get(), _arrow.get(), _friendRow.get(), _ownRow.get()};
        for (DisplayObject* part : _parts) addChild(*part);
        _sentence->setScale(0);
        _arrow->setScale(0);
        // The arrow starts half a turn round and comes to 0 during the swap.
        _arrow->setRotation(MathUtil::PI);
        // The rows need 0.3 seconds to pop up and the pause lasts another 0.3, so the swap begins
        // 0.6 seconds after the start.
        _staging = tween::serial(
            {tween::parallel(
                 {_friendRow->popUp(), tween::to(*_arrow, {tween::scale(1)}, 0.2, easing::backOut), _ownRow->popUp()}),
             tween::wait(0.3), buildSwap()});
        _staging->play();
        _sparkles.start(1.5);
    }

    // It runs once before the window is shown, too.
    void _onLeave(bool useTransition) override {
        // _staging is set in _onReady, so an empty one marks the early run, when nothing has been
        // started and there are no parts to fade.
        if (!_staging) return;
        // The sequence has to stop first, or it would go on moving and scaling the same parts
        // during the fade.
        _staging->stop();
        _sparkles.stop();
        if (!useTransition) return;
        for (DisplayObject* part : _parts) {
            // The target is taken from where each part stands now, so leaving in the middle of the
            // swap makes no jump.
            tween::to(*part, {tween::alpha(0), tween::y(part->y() - 40)}, 0.2, easing::sineOut)->play();
        }
    }

private:
    TweenPtr buildSwap() {
        const auto at = [this](double seconds, std::function<void()> step) {
            return tween::delay(seconds, tween::call(*this, std::move(step)));
        };
        // The bends lie 350 to the right and to the left of x = 315, so the rows pass on opposite
        // sides. The player's row grows to 1.2 on its way and the friend's shrinks to 0.5, as if
        // one went by in front of the other. The times given to `at` count from the start of the
        // swap.
        return tween::parallel(
            {tween::to(*_arrow, {tween::rotation(0)}, 0.4, easing::cubicInOut), _ownRow->travel({665, 274}, UPPER, 1.2),
             _friendRow->travel({-35, 354}, LOWER, 0.5), at(0.4, [] { VoiceUtil::playOtherVoice(1, 0, 0.3); }),
             tween::delay(0.6, tween::to(*_sentence, {tween::scale(1)}, 0.3, easing::backOut)),
             at(0.6, &VoiceUtil::friendOvertakeVoice), at(0.65, [this] { _ownRow->brightEffect(); })});
    }

    // All three networks get the same figures through one signature. Time and score are both
    // doubles, so a text function that takes them in the other order would still compile.
    std::string post(std::string (*write)(std::string_view, double, double, int)) const {
        return write(_stageMode, _own->fastestTime, _own->score, _own->rank);
    }

    // A string of its own, because the view passed in need not outlive the constructor.
    std::string _stageMode;
    std::shared_ptr<const WeeklyRankingContext> _own, _friend;
    Owned<EmbedFontText> _sentence;
    Owned<Image> _arrow;
    Owned<MovingRow> _friendRow, _ownRow;
    // Borrowed from the four owners above, in drawing order; if one of those were replaced, its
    // pointer here would dangle.
    std::vector<DisplayObject*> _parts;
    TweenPtr _staging;
    Sparkles _sparkles{manager(), {.aboveMiddle = 220, .radiusX = 190, .radiusY = 50}};
};

}  // namespace

void WindowManager::showWeeklyFriendOvertakeWindow(std::shared_ptr<WeeklyStageRegisterdContext> registered,
                                                   std::string_view stageMode, OnResult onResult) {
    // The window keeps the two shared rows and no reference to `registered`.
    push<WeeklyFriendOvertakeWindow>(std::move(onResult), *registered, stageMode);
}
