/*
 * Makes plain coloured images, pictures from a server, merged pictures and tiled backgrounds. The
 * variants that take a person only choose the address with `iconUrl` and then go through the
 * general ones. Loaders and backgrounds are handed to the caller, while the creators of merged
 * pictures stay in a static list that all callers share.
 */
#include "media/ImageUtil.h"

#include "data/DeviceInfo.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Sprite.h"
#include "platform/network/Http.h"

namespace {

// Gives an empty address when no host is set. The id is escaped because it becomes a part of the
// path, and the measures lose their fractions: 50.9 is asked for as 50.
std::string getFacebookIconUrl(std::string_view fbID, double width, double height) {
    const std::string host = Settings::instance().text("facebook.host");
    if (host.empty()) return "";
    const auto whole = [](double value) { return std::to_string(static_cast<int>(value)); };
    return HttpRequest{host + "/" + escapeValue(fbID) + "/picture",
                       {{"width", whole(width)}, {"height", whole(height)}}}
        .fullAddress();
}

// Empty for whoever has no picture, so that the download fails.
std::string iconUrl(const IPersonContext& person, double width, double height) {
    // The `fbID` wins when a person has both ids. `iconURL` counts only together with a `twID`; on
    // its own it is passed over.
    if (!person.fbID.empty()) return getFacebookIconUrl(person.fbID, width, height);
    return person.twID.empty() ? "" : person.iconURL;
}

}  // namespace

Owned<Image> ImageUtil::getDummyImage(int width, int height, bool pivotToCenter, bool touchable, std::uint32_t argb) {
    Owned<Image> image = make<Image>(Texture::color(width, height, argb));
    image->setTouchable(touchable);
    if (pivotToCenter) image->setPivot(width / 2.0, height / 2.0);
    return image;
}

Owned<ImageLoader> ImageUtil::createImageLoader(std::string url, double width, double height, bool touchable, double x,
                                                double y, double pivotX, double pivotY, Sprite* parent) {
    Owned<ImageLoader> image = make<ImageLoader>();
    // The size has to be set before `load`, because an arriving picture is resized to the target
    // size of that moment.
    image->setSize(width, height);
    image->setTouchable(touchable);
    // The pivot is taken off the position and isn't set on the image: an x of 100 with a `pivotX`
    // of 25 puts the image at 75.
    image->moveTo(x - pivotX, y - pivotY);
    if (parent) parent->addChild(*image);
    image->load(std::move(url));
    return image;
}

Owned<ImageLoader> ImageUtil::createImageLoaderWithContext(const IPersonContext& person, double width, double height,
                                                           bool touchable, double x, double y, double pivotX,
                                                           double pivotY, Sprite* parent) {
    return createImageLoader(iconUrl(person, width, height), width, height, touchable, x, y, pivotX, pivotY, parent);
}

void ImageUtil::createMergedTexture(MergedTextureCreator::Task task, Sprite* parent, Owner& owner,
                                    MergedTextureCreator::Complete onComplete) {
    // The list owns the creator, and the creator owns its finished image. Clearing the list
    // therefore gives up the images already shown as well as the downloads still running.
    _createMergedTextureList.push_back(
        make<MergedTextureCreator>(std::move(task), parent, owner, std::move(onComplete)));
}

void ImageUtil::createMergedTextureWithContext(const IPersonContext& person, MergedTextureCreator::Task task,
                                               Sprite* parent, Owner& owner,
                                               MergedTextureCreator::Complete onComplete) {
    // Replaces whatever address the task came with. The content size must already be in the task,
    // since it may become part of the address.
    task.contentUrl = iconUrl(person, task.contentWidth, task.contentHeight);
    createMergedTexture(std::move(task), parent, owner, std::move(onComplete));
}

Owned<TiledImage> ImageUtil::createTileBg(const TexturePtr& texture, double width, double height) {
    // Callers have to expect null here when they pass no texture.
    if (!texture) return nullptr;
    // Each side falls back to the stage by itself: a width of 300 with a height of 0 gives 300 by
    // the height of the stage.
    Owned<TiledImage> background = make<TiledImage>(texture, width > 0 ? width : DeviceInfo::stageWidth(),
                                                    height > 0 ? height : DeviceInfo::stageHeight());
    background->setTouchable(false);
    return background;
}
