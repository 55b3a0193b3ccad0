#include "platform/drawing/Font.h"

#include <map>

#include "platform/data/Files.h"
#include "platform/data/MappedFile.h"
#include "platform/drawing/MissingContent.h"
#include "platform/drawing/VectorFont.h"

namespace {

constexpr std::string_view VECTOR_FONT = "DF_FUTOMARUGOTHIC";

std::map<std::string, std::shared_ptr<Font>, std::less<>>& fonts() {
    TextureStorage::bytes();  // makes the list of all pictures first, so that it is there until the last glyph is gone
    static std::map<std::string, std::shared_ptr<Font>, std::less<>> all{
        {std::string(VECTOR_FONT),
         std::make_shared<VectorFont>(MappedFile::open(Files::builtIn().folder() / "rounded.ttf"))}};
    return all;
}

}  // namespace

void Font::add(std::string_view name, std::shared_ptr<Font> font) {
    fonts().insert_or_assign(std::string(name), std::move(font));
}

std::shared_ptr<Font> Font::named(std::string_view name) {
    const auto found = fonts().find(name);
    if (found != fonts().end()) return found->second;
    if (fonts().size() > 1) missingContent::note("font", name);  // headless plays go without any
    return fonts().find(VECTOR_FONT)->second;
}
