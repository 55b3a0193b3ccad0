#pragma once

#include "platform/drawing/Sprite.h"

// Celebrations outside of a play, where no rules move the effects: it does so itself until the last one has ended.
// Places are those of the layer, and whatever is still to come ends with it.
class EffectUser : public EventDispatcher {
public:
    static inline const EventType COMPLETE{"complete"};  // no effect is left

    static EffectUser& instance();

    void radialEffect(Sprite& layer, Point place, std::string_view blendMode = {});  // one burst of small stars
    // Some bursts anywhere around a place.
    void radialEffects(Sprite& layer, Point center, int count, Point spread, std::string_view blendMode = {});

    void colorStarEffect(Sprite& layer, Point place, std::string_view blendMode = {});  // colored lights
    void diamondEffect(Sprite& layer, Point place, std::string_view blendMode = {});    // one large sparkle

    struct Glitter {
        int particles = 7;
        double radius = 30;
        std::string_view blendMode = {};
    };
    void kirakiraEffect(Sprite& layer, Point place, const Glitter& glitter = {7, 30, {}});  // a ring around the place

    // Large sparkles on an ellipse, one by one.
    void autoDiamondEffect(Sprite& layer, Point center, double radiusX = 100, double radiusY = 100, int particles = 6,
                           double interval = 0.3);
    // Bursts around the middle of the screen, one by one.
    void simpleFireWorks(Sprite& layer, int bursts = 8, double interval = 0.2);

    void removeAll();

private:
    EffectUser() = default;
    void start();
    void onFrame();

    bool _isRunning = false;
};
