#pragma once

#include "assets/LoadGameAssetData.h"
#include "assets/LoadItemsCommand.h"

// Brings the background and the music of the coming play. Until it has come, or where the server has none, the
// background is that of the first area, which is built in.
class LoadGameAssetCommand : public LoadItemsCommand {
public:
    // Without `isSetAsset` it only stores them, once they were found to be sound.
    explicit LoadGameAssetCommand(LoadGameAssetData data, bool force = false, bool isSetAsset = true,
                                  bool isCancelable = false);

    static std::string backgroundOf(const LoadGameAssetData& data);
    static std::string musicOf(const LoadGameAssetData& data);

protected:
    void _implExecute() override;
    std::vector<std::string> _ids() const override;
    bool _isForLater(std::string_view) const override { return !_isSetAsset; }
    void _take(Asset& asset) override;
    void _showProgress(double loadedRatio) override;

private:
    LoadGameAssetData _data;
    bool _isSetAsset;
};
