/*
 * Builds all parts of a money result at once but invisible, then reveals them in stages. The
 * constructor splits the total into play, coin bonus and level bonus, and sorts the parts into
 * groups that appear together. After that, start plays one serial tween: the play's sum, the
 * bonuses, and finally the plate with the total, which drops in and counts up. That tween is kept
 * so that leave can stop it midway. The raw pointers refer to children this sprite itself keeps.
 */
#include "weekly/WeeklyMoneyReport.h"

#include "api/WeeklyStageAPI.h"
#include "data/Param.h"
#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "media/texts/Formats.h"
#include "platform/data/Numbers.h"
#include "session/effects/EffectUser.h"
#include "ui/WindowManager.h"
#include "windows/ScorePanel.h"

namespace {

constexpr double COUNT = 0.4;  // seconds for each of the sums
constexpr double CENTER_X = 315, LEFT_X = 88, RIGHT_X = 330, RIGHT_EDGE = 604;
constexpr std::array COIN_KEYS = {"money1", "money2", "great"};

std::string percent(double rate) {
    // Works in whole tenths of a percent, so that one decimal can be printed without formatting a
    // floating point number: 125 tenths become "(12.5%UP)".
    const int tenths = toInt(rate * 1000 + 0.5);
    return "(" + std::to_string(tenths / 10) + "." + std::to_string(tenths % 10) + "%UP)";
}

std::string moneyUp(int score, double ratio) {
    const int added = WeeklyStageAPI::getMoneyUpScore(score, ratio);
    // An item that has added nothing still gets a text, "(0円)".
    return "(" + (added > 0 ? StringBuilder::getScoreString(added, true, false, false) : "0") + "円)";
}

void playSound(std::string_view id) {
    SoundManager::instance().playOneshot(id);
}

}  // namespace

WeeklyMoneyReport::WeeklyMoneyReport(WindowManager& windows, const WeeklyStageResultContext& result, double scoreRatio,
                                     bool isBestScore)
    : _windows(windows), _isBestScore(isBestScore), _total(WeeklyStageAPI::getTotalScore(result)) {
    setTouchable(false);
    const int coinBonus = WeeklyStageAPI::getBonusScore(result);
    // Derived as the remainder, so the three sums shown always add up to the total: with a total
    // of 1300, a play of 1000 and a coin bonus of 100, the level bonus is 200.
    const int levelBonus = _total - result.score - coinBonus;
    const auto sum = [](int goal, bool isCentered, std::string_view suffix) {
        return make<ScoreDeviceText>(ScoreText::TYPE_GAME, static_cast<unsigned>(goal), isCentered, suffix);
    };

    auto plate = make<Sprite>();
    plate->keep(TextureManager::instance().createImage("window_weekly_score_base_money"));
    const double width = plate->width(), height = plate->height();
    // The panel is a child of the plate, so it fades, scales and wobbles along with it. The
    // central pivot set below makes that scaling happen around the middle.
    _totalPanel = &plate->create<ScorePanel>();
    _totalPanel->moveTo(width / 2, height / 2);
    plate->setPivot(width / 2, height / 2);
    _totalPlate = &place(std::move(plate), CENTER_X, 426);
    _totalTitle = &placeImage("window_weekly_score_title", CENTER_X, 390, true);

    _playParts.push_back(&placeImage("window_weekly_money_title", CENTER_X, 500, true));
    _play = &place(sum(result.score, true, moneyUp(result.score, scoreRatio)), CENTER_X, 516);
    _playParts.push_back(_play);

    _bonusParts.push_back(&placeImage("window_weekly_bonus_title", LEFT_X, 560));
    _coinBonus = &place(sum(coinBonus, false, ""), LEFT_X, 596);
    _bonusParts.push_back(&placeImage("window_weekly_star_level_title", RIGHT_X, 560));
    _levelBonus = &place(sum(levelBonus, false, percent(result.starLevelRate)), RIGHT_X, 596);
    // The percentage makes this text longer, so it is limited to the 274 between its left edge and
    // RIGHT_EDGE.
    _levelBonus->shrinkTo(RIGHT_EDGE - RIGHT_X);
    _bonusParts.push_back(&placeImage("window_weekly_use_coinsset_bg", CENTER_X, 672, true));
    for (std::size_t i = 0; i < COIN_KEYS.size(); ++i) {
        const auto used = result.useCoins.find(COIN_KEYS[i]);
        // A kind of coin that is missing from the map counts as none used.
        _usedCoins[i] = used == result.useCoins.end() ? 0 : used->second;
        auto coin = make<WeeklyUseItemParts>(std::string("window_weekly_icon_") + COIN_KEYS[i]);
        // The three icons stand at 150, 270 and 390.
        _coins[i] = &place(std::move(coin), CENTER_X - 165 + 120 * static_cast<double>(i), 648);
        _bonusParts.push_back(_coins[i]);
    }
    _bonusParts.insert(_bonusParts.end(), {_coinBonus, _levelBonus});
}

