/*
 * Runs the life of a view: plain calls initialise and dispose it, and three steps ready, show and
 * hide it through commands. Each step remembers whether it runs and whether it was begun. Show and
 * hide clear each other's state, so they can alternate, while ready has no opposite and runs once.
 */
#include "ui/BaseSprite.h"

#include <cmath>
#include <utility>

BaseSprite::BaseSprite(bool autoHideWithInit) : autoHideWithInit(autoHideWithInit) {
    setTouchable(false);
}

void BaseSprite::initialize(const std::any& arguments) {
    if (std::exchange(_isInitialized, true)) return;
    _implInitialize(arguments);
    if (autoHideWithInit) hide(false);
    _isDisposed = false;
    dispatchEventWith(INITIALIZE);
}

void BaseSprite::dispose() {
    if (std::exchange(_isDisposed, true)) return;
    _implDispose();
    for (Step* step : {&_ready, &_show, &_hide}) CommandUtil::interrupt(std::exchange(step->command, nullptr));
    removeFromParent();
    disposeChildren();
    _isInitialized = false;
    // Sent before the base class drops the listeners, or nobody would hear it.
    dispatchEventWith(DISPOSE);
    Sprite::dispose();  // drops the listeners too
}

CommandPtr BaseSprite::getReady(std::any arguments) {
    return build(_ready, nullptr, [this, arguments = std::move(arguments)] { return _implReady(arguments); });
}

CommandPtr BaseSprite::getShow(bool useTransition, std::any arguments) {
    return build(_show, &_hide, [this, useTransition, arguments = std::move(arguments)] {
        return _implShow(useTransition, arguments);
    });
}

CommandPtr BaseSprite::getHide(bool useTransition, std::any arguments) {
    return build(_hide, &_show, [this, useTransition, arguments = std::move(arguments)] {
        return _implHide(useTransition, arguments);
    });
}

// Nothing happens until the command is executed: only then is the opposite step interrupted and
// the hook called.
CommandPtr BaseSprite::build(Step& step, Step* opposite, std::function<CommandPtr()> hook) {
    const auto end = [this, &step] {
        step.command = nullptr;
        step.isRunning = false;
        dispatchEventWith(step.event);
    };
    const auto begin = [this, &step, opposite, hook = std::move(hook), end](FunctionCommand& self) {
        if (opposite) {
            CommandUtil::interrupt(std::exchange(opposite->command, nullptr));
            opposite->isRunning = opposite->isDone = false;
        }
        // The step counts as done from its start, so a second request while the first still runs
        // also ends at once, with the event.
        if (std::exchange(step.isDone, true)) return dispatchEventWith(step.event);
        step.isRunning = true;
        self.then(hook(), end);
    };
    step.command = CommandUtil::serial(false, *this, begin);
    return step.command;
}

void BaseSprite::setRotation(double angle) {
    _rotationSum = angle;
    Sprite::setRotation(angle);
}

void BaseSprite::pivotTo(double x, double y) {
    // Moves by the pivot's shift times the scale: a pivot going from 0 to 50 at scale 2 adds 100
    // to x.
    moveTo(this->x() + (x - pivotX()) * scaleX(), this->y() + (y - pivotY()) * scaleY());
    setPivot(x, y);
}

void BaseSprite::pivotToCenter(double width, double height) {
    pivotTo(std::trunc((width < 0 ? this->width() : width) / 2),
            std::trunc((height < 0 ? this->height() : height) / 2));
}
