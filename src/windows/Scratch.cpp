/*
 * Lets a finger rub a round cover away from the prize beneath. Mouse events only note the finger's
 * place and handle the sound; update, run each frame, walks the brush to the finger in short
 * steps, which paint the mask and mark grid cells, and then redraws once. As soon as isFree holds,
 * it stops listening and calls _onComplete.
 */
#include "windows/Scratch.h"

#include <cmath>

#include "media/sound/SoundManager.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr double ERASE_CIRCLE_RADIUS = 20, ERASE_TRAIL_DISTANCE = 5, ERASE_PRECISION = 20;
constexpr double HEARD_AROUND = 10;  // beyond the edge
constexpr std::string_view SOUND = "scratch_se";
constexpr std::int64_t SOUND_PAUSE = RunLoop::FRAMES_PER_SECOND / 2;

}  // namespace

// The storage's callback shares _seen instead of capturing this, so it can deliver the picture
// even after the Scratch is gone.
Scratch::Scratch(const Bitmap& prize, const Bitmap& cover, std::function<void()> onComplete)
    : _prize(prize), _cover(cover), _mask(cover.width(), cover.height()), _seen(std::make_shared<Bitmap>(cover)),
      _storage(std::make_shared<TextureStorage>(cover, [seen = _seen] { return *seen; })),
      _onComplete(std::move(onComplete)) {
    setTexture(Texture::fromStorage(_storage));
    // The width alone gives the radius for both axes, so the cover must be square.
    const double radius = cover.width() / 2.0;
    setPivot(radius, radius);
    for (std::size_t row = 0; row < GRID; ++row) {
        for (std::size_t column = 0; column < GRID; ++column) {
            const double x = static_cast<double>(column) * ERASE_PRECISION,
                         y = static_cast<double>(row) * ERASE_PRECISION;
            // With a width of 200, the point (40, 40) lies 84.9 from the centre and is covered,
            // while (20, 20) lies 113.1 away and isn't.
            if (std::hypot(x - radius, y - radius) < radius) _cells[row][column] = Cell::COVERED;
        }
    }
    RunLoop::instance().addEventListener(RunLoop::ENTER_FRAME, *this, &Scratch::update);
}

void Scratch::onMouseDown(Point place) {
    _hasStart = true;
    _finger = Point{std::trunc(place.x), std::trunc(place.y)};
    // Without this, the next update would rub a line from the last stroke's end to the new place.
    _brush.reset();
}

void Scratch::onMouseMove(Point place) {
    _finger = Point{std::trunc(place.x), std::trunc(place.y)};
    const std::int64_t now = RunLoop::instance().frame();
    const bool isNear = std::hypot(place.x - pivotX(), place.y - pivotY()) < pivotX() + HEARD_AROUND;
    if (!isHeard || !isNear || (_soundStarted && now - *_soundStarted < SOUND_PAUSE)) return;
    SoundManager::instance().playOneshot(SOUND);
    _soundStarted = now;
}

void Scratch::onMouseUp() {
    SoundManager::instance().stopOneshot(SOUND);
}

void Scratch::end() {
    RunLoop::instance().removeEventListener(RunLoop::ENTER_FRAME, *this, &Scratch::update);
    onMouseUp();
}

void Scratch::update() {
    if (!_finger || _brush == _finger) return;
    if (!_brush) _brush = _finger;
    // The body runs at least once, so a mere tap rubs a spot too.
    do {
        const double way = std::hypot(_finger->x - _brush->x, _finger->y - _brush->y);
        // A way of 12 is walked as 5, 5 and 2. The last step takes the finger's exact point, which
        // ends the loop.
        const double share = way > ERASE_TRAIL_DISTANCE ? ERASE_TRAIL_DISTANCE / way : 1;
        rubTo(share == 1 ? *_finger
                         : Point{std::lerp(_brush->x, _finger->x, share), std::lerp(_brush->y, _finger->y, share)});
    } while (_brush != _finger);
    redraw();
    if (!isFree()) return;
    end();
    _onComplete();
}

// The grid lies a little beside what it measures, so that the way is as long as players know it.
void Scratch::rubTo(Point place) {
    _brush = place;
    _mask.fillCircle(place.x, place.y, ERASE_CIRCLE_RADIUS, 0xFFFFFFFF);
    // The pivot falls on the grid's middle. Truncation goes towards zero, so a place less than one
    // cell left of the grid still counts as column 0.
    const double column = std::trunc((place.x - pivotX()) / ERASE_PRECISION + GRID / 2.0);
    const double row = std::trunc((place.y - pivotY()) / ERASE_PRECISION + GRID / 2.0);
    if (column < 0 || row < 0 || column >= GRID || row >= GRID) return;
    Cell& cell = _cells[static_cast<std::size_t>(row)][static_cast<std::size_t>(column)];
    // Cells beside the circle are never marked, which keeps erasedRate from passing 1.
    if (cell == Cell::COVERED) cell = Cell::REACHED;
}

void Scratch::redraw() {
    *_seen = _cover;
    // Each redraw starts from the whole cover and lays the prize over it where the mask is
    // painted.
    _seen->draw(_prize.maskedBy(_mask), 0, 0);
    _storage->upload(*_seen);
}

double Scratch::erasedRate() const {
    double counted = 0, reached = 0;
    for (const auto& row : _cells) {
        for (const Cell cell : row) {
            counted += cell != Cell::BESIDE;
            reached += cell == Cell::REACHED;
        }
    }
    return reached / counted;
}
