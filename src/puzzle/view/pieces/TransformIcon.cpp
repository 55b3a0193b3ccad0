/*
 * Shows a row of pictures one at a time, twice over, and then calls back. All images are made once
 * as hidden children, and each run only switches their visibility.
 */
#include "puzzle/view/pieces/TransformIcon.h"

#include <algorithm>
#include <array>

#include "devkit/brambletoft/ArrayUtil.h"
#include "puzzle/view/pieces/AbstractResourceFactory.h"

namespace {

// clang-format off
constexpr std::array PICTURES{"yen_0",  "yen_5",  "dol_0",      "dol_5",   "gen_0",              "gen_5",
                              "euro_0", "euro_5", "dynamite_1", "watch_3", "stone_level_drop1", "stone_level_drop2"};
// clang-format on
constexpr int FRAMES_EACH = 4;

}  // namespace

TransformIcon::TransformIcon(AbstractResourceFactory& factory) {
    for (const std::string_view id : PICTURES) {
        Image& image = create<Image>(factory.getTexturesById(id).front());
        image.moveTo(-image.width() / 2, -image.height() / 2 - (id == "dynamite_1" ? 10 : 0));
        image.setVisible(false);
        _images.push_back(&image);
    }
    brambletoft::ArrayUtil::getShuffleArray(_images);
}

void TransformIcon::run(Owner& owner, std::function<void()> onComplete) {
    // Also hides a picture that an interrupted run left showing.
    stop();
    std::vector<TweenPtr> round;
    for (Image* image : _images) {
        round.push_back(tween::call(*image, [image] { image->setVisible(true); }));
        round.push_back(tween::waitFrames(FRAMES_EACH));
        round.push_back(tween::call(*image, [image] { image->setVisible(false); }));
    }
    // Twelve pictures of 4 frames, shown twice, take 96 frames; the last 4 show none, so the
    // callback comes after about 100.
    _flicker = tween::serial({tween::repeat(2, tween::serial(std::move(round))), tween::waitFrames(FRAMES_EACH),
                              tween::call(owner, std::move(onComplete))});
    _flicker->play();
}

void TransformIcon::stop() {
    if (_flicker) _flicker->stop();
    // A flicker stopped between showing and hiding would leave its picture in view.
    for (Image* image : _images) image->setVisible(false);
}