template <class Part>
Part& WeeklyMoneyReport::place(Owned<Part> part, double x, double y) {
    // The reference is taken before the part is moved into keep, and callers store its address.
    // Alpha 0 hides the part until appear, or the staging of the total, brings it out.
    Part& reference = *part;
    DisplayObjectUtil::moveToPixel(reference, x, y);
    reference.setAlpha(0);
    keep(std::move(part));
    return reference;
}

Image& WeeklyMoneyReport::placeImage(std::string_view textureName, double x, double y, bool pivotToCenter) {
    return place(TextureManager::instance().createImage(textureName, pivotToCenter), x, y);
}

void WeeklyMoneyReport::appear(const std::vector<DisplayObject*>& parts) {
    playSound("game_coin03");
    for (DisplayObject* part : parts) part->setAlpha(1);
}

void WeeklyMoneyReport::countPlay() {
    appear(_playParts);
    _play->startMotion(COUNT);
}

void WeeklyMoneyReport::countBonuses() {
    appear(_bonusParts);
    _coinBonus->startMotion(COUNT);
    _levelBonus->startMotion(COUNT);
    for (std::size_t i = 0; i < _coins.size(); ++i) _coins[i]->startMotion(_usedCoins[i], COUNT);
}

TweenPtr WeeklyMoneyReport::landTotal() {
    struct Wobble {
        double scale, seconds;
    };
    // The overshoot shrinks from 2 to 0.5 percent and returns to 1 after each swing, so the plate
    // ends at its exact size. The whole wobble takes 0.21 seconds.
    static constexpr Wobble WOBBLES[] = {{1.02, 0.06}, {1, 0.05}, {1.01, 0.04}, {1, 0.03}, {1.005, 0.02}, {1, 0.01}};
    // Runs when the plate has landed, before the wobble. The title of the total belongs to neither
    // group of parts, so it becomes visible here.
    const auto celebrate = [this] {
        playSound("game_clap02");
        playSound(_isBestScore ? "exsplash_drum" : "game_coin03");
        _totalTitle->setAlpha(1);
        if (!_isBestScore) return;
        EffectUser::instance().kirakiraEffect(_windows.addedEffectContainer(), {CENTER_X, Param::CONTENT_H / 2.0},
                                              {16, 210, "add"});
    };
    std::vector<TweenPtr> steps = {
        tween::to(*_totalPlate, {tween::alpha(1, 0), tween::scale(1, 2)}, COUNT / 1.5, easing::quintIn),
        tween::call(*this, celebrate)};
    for (const Wobble& wobble : WOBBLES) {
        steps.push_back(tween::to(*_totalPlate, {tween::scale(wobble.scale)}, wobble.seconds));
    }
    return tween::serial(std::move(steps));
}

void WeeklyMoneyReport::start() {
    const auto call = [this](void (WeeklyMoneyReport::*step)()) {
        return tween::call(*this, [this, step] { (this->*step)(); });
    };
    const TweenPtr count = tween::call(*this, [this] { _totalPanel->count(_total, COUNT); });
    // The play appears at 0 seconds, the bonuses at 0.8 and the plate at 1.5. The plate needs 0.4
    // / 1.5, about 0.27 seconds, to land, so the delay of 0.3 lets the total begin counting just
    // after that. Changing COUNT shifts the landing but not this delay.
    _staging = tween::serial({call(&WeeklyMoneyReport::countPlay), tween::wait(2 * COUNT),
                              call(&WeeklyMoneyReport::countBonuses), tween::wait(COUNT + 0.3),
                              tween::parallel({landTotal(), tween::delay(0.3, count)})});
    _staging->play();
}

void WeeklyMoneyReport::leave(bool useTransition) {
    // Without this, the remaining steps would go on making sounds and parts visible while the
    // report leaves. The pointer is null if start was never called.
    if (_staging) _staging->stop();
    if (useTransition) tween::to(*this, {tween::alpha(0), tween::y(y() - 40)}, 0.2, easing::sineOut)->play();
}
