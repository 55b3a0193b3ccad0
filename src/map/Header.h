#pragma once

#include "map/NavigationBar.h"
#include "social/LifeGaugeManager.h"
#include "ui/BitmapText.h"
#include "ui/ImageBalloonButton.h"

class WindowManager;

// The bar across the top of the map: the player's lives with the clock of the next one, and the ways to more of them, to
// the community and to the settings.
class Header : public NavigationBar {
public:
    explicit Header(WindowManager& windows);

protected:
    void build() override;
    void enter() override;
    void leave() override;

private:
    LifeGaugeManager::Icons makeHearts();
    void showMoreHearts() { _gauge->setIcon(makeHearts()); }
    void addButton(ImageBalloonButton& button, std::string_view textureName, double x, void (Header::*onTap)());
    void showClock() { _timeBoard.setVisible(true); }
    void hideClock() { _timeBoard.setVisible(false); }

    void _lifeButtonTapHandler();
    void _qarvelCommunityButtonTapHandler();
    void _settingButtonTapHandler();

    WindowManager& _windows;
    Sprite _timeBoard;
    BitmapText _clock;
    Owned<LifeGaugeManager> _gauge;
    ImageBalloonButton _lifeButton, _qarvelCommunityButton, _settingButton;
};
