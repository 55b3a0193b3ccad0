#include "puzzle/view/pieces/GlassPiece.h"

#include <algorithm>
#include <array>

#include "puzzle/view/effects/EffectUtil.h"

namespace {

struct Glass {
    unsigned code;
    int hitPoint;
    int hitFrame;  // what its next hit shows; its own frame when that changes nothing
};
// In the order of the frames.
constexpr std::array<Glass, 6> GLASSES{
    {{1700, 1, 0}, {1710, 2, 2}, {1720, 1, 2}, {1730, 3, 4}, {1740, 2, 5}, {1750, 1, 5}}};

// The frame of a code, or −1.
int frameOf(unsigned code) {
    const auto found =
        std::find_if(GLASSES.begin(), GLASSES.end(), [code](const Glass& glass) { return glass.code == code; });
    return found == GLASSES.end() ? -1 : static_cast<int>(found - GLASSES.begin());
}

}  // namespace

void GlassPiece::setAsset2(const Textures& textures) {
    PieceBase::setAsset2(textures);
    _mc.moveTo(0, 0);
    centerPivot(_mc);
}

void GlassPiece::evolve(bool, double) {
    if (const int frame = frameOf(mode); frame >= 0) {
        _mc.setCurrentFrame(frame);
        hitPoint = GLASSES[static_cast<std::size_t>(frame)].hitPoint;
    }
    centerPivot(_mc);
}

void GlassPiece::unLock(double wait) {
    breakUp(wait, [this, frame = _mc.currentFrame()] { EffectUtil::fireGlassEffect(*this, frame); }, "game_grass2");
}

void GlassPiece::powerDown(double wait) {
    int frame = frameOf(mode);
    if (frame >= 0) {
        frame = GLASSES[static_cast<std::size_t>(frame)].hitFrame;
        hitPoint = GLASSES[static_cast<std::size_t>(frame)].hitPoint;
    }
    takeHit(wait, "game_grass1", [this, frame] {
        if (frame > _mc.currentFrame()) _mc.setCurrentFrame(frame);  // a later hit may have been quicker
    });
}
