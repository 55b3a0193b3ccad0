#pragma once

#include "puzzle/screen/AbstructGamePartsContainer.h"

// Is in its container only while it is shown.
class TemporarySprite : public AbstructGamePartsContainer {
public:
    explicit TemporarySprite(Sprite& container) : _container(container) {}

    virtual void show() {
        if (_container) _container->addChild(*this);
    }
    virtual void hide() {
        if (_container && parent() == _container.get()) removeFromParent();
    }

private:
    Ref<Sprite> _container;
};
