#pragma once

#include <functional>

class WindowManager;

// The skins that the player has won.
struct SkinApiUtil {
    // Wins the skin of an area and celebrates it. Who has it already sees nothing. The function is called once, at the end.
    static void openAreaSkin(WindowManager& windows, int areaID, std::function<void()> onResult);

    // Asks the server for them, wins those that are still owed for areas that lie behind him, and shows them all.
    static void getSkinList(WindowManager& windows);
};
