#pragma once

#include <string>
#include <vector>

#include "ui/TabButton.h"
#include "ui/TabContent.h"

// A row of tabs over a ground, with a page for each. The tab of the open page lies over the ground, the others behind
// it.
class TabContainerSprite : public Sprite {
public:
    // Its origin is the middle of the ground's upper edge.
    explicit TabContainerSprite(int tabLength, std::string_view bgTextureName = {}, double tabHeight = 48);

    void setTabs(int tab, std::string_view onTextureName, std::string_view offTextureName, double x);
    void setContent(int tab, Owned<TabContent> content, double x = 0, double y = 0);

    void setCurrent(int tab);
    int currentTabID() const { return _currentTabID; }  // whose page was opened last

private:
    struct Tab {
        Owned<TabButton> on, off;
        Owned<TabContent> content;
    };
    Tab& at(int tab) { return _tabs.at(static_cast<std::size_t>(tab)); }
    static Owned<TabButton> addButton(Sprite& layer, std::string_view textureName, double x);

    Sprite _offTabLayer, _contentsLayer, _onTabLayer;
    std::vector<Tab> _tabs;
    int _currentTabID = 0;
};
