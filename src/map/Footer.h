#pragma once

#include <vector>

#include "map/NavigationBar.h"
#include "ui/Badge.h"
#include "ui/ImageSimpleButton.h"

class WindowManager;

// The menu along the bottom of the map: shop, inbox with the number of unread messages, areas, status and skins.
class Footer : public NavigationBar {
public:
    explicit Footer(WindowManager& windows);

    void updateMessageCount();      // and all other numbers there, to what is stored
    void updateMapAttentionIcon();  // and every other "!"

protected:
    void build() override;
    void enter() override;
    void leave() override { setOpen(false); }

private:
    void followPushes(Badge& badge);
    void setOpen(bool isOpen);

    WindowManager& _windows;
    std::vector<ImageSimpleButton*> _buttons;
    std::vector<std::pair<Badge*, int (*)()>> _badges;
    std::vector<std::pair<Image*, bool (*)()>> _attentions;
};
