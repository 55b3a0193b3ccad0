#pragma once

#include <array>
#include <optional>

#include "assets/LoadGameAssetData.h"
#include "assets/LoadItemsCommand.h"
#include "platform/drawing/SheetLoader.h"

// Brings the ground of an area: two pictures with a list each. An area that is still closed shows only its outline, in
// a color of its own, and the hard mode tints all of them. The first area is built into the game. What its plays need
// is stored on the way.
class LoadMapAssetCommand : public LoadItemsCommand {
public:
    explicit LoadMapAssetCommand(int areaId, bool force = false,
                                 std::function<void(const std::string&)> progressFunc = {});

protected:
    std::vector<std::string> _ids() const override;
    void _implExecute() override;
    bool _isForLater(std::string_view id) const override { return !id.starts_with("map_"); }
    void _begin() override;
    void _take(Asset& asset) override;
    void _close(bool completed) override;
    void _end() override;
    void _showProgress(double loadedRatio) override;
    void _showTrouble() override;

private:
    struct Half {
        std::string picture, list;  // their ids
        sheetLoader::Sheet sheet = {};
        TexturePtr texture = nullptr;  // of a picture that came ready for the GPU
        sheetLoader::Atlases atlases = {};
    };
    LoadGameAssetData play() const;
    void give(Half& half);

    int _areaId;
    std::function<void(const std::string&)> _progressFunc;
    std::array<Half, 2> _halves;
    std::size_t _mapAssetNum = 0;  // files of the ground that are listed
    int _halvesOnTheirWay = 0;     // to the GPU
    std::optional<bool> _closing;  // once all files have come
};
