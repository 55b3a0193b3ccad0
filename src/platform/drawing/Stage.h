#pragma once

#include <algorithm>
#include <functional>

#include "platform/drawing/Bitmap.h"
#include "platform/drawing/Painter.h"
#include "platform/drawing/Sprite.h"

// What the window shows: the game's display tree, and above it the system's own layer with dialogs, inputs and the
// title art. 640 units wide, and as high as the window is at that width; a larger window only magnifies the picture.
class Stage {
public:
    static constexpr double WIDTH = 640;
    static constexpr double LAYOUT_HEIGHT = 960;  // what the game lays out lies in the middle of this height

    static Stage& instance();

    Sprite& root() { return _root; }            // the parent of the game's root view
    Sprite& nativeLayer() { return _native; }   // takes touches first
    Sprite& dialogLayer() { return _dialogs; }  // above all, and touchable when the game switches the others off
    double height() const;
    double pixelScale() const { return _pixelWidth / WIDTH; }
    // Pixels for each unit of a layout that is seen whole: in a wide window fewer than of the stage.
    double layoutScale() const { return std::min(pixelScale(), _pixelHeight / LAYOUT_HEIGHT); }
    void resize(int pixelWidth, int pixelHeight);

    // While a play draws each frame by itself, the run loop doesn't.
    void setDrawsItself(bool drawsItself) { _drawsItself = drawsItself; }
    bool drawsItself() const { return _drawsItself; }
    void setHidden(bool isHidden) { _isHidden = isHidden; }  // what nobody can see isn't drawn
    bool isHidden() const { return _isHidden; }
    void draw();  // clears, draws everything once and presents it; nothing when it would look as before
    void drawIfDue() {
        if (_drawsItself) draw();
    }
    void setColor(std::uint32_t rgb);
    void drawAnew() { _isStale = true; }  // the next time in any case, since what was seen is gone

    std::function<void()> present;  // shows the finished picture; the window sets it

    Bitmap picture();          // what is to be seen now, drawn without presenting it; empty without a GPU
    Bitmap pictureOfSystem();  // the same without the game: only the system's own layer, on white
    const FrameStatistics& statistics() const { return _painter.statistics(); }

private:
    Stage();
    bool paint();  // false when nothing has changed

    Sprite _root;
    Sprite _system;  // the two layers above it
    Sprite _native;
    Sprite _dialogs;
    Painter _painter;
    DrawStyle _style;
    DrawState _state;
    int _pixelWidth = 640;
    int _pixelHeight = 960;
    std::uint32_t _color = 0;
    bool _drawsItself = true;
    bool _isHidden = false;
    bool _isStale = true;
    bool _wasSeen = false;
};
