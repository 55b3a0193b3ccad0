#pragma once

#include <functional>

#include "platform/drawing/Painter.h"
#include "platform/drawing/Texture.h"

class DisplayObject;

// A picture that is drawn while the game runs. What is drawn is added to what is there.
class RenderTexture {
public:
    RenderTexture(int width, int height);
    ~RenderTexture();
    RenderTexture(const RenderTexture&) = delete;
    RenderTexture& operator=(const RenderTexture&) = delete;

    const TexturePtr& texture() const { return _texture; }

    // At a place and with an opacity instead of the object's own. Its children stand in it as ever. The scale is that
    // of the whole drawing.
    void draw(DisplayObject& object, Point place = {}, double alpha = 1, double scale = 1);
    // What is drawn meanwhile reaches the GPU in one go.
    void drawTogether(const std::function<void()>& drawings);
    void clear();
    // Becomes a copy of a picture of its size with each point taken from beside it; see `DistortedSprite`. The corner
    // is the place of the first pixel on the map.
    void distort(const Texture& picture, const Texture& map, Point corner, Point strength, double scale);

    // Draws all of it again after the GPU has lost it; without this it is empty then.
    std::function<void()> restore;
    static void restoreAll();

private:
    bool begin();  // false without a GPU
    void finish();
    void end();

    std::shared_ptr<TextureStorage> _storage;
    TexturePtr _texture;
    Painter _painter;
    bool _isWaiting = false;  // for more to draw
    unsigned _framebuffer = 0;
    unsigned _framebufferOf = 0;  // the name of the picture that it draws into
};
