#pragma once

#include "ui/TabContent.h"
#include "weekly/WeeklyNameForm.h"

// The page on which the player changes his name and icon in the national ranking.
class WeeklyRankingSetting : public TabContent {
public:
    WeeklyRankingSetting(WindowManager& windows, WeeklyNameForm::Saved onSaved);

    void show() override;
    void hide() override;

    // The window is in front of others again, or not any longer.
    void comeToFront();
    void goBehind() { _form->closeField(); }

private:
    WeeklyNameForm* _form;
};
