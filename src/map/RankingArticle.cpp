/*
 * Builds one card of the ranking row from a RankingContext and moves it in and out over the lower
 * edge of the content. Pictures, name and score are fixed in the constructor; later only the slide
 * and the coin change. Showing makes the card touchable and brings out the coin after the slide
 * has arrived, and hiding clears the coin away once the card is out of sight.
 */
#include "map/RankingArticle.h"

#include "data/Param.h"
#include "media/ImageUtil.h"
#include "media/TextureManager.h"
#include "media/texts/Formats.h"
#include "media/texts/Friends.h"
#include "ui/BitmapText.h"
#include "ui/FriendName.h"

namespace {

constexpr double HEIGHT = 211, FIRST_X = 77, STEP = 162;
constexpr double NUMBER_Y = 17.5, NAME_Y = 46, PICTURE_Y = 107, SCORE_Y = 185;
constexpr double TEXT_WIDTH = 180, TEXT_HEIGHT = 30, LONGEST_TEXT = 100, PICTURE = 80;

}  // namespace

RankingArticle::RankingArticle(const Look& look, const RankingContext& entry, std::function<void()> onCoinTap)
    : _index(look.index) {
    // The index alone sets the place: cards 0 to 3 stand at x 77, 239, 401 and 563.
    setX(FIRST_X + STEP * _index);
    addPicture(_index == 0 && look.hasPicture ? "ranking_article_base_rank1" : "ranking_article_base", HEIGHT / 2);
    addPicture("ranking_article_number_" + std::to_string(_index), NUMBER_Y);
    if (look.hasPicture) {
        keep(ImageUtil::createImageLoaderWithContext(entry, PICTURE, PICTURE, false, 0, PICTURE_Y, PICTURE / 2,
                                                     PICTURE / 2));
    }
    // Only the player's own card gets a substitute for an empty name.
    const bool isNameless = entry.nickname.empty() && look.isOwn;
    create<FriendName>(isNameless ? StringBuilder::rankingOwnName() : entry.nickname).setY(NAME_Y);
    auto& score = create<BitmapText>("rankingFont", StringBuilder::getScoreString(entry.highScore, true), TEXT_WIDTH,
                                     TEXT_HEIGHT, true);
    score.setY(SCORE_Y);
    score.shrinkTo(LONGEST_TEXT);
    // From here on _coin may be null, so each later use checks it first.
    if (look.isOwn || !entry.userCtx.lifePresent) return;
    _coin = make<RankingCoinButton>(std::move(onCoinTap));
    _coin->initialize();
    addChild(*_coin);
    select(false);
}

void RankingArticle::addPicture(std::string_view textureName, double y) {
    Owned<Image> picture = TextureManager::instance().createImage(textureName, true);
    picture->setY(y);
    keep(std::move(picture));
}

void RankingArticle::_implShow(bool useTransition) {
    setVisible(true);
    // The cards come one after the other: index 0 waits 0.1 and index 3 waits 0.4. The wait stays
    // even without a transition, when the slide itself takes no time.
    slideTo(Param::CONTENT_H - HEIGHT, (_index + 1) * 0.1, useTransition, [this] {
        setTouchable(true);
        if (_coin && isSelected()) _coin->show();
    });
}

void RankingArticle::_implHide(bool useTransition) {
    setTouchable(false);
    slideTo(Param::CONTENT_H, 0, useTransition, [this] {
        if (_coin) _coin->hide(false);
        setVisible(false);
    });
}

void RankingArticle::_implSelectEffect(bool isSelected, bool useTransition) {
    if (_coin) isSelected ? _coin->show(useTransition) : _coin->hide(useTransition);
}

void RankingArticle::slideTo(double y, double delay, bool useTransition, std::function<void()> onArrival) {
    // A slide still under way is stopped first, or two tweens would pull at the same y.
    if (_slide) _slide->stop();
    const TweenPtr slide = tween::to(*this, {tween::y(y)}, useTransition ? Param::NAVIGATION_TRANSITION_TIME : 0,
                                     Param::NAVIGATION_TRANSITION_EASING);
    _slide = delay > 0 ? tween::delay(delay, slide) : slide;
    _slide->onComplete(*this, std::move(onArrival));
    _slide->play();
}

void RankingArticle::_implDispose() {
    // The arrival callbacks hold this card, so no slide may run on after it is disposed of.
    if (_slide) _slide->stop();
}
