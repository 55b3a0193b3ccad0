#pragma once

#include "app/TitleButton.h"

// On the title of phones that have them: the account for achievements and the list of these.
class GameServiceButtons : public Sprite {
public:
    GameServiceButtons();

    void show(bool useTransition);  // who was signed in before is again
    void hide();

private:
    void signedIn();
    void signOut();

    TitleButton _in, _out, _achievements;
};
