/*
 * Starts its download in the constructor and, when the answer brings a readable picture, merges it
 * into the base picture and shows the result. The function is called after that, with the image or
 * with null, but only while its owner is alive. The owner doesn't decide whether the image is
 * made.
 */
#include "media/MergedTextureCreator.h"

#include "media/TextureManager.h"
#include "platform/drawing/Sprite.h"
#include "platform/network/Http.h"

MergedTextureCreator::MergedTextureCreator(Task task, Sprite* parent, Owner& owner, Complete onComplete)
    : _task(std::move(task)), _parent(parent), _owner(owner), _onComplete(std::move(onComplete)) {
    Http::instance().send(*this, {_task.contentUrl}, [this](const HttpAnswer& answer) {
        if (answer.isDone()) create(answer.body);
        if (_onComplete && _owner.isAlive()) _onComplete(_image.get());
    });
}

void MergedTextureCreator::create(const std::string& file) {
    const std::optional<Bitmap> content = Bitmap::decode(file);
    // An empty picture has to stop here, since its measures are divisors below.
    if (!content || content->width() == 0 || content->height() == 0) return;
    Bitmap merged = TextureManager::readPicture(_task.basePicture);
    // Each axis is scaled to the content size by itself and then centred. On a base 100 wide, a
    // content width of 60 starts at 20; a download 120 wide is drawn at a factor of 0.5.
    merged.draw(*content, (merged.width() - _task.contentWidth) / 2, (merged.height() - _task.contentHeight) / 2,
                _task.contentWidth / content->width(), _task.contentHeight / content->height());
    _image = make<Image>(Texture::fromBitmap(merged));
    _image->setTouchable(_task.touchable);
    _image->moveTo(_task.x - merged.width() / 2.0, _task.y - merged.height() / 2.0);
    if (_parent) _parent->addChild(*_image);
}
