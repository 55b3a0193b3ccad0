/*
 * Builds a centred row of tiles, hands them to the window and keeps plain pointers to them beside
 * the item data. Both vectors share one index, which is also what a tap reports. The window
 * answers by calling selectArticle() or unselectArticle().
 */
#include "ui/ItemList.h"

#include <algorithm>

#include "ui/BaseWindow.h"

namespace {

constexpr double PITCH = 91, SHOP_PITCH = 80;  // closer where a window would be too narrow
constexpr double WIDTH = 590;

}  // namespace

ItemList::ItemList(BaseWindow& window, std::vector<ItemContext> items, double centerX, double top, bool isShop,
                   OnTap onTap)
    : _window(window), _items(std::move(items)) {
    // Dropped before any tile is made, so that the indices match and the row is centred on what is
    // left.
    if (isShop) std::erase_if(_items, [](const ItemContext& item) { return item.totalCount == 0; });
    for (int i = 0; i < count(); ++i) {
        const ItemContext& item = getItemContext(i);
        auto tile = make<ItemListArticle>(item, isShop);
        _articles.push_back(tile.get());
        tile->addEventListener(ButtonEvent::TAP, *this, [this, i, onTap](const Event&) {
            if (onTap) onTap(i, article(i).isSelected());
        });
        // Seven tiles on a start window stand 590 / 7 = 84.3 apart instead of 91. An empty list
        // doesn't get here, so nothing is divided by zero.
        const double pitch = std::min(isShop ? SHOP_PITCH : PITCH, WIDTH / count());
        const double x = centerX + (i - (count() - 1) / 2.0) * pitch;
        const double y = top + tile->pivotY();
        const bool isBuiltAnew = window.isShown();
        // The window takes the tile over here; the pointer in _articles was taken before the move.
        window.addEntity(std::move(tile), x, y, {.useTransition = !isBuiltAnew});
    }
}

void ItemList::selectInAdvance(const std::vector<int>& itemIds) {
    for (int i = 0; i < count(); ++i) {
        const ItemContext& item = getItemContext(i);
        if (item.totalCount > 0 && std::ranges::count(itemIds, item.id) > 0) article(i).select();
    }
}

void ItemList::selectArticle(int index, bool useSelect) {
    // Closes the balloon opened last, so that one tap after another doesn't leave several open.
    if (_lastTapped >= 0) article(_lastTapped).setBalloonVisible(false);
    if (useSelect) article(index).select();
    article(index).setBalloonVisible(true);
    _lastTapped = index;
}

void ItemList::unselectArticle(int index) {
    article(index).unselect();
    article(index).setBalloonVisible(false);
}

std::vector<ItemContext> ItemList::getSelectedItemContexts() const {
    std::vector<ItemContext> selected;
    for (int i = 0; i < count(); ++i) {
        if (article(i).isSelected()) selected.push_back(getItemContext(i));
    }
    return selected;
}

void ItemList::remove() {
    for (ItemListArticle* tile : _articles) _window.removeEntity(*tile, false);
    _articles.clear();
    _items.clear();
    // An old index would make the next selectArticle() look for a tile that is gone, and at()
    // would throw.
    _lastTapped = -1;
}
