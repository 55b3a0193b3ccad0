#pragma once

#include <array>

#include "map/NavigationBar.h"
#include "ui/Badge.h"
#include "ui/ImageSimpleButton.h"

class WindowManager;

// The menu along the bottom of the map: shop, inbox with the number of unread messages, areas, status and skins.
class Footer : public NavigationBar {
public:
    explicit Footer(WindowManager& windows);

    void updateMessageCount();      // to what is stored
    void updateMapAttentionIcon();  // while there is news of an area

protected:
    void build() override;
    void enter() override;
    void leave() override;

private:
    void setButtonsTouchable(bool touchable);

    WindowManager& _windows;
    std::array<ImageSimpleButton, 5> _buttons;
    Image* _attention = nullptr;
    Owned<Badge> _messageBadge;
};
