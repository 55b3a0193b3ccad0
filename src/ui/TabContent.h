#pragma once

#include <string>

#include "data/TextColor.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "ui/EmbedFontText.h"

// The page of a tab. What lies on it comes and goes with it at once, and keeps its state meanwhile.
class TabContent : public Sprite {
public:
    TabContent(std::string_view category, std::string_view tabId);  // which it reports when it is opened

    virtual void show();
    virtual void hide() { setVisible(false); }

    // Each places an entity on whole pixels and keeps it.
    template <class Entity>
    Entity& addEntity(Owned<Entity> entity, double x, double y) {
        Entity& reference = *entity;
        add(std::move(entity), x, y);
        return reference;
    }
    Image& addStaticImage(std::string_view textureName, double x, double y, bool pivotToCenter = true);
    EmbedFontText& addDeviceTextField(std::string_view text, double x, double y, double width = 0, double height = 0,
                                      double fontSize = 22, unsigned color = 0x534133);

private:
    void add(Owned<DisplayObject> entity, double x, double y);

    std::string _category, _tabId;
};
