/*
 * Downloads a picture, decodes it and makes it the texture of the image, resized to the target
 * size if there is one. `load` first closes a running request; the answer then goes through
 * `show`, and `COMPLETE` is dispatched with the result. `_request` is nonzero only while an answer
 * is awaited.
 */
#include "media/ImageLoader.h"

#include "media/TextureManager.h"
#include "platform/network/Http.h"

ImageLoader::ImageLoader(TexturePtr texture) : Image(texture ? std::move(texture) : TextureManager::EMPTY()) {}

void ImageLoader::setSize(double width, double height) {
    _targetWidth = width;
    _targetHeight = height;
    setWidth(width);
    setHeight(height);
}

void ImageLoader::load(std::string url, const TexturePtr& loadingTexture) {
    close();
    if (loadingTexture) setTexture(loadingTexture);
    _isLoaded = false;
    _request = Http::instance().send(*this, {std::move(url)}, [this](const HttpAnswer& answer) {
        // Cleared before the event goes out, so that a listener sees the loading as over and can
        // start the next one.
        _request = 0;
        _isLoaded = answer.isDone() && show(answer.body);
        dispatchEventWith(COMPLETE, false, _isLoaded);
    });
}

bool ImageLoader::show(const std::string& file) {
    const std::optional<Bitmap> picture = Bitmap::decode(file);
    if (!picture || picture->width() == 0 || picture->height() == 0) return false;
    // Without both target measures the picture keeps its own size. Otherwise each axis has its own
    // factor, so proportions may change: 100 by 50 for a target of 50 by 50 is resized by 0.5 and
    // 1.
    const bool fits = _targetWidth <= 0 || _targetHeight <= 0 ||
                      (picture->width() == _targetWidth && picture->height() == _targetHeight);
    setTexture(Texture::fromBitmap(
        fits ? *picture : picture->resized(_targetWidth / picture->width(), _targetHeight / picture->height())));
    return true;
}

void ImageLoader::close() {
    // The id is taken out before the request is closed, so a second call finds 0 and does nothing.
    if (const int request = std::exchange(_request, 0)) Http::instance().close(request);
}

void ImageLoader::dispose() {
    close();
    _isLoaded = false;
    Image::dispose();
}
