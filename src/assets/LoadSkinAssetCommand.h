#pragma once

#include "assets/LoadItemsCommand.h"

// Brings what a skin consists of: pictures, music and voices. For a splash its voices are enough.
class LoadSkinAssetCommand : public LoadItemsCommand {
public:
    // Without `isSetAsset` it only stores them, once they were found to be sound.
    explicit LoadSkinAssetCommand(std::string skinId, bool force = false, bool isSetAsset = true, bool isSplash = false,
                                  bool isCancelable = false);

protected:
    std::vector<std::string> _ids() const override;
    bool _isForLater(std::string_view) const override { return !_isSetAsset && !_isSplash; }
    void _take(Asset& asset) override;
    void _end() override;
    void _showProgress(double loadedRatio) override;

private:
    void takePicture(Asset& asset);
    void takePackage(Asset& asset);

    std::string _skinId;
    bool _isSetAsset, _isSplash;
    std::optional<Bitmap> _dressUp;
    std::string _dressUpList;
};
