#pragma once

#include <optional>
#include <vector>

#include "ui/ItemList.h"

class SoundItem;

// The items that a start window offers for its play. A tap chooses one, or leads to where it can be had. A player who is
// still learning the rules is offered none.
class StartItems : public Owner {
public:
    // Somebody cheers when so many are chosen.
    struct Cheer {
        int count = 6;
        int level = 0;
    };
    // In some windows more stands above them.
    StartItems(BaseWindow& window, Cheer cheer, const std::vector<int>& chosen = {}, double lower = 0);

    void acceptTaps() { _acceptsTaps = true; }  // once all parts of the window have landed
    std::vector<ItemContext> getChosen() const {
        return _items ? _items->getSelectedItemContexts() : std::vector<ItemContext>();
    }
    const ItemContext* find(int place) const;  // counted from 0; null when so many are not offered

private:
    void build(const std::vector<int>& chosen);
    void onTap(int index, bool isSelected);
    void cheer();
    void obtain(int index);

    BaseWindow& _window;
    Cheer _cheer;
    double _lower;
    bool _isFree = false, _acceptsTaps = false;
    std::optional<ItemList> _items;
    SoundItem* _voice = nullptr;
};
