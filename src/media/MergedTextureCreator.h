#pragma once

#include <functional>
#include <string>

#include "platform/drawing/Image.h"

class Sprite;

// Downloads a small picture, draws it onto the middle of a built-in one and shows both as a single image.
class MergedTextureCreator : public Owner {
public:
    using Complete = std::function<void(Image*)>;  // null when the download failed

    struct Task {
        std::string contentUrl;
        std::string basePicture;
        double contentWidth = 0, contentHeight = 0;
        bool touchable = true;
        double x = 0, y = 0;  // the middle of the image
    };

    MergedTextureCreator(Task task, Sprite* parent, Owner& owner, Complete onComplete);

private:
    void create(const std::string& file);

    Task _task;
    Ref<Sprite> _parent;
    OwnerHandle _owner;
    Complete _onComplete;
    Owned<Image> _image;
};
