/*
 * Stretches a single white texel over the content area and fades in a loading picture at its
 * middle after half a second.
 */
#include "ui/WhiteScreen.h"

#include <cmath>

#include "data/Param.h"
#include "media/TextureManager.h"
#include "platform/motion/Tween.h"

WhiteScreen::WhiteScreen() {
    auto& white = create<Image>(Texture::color(1, 1, 0xFFFFFFFF));
    white.setWidth(Param::CONTENT_W);
    white.setHeight(Param::CONTENT_H);
    auto message = TextureManager::instance().createImage("title_loading", true);
    // An odd height of 1137 gives y 568, not 568.5.
    message->moveTo(Param::CONTENT_W / 2.0, std::trunc(Param::CONTENT_H / 2.0));
    message->setAlpha(0);
    tween::delay(0.5, tween::to(*message, {tween::alpha(1)}, 0.3))->play();
    keep(std::move(message));
}
