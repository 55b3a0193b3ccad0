#pragma once

// The panel in which the mascot explains the first levels, as the rules use it. This version is silent.
class ITutorialWindow {
public:
    virtual ~ITutorialWindow() = default;

    virtual void show() {}
    virtual void hide() {}
    virtual void changeText(int /*level*/, int /*index*/, bool /*fade*/ = false) {}
};
