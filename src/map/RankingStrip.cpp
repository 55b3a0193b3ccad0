/*
 * Fills a bar along the lower edge with up to four RankingArticle cards, or with an offer to link
 * an account and the player's own card. A show request stores the stage and raises the bar; if an
 * account is linked, the ranking is then asked for and the answer replaces the cards. A conflict
 * over the account blocks further shows until the dialog is settled, after which the strip is
 * hidden and shown again. Taps on a coin end in sendCoin(), with or without a question before.
 */
#include "map/RankingStrip.h"

#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/LevelAPI.h"
#include "api/MessageAPI.h"
#include "api/SettingAPI.h"
#include "data/GameError.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "data/SpecialStageDisplayContext.h"
#include "media/texts/Friends.h"
#include "platform/data/Escape.h"
#include "platform/flow/Clock.h"
#include "social/SNSConnectionObserver.h"
#include "ui/WindowManager.h"

namespace {

constexpr double HEIGHT = 170, OFFER_X = 396, LINK_BOTTOM = 83, NOTE_BOTTOM = 27, BALLOON_BOTTOM = 135;
constexpr std::size_t CARDS = 4;
constexpr int BETWEEN_SHOWS = 1000;  // milliseconds: pictures of friends would flicker
constexpr double BEFORE_ASKING = 0.7, AFTER_CONFLICT = 1;

bool isLinked() {
    return SettingAPI::getInstance().getSetting().isLinked();
}

bool isPlayer(const RankingContext& entry) {
    // The player's own memid is unescaped before it is compared; that of the entry is taken as it
    // is.
    return entry.memid == unescapeText(SelfStatus::getInstance().memid());
}

}  // namespace

RankingStrip::RankingStrip(WindowManager& windows) : NavigationBar(HEIGHT), _windows(windows) {}

void RankingStrip::build() {
    const double bottom = Param::CONTENT_H;
    addPicture("ranking_base", Param::CONTENT_W / 2.0, bottom - HEIGHT / 2);
    _linkButton.simpleSetup("window_game_start_button_sns", OFFER_X, bottom - LINK_BOTTOM, this, true,
                            "effect_submit_0");
    _linkButton.addEventListener(ButtonEvent::TAP, *this, &RankingStrip::onLinkTap);
    _note.emplace(StringBuilder::noAutomaticPosts(), _linkButton.textureWidth(), 0, true, 18, 0xFFFFFF);
    _note->moveTo(OFFER_X, bottom - NOTE_BOTTOM);
    addChild(*_note);
    // Only borrowed: addPicture() hands back a reference, while _note and _linkButton are members
    // of the strip.
    _balloon = &addPicture("window_game_start_balloon_facebook", OFFER_X, bottom - BALLOON_BOTTOM);
    setOffersVisible(false);
}

void RankingStrip::setOffersVisible(bool isVisible) {
    _linkButton.setVisible(isVisible);
    _note->setVisible(isVisible);
    _balloon->setVisible(isVisible && SelfStatus::getInstance().fetch().neverLinkToFacebook != 0);
}

void RankingStrip::enter() {
    _cards.clear();
    setOffersVisible(!isLinked());
    // A linked player starts with an empty strip, which askRanking() fills once the answer is
    // there.
    if (isLinked()) return;
    if (const auto best = ownBest()) {
        auto own = std::make_shared<RankingContext>();
        // This copies just the person part of the player's context. The best belongs to the stage
        // and is filled in separately.
        static_cast<IPersonContext&>(*own) = SelfStatus::getInstance().getContext();
        own->nickname = StringBuilder::rankingOwnName();
        own->highScore = *best;
        addCard(own, true);
    }
}

void RankingStrip::leave() {
    _cards.clear();
    setOffersVisible(false);
}

// The player's own, when he has won the level.
std::optional<int> RankingStrip::ownBest() const {
    // Levels of an event have their result in the progress handed in with the stage. If that is
    // missing or of another type, the cast gives null and no own card is shown.
    if (_stage.eventStartStageId != 0) {
        const auto progress = std::dynamic_pointer_cast<SpecialStageDisplayProgressContext>(_stage.progress);
        return progress && progress->cleared ? std::optional(progress->highScore) : std::nullopt;
    }
    const auto level = LevelAPI::getInstance().getLevel(_stage.levelId);
    return level && level->isCleared ? std::optional(level->highScore) : std::nullopt;
}

