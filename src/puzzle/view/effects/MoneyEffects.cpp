/*
 * Fires the particles for erased money and the rays and particles of a great person. burst chooses
 * coins and papers by color, and their number by rank and by place in the chain; firePerson makes
 * one ring of rays, and a second one when the person fires alone. Rays go into enemyBase of the
 * current board, particles through the effect manager.
 */
#include "puzzle/view/effects/MoneyEffects.h"

#include <algorithm>
#include <array>
#include <numbers>

#include "platform/data/Random.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/effects/SpotLight.h"
#include "puzzle/view/pieces/BasicPiece.h"

namespace {

constexpr std::array<std::string_view, 4> COINS{GameSubTextureID::EFFECT_COIN_YEN, GameSubTextureID::EFFECT_COIN_DOL,
                                                GameSubTextureID::EFFECT_COIN_EURO, GameSubTextureID::EFFECT_COIN_GEN};
constexpr std::array<std::string_view, 4> PAPERS{GameSubTextureID::EFFECT_PAPER_YEN, GameSubTextureID::EFFECT_PAPER_DOL,
                                                 GameSubTextureID::EFFECT_PAPER_EURO,
                                                 GameSubTextureID::EFFECT_PAPER_GEN};
constexpr unsigned MOST_COPIES = 20;

// For each place in the chain, by rank.
struct Burst {
    unsigned coins, papers;
};
constexpr std::array<Burst, 4> BURSTS{{{1, 0}, {0, 1}, {0, 2}, {2, 4}}};

struct Rays {
    int count;
    double firstAngle, shortest, longest, dimmest, brightest, speed;
};
constexpr Rays INNER_RAYS{6, 0, 0.5, 0.8, 0.3, 0.5, 3};
// The negative speed turns the outer ring against the inner one, at a sixth of its pace.
constexpr Rays OUTER_RAYS{8, 0.3, 0.3, 0.5, 0.1, 0.4, -0.5};

void shine(Point place, const Rays& rays) {
    PuzzleView* const view = GameGlobal::puzzle;
    // The texture exists from BoardEffects::prepare until its dispose; without it no rays are
    // made.
    if (!view || !view->spotLightTex) return;
    Random& random = Random::instance();
    for (int i = 0; i < rays.count; ++i) {
        // In radians and evenly spread: six rays stand 60 degrees apart.
        const double angle = rays.firstAngle + 2 * std::numbers::pi / rays.count * i;
        const double length = random.between(rays.shortest, rays.longest);
        auto& ray = view->enemyBase.create<SpotLight>(place, angle, length, rays.speed);
        ray.makeLine(*view->spotLightTex, random.between(rays.dimmest, rays.brightest));
        ray.rotateLight();
    }
}

}  // namespace

void moneyEffects::burst(const BasicPiece& piece) {
    auto& effects = IEffectManager::instance();
    // A colorId of −1 becomes a huge number here, fails the test below and so throws neither coins
    // nor papers.
    const auto color = static_cast<std::size_t>(piece.colorId);
    if (color < COINS.size()) {
        const Burst& burst = BURSTS[std::min<std::size_t>(piece.rankId, BURSTS.size() - 1)];
        // Rank 3 at trailIndex 2 fires 2 × 3 = 6 coins and 4 × 3 = 12 papers; at trailIndex 5 the
        // papers would be 24 and are held at 20. Ranks above 3 use the last burst.
        const auto fire = [&](std::string_view id, unsigned share) {
            effects.fire(id, {piece.x(), piece.y()},
                         static_cast<int>(std::min(share * (piece.trailIndex + 1), MOST_COPIES)));
        };
        fire(COINS[color], burst.coins);
        fire(PAPERS[color], burst.papers);
    }
    if (!piece.isEraseByDynamite) {
        effects.fire(GameSubTextureID::EFFECT_RADIAL_STAR, {piece.x() - 43, piece.y() - 43}, 1,
                     {.layer = GameGlobal::effectBase2});
    }
}

void moneyEffects::firePerson(const BasicPiece& piece, bool isAlone) {
    const Point place{piece.x(), piece.y()};
    shine(place, INNER_RAYS);
    if (isAlone) shine(place, OUTER_RAYS);
    auto& effects = IEffectManager::instance();
    effects.restartPersonParticles();
    effects.fire(GameSubTextureID::EFFECT_DIAGONAL_PARTICLE, place, isAlone ? 30 : 10,
                 {.layer = GameGlobal::effectBase2, .setUpId = isAlone ? 0 : 2});
}
