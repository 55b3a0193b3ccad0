/*
 * Shows the items the player holds on a shelf and below it a scrolling list of offers with buy
 * buttons. Loading asks the item API, and the answer is turned into rows with a heading for each
 * run of one type; if that fails, the server is asked again until the attempts are over. A
 * purchase refreshes the shelf and then the buttons, or for a limited item loads the whole list
 * anew. _articles points at rows that _list owns, so both are always cleared together.
 */
#include "api/CallAPI.h"
#include "api/CallItemGrantAPI.h"
#include "api/ItemAPI.h"
#include "data/ItemID.h"
#include "data/ItemType.h"
#include "data/SelfStatus.h"
#include "data/TextureName.h"
#include "media/StringBuilder.h"
#include "media/sound/VoiceUtil.h"
#include "net/ItemCounts.h"
#include "platform/data/Settings.h"
#include "social/QarvelAdController.h"
#include "ui/Attempts.h"
#include "ui/EmbedFontText.h"
#include "ui/ItemList.h"
#include "ui/ScrollList.h"
#include "ui/WindowManager.h"
#include "windows/ShopWindowArticles.h"

namespace {

constexpr double HELD_TOP = 150, SHELF_Y = 205, HELD_CAPTION_Y = 272, LIST_TOP = 298, LIST_HEIGHT = 538,
                 TITLE_HIGHER = 10;
constexpr double FAILURE_BELOW_CENTER = 80, FAILURE_WIDTH = 400, VOICE_DELAY = 0.5;

// What the player holds, and below it all that is offered.
class ShopWindow : public BaseWindow {
public:
    ShopWindow(WindowManager& manager, std::string_view windowType) : BaseWindow(manager, WindowId::SHOP, windowType) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas(TextureName::WINDOW_SHOP);
        addStaticImage("window_shop_root_label_title", localCenterX(), 77 - TITLE_HIGHER);
        addStaticImage("window_shop_root_label_own", localCenterX(), HELD_CAPTION_Y);
        _emptyShelf = &addStaticImage("window_shop_root_own_none", localCenterX(), SHELF_Y);
        showHeld();
        ItemCounts::instance().addEventListener(ItemCounts::FETCHED, *this, &ShopWindow::showCounts);
        // The greeting waits half a second and is kept in a member, so that _onLeave can stop it.
        _voice = tween::delay(VOICE_DELAY, tween::call(*this, &VoiceUtil::enterShopVoice));
        _voice->play();
    }

    CommandPtr _onLoad() override { return buildLoading(); }

    void _onLeave(bool useTransition) override {
        // There is no list before the answer has come, nor after a failure.
        if (_list) _list->hide(useTransition);
        if (useTransition) _voice->stop();
    }

    void _onDestroy() override {
        clear();
        _held.reset();
    }

private:
    CommandPtr buildLoading() {
        const auto ask = [](ItemAPI& items) { items.getItemList(""); };
        return CallAPI::step(*this, ItemAPI::getInstance(), ask, [this](const CallAPI& call) {
            // An answer that comes while the window is leaving is dropped, so no list is built for
            // it.
            if (isHiding() || isClosing()) return;
            call.isCompleted() ? tryToShow(call.completeEvent()->collection()) : tellFailure();
        });
    }

    void tryToShow(const GameAPIEvent::Collection& answer) {
        // Building can throw, for instance at the cast to ItemContext, and clear then removes what
        // was half built. Without success the whole request is made again, not just the building.
        if (_attempts.succeed([&] { showOffers(answer); }, [this] { clear(); })) return;
        _attempts.areOver() ? tellFailure() : buildLoading()->execute();
    }

