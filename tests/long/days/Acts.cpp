/*
 * Carries out single acts of a player and tells the diary what each may change, so that the ledger
 * can later be compared with the game and the server. Most acts build a Deed and hand it to
 * _game.ask together with the request. Where only the answer shows what was won, a function reads
 * it and notes the deed afterwards. In a Deed, adds are amounts that sum up, bests are values to
 * be reached, and once names a gift that counts a single time.
 */
#include "Acts.h"

#include <algorithm>

#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/MessageAPI.h"
#include "api/ScratchAPI.h"
#include "api/SkinAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "data/DailyScratchContexts.h"
#include "data/ItemID.h"
#include "data/MapType.h"
#include "data/MessageContext.h"
#include "data/SelfStatus.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/Item.h"
#include "long/Chance.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "player/Finger.h"
#include "server/ItemSets.h"
#include "server/Networks.h"
#include "ui/BaseWindow.h"

void Acts::any() {
    using Act = void (Acts::*)();
    // An act is as likely as it is often listed: of the 19 entries play has 4, buy and openMessage
    // have 2 each. Every act must cope with having nothing to do, as it may come at any time.
    static constexpr Act ALL[]{
        &Acts::play,        &Acts::play,     &Acts::play,      &Acts::play,        &Acts::lose,
        &Acts::buy,         &Acts::buy,      &Acts::scratch,   &Acts::openMessage, &Acts::openMessage,
        &Acts::useLifeCoin, &Acts::playWeek, &Acts::playEvent, &Acts::takePrize,   &Acts::takeEventPrize,
        &Acts::openGate,    &Acts::link,     &Acts::invite,    &Acts::fillUpLives};
    (this->*ALL[below(std::size(ALL))])();
}

void Acts::buy() {
    constexpr int ITEMS[]{ItemID::MONEY_COIN, ItemID::GRATE_COIN,     ItemID::SPECIAL_COLOR_COIN,
                          ItemID::FLIP_COIN,  ItemID::LIFE_TIME_CARD, ItemID::SHUFFLE_CARD};
    const int item = ITEMS[below(std::size(ITEMS))];
    // A card is owned or not, so it is told as a best of 1, and buying it twice still leaves 1.
    // Coins are told as adds of 3, so two purchases make 6.
    const bool isForEver = item == ItemID::LIFE_TIME_CARD || item == ItemID::SHUFFLE_CARD;
    const Json count = Json::object({{nameOf(item), isForEver ? 1 : 3}});
    const auto grant = [item](ItemAPI& api) { api.grantItem(item); };
    _game.ask(ItemAPI::getInstance(), grant, isForEver ? Deed{.bests = count} : Deed{.adds = count});
}

void Acts::useLifeCoin() {
    LifeAPI& lives = LifeAPI::getInstance();
    // Without a coin, or with all lives there, nothing may be noted, for nothing would change.
    if (Item::getCtx(ItemID::LIFE_COIN).totalCount == 0 || lives.getLife() >= SelfStatus::getInstance().MAX_LIFE()) {
        return;
    }
    // Coin and life stand in one deed, so that they count together or not at all.
    const Deed use{.adds = Json::object({{nameOf(ItemID::LIFE_COIN), -1}, {"lives", 1}}), .keeper = QUEUE};
    _game.ask(lives, [](LifeAPI& api) { api.useCoins(1); }, use);
}

// While the server takes its time, a second finger leaves the button that closes the window, and a message comes in its
// place.
void Acts::fillUpLives() {
    LifeAPI& lives = LifeAPI::getInstance();
    const int before = lives.getLife();
    lives.setLife(0);
    // The lives taken away for this act have to be noted too: with 4 before, this adds -4.
    _diary.did({.adds = Json::object({{"lives", -before}})});
    WindowManager& windows = _game.windows();
    windows.showLifeWindow();
    RunLoop::instance().advanceFrames(120);
    Stage::instance().nativeLayer().setTouchable(false);  // with the title, which lies above all windows
    const BaseWindow& window = *windows.topWindow();
    // Worked out while the life window is on top, as the message will cover it later.
    const Point fillUp = window.toStage({315, 310}), close = window.toStage({582, 48});

    const Deed filled{.bests = Json::object({{"lives", SelfStatus::getInstance().MAX_LIFE()}})};
    // Said before the request, so that a grant whose answer never comes is still known to be
    // possible. The listener says that it did happen, once the answer is there.
    _diary.may(filled);
    Owner listener;
    ItemAPI::getInstance().addEventListener(GameAPIEvent::COMPLETE, listener,
                                            [&](const Event&) { _diary.did(filled); });
    // Delays the one grant, so that the lifted finger and the message come before its answer.
    _game.server().misbehave({.kind = Fault::Kind::SLOW, .path = "/item/grant", .times = 1, .number = 3000});
    // The first finger has to be down before the second taps and up only after it, or the two
    // touches would not overlap.
    finger::hold(close);
    finger::drag({fillUp});
    finger::lift(close);
    windows.showMessageReceivedExchangeWindow("");
    RunLoop::instance().advanceFrames(600);
    _diary.say(Diary::UNKNOWN);
    while (windows.requireClosingCurrentWindow()) _game.wait(1);
}

