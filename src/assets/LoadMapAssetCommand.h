#pragma once

#include <array>

#include "assets/LoadItemsCommand.h"

// Brings the ground of an area: two pictures with a list each. An area that is still closed shows only its outline, in a
// color of its own, and the hard mode tints all of them. The first area is built into the game. What its plays need is
// stored on the way.
class LoadMapAssetCommand : public LoadItemsCommand {
public:
    explicit LoadMapAssetCommand(int areaId, bool force = false, std::function<void(const std::string&)> progressFunc = {});

protected:
    std::vector<std::string> _ids() const override;
    void _implExecute() override;
    void _take(Asset& asset) override;
    void _end() override;
    void _showProgress(double loadedRatio) override;

private:
    struct Half {
        std::string picture, list;  // their ids
        TexturePtr texture = nullptr;
        std::string xml = {};
    };

    int _areaId;
    std::function<void(const std::string&)> _progressFunc;
    std::array<Half, 2> _halves;
};
