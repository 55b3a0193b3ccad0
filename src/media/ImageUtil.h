#pragma once

#include "data/IPersonContext.h"
#include "media/ImageLoader.h"
#include "media/MergedTextureCreator.h"
#include "platform/drawing/TiledImage.h"

// Images that are more than a picture of an atlas.
class ImageUtil {
public:
    ImageUtil() = delete;

    static Owned<Image> getDummyImage(int width = 100, int height = 100, bool pivotToCenter = false,
                                      bool touchable = false, std::uint32_t argb = 0xFF999999);

    // A picture from a server, its pivot at a place.
    static Owned<ImageLoader> createImageLoader(std::string url, double width, double height, bool touchable = true,
                                                double x = 0, double y = 0, double pivotX = 0, double pivotY = 0,
                                                Sprite* parent = nullptr);
    static Owned<ImageLoader> createImageLoaderWithContext(const IPersonContext& person, double width, double height,
                                                           bool touchable = true, double x = 0, double y = 0,
                                                           double pivotX = 0, double pivotY = 0,
                                                           Sprite* parent = nullptr);

    // Kept until all are cleared. The function is called in any case; the owner is that of the function.
    static void createMergedTexture(MergedTextureCreator::Task task, Sprite* parent, Owner& owner,
                                    MergedTextureCreator::Complete onComplete = {});
    static void createMergedTextureWithContext(const IPersonContext& person, MergedTextureCreator::Task task,
                                               Sprite* parent, Owner& owner,
                                               MergedTextureCreator::Complete onComplete = {});
    static void clearMergedTextureLoadingTasks() { _createMergedTextureList.clear(); }

    // Fills the stage where no size is given.
    static Owned<TiledImage> createTileBg(const TexturePtr& texture, double width = 0, double height = 0);

private:
    static inline std::vector<Owned<MergedTextureCreator>> _createMergedTextureList;
};