void Acts::scratch() {
    // The prizes are known only from the answer, so no deed can be named beforehand.
    _game.ask(
        ScratchAPI::getInstance(), [](ScratchAPI& api) { api.playDailyScratch(); },
        [this](const CallAPI& call) {
            const auto card = call.context<DailyScratchPlayContext>();
            if (card->itemType == DailyScratchPlayContext::ITEMTYPE_ONETIME) return;  // which nobody counts
            Deed gift;
            for (const auto& prize : card->items) gift.adds.set(nameOf(prize.itemId), prize.giftCount);
            _diary.did(gift);
        });
}

void Acts::openMessage() {
    std::vector<MessageContext> messages;
    const auto read = [&messages](const CallAPI& call) { messages = call.collection<MessageContext>(); };
    // The list is used right after this call. It stays empty when no answer came, and then the act
    // ends.
    _game.ask(MessageAPI::getInstance(), [](MessageAPI& api) { api.getMessageList(); }, read);
    if (messages.empty()) return;
    const MessageContext& message = messages[below(messages.size())];
    if (!message.gift) return;
    const int id = message.messageID;
    // The name keeps a gift from counting twice: message 7 may be opened again, but "message 7"
    // pays once.
    const Deed gift{.adds = Json::object({{nameOf(message.gift->item.id), message.gift->giftCount}}),
                    .once = "message " + std::to_string(id)};
    _game.ask(MessageAPI::getInstance(), [id](MessageAPI& api) { api.getItem(id); }, gift);
}

// For an area's harder stages, or for a review.
void Acts::takePrize() {
    const Json coins = Json::object({{nameOf(ItemID::LIFE_COIN), 3}});
    // 0 stands for the review, 1 to 5 for the areas, each with a name of its own.
    const int area = static_cast<int>(below(6));
    if (area == 0) {
        return _game.ask(
            UserAPI::getInstance(), [](UserAPI& api) { api.getReviewPresent(); },
            Deed{.adds = coins, .once = "review"});
    }
    _game.ask(
        StatusAPI::getInstance(), [area](StatusAPI& api) { api.getClearExtraGift(area); },
        Deed{.adds = coins, .once = "area " + std::to_string(area)});
}

void Acts::takeEventPrize() {
    constexpr int SETS[]{1, 4, 22, 28};
    const int set = SETS[below(std::size(SETS))];
    Deed prize{.once = "prize " + std::to_string(set)};
    // Each item of the set comes in the same number of pieces. SETS may list only sets that find()
    // knows, as its result is used unchecked.
    for (const int item : ItemSet::find(set)->items) prize.adds.set(nameOf(item), ItemSet::find(set)->pieces);
    _game.ask(SkinAPI::getInstance(), [set](SkinAPI& api) { api.openIncentive(EVENT, set); }, prize);
}

void Acts::openGate() {
    const auto gates = CheckPoint::fetch();
    // Takes the first closed gate in the order of the table; when all are open there is nothing to
    // do.
    const auto next = std::ranges::find(gates, false, [](const auto& gate) { return gate->isOpened; });
    if (next == gates.end()) return;
    const int id = (*next)->checkPointID;
    // Told as a best and as id + 1, the way Counts reports gates: opening gate 2 gives 3, and
    // hearing it again changes nothing.
    _game.ask(
        LevelAPI::getInstance(), [id](LevelAPI& api) { api.openCheckPoint(id, OpenType::STAR); },
        Deed{.bests = Json::object({{GATES, id + 1}})});
}

// Only the first link brings coins; now and then he ends it.
void Acts::link() {
    // One time in three the account is empty, which ends the link and has an empty deed. Otherwise
    // it is the same account each time, made from the player's id.
    const std::string account = below(3) == 0 ? "" : "facebook-" + Settings::instance().text("player.id");
    const Deed first{.adds = Json::object({{nameOf(ItemID::LIFE_COIN), 3}}), .once = "link"};
    _game.ask(
        UserAPI::getInstance(), [account](UserAPI& api) { api.setFacebookID(account); },
        account.empty() ? Deed() : first);
}

void Acts::invite() {
    IPersonContext person;
    person.fbID = networks::strangers()[below(networks::strangers().size())].id;
    _game.ask(
        UserAPI::getInstance(), [person](UserAPI& api) { api.sendInvite({person}); },
        [this](const CallAPI&) { _diary.did(_game.surprise()); });
}
