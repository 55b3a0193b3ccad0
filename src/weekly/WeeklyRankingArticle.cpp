/*
 * Builds a person's row in a ranking of friends or of the country, and changes it later when the
 * player picks another icon or name. The constructor settles whose row it is, then chooses the
 * base, the icon and the texts, in part from the stage mode. It keeps pointers to the base, the
 * name and an exchangeable icon, which the change and effect methods work on.
 */
#include "weekly/WeeklyRankingArticle.h"

#include <algorithm>

#include "api/WeeklyStageAPI.h"
#include "devkit/StringUtil.h"
#include "devkit/TweenUtil.h"
#include "media/ImageUtil.h"
#include "media/TextureManager.h"
#include "media/texts/Formats.h"
#include "media/texts/Names.h"
#include "ui/BitmapText.h"
#include "weekly/WeeklyApiUtil.h"

namespace {

constexpr double BASE_X = 5;
constexpr double ICON_X = 20, ICON_Y = 15, ICON_SIZE = 70;
constexpr double NAME_X = 105, NAME_WIDTH = 230, RANK_X = 335, RANK_WIDTH = 140, TEXT_Y = 26, TEXT_SIZE = 20;
constexpr double SCORE_X = 105, SCORE_Y = 48, SCORE_WIDTH = 360, SCORE_HEIGHT = 40, NO_SCORE_SIZE = 26;
constexpr std::size_t LONGEST_NAME = 10;
constexpr std::string_view NO_SCORE = "NO SCORE";

std::string nationalIcon(int iconID) {
    // Keeps the number within 0 to 9: 12 becomes 9 and -1 becomes 0.
    return "window_weekly_ranking_nationalicon_" + std::to_string(std::clamp(iconID, 0, 9));
}

// The one last chosen; after a play that was resumed, no week is held, and the row tells it.
int ownIcon(const WeeklyRankingContext& person) {
    const auto& week = WeeklyStageAPI::getStageContext();
    return week ? week->weekIconID : person.iconID;
}

std::string nameOf(const WeeklyRankingContext& person, bool isOwn) {
    if (isOwn && WeeklyApiUtil::checkEmptyString(person.nickname)) return "あなた";
    // Shortened first, so a line break inside the name still counts towards the ten.
    return StringUtil::removeReturn(StringUtil::toShortString(person.nickname, LONGEST_NAME, "…"));
}

// An empty string means no result yet, and addTexts then shows NO_SCORE in its place. The mode
// decides which field counts: score in a money week, fastestTime otherwise.
std::string resultOf(const WeeklyRankingContext& person, std::string_view stageMode) {
    if (StringBuilder::isMoneyWeek(stageMode)) return person.score > 0 ? StringBuilder::yen(person.score) : "";
    return person.fastestTime > 0 ? StringBuilder::getTimeString(static_cast<int>(person.fastestTime)) + "秒" : "";
}

}  // namespace

WeeklyRankingArticle::WeeklyRankingArticle(double top, const WeeklyRankingContext& person, std::string_view stageMode,
                                           bool isNationalRanking)
    : LayeredArticle(top), _isOwn(WeeklyStageAPI::isMyRanking(person)) {
    // Medals are for the first three among friends. Rank 2 gives the kind _rank2, which picks both
    // the base and the crown.
    const bool hasMedal = !isNationalRanking && person.rank >= 1 && person.rank <= 3;
    const std::string kind = hasMedal                      ? "_rank" + std::to_string(person.rank)
                             : isNationalRanking && _isOwn ? "_nationalmyrank"
                                                           : "";
    _base = &addPart(Layer::BASE, TextureManager::instance().createImage("window_weekly_ranking_article_base" + kind),
                     BASE_X, 0);
    addIcon(person, isNationalRanking);
    if (hasMedal) {
        addPart(Layer::ICON, TextureManager::instance().createImage("window_weekly_ranking_article_crown" + kind),
                ICON_X + 19, ICON_Y - 14);
    }
    addTexts(person, stageMode);
    setPivotX(_base->width() / 2);
}

