/*
 * Compares the game's drawing with SDL's renderer on the same moving sprites. placeOf computes
 * where each sprite is in a frame; the game gets this through its Image objects, SDL directly from
 * the list of places. shareOfSdl lets both draw in alternating turns and divides the best frame of
 * one by the best of the other. The two figures differ in how the sprites are nested and how many
 * move.
 */
#include <SDL.h>

#include <cmath>
#include <memory>

#include "Figure.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/Stage.h"
#include "platform/window/Window.h"
#include "player/IdleGpu.h"

// The time to hand a frame over, as a share of what SDL's own renderer takes for the same picture.
namespace {

constexpr int ATLAS_SIDE = 512, REGIONS = 8, REGION_SIDE = ATLAS_SIDE / REGIONS;
constexpr std::size_t FRAMES = 200;  // in a turn of one renderer
constexpr int TURNS = 10;

struct Place {
    double x, y, angle;
    unsigned color;
};

// Depends on nothing but its arguments, so both renderers get the same paths. x stays within 20 to
// 620 and y within 80 to 880; sprite 0 in frame 0 is at (620, 480) with angle 0 and color
// 0x808080. The remainder keeps the color at 0xFFFFFE or below, within 24 bits.
Place placeOf(std::size_t sprite, std::size_t frame) {
    const double turn = double(sprite) * 0.37 + double(frame) * 0.05;
    return {320 + 300 * std::cos(turn), 480 + 400 * std::sin(turn * 1.3), turn,
            0x808080U + static_cast<unsigned>((sprite * 7919 + frame) % 0x7F7F7F)};
}

// Goes through the atlas row by row and begins again after 64 sprites: sprite 10 has column 2 and
// row 1, thus the corner (128, 64).
Rectangle regionOf(std::size_t sprite) {
    return {double(sprite % REGIONS * REGION_SIDE), double(sprite / REGIONS % REGIONS * REGION_SIDE), REGION_SIDE,
            REGION_SIDE};
}

// The game's window; its context waits while SDL draws in a window of its own.
class GameFrame {
public:
    GameFrame() : _handle(SDL_GL_GetCurrentWindow()), _context(SDL_GL_GetCurrentContext()) { idleGpu::begin(); }

    void draw() const {
        // The SDL renderer makes its own context current when it draws, so the game's has to be
        // restored in each frame.
        SDL_GL_MakeCurrent(_handle, _context);
        Stage::instance().draw();
    }

private:
    // Must stay the first member: members are initialized in this order, and the two below ask for
    // the window and context that this one makes current.
    Window _window{{640, 960, true}};
    SDL_Window* _handle;
    SDL_GLContext _context;
};

class SdlFrame {
public:
    SdlFrame() {
        // Hints count only if they are set before the renderer is created.
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        _window = SDL_CreateWindow("SDL", 0, 0, 640, 960, SDL_WINDOW_OPENGL);
        _renderer = SDL_CreateRenderer(_window, -1, SDL_RENDERER_ACCELERATED);
        _atlas = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, ATLAS_SIDE, ATLAS_SIDE);
        SDL_SetTextureBlendMode(_atlas, SDL_BLENDMODE_BLEND);
        idleGpu::begin();
    }
    ~SdlFrame() {
        // Destroys the renderer's textures as well, so the atlas needs no call of its own.
        SDL_DestroyRenderer(_renderer);
        SDL_DestroyWindow(_window);
    }
    // A copy would destroy the same window and renderer a second time.
    SdlFrame(const SdlFrame&) = delete;
    SdlFrame& operator=(const SdlFrame&) = delete;

    void draw(const std::vector<Place>& places) const {
        for (std::size_t i = 0; i < places.size(); ++i) {
            const auto& [x, y, angle, color] = places[i];
            const Rectangle region = regionOf(i);
            const SDL_Rect from{int(region.x), int(region.y), REGION_SIDE, REGION_SIDE};
            const SDL_FRect to{float(x), float(y), REGION_SIDE, REGION_SIDE};
            const SDL_FPoint pivot{0, 0};
            SDL_SetTextureColorMod(_atlas, color >> 16 & 255, color >> 8 & 255, color & 255);
            // SDL wants degrees where places hold radians, and the pivot is the sprite's upper
            // left corner.
            SDL_RenderCopyExF(_renderer, _atlas, &from, &to, angle * 180 / M_PI, &pivot, SDL_FLIP_NONE);
        }
        SDL_RenderPresent(_renderer);
    }

private:
    SDL_Window* _window;
    SDL_Renderer* _renderer;
    SDL_Texture* _atlas;
};

