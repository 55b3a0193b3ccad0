#pragma once

#include <cstdint>
#include <string_view>

class SoundItem;

// Decides who says what. A skin with voices of its own silences most of the others during a play.
class VoiceUtil {
public:
    VoiceUtil() = delete;

    static inline bool isEnabled = true;  // the player's switch

    static void readyGame(std::uint32_t seed = 0);  // the picks of a play follow its seed

    // Outside a play.
    static void titleVoice();
    static void unlockVoice();
    static void addLifeCoinVoice();
    static void enterShopVoice();
    static void buyItemVoice();
    static void bestScoreVoice();
    static void friendOvertakeVoice();
    static void scratchItemVoice(int rare = 0);
    static SoundItem* selectItemVoice(int level = 0);
    static void splashVoice(std::string_view frame = "splash");
    // Others cheer, one after the other.
    static void playOtherVoice(int memberNum = 3, int exceptIndex = 0, double volume = 1);

    // In a play.
    static void gameStartVoice(int level = 0);
    static SoundItem* tutorialVoice(int level, int index);
    static void chainVoice(unsigned chainNum);
    static void personFireVoice(int colorId);
    static void setEvolveVoice(unsigned mode, int colorId);  // the highest of a turn is remembered
    static void evolveVoice();                               // and speaks
    static void evolveVoice(unsigned mode, int colorId);
    static void stageClearVoice(int stars);
    static void stageLoseVoice();
    static void timeUpVoice();
    static void turnEndVoice();
    static void bonusMoneyVoice();
    static void allEraseVoice() { friendOvertakeVoice(); }
    static void continueVoice();
    static void attentionDynamiteVoice();
    static void attentionTimeVoice();
    static void flipCoinVoice();
    static void shuffleVoice();

    // By the item with which a play starts.
    static void useFirstItemVoice(int itemId, int colorId);
    static SoundItem* dropItemVoice(int colorId = -1);  // −1 is the play's character

private:
    static inline unsigned _evolveMode = 0;
    static inline int _evolveColor = 0;
};
