#pragma once

#include "puzzle/screen/IGameSound.h"

// Lets a play be heard: hands on what rules and pieces ask for.
class GameSound : public IGameSound {
public:
    void readyGame(unsigned seed) override;

    void playOneshot(std::string_view id) override;
    void stopOneshot(std::string_view id) override;

    void setEvolveVoice(unsigned mode, int colorId) override;
    void evolveVoice() override;
    void evolveVoice(unsigned mode, int colorId) override;
    void personFireVoice(int colorId) override;
    void chainVoice(unsigned chainNum) override;
    void gameStartVoice(int personIndex) override;
    void continueVoice() override;
    void attentionTimeVoice() override;
    void attentionDynamiteVoice() override;
};
