#pragma once

#include <string_view>
#include <vector>

#include "platform/drawing/Sprite.h"

class Piece;

// For effects that fly along an arc to a place.
struct EffectFlight {
    Point to;
    int totalFrame = 30;
    int upDown = 1;  // the side to which it swings out
    int colorId = 0;
    int delayCount = 0;
    int memberIndex = 0;  // later ones are smaller
    double baseScale = 1;
    double scaleRatio = 1;
};

struct EffectOptions {
    Sprite* layer = nullptr;  // without one, the default layer over the field
    int setUpId = 0;          // which of its forms the effect takes
    int index = 0;            // which of several shards
    double duration = 0;      // in steps; 0 leaves the effect its own
    double radius = 0;
    std::string_view blendMode = {};
    std::string_view postfix = {};
    const EffectFlight* flight = nullptr;
};

// Fires the short-lived effects over the board. This version is silent; the running one stands in `instance`.
class IEffectManager {
public:
    virtual ~IEffectManager() = default;

    static IEffectManager& instance() { return *_instance; }
    static void setInstance(IEffectManager& manager) { _instance = &manager; }

    virtual void fire(std::string_view /*id*/, Point /*at*/, int /*count*/ = 1, const EffectOptions& /*options*/ = {}) {
    }
    // The rocket of a fired bill, over the centers of cells.
    virtual void createBillEffect(const Piece& /*bill*/, unsigned /*code*/, const std::vector<Point>& /*path*/,
                                  bool /*isOpposite*/) {}
    virtual void restartPersonParticles() {}      // the next burst fans out from its first direction
    virtual void stopAllIn(Sprite& /*layer*/) {}  // ends the motion of every effect that is a child of it
    virtual void update() {}                      // one step of all that lives

private:
    static IEffectManager _silent;
    static IEffectManager* _instance;
};

inline IEffectManager IEffectManager::_silent;
inline IEffectManager* IEffectManager::_instance = &IEffectManager::_silent;
