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
    explicit TextureStorage(int width, int height);  // transparent
    // Asked for its picture when it is first drawn, or in one of the frames before: many pictures are made at the
    // start, and few of them are seen at once.
    TextureStorage(int width, int height, Restore picture);
    ~TextureStorage();
    TextureStorage(const TextureStorage&) = delete;
    TextureStorage& operator=(const TextureStorage&) = delete;

    int width() const { return _width; }
    int height() const { return _height; }
    unsigned name() const { return _isWaiting ? createNow() : _name; }  // 0 without a GPU
    bool hasSmallerCopies() const { return name() && _levels > 1; }

    void upload(const Bitmap& picture, int x = 0, int y = 0);
    void uploadRows(const Pixels& picture, int first, int count);  // of one that nobody shows yet

    void noteChange() { ++_changes; }  // for whoever draws into it

    static std::size_t bytes();                          // of all that live
    static std::uint64_t changes() { return _changes; }  // grows with each picture that comes, goes or is drawn anew
    static void forgetAll();                             // the GPU has lost them
    static void restoreAll();                            // and is there again
    static void createNext();                            // one of those that wait

private:
    void create(const Pixels& pixels) const;
    unsigned createNow() const;

    static inline std::uint64_t _changes = 0;
    static inline bool _isAnyWaiting = false;

    int _width;
    int _height;
    mutable unsigned _name = 0;
    mutable int _levels = 1;
    mutable bool _isWaiting = false;
    Restore _restore;
    std::shared_ptr<std::set<TextureStorage*>> _living;
};
