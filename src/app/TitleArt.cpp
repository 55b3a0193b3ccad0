/*
 * Lays out the title on a fixed area of 640 × 960 units and scales it as a whole to the stage. The
 * constructor loads the title's textures and builds the parts, with the buttons waiting for
 * showButtons; the destructor gives the textures back. Whether an account can be linked decides
 * where the start button stands.
 */
#include "app/TitleArt.h"

#include <cmath>

#include "data/DeviceInfo.h"
#include "data/TextureName.h"
#include "devkit/BoundaryResizer.h"
#include "media/TextureManager.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr double WIDTH = 640, HEIGHT = 960, CENTER = WIDTH / 2;
constexpr double START_Y = 832, START_Y_ALONE = START_Y + 30;
constexpr Point LINK{558, 818}, LINK_CAPTION{558, 890};
constexpr Point SERVICES{70, 824};
constexpr double FADE = 0.1, CAPTION_FADE = 0.3;
constexpr std::string_view TAP_SOUND = "effect_submit_0";

}  // namespace

TitleArt::TitleArt() {
    TextureManager& textures = TextureManager::instance();
    textures.loadTextureAtlas(TextureName::TITLE);
    _picture = textures.createImage(PICTURE);
    _picture->setTouchable(true);  // what lies below is not to be seen
    addChild(*_picture);

    btnStart.simpleSetup("title_start_button", CENTER, START_Y, this, true, TAP_SOUND);
    btnStart.isBreathing = true;
    btnFacebook.simpleSetup("title_link_button", LINK.x, LINK.y, this, true, TAP_SOUND);
    // The link button starts late by as much as its caption does in showButtons().
    btnFacebook.delay = FADE;
    _linkCaption = textures.createImage("title_link_caption", true);
    _linkCaption->moveTo(LINK_CAPTION.x, LINK_CAPTION.y);
    _linkCaption->setVisible(false);
    addChild(*_linkCaption);
    // Elsewhere _services stays null, so each use has to test it.
    if (DeviceInfo::isAndroid()) {
        _services = make<GameServiceButtons>();
        _services->moveTo(SERVICES.x, SERVICES.y);
        addChild(*_services);
    }
    loadingInfo = make<LoadingInfo>();
    loadingInfo->moveTo(CENTER, 840);
    addChild(*loadingInfo);

    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &TitleArt::fit);
    fit();
}

TitleArt::~TitleArt() {
    TextureManager::instance().disposeTextureAtlas(TextureName::TITLE);
}

void TitleArt::showButtons(bool canLink, bool useTransition) {
    // Without the link button the start button stands 30 lower, at 862 instead of 832.
    btnStart.setY(canLink ? START_Y : START_Y_ALONE);
    btnStart.show(useTransition);
    if (_services) _services->show(useTransition);
    if (!canLink) return;
    btnFacebook.show(useTransition);
    _linkCaption->setVisible(true);
    // Made visible but transparent first, so that the motion has something to fade in. With a
    // transition it waits 0.1 and then takes 0.3; without one both are 0.
    _linkCaption->setAlpha(0);
    _captionMotion = tween::delay(useTransition ? FADE : 0,
                                  tween::to(*_linkCaption, {tween::alpha(1)}, useTransition ? CAPTION_FADE : 0));
    _captionMotion->play();
}

void TitleArt::hideButtons() {
    btnStart.hide();
    btnFacebook.hide();
    // Hidden by visibility and not by alpha, so a caption motion that is still running cannot
    // bring it back.
    _linkCaption->setVisible(false);
    if (_services) _services->hide();
}

void TitleArt::hideLinkButton() {
    btnFacebook.hide();
    _linkCaption->setVisible(false);
    // Takes the place it would have had if linking had not been possible from the start.
    btnStart.setY(START_Y_ALONE);
}

void TitleArt::fade(bool isSeen) {
    // Two fades at once would both set the alpha, so the earlier one ends here.
    if (_fade) _fade->stop();
    _fade = tween::to(*this, {tween::alpha(isSeen ? 1 : 0)}, FADE);
    _fade->play();
}

void TitleArt::fit() {
    const Rectangle stage{0, 0, Stage::WIDTH, Stage::instance().height()};
    const Rectangle fitted = BoundaryResizer::resize({0, 0, WIDTH, HEIGHT}, stage, BoundaryResizer::SHOW_ALL);
    // A fitted width of 480 gives a scale of 0.75, and the start button's 832 comes to lie 624
    // below the picture's top.
    setScale(fitted.width / WIDTH);
    moveTo(std::floor(fitted.x), std::floor(fitted.y));
}
