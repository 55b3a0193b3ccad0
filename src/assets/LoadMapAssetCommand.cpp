#include "assets/LoadMapAssetCommand.h"

#include "api/LevelAPI.h"
#include "assets/MapTint.h"
#include "data/Param.h"
#include "media/TextureManager.h"
#include "platform/data/Files.h"

namespace {

std::string fileOf(int areaId, std::size_t half, std::string_view ending) {
    return "served/assets/map_" + std::to_string(areaId) + "_" + std::to_string(half) + std::string(ending);
}

}  // namespace

LoadMapAssetCommand::LoadMapAssetCommand(int areaId) : _areaId(areaId), _isAreaOpened(LevelAPI::isNormalAreaOpened(areaId)) {}

void LoadMapAssetCommand::_implExecute() {
    if (_areaId == 0) return BaseLoadCommand::_implExecute();
    _waiting = static_cast<int>(_halves.size());
    const std::string_view ending = Param::MAP_SIZE_USE_RETINA ? "_img.png" : "_img_mini.png";
    for (std::size_t half = 0; half < _halves.size(); ++half) {
        Bitmap::decodeLater(*this, Files::builtIn().read(fileOf(_areaId, half, ending)).value_or(""),
                            [this, half](std::optional<Bitmap> picture) { take(half, std::move(picture)); });
    }
}

void LoadMapAssetCommand::take(std::size_t half, std::optional<Bitmap> picture) {
    if (picture && Param::extraStageMode) {
        picture = MapTint::forHardMode(std::move(*picture));
    } else if (picture && !_isAreaOpened) {
        picture = MapTint::forClosedArea(std::move(*picture), _areaId);
    }
    _halves[half] = std::move(picture);
    if (--_waiting == 0) finish();
}

void LoadMapAssetCommand::finish() {
    TextureManager::Atlases atlases;
    for (std::size_t half = 0; half < _halves.size(); ++half) {
        const auto list = Files::builtIn().read(fileOf(_areaId, half, "_xml.xml"));
        if (!_halves[half] || !list) continue;
        atlases.push_back(std::make_shared<TextureAtlas>(Texture::fromBitmap(*_halves[half]), *list, TextureManager::mapScale()));
        _halves[half].reset();
    }
    TextureManager::instance().loadMapFromTextureAtlas(_areaId, atlases);
    BaseLoadCommand::_implExecute();
}
