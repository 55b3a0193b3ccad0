/*
 * Parses the built-in font descriptions and registers the resulting bitmap fonts under their keys.
 * Both public methods end in `build`, which reads the description, halves its measures when asked,
 * settles on a texture and hands the finished font to `Font::add`. One method goes through the
 * fixed list of starting fonts, each on its own picture; the other takes a single key and may put
 * it on a texture from the caller.
 */
#include "media/BitmapFontAsset.h"

#include <algorithm>
#include <array>
#include <string>

#include "data/Param.h"
#include "data/Stopwatch.h"
#include "media/TextureManager.h"
#include "platform/data/Files.h"
#include "platform/data/Numbers.h"
#include "platform/drawing/BitmapFont.h"
#include "platform/drawing/MissingContent.h"

namespace {

// `dynamiteFont`, `itemFont2` and the two `turnPieceFont` keys aren't listed here, so this class
// builds them only through `registerToTextFieldFromTexture`.
constexpr std::array<std::string_view, 15> FONTS{
    "dateFont",   "targetScoreFont", "levelFont",       "scoreFont",     "mapLevelFont",
    "itemFont",   "turnFont",        "dateFont26",      "rankingFont",   "commentFont",
    "buttonFont", "continueiFont",   "weeklyScoreFont", "windowMapFont", "starLevelUpFont"};
constexpr std::array<std::string_view, 11> REBUILT{
    "scoreFont",      "turnFont",       "targetScoreFont", "dynamiteFont",  "itemFont",       "itemFont2",
    "turnPieceFont1", "turnPieceFont2", "weeklyScoreFont", "windowMapFont", "starLevelUpFont"};

std::string readDescription(std::string_view key) {
    auto content = Files::builtIn().read("pictures/" + std::string(key) + ".fnt");
    if (!content) missingContent::note("font", key);
    // A missing description is noted and becomes empty text; `build` gives up when the parser gets
    // nothing out of it.
    return std::move(content).value_or("");
}

void halve(Xml& element, std::initializer_list<std::string_view> measures) {
    // The names are matched on this element and, by recursion, on all below it, so one list serves
    // the whole tree. A `width` of 44 becomes 22; attributes that aren't listed keep their text.
    for (auto& [name, value] : element.attributes) {
        if (std::ranges::find(measures, name) != measures.end()) value = numberText(toNumber(value) / 2);
    }
    for (Xml& child : element.children) halve(child, measures);
}

void build(std::string_view key, TexturePtr texture, bool isHalved) {
    std::optional<Xml> description = Xml::parse(readDescription(key));
    if (!description) return;
    if (isHalved) {
        halve(*description,
              {"lineHeight", "scaleW", "scaleH", "x", "y", "width", "height", "xoffset", "yoffset", "xadvance"});
    }
    // Comes after the parsing, so that no picture is fetched for a font whose description can't be
    // read.
    if (!texture) texture = TextureManager::instance().createTexture(key);
    Font::add(key, std::make_shared<BitmapFont>(std::move(texture), *description));
}

}  // namespace

void BitmapFontAsset::registerToTextField(Stopwatch* stopwatch) {
    if (stopwatch) stopwatch->lap("BitmapFontの登録開始");
    for (const std::string_view key : FONTS) build(key, nullptr, false);
    if (stopwatch) stopwatch->lap("BitmapFontの登録完了");
}

void BitmapFontAsset::registerToTextFieldFromTexture(std::string_view key, const TexturePtr& texture, bool useScale) {
    if (std::ranges::find(REBUILT, key) != REBUILT.end()) build(key, texture, useScale && !Param::GAME_SIZE_USE_RETINA);
}
