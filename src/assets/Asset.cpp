/*
 * Turns the bytes of a file into an Asset, with the ending of its address deciding how. A table
 * maps endings to types, and parse sends the bytes down one of three ways: JSON, XML, sounds and
 * packages are opened on the spot, packed pictures are unpacked, and other pictures are decoded.
 * The result goes to a callback, which has already run when parse returns for the first way, but
 * may come later for pictures.
 */
#include "assets/Asset.h"

#include <algorithm>
#include <array>
#include <cctype>

#include "net/Crypter.h"
#include "platform/data/Amf.h"
#include "platform/data/Xml.h"
#include "platform/drawing/PackedTexture.h"
#include "platform/flow/RunLoop.h"

namespace {

struct Kind {
    std::string_view extension;
    Asset::Type type;
};
constexpr std::string_view PACKED = "atf";
// Endings are compared letter by letter, so they stand here in lower case, as getExtention gives
// them.
constexpr std::array<Kind, 11> KINDS{{{"png", Asset::Type::TEXTURE},
                                      {"jpeg", Asset::Type::TEXTURE},
                                      {"jpg", Asset::Type::TEXTURE},
                                      {"gif", Asset::Type::TEXTURE},
                                      {PACKED, Asset::Type::TEXTURE},
                                      {"json", Asset::Type::JSON},
                                      {"xml", Asset::Type::XML},
                                      {"wav", Asset::Type::BYTE_ARRAY},
                                      {"ogg", Asset::Type::BYTE_ARRAY},
                                      {"mp3", Asset::Type::BYTE_ARRAY},
                                      {"swf", Asset::Type::SWF}}};

// The cipher goes before the binary format: with both options set, the bytes go to Crypter and
// useBinary has no effect.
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
    // Parsed just to find out whether it is sound. The text itself is kept in bytes, so whoever
    // uses it parses it again.
    if (type == Asset::Type::XML && !Xml::parse(bytes)) return std::nullopt;
    asset.bytes = std::move(bytes);
    return asset;
}

void openTexture(Owner& owner, TextureStorage::Restore read, ParserUtil::Parsed parsed) {
    // The way to read the picture goes along, not the picture, so that it can be made again from
    // its source. A null texture becomes nothing for the caller.
    Texture::load(owner, std::move(read), [parsed = std::move(parsed)](TexturePtr texture) {
        parsed(texture ? std::optional(Asset{.type = Asset::Type::TEXTURE, .texture = std::move(texture)})
                       : std::nullopt);
    });
}

// A packed picture is ready for the GPU: nothing more is done to it.
void openPacked(Owner& owner, std::string bytes, ParserUtil::Parsed parsed) {
    // A std::function may be copied; with the shared pointer its copies hold one and the same
    // string, which lives as long as the last of them.
    const auto kept = std::make_shared<const std::string>(std::move(bytes));
    openTexture(owner, [kept] { return packedTexture::unpack(*kept); }, std::move(parsed));
}

void openPicture(Owner& owner, std::string bytes, const LoadAssetOption& option, ParserUtil::Parsed parsed) {
    const auto kept = std::make_shared<const std::string>(std::move(bytes));
    // The operation is copied, because option is a reference that may be gone by the time the
    // picture is decoded.
    const auto decode = [kept, change = option.operation] {
        std::optional<Bitmap> picture = Bitmap::decode(*kept);
        if (picture && change) picture = change(std::move(*picture));
        return picture;
    };
    const auto read = [decode] {
        std::optional<Bitmap> picture = decode();
        return picture ? Pixels(std::move(*picture)) : Pixels();
    };
    if (!option.rawBitmap) return openTexture(owner, read, std::move(parsed));
    // Both steps share this one: the first fills in the bitmap, the second moves the asset out to
    // the caller. Its read decodes anew, with the operation applied again.
    const auto asset = std::make_shared<Asset>(Asset{.type = Asset::Type::BITMAP, .read = read});
    RunLoop::instance().later(
        owner, [asset, decode] { asset->bitmap = decode(); },
        [asset, parsed = std::move(parsed)] {
            parsed(asset->bitmap ? std::optional(std::move(*asset)) : std::nullopt);
        });
}

}  // namespace

std::string ParserUtil::getExtention(std::string_view url) {
    // "img/A.PNG?v=3" is cut to "img/A.PNG" and gives "png". Without a dot, rfind gives npos,
    // which becomes 0 with the 1 added, so the whole address counts as the ending.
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
    // Comes before the check of the kind, so a file that is not to be opened gives an empty
    // STORED_ONLY asset whatever its ending.
    if (!option.expand) return parsed(Asset());
    if (kind == KINDS.end()) return parsed(std::nullopt);
    if (kind->type != Asset::Type::TEXTURE) return parsed(open(kind->type, std::move(bytes), option));
    // Goes without the option: a packed picture becomes a texture even when rawBitmap or an
    // operation is set.
    if (extension == PACKED) return openPacked(owner, std::move(bytes), std::move(parsed));
    openPicture(owner, std::move(bytes), option, std::move(parsed));
}
