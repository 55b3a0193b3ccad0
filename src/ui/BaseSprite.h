#pragma once

#include <any>

#include "devkit/CommandUtil.h"
#include "platform/drawing/Sprite.h"

// Base of every large view: scenes, windows and the bars of the map. It is initialised and disposed by plain calls, and
// readied, shown and hidden by commands, which callers chain. A subclass only overrides the five hooks; a request that
// repeats an earlier one ends at once, and show and hide cut each other off.
class BaseSprite : public Sprite {
public:
    static inline const EventType INITIALIZE{"net.tesslowe.Initialize"};
    static inline const EventType DISPOSE{"net.tesslowe.Dispose"};
    static inline const EventType READY{"net.tesslowe.Rready"};
    static inline const EventType SHOW{"net.tesslowe.Show"};
    static inline const EventType HIDE{"net.tesslowe.Hide"};

    explicit BaseSprite(bool autoHideWithInit = true);

    // The arguments are those of the hook, as one struct of the view's own.
    void initialize(const std::any& arguments = {});
    void dispose() override;
    CommandPtr getReady(std::any arguments = {});
    CommandPtr getShow(bool useTransition = true, std::any arguments = {});
    CommandPtr getHide(bool useTransition = true, std::any arguments = {});
    void ready(std::any arguments = {}) { getReady(std::move(arguments))->execute(); }
    void show(bool useTransition = true, std::any arguments = {}) {
        getShow(useTransition, std::move(arguments))->execute();
    }
    void hide(bool useTransition = true, std::any arguments = {}) {
        getHide(useTransition, std::move(arguments))->execute();
    }

    bool isInitialized() const { return _isInitialized; }
    bool isDisposed() const { return _isDisposed; }
    bool isReadying() const { return _ready.isRunning; }
    bool isReadied() const { return _ready.isDone; }  // from the start of the first ready on
    bool isShowing() const { return _show.isRunning; }
    bool isShown() const { return _show.isDone; }
    bool isHiding() const { return _hide.isRunning; }
    bool isHidden() const { return _hide.isDone; }

    // The rotation as it was set, beyond a full turn.
    double rotationSum() const { return _rotationSum; }
    void setRotation(double angle) override;

    void pivotTo(double x, double y);  // without moving what is seen
    void pivotToCenter(double width = -1, double height = -1);

    bool autoHideWithInit;

protected:
    virtual void _implInitialize(const std::any& /*arguments*/) {}
    virtual void _implDispose() {}
    // Without a transition the command reaches its end at once. Null is one that does nothing.
    virtual CommandPtr _implReady(const std::any& /*arguments*/) { return nullptr; }
    virtual CommandPtr _implShow(bool /*useTransition*/, const std::any& /*arguments*/) { return nullptr; }
    virtual CommandPtr _implHide(bool /*useTransition*/, const std::any& /*arguments*/) { return nullptr; }

private:
    struct Step {
        EventType event;
        CommandPtr command = nullptr;  // the one that was built last
        bool isRunning = false;
        bool isDone = false;
    };

    CommandPtr build(Step& step, Step* opposite, std::function<CommandPtr()> hook);

    bool _isInitialized = false;
    bool _isDisposed = false;
    Step _ready{READY}, _show{SHOW}, _hide{HIDE};
    double _rotationSum = 0;
};
