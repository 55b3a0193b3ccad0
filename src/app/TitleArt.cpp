#include "app/TitleArt.h"

#include <cmath>

#include "data/TextureName.h"
#include "devkit/BoundaryResizer.h"
#include "media/TextureManager.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr double WIDTH = 640, HEIGHT = 960, CENTRE = WIDTH / 2;
constexpr std::string_view TAP_SOUND = "effect_submit_0";

}  // namespace

TitleArt::TitleArt() {
    TextureManager& textures = TextureManager::instance();
    textures.loadTextureAtlas(TextureName::TITLE);
    _picture = textures.createImage("title_art");
    _picture->setTouchable(true);  // what lies below is not to be seen
    addChild(*_picture);

    btnStart.simpleSetup("title_start_button", CENTRE, 862, this, true, TAP_SOUND);
    loadingInfo = make<LoadingInfo>();
    loadingInfo->moveTo(CENTRE, 840);
    addChild(*loadingInfo);

    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &TitleArt::fit);
    fit();
}

TitleArt::~TitleArt() {
    TextureManager::instance().disposeTextureAtlas(TextureName::TITLE);
}

void TitleArt::fit() {
    const Rectangle stage{0, 0, Stage::WIDTH, Stage::instance().height()};
    const Rectangle fitted = BoundaryResizer::resize({0, 0, WIDTH, HEIGHT}, stage, BoundaryResizer::SHOW_ALL);
    setScale(fitted.width / WIDTH);
    moveTo(std::floor(fitted.x), std::floor(fitted.y));
}