// The first case that fits wins: a national or rival picture, then the network's, then the
// player's own choice. Another friend with none of these gets no icon. _icon is set for pictures
// that come from the texture manager and stays null otherwise, so changeIcon leaves a network
// picture alone.
void WeeklyRankingArticle::addIcon(const WeeklyRankingContext& person, bool isNationalRanking) {
    const bool isRival = WeeklyRankingContext::isRival(person.memid);
    if (isNationalRanking || isRival) {
        const std::string picture =
            isNationalRanking ? nationalIcon(person.iconID) : "window_weekly_icon_" + person.memid;
        _icon = &addPart(Layer::ICON, TextureManager::instance().createImage(picture), ICON_X, ICON_Y);
    } else if (!person.fbID.empty() || (!person.twID.empty() && !person.iconURL.empty())) {
        addPart(Layer::ICON, ImageUtil::createImageLoaderWithContext(person, ICON_SIZE, ICON_SIZE, false), ICON_X,
                ICON_Y);
    } else if (const int icon = _isOwn ? ownIcon(person) : -1; icon >= 0) {
        // Who has linked no network has an icon here, too.
        _icon = &addPart(Layer::ICON, TextureManager::instance().createImage(nationalIcon(icon)), ICON_X, ICON_Y);
    }
}

void WeeklyRankingArticle::addTexts(const WeeklyRankingContext& person, std::string_view stageMode) {
    _nickname = &addText(Layer::NAME, nameOf(person, _isOwn), NAME_X, TEXT_Y, NAME_WIDTH);
    addText(Layer::TEXT, person.rank != 0 ? std::to_string(person.rank) + "位" : "-", RANK_X, TEXT_Y, RANK_WIDTH);
    if (person.starLevel > 0) {
        // The star and its number share the point (76, 73), inside the lower right corner of the
        // icon, which reaches to (90, 85).
        const double x = ICON_X + 56, y = ICON_Y + 58;
        addPart(Layer::STAR, TextureManager::instance().createImage("window_weekly_ranking_starlevel_star", true), x,
                y);
        addPart(Layer::LEVEL, make<BitmapText>("rankingFont", std::to_string(person.starLevel), 0, 0, true), x, y);
    }
    const std::string result = resultOf(person, stageMode);
    Owned<TextField> score;
    if (result.empty()) {
        score = make<EmbedFontText>(NO_SCORE, SCORE_WIDTH, SCORE_HEIGHT, false, NO_SCORE_SIZE, TextColor::BROWN);
    } else {
        score = make<BitmapText>("weeklyScoreFont", result, SCORE_WIDTH, SCORE_HEIGHT);
    }
    score->setHAlign(HAlign::RIGHT);
    addPart(Layer::SCORE, std::move(score), SCORE_X, SCORE_Y);
}

// Its middle stands at y.
EmbedFontText& WeeklyRankingArticle::addText(Layer layer, std::string_view text, double x, double y, double width) {
    // The height is known once the field exists, so it is added at 0 and moved then: with y 26 and
    // a height of 24 it starts at 14.
    auto& field = addPart(layer, make<EmbedFontText>(text, width, 0, false, TEXT_SIZE, TextColor::BROWN), x, 0);
    field.setY(y - field.height() / 2);
    return field;
}

void WeeklyRankingArticle::changeIcon(int iconID) {
    if (_icon) _icon->setTexture(TextureManager::instance().getTexture(nationalIcon(iconID)));
}

void WeeklyRankingArticle::changeIconAndNickname(int iconID, std::string_view changedNickName) {
    changeIcon(iconID);
    _nickname->setText(changedNickName);
}

void WeeklyRankingArticle::setPivotCenter() {
    // The base begins at BASE_X, so that is added to reach its middle.
    setPivot(BASE_X + _base->width() / 2, _base->height() / 2);
}

void WeeklyRankingArticle::brightEffect() {
    _brightening = TweenUtil::brightness(*_base, _brightness, 0.6, 0.03);
}

void WeeklyRankingArticle::_implDispose() {
    // Stopped before the base class disposes of the parts, since the tween works on _base. It is
    // null if brightEffect was never called.
    if (_brightening) _brightening->stop();
    LayeredArticle::_implDispose();
}
