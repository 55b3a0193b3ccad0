#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <set>

#include "platform/drawing/Pixels.h"

// The memory of one picture on the GPU, shared by all textures that are cut from it. Without a GPU it only has a size.
class TextureStorage {
public:
    using Restore = std::function<Pixels()>;  // gives the picture again after the GPU has lost it

    TextureStorage(const Bitmap& picture, Restore restore = {});
    TextureStorage(const Pixels& pixels, Restore restore);
    TextureStorage(int width, int height, Restore picture = {});  // asked for only when there is a GPU; none is transparent
    ~TextureStorage();
    TextureStorage(const TextureStorage&) = delete;
    TextureStorage& operator=(const TextureStorage&) = delete;

    int width() const { return _width; }
    int height() const { return _height; }
    unsigned name() const { return _name; }  // 0 without a GPU

    void upload(const Bitmap& picture, int x = 0, int y = 0);
    void upload(const Pixels& pixels);  // the whole picture
    void setRestore(Restore restore) { _restore = std::move(restore); }

    void noteChange() { ++_changes; }  // for whoever draws into it

    static std::size_t bytes();  // of all that live
    static std::uint64_t changes() { return _changes; }  // grows with each picture that comes, goes or is drawn anew
    static void forgetAll();     // the GPU has lost them
    static void restoreAll();    // and is there again

private:
    void create();
    void upload(const Bitmap::Pixel* pixels, int x, int y, int width, int height);

    static inline std::uint64_t _changes = 0;

    int _width;
    int _height;
    unsigned _name = 0;
    Restore _restore;
    std::shared_ptr<std::set<TextureStorage*>> _living;
};
