#pragma once

#include <vector>

#include "data/ItemContext.h"
#include "ui/ItemListArticle.h"

class BaseWindow;

// A row of items in a window: those that can be taken into a play, or those that the player holds. It only reports a
// tap; the window decides what becomes of it.
class ItemList : public Owner {
public:
    using OnTap = std::function<void(int index, bool isSelected)>;

    // Tiles of a start window have check marks and can be tapped; those of the shop show what is held.
    ItemList(BaseWindow& window, std::vector<ItemContext> items, double centerX, double top, bool isShop,
             OnTap onTap = {});

    void selectInAdvance(const std::vector<int>& itemIds);  // those that the player has, without explaining them
    void selectArticle(int index, bool useSelect = true);
    void unselectArticle(int index);
    void popBalloon(int index) { selectArticle(index, false); }
    int count() const { return static_cast<int>(_items.size()); }
    const ItemContext& getItemContext(int index) const { return _items.at(static_cast<std::size_t>(index)); }
    std::vector<ItemContext> getSelectedItemContexts() const;
    void remove();  // from the window

private:
    ItemListArticle& article(int index) const { return *_articles.at(static_cast<std::size_t>(index)); }

    BaseWindow& _window;
    std::vector<ItemContext> _items;
    std::vector<ItemListArticle*> _articles;  // parts of the window
    int _lastTapped = -1;
};