void RankingStrip::addCard(const Entry& entry, bool isOwn) {
    // Taken before the card is added, so it is both the card's place in _cards and its place in
    // the row. The tap callback keeps it, together with a shared hold on the entry.
    const std::size_t index = _cards.size();
    const RankingArticle::Look look{static_cast<int>(index), isOwn || isPlayer(*entry), isLinked()};
    RankingArticle& card =
        *_cards.emplace_back(make<RankingArticle>(look, *entry, [this, index, entry] { onCoinTap(index, entry); }));
    addChild(card);
    card.initialize();
    card.show();
}

CommandPtr RankingStrip::_implShow(bool useTransition, const std::any& arguments) {
    // Stored before any early return, so that the show after a conflict uses the stage asked for
    // last. Arguments without a Stage give an empty one.
    _stage = argument<Stage>(arguments).value_or(Stage());
    if (_isInConflict) return nullptr;
    isRankingShowing = true;
    const std::int64_t now = Clock::instance().sinceStart();
    // After a show at 5000, a request at 5999 is dropped and one at 6000 goes through. A dropped
    // request doesn't move _lastShow, so repeated ones can't put off the next show forever.
    if (_lastShow && now - *_lastShow < BETWEEN_SHOWS) return nullptr;
    _lastShow = now;
    return CommandUtil::serial(false, *this, NavigationBar::_implShow(useTransition, arguments),
                               [this](FunctionCommand& self) {
                                   // Whether an account is linked is looked up when the bar has
                                   // come up, not when the show was requested.
                                   if (isLinked()) self.then(BEFORE_ASKING, askRanking());
                               });
}

CommandPtr RankingStrip::askRanking() {
    // The numbers are copied here, so a later show can't change a question already put. With
    // eventStartStageId 500 and levelId 3 it asks for 503 as an event; on the way, level 12 is
    // simply 12.
    const auto ask = [first = _stage.eventStartStageId, level = _stage.levelId](RankingAPI& api) {
        api.getRanking(level + first, first != 0);
    };
    return CallAPI::step(*this, RankingAPI::getInstance(), ask, [this](const CallAPI& call) {
        if (call.errorCode() == GameError::SNS_CONFLICT) return settleConflict();
        const auto ranking = call.context<RankingContextSet>();
        // Without a ranking in the answer, the cards stay as they are.
        if (!ranking) return;
        _cards.clear();  // another question may have been answered before
        for (const Entry& entry : ranking->collection) {
            // Entries after the fourth are left out. The player's own is found by isPlayer(),
            // hence the false.
            if (_cards.size() < CARDS) addCard(entry, false);
        }
    });
}

// The account was linked elsewhere. Once the player has said what shall count, the strip comes anew, if its window still
// wants it.
void RankingStrip::settleConflict() {
    _isInConflict = true;
    SNSConnectionObserver::instance().showDialog(*this, [this] {
        // The wait of 1 second also carries the new show past BETWEEN_SHOWS, which would otherwise
        // drop it.
        tween::delayedCall(*this, AFTER_CONFLICT, [this] {
            _isInConflict = false;
            if (!isShown()) return;
            hide(false);
            show(true, _stage);
        });
    });
}

CommandPtr RankingStrip::_implHide(bool useTransition, const std::any& arguments) {
    // The cards are told to leave from last to first, the reverse of their coming. The flag falls
    // only when the bar's own hiding is through.
    return CommandUtil::serial(
        false, *this,
        [this, useTransition] {
            for (auto card = _cards.rbegin(); card != _cards.rend(); ++card) (*card)->hide(useTransition);
        },
        NavigationBar::_implHide(useTransition, arguments), [] { isRankingShowing = false; });
}

void RankingStrip::onLinkTap() {
    if (isLinked()) return ApiUtil::updateMessageBadge();
    _windows.showSNSConnectWindow(RouteId::WEEKLY_RANKING, OnResult(*this, [](bool isSubmitted) {
                                      if (isSubmitted) ApiUtil::updateMessageBadge();
                                  }));
}

void RankingStrip::onCoinTap(std::size_t index, const Entry& entry) {
    if (!isLinked()) return;
    // The setting lists windows that are not to open again; with this one among them, the coin
    // goes out without a question.
    if (SettingAPI::getInstance().getSetting().notReopen.contains(std::string(WindowId::SEND_COIN))) {
        return sendCoin(index, entry->memid);
    }
    _windows.showSendCoinWindow(entry, false, OnResult(*this, [this, index, entry](bool isSubmitted) {
                                    if (isSubmitted) sendCoin(index, entry->memid);
                                }));
}

// Its card may have gone meanwhile: the question takes the strip away.
void RankingStrip::sendCoin(std::size_t index, const std::string& memid) {
    // Unselecting takes the coin button off the card through _implSelectEffect().
    if (index < _cards.size()) _cards[index]->unselect();
    ApiUtil::sendCoin(memid, _windows);
}
