#include "assets/Asset.h"

#include <algorithm>
#include <array>
#include <cctype>

#include "net/Crypter.h"
#include "platform/data/Amf.h"
#include "platform/data/Xml.h"

namespace {

struct Kind {
    std::string_view extension;
    Asset::Type type;
};
constexpr std::array<Kind, 10> KINDS{{{"png", Asset::Type::TEXTURE},
                                      {"jpeg", Asset::Type::TEXTURE},
                                      {"jpg", Asset::Type::TEXTURE},
                                      {"gif", Asset::Type::TEXTURE},
                                      {"json", Asset::Type::JSON},
                                      {"xml", Asset::Type::XML},
                                      {"wav", Asset::Type::BYTE_ARRAY},
                                      {"ogg", Asset::Type::BYTE_ARRAY},
                                      {"mp3", Asset::Type::BYTE_ARRAY},
                                      {"swf", Asset::Type::SWF}}};

std::optional<Json> readJson(const std::string& bytes, const LoadAssetOption& option) {
    if (option.encrypted) return Crypter::uncrypt(bytes);
    return option.useBinary ? amf::read(bytes) : Json::parse(bytes);
}

std::optional<Asset> open(Asset::Type type, std::string bytes, const LoadAssetOption& option) {
    Asset asset{.type = type};
    if (type == Asset::Type::JSON) {
        const auto value = readJson(bytes, option);
        if (!value) return std::nullopt;
        asset.rootNode = *value;
        return asset;
    }
    if (type == Asset::Type::XML && !Xml::parse(bytes)) return std::nullopt;
    asset.bytes = std::move(bytes);
    return asset;
}

}  // namespace

std::string ParserUtil::getExtention(std::string_view url) {
    if (const std::size_t query = url.find('?', 1); query != url.npos) url = url.substr(0, query);
    std::string extension(url.substr(url.rfind('.') + 1));
    std::ranges::transform(extension, extension.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return extension;
}

bool ParserUtil::isKnown(std::string_view extension) {
    return std::ranges::find(KINDS, extension, &Kind::extension) != KINDS.end();
}

void ParserUtil::parse(Owner& owner, std::string bytes, std::string_view extension, const LoadAssetOption& option,
                       Parsed parsed) {
    const auto kind = std::ranges::find(KINDS, extension, &Kind::extension);
    if (!option.expand) return parsed(Asset());
    if (kind == KINDS.end()) return parsed(std::nullopt);
    if (kind->type != Asset::Type::TEXTURE) return parsed(open(kind->type, std::move(bytes), option));
    const auto decoded = [isRaw = option.rawBitmap, parsed = std::move(parsed)](std::optional<Bitmap> picture) {
        if (!picture) return parsed(std::nullopt);
        if (isRaw) return parsed(Asset{.type = Asset::Type::BITMAP, .bitmap = std::move(picture)});
        parsed(Asset{.type = Asset::Type::TEXTURE, .texture = Texture::fromBitmap(*picture)});
    };
    Bitmap::decodeLater(owner, std::move(bytes), decoded);
}
