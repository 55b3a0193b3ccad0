/*
 * Composes the picture of a prize set in memory from pieces of the item icon atlas. The
 * constructor looks the set up in a table and lays the background, the item and the badge with the
 * count over one another, all centred, so the order of drawing decides what is seen. Both pictures
 * are finished there, and iconTexture only wraps the result.
 */
#include "windows/IconMaker.h"

#include <algorithm>

#include "data/TextureName.h"
#include "media/TextureManager.h"

namespace {

constexpr int BADGE_SIZE = 150;
constexpr Bitmap::Pixel WHITE = 0xFFFFFFFF;

struct PrizeSet {
    int id;
    std::string_view icon;
    int count = 0;  // on the badge; none for a single one
};
constexpr auto PRIZE_SETS = std::to_array<PrizeSet>({
    {1, "set01", 3}, {4, "10005", 10}, {5, "set01"},     {10, "10005", 5}, {12, "10005", 3},
    {13, "10001"},   {14, "10002"},    {15, "10003"},    {16, "10005"},    {17, "10005", 2},
    {21, "set02"},   {22, "51001", 3}, {23, "52001", 3}, {24, "30001", 3}, {25, "51001"},
    {26, "52001"},   {27, "30001"},    {28, "10001", 3}, {29, "10002", 3}, {30, "10003", 3},
});

// Used for an id that the table doesn't hold: the picture of set 5, without a badge.
constexpr PrizeSet ANY_OTHER{0, "set01"};

// Places on the badge for one count. A wide number needs the sign farther left: 10 puts it at 33,
// 2 at 67. A count used in PRIZE_SETS needs an entry in BADGES, or no number is drawn.
struct Badge {
    int count;
    int signX, numberX, numberY;
};
constexpr int SIGN_Y = 110;
constexpr Badge BADGES[] = {{2, 67, 99, 93}, {3, 65, 99, 93}, {5, 62, 97, 94}, {10, 33, 70, 93}};

// Pictures are joined in memory, where the atlas of the textures can't be read.
class ItemIcons {
public:
    // A name that the atlas doesn't know gives an empty bitmap.
    Bitmap cut(const std::string& name) const {
        const TexturePtr region = _atlas->texture(name);
        return region ? region->cutFrom(_picture) : Bitmap();
    }

private:
    std::shared_ptr<const TextureAtlas> _atlas = TextureManager::readAtlas(TextureName::ITEM_ICON);
    Bitmap _picture = TextureManager::readPicture(TextureName::ITEM_ICON);
};

Bitmap badgeFor(int count, const ItemIcons& icons) {
    Bitmap canvas(BADGE_SIZE, BADGE_SIZE);
    const Badge* badge = std::ranges::find(BADGES, count, &Badge::count);
    // A count of 0 has no entry, so a single item gets an empty badge, which can be drawn like any
    // other.
    if (badge == std::end(BADGES)) return canvas;
    canvas.put(icons.cut("item_icon_num_x"), badge->signX, SIGN_Y);
    canvas.put(icons.cut("item_icon_num_" + std::to_string(count)), badge->numberX, badge->numberY);
    return canvas;
}

void drawCentered(Bitmap& canvas, const Bitmap& picture) {
    // On a canvas 200 wide a badge of 150 begins at 25. A picture larger than the canvas begins at
    // a negative place and sticks out evenly on both sides.
    canvas.draw(picture, (canvas.width() - picture.width()) / 2.0, (canvas.height() - picture.height()) / 2.0);
}

// On a picture of its own, where its edge is soft.
Bitmap disc(int size) {
    Bitmap canvas(size, size);
    canvas.fillCircle(size / 2.0, size / 2.0, size / 2.0, WHITE);
    return canvas;
}

}  // namespace

IconMaker::IconMaker(const DailyScratchPlayContext& playResult, bool isDailyScratch) {
    const ItemIcons icons;
    const auto* const found = std::ranges::find(PRIZE_SETS, playResult.itemSetId, &PrizeSet::id);
    const PrizeSet& set = found == PRIZE_SETS.end() ? ANY_OTHER : *found;
    _cover = icons.cut("window_scratch_icon_cover");
    _icon = isDailyScratch ? _cover : Bitmap(_cover.width(), _cover.height());
    // The disc must come before the item, which it would otherwise hide.
    if (isDailyScratch) drawCentered(_icon, disc(_cover.width()));
    drawCentered(_icon, icons.cut("item_icon_" + std::string(set.icon)));
    drawCentered(_icon, badgeFor(set.count, icons));
}

TexturePtr IconMaker::iconTexture() const {
    // The function holds its own copy of the picture and so doesn't need this maker to live on.
    return Texture::fromBitmap(_icon, [icon = _icon] { return icon; });
}