// As many sprites as each container takes are put into it; one in `step` moves in each frame. The renderers draw in
// turn, and the best time of each counts.
double shareOfSdl(const std::vector<Sprite*>& containers, std::size_t spritesEach, std::size_t step) {
    const GameFrame game;
    const SdlFrame sdl;
    const TexturePtr atlas = Texture::color(ATLAS_SIDE, ATLAS_SIDE, 0x80FFFFFF);
    std::vector<TexturePtr> regions;
    for (std::size_t i = 0; i < REGIONS * REGIONS; ++i) regions.push_back(Texture::region(atlas, regionOf(i)));
    std::vector<std::unique_ptr<Image>> images;
    for (Sprite* container : containers) {
        for (std::size_t i = 0; i < spritesEach; ++i) {
            // The count goes on from container to container, so the regions are used evenly.
            images.push_back(std::make_unique<Image>(regions[images.size() % regions.size()]));
            container->addChild(*images.back());
        }
    }
    std::vector<Place> places(images.size());
    // Hands places over to the images, from `first` on in steps of `every`. Only the game needs
    // it.
    const auto move = [&](std::size_t first, std::size_t every) {
        for (std::size_t i = first; i < images.size(); i += every) {
            const auto& [x, y, angle, color] = places[i];
            images[i]->moveTo(x, y);
            images[i]->setRotation(angle);
            images[i]->setColor(color);
        }
    };
    for (std::size_t i = 0; i < places.size(); ++i) places[i] = placeOf(i, 0);
    // Puts all images in place once, since later calls move just a part of them if `step` is above
    // 1.
    move(0, 1);

    const auto timeOf = [&](const std::function<void(std::size_t first)>& draw) {
        double best = Figure::NO_AIM;
        for (std::size_t frame = 0; frame < FRAMES; ++frame) {
            const std::size_t first = frame % step;
            // New places are computed outside the measured time. With a step of 10, frame 23
            // changes the sprites 3, 13, 23 and so on.
            for (std::size_t i = first; i < places.size(); i += step) places[i] = placeOf(i, frame);
            best = std::min(best, millisecondsOf([&] { draw(first); }, 1));
        }
        return best;
    };
    double best = Figure::NO_AIM, bestOfSdl = Figure::NO_AIM;
    for (int turn = 0; turn < TURNS; ++turn) {
        best = std::min(best, timeOf([&](std::size_t first) {
                            // Moving the images is measured along with the drawing, as part of
                            // what a frame costs the game.
                            move(first, step);
                            game.draw();
                        }));
        bestOfSdl = std::min(bestOfSdl, timeOf([&](std::size_t) { sdl.draw(places); }));
    }
    // Below 1 the game is faster: 3 ms against 5 ms gives 0.6.
    return best / bestOfSdl;
}

const Figure SPRITES("drawing 10,000 moving, turning, tinted sprites", 0.6, "of SDL",
                     [] { return shareOfSdl({&Stage::instance().root()}, 10'000, 1); });

// Every fifth container hangs on the root and the others on the one before, which makes 40 chains
// of five. With 20 sprites in each there are 4,000, of which 400 move in a frame.
const Figure TREE("drawing 200 containers of 20 sprites, a tenth moving", 0.2, "of SDL", [] {
    constexpr std::size_t DEPTH = 5;
    std::vector<Owned<Sprite>> owned;
    std::vector<Sprite*> containers;
    for (std::size_t i = 0; i < 200; ++i) {
        owned.push_back(make<Sprite>());
        (i % DEPTH == 0 ? Stage::instance().root() : *containers.back()).addChild(*owned.back());
        containers.push_back(owned.back().get());
    }
    return shareOfSdl(containers, 20, 10);
});

}  // namespace