    void showOffers(const GameAPIEvent::Collection& answer) {
        std::vector<ItemContext> offers;
        for (const auto& item : answer) offers.push_back(dynamic_cast<const ItemContext&>(*item));
        offers = ItemAPI::getSituationItemList(ItemSituationType::SHOP_BUY_LIST, std::move(offers));

        ScrollList::Articles rows;
        double height = 0;
        // height is the top of the next row. A row is made at the present height, and only then is
        // its own height and the gap added: a row of 134 at 0 with gap 10 puts the next at 144.
        const auto add = [&rows, &height](Owned<ScrollListArticle> row, double gap) {
            height += row->height() + gap;
            rows.push_back(std::move(row));
        };
        std::string type;
        ShopWindowArticle* last = nullptr;
        for (const ItemContext& item : offers) {
            // Each change of type starts a heading, so offers of one type have to stand together
            // or the heading would come twice.
            if (item.itemType != type) {
                type = item.itemType;
                if (type == ItemType::SPECIAL && SelfStatus::getInstance().enabledXPromoOfferwall) {
                    add(make<ShopWindowOfferwall>(height), 30);
                    // The article above now borders on the offerwall and not on a heading, so it
                    // is forgotten here and keeps its line.
                    last = nullptr;
                }
                if (last) last->hideLine();
                add(make<ShopWindowLabel>(height, type), 10);
            }
            auto article = make<ShopWindowArticle>(height, item,
                                                   [this](const ItemContext& wanted) { notifyBuyButtonTap(wanted); });
            // The bare pointer is taken before the row is moved away, as article is empty
            // afterwards.
            last = article.get();
            _articles.push_back(last);
            add(std::move(article), 10);
        }
        // With the gap of 10 after the last article this leaves 30 before the note.
        height += 20;
        add(make<ShopWindowNote>(height), 40);
        add(make<ShopWindowNotice>(height), 10);

        _list = make<ScrollList>(*this, ScrollList::inWindow(*this, LIST_TOP, LIST_HEIGHT), height, std::move(rows));
        _list->show();
        // Each row started with canBuy of its offer; what the held items say is laid over that at
        // once.
        updateBuyButtons();
    }

    void tellFailure() {
        const double y = localCenterY() + FAILURE_BELOW_CENTER;
        const DisplayObject& text =
            addDeviceTextField(StringBuilder::errorGetItemListFailed(), localCenterX(), y, FAILURE_WIDTH);
        // Placed by the measured height of the text, so a message with more lines pushes the scene
        // further down.
        addScene("window_shop_closed", y + text.height() / 2);
    }

    void notifyBuyButtonTap(const ItemContext& item) {
        // The answer must hold a copy of the item: the reference leads into a row, and showGranted
        // may clear the rows before it reads the item for the last time.
        CallItemGrantAPI::start(*this, {.itemId = item.id}, [this, item] { showGranted(item); });
    }

    void showGranted(const ItemContext& item) {
        showHeld();
        // A limited purchase drops the rows and asks for the offers again. For other items the
        // rows stay and only their buttons change.
        if (item.itemType == ItemType::LIMITED) {
            clear();
            buildLoading()->execute();
        } else {
            updateBuyButtons();
        }
        if (item.id == ItemID::LIMITED_BEGINNER_SET) {
            QarvelAdController::initialize().sendCustomEvent(Settings::instance().text("platform.beginnerSetEvent"));
        }
        VoiceUtil::buyItemVoice();
    }

    void showCounts() {
        if (isClosing()) return;
        showHeld();
        updateBuyButtons();
    }

    void showHeld() {
        // The old shelf is taken off the window before a new one is built from the present counts.
        if (_held) _held->remove();
        _held = make<ItemList>(*this, heldItems(), localCenterX(), HELD_TOP, true);
        _emptyShelf->setVisible(_held->count() == 0);
    }

    void updateBuyButtons() {
        // Every article is shown every held item and heeds only its own id. An offer without a
        // held entry keeps its button as it was.
        for (const ItemContext& held : heldItems()) {
            for (ShopWindowArticle* article : _articles) article->visibleBuyButton(held);
        }
    }

    static std::vector<ItemContext> heldItems() {
        return ItemAPI::getInstance().getSituationItemList(ItemSituationType::SHOP_HAVE_LIST);
    }

    void clear() {
        // The pointers go first, since resetting the list deletes the rows they lead to.
        _articles.clear();
        _list.reset();
    }

    Attempts _attempts;
    Owned<ItemList> _held;
    Image* _emptyShelf = nullptr;  // in place of held items
    Owned<ScrollList> _list;
    std::vector<ShopWindowArticle*> _articles;  // rows of the list
    TweenPtr _voice;
};

}  // namespace

void WindowManager::showShopWindow(OnResult onResult) {
    if (!answerIfOpen(WindowId::SHOP, onResult)) exchange<ShopWindow>(std::move(onResult), WindowType::MENU);
}

void WindowManager::showModalShopWindow(OnResult onResult) {
    // Both ways share one window id, so a shop already open as a menu also answers here.
    if (!answerIfOpen(WindowId::SHOP, onResult)) exchange<ShopWindow>(std::move(onResult), WindowType::MODAL);
}
