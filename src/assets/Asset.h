#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "platform/data/Json.h"
#include "platform/drawing/Bitmap.h"
#include "platform/drawing/Texture.h"

// A file that was loaded, as what it is good for.
struct Asset {
    enum class Type { STORED_ONLY, TEXTURE, BITMAP, JSON, XML, BYTE_ARRAY, SWF };

    std::string name;  // its id in the manifest
    Type type = Type::STORED_ONLY;
    TexturePtr texture = nullptr;
    std::optional<Bitmap> bitmap = {};
    TextureStorage::Restore read = {};  // gives the bitmap again
    Json rootNode = {};
    std::string bytes = {};  // sounds and packages, and the text of XML
};

// How far a file is to be opened.
struct LoadAssetOption {
    bool expand = true;                            // otherwise it is only stored
    bool rawBitmap = false;                        // a picture that is still to be worked on
    bool encrypted = false;                        // JSON in the cipher of the game server
    bool useBinary = false;                        // JSON as one object in the format of saved plays
    std::function<Bitmap(Bitmap)> operation = {};  // changes each picture before it is shown
};

// Opens files by the ending of their address.
namespace ParserUtil {

std::string getExtention(std::string_view url);
bool isKnown(std::string_view extension);

// Nothing for a damaged one. Pictures take a while, and are worked on beside the game.
using Parsed = std::function<void(std::optional<Asset>)>;
void parse(Owner& owner, std::string bytes, std::string_view extension, const LoadAssetOption& option, Parsed parsed);

}  // namespace ParserUtil
