#pragma once

#include "Game.h"
#include "data/IContext.h"
#include "data/ItemContext.h"

// What a player does in a game. Each act says what may come of it, and afterwards what did.
class Acts {
public:
    explicit Acts(Game& game) : _game(game), _diary(game.diary) {}

    void any();  // one of those below
    void tellEndedPlay();

private:
    static constexpr const char* EVENT = "1_matsuri";

    void play();
    void lose();
    void playWeek();
    void playEvent();
    void end(const IContext& result, int score, const std::vector<ItemContext>& items);

    void buy();
    void useLifeCoin();
    void fillUpLives();
    void scratch();
    void openMessage();
    void takePrize();
    void takeEventPrize();
    void openGate();
    void link();
    void invite();

    Game& _game;
    const Diary& _diary;
};
