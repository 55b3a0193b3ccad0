/*
 * Gives the bars of the map a common course for sliding in and out, and leaves their content to
 * build(), enter() and leave() of the derived class. The first show builds the bar before enter()
 * is called. Touch is given only after sliding in and taken before sliding out.
 */
#include "map/NavigationBar.h"

#include "data/Param.h"
#include "devkit/PlayTweenCommand.h"
#include "media/TextureManager.h"

Image& NavigationBar::addPicture(std::string_view textureName, double x, double y) {
    Owned<Image> picture = TextureManager::instance().createImage(textureName, true);
    // The reference is taken before the move, which leaves the owning pointer empty.
    Image& reference = *picture;
    reference.moveTo(x, y);
    keep(std::move(picture));
    return reference;
}

CommandPtr NavigationBar::_implReady(const std::any&) {
    return CommandUtil::serial(false, *this, [this] {
        TextureManager::instance().loadTextureAtlas("Common");
        build();
    });
}

CommandPtr NavigationBar::_implShow(bool useTransition, const std::any&) {
    return CommandUtil::serial(false, *this,
                               {isReadied() ? nullptr : getReady(),
                                [this] {
                                    setVisible(true);
                                    enter();
                                },
                                slideTo(0, useTransition), [this] { setTouchable(true); }});
}

CommandPtr NavigationBar::_implHide(bool useTransition, const std::any&) {
    return CommandUtil::serial(
        false, *this, [this] { setTouchable(false); }, slideTo(_hiddenY, useTransition),
        [this] {
            // A bar that is hidden before it was ever shown has nothing built, so leave() is
            // skipped.
            if (isReadied()) leave();
            setVisible(false);
        });
}

CommandPtr NavigationBar::slideTo(double y, bool useTransition) {
    return std::make_shared<PlayTweenCommand>(
        tween::to(*this, {tween::y(y)}, Param::NAVIGATION_TRANSITION_TIME, Param::NAVIGATION_TRANSITION_EASING),
        useTransition);
}
