/*
 * Runs the choice of items in a start window: a tap toggles an item, or leads to the purchase
 * window if the player has none. build() fills the list in the constructor and again after a
 * purchase. During the tutorial _items stays empty, which find() and getChosen() allow for.
 */
#include "windows/StartItems.h"

#include "api/ApiUtil.h"
#include "api/ItemAPI.h"
#include "api/UpdateAPI.h"
#include "data/ItemType.h"
#include "media/sound/SoundItem.h"
#include "media/sound/VoiceUtil.h"
#include "puzzle/model/FirstItem.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"

namespace {

constexpr double LABEL_Y = 408, TOP = 425, FREE_LOWER = 5;

}  // namespace

StartItems::StartItems(BaseWindow& window, Cheer cheer, const std::vector<int>& chosen, double lower)
    : _window(window), _cheer(cheer), _lower(lower) {
    if (!ApiUtil::isTutorialCompleted()) return;
    // The label, the list and its height all depend on this answer, so it is needed before they
    // are made.
    UpdateAPI::getInstance().checkFreeItemPeriod([this](bool isFree) { _isFree = isFree; });
    window.addStaticImage(_isFree ? "window_game_start_label_freeuse" : "window_game_start_label_item",
                          window.localCenterX(), LABEL_Y + lower);
    build(chosen);
}

void StartItems::build(const std::vector<int>& chosen) {
    _items.emplace(_window, ItemAPI::getInstance().getSituationItemList(ItemSituationType::STAGE_WINDOW, _isFree),
                   _window.localCenterX(), TOP + _lower + (_isFree ? FREE_LOWER : 0), false,
                   [this](int index, bool isSelected) { onTap(index, isSelected); });
    _items->selectInAdvance(chosen);
}

const ItemContext* StartItems::find(int place) const {
    return _items && place >= 0 && place < _items->count() ? &_items->getItemContext(place) : nullptr;
}

void StartItems::onTap(int index, bool isSelected) {
    if (!_acceptsTaps) return;
    const ItemContext item = _items->getItemContext(index);
    if (isSelected) {
        _items->unselectArticle(index);
    } else if (item.totalCount > 0 || _isFree) {
        _items->selectArticle(index);
        cheer();
    } else if (FirstItem::find(item.id).isPrize) {
        _items->popBalloon(index);
    } else {
        obtain(index);
    }
}

// Whether he has it by now counts, not how the window was closed: an answer that was lost may have given it.
void StartItems::obtain(int index) {
    const int id = _items->getItemContext(index).id;
    const OnResult closed(*this, [this, index, id] {
        if (ItemAPI::getInstance().getItem(id).totalCount == 0) return;
        // The chosen ids are saved before the list goes, because getChosen() reads them from it.
        // The new item is not among them and is selected afterwards.
        std::vector<int> chosen;
        for (const ItemContext& other : getChosen()) chosen.push_back(other.id);
        _items->remove();
        build(chosen);
        _items->selectArticle(index);
        cheer();
    });
    _window.manager().showPurchaseItemWindow(id, closed);
}

void StartItems::cheer() {
    // Only the exact number counts: with 6, neither the fifth nor a seventh item is cheered, but
    // coming back to six is.
    if (static_cast<int>(getChosen().size()) != _cheer.count) return;
    if (_voice) _voice->stop();
    _voice = VoiceUtil::selectItemVoice(_cheer.level);
}
