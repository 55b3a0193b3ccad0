/*
 * Stacks layers so that the tabs that are off lie behind the ground, and the pages and the tab
 * that is on before it. Each tab has two buttons, of which setCurrent shows one, and a tap on the
 * off button calls setCurrent for its tab. The constructor opens no page, so setCurrent has to be
 * called once the tabs and pages are in place.
 */
#include "ui/TabContainerSprite.h"

#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"

TabContainerSprite::TabContainerSprite(int tabLength, std::string_view bgTextureName, double tabHeight)
    : _tabs(static_cast<std::size_t>(tabLength)) {
    addChild(_offTabLayer);
    if (!bgTextureName.empty()) {
        auto ground = TextureManager::instance().createImage(bgTextureName);
        ground->setY(tabHeight);
        // Only the origin moves to the middle; the x of tabs and pages still counts from the
        // ground's left edge.
        setPivotX(ground->width() / 2);
        keep(std::move(ground));
    }
    addChild(_contentsLayer);
    addChild(_onTabLayer);
}

Owned<TabButton> TabContainerSprite::addButton(Sprite& layer, std::string_view textureName, double x) {
    auto button = make<TabButton>(TextureManager::instance().getTexture(textureName));
    button->initialize();
    button->moveTo(DisplayObjectUtil::pixelFit(x, 0), 0);
    button->setTouchable(true);
    button->tapSoundId = "effect_submit_0";
    layer.addChild(*button);
    return button;
}

void TabContainerSprite::setTabs(int tab, std::string_view onTextureName, std::string_view offTextureName, double x) {
    at(tab).on = addButton(_onTabLayer, onTextureName, x);
    at(tab).off = addButton(_offTabLayer, offTextureName, x);
    at(tab).off->addEventListener(ButtonEvent::TAP, *this, [this, tab](const Event&) { setCurrent(tab); });
}

void TabContainerSprite::setContent(int tab, Owned<TabContent> content, double x, double y) {
    content->moveTo(x, y);
    _contentsLayer.addChild(*content);
    at(tab).content = std::move(content);
}

void TabContainerSprite::setCurrent(int tab) {
    for (int i = 0; i < static_cast<int>(_tabs.size()); ++i) {
        const auto& [on, off, content] = at(i);
        const bool isCurrent = i == tab;
        if (on) isCurrent ? on->show() : on->hide();
        if (off) isCurrent ? off->hide() : off->show();
        // A tab without a page still switches its buttons, but the current ID stays that of the
        // last tab with one.
        if (!content) continue;
        if (isCurrent) _currentTabID = tab;
        isCurrent ? content->show() : content->hide();
    }
}
