#pragma once

#include <utility>

#include "platform/drawing/Sprite.h"

// Base of the parts around the field: header, footer, gauge, cut-ins, and the glow behind special pieces. They are
// built once, in a second step after construction, and changed by direct calls.
class AbstructGamePartsContainer : public Sprite {
public:
    void initialize() {
        if (!std::exchange(_isInitialized, true)) _initialized();
    }
    void dispose() override {
        _disposed();
        Sprite::dispose();
    }

protected:
    virtual void _initialized() {}
    virtual void _disposed() {}  // stops motions; may run more than once

private:
    bool _isInitialized = false;
};
