#pragma once

class WindowManager;

// The skins that the player has won.
struct SkinApiUtil {
    // Asks the server for them, wins those that are still owed for areas that lie behind him, and shows them all.
    static void getSkinList(WindowManager& windows);
};
