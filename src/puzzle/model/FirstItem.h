#pragma once

#include <span>
#include <string_view>

class GameStateData;

// An item that can be taken along into a play. Whoever copies, saves, counts or shows such items goes through their list.
struct FirstItem {
    int id = 0;
    std::string_view name;  // in its cut-in
    int picture = 0;        // its own id, or that of the item whose picture it shares
    bool isPrize = false;   // it can't be bought
    // Its flag: the key in a saved play, whether it is on in the running one, and whether one that begins has it.
    std::string_view key;
    bool* isOn = nullptr;
    bool GameStateData::* isChosen = nullptr;

    static std::span<const FirstItem> all();  // in the order in which they are saved
    static const FirstItem& find(int id);     // a blank one for any other item
};
