#pragma once

#include <map>

#include "assets/LoadItemsCommand.h"
#include "data/BannerType.h"

// The pictures of the map's banners. Those that are shown stay until the new ones are there; one that didn't come
// leaves none.
class LoadBannerAssetCommand : public LoadItemsCommand {
public:
    explicit LoadBannerAssetCommand(bool force = false);

protected:
    std::vector<std::string> _ids() const override { return {BannerType::ALL.begin(), BannerType::ALL.end()}; }
    void _take(Asset& asset) override;
    void _end() override;
    void _showProgress(double loadedRatio) override;

private:
    std::map<std::string, TexturePtr, std::less<>> _textures;
};

// The picture of the skin that is won with an area.
class LoadOpenAreaSkinThumbAssetCommand : public LoadItemsCommand {
public:
    explicit LoadOpenAreaSkinThumbAssetCommand(int areaID, bool force = false);

protected:
    std::vector<std::string> _ids() const override { return {_name}; }
    void _begin() override;
    void _take(Asset& asset) override;

private:
    std::string _name;
};
