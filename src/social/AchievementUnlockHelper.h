#pragma once

// Unlocks every achievement that the player has earned by now, whether it was unlocked before or not.
struct AchievementUnlockHelper {
    static void check();
    static void checkEarned();
    static void checkLevel();
};
