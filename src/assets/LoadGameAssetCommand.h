#pragma once

#include "assets/BaseLoadCommand.h"
#include "assets/LoadGameAssetData.h"

// Brings the background and the music of the coming play. Until areas are downloaded all have those of the first, which
// are built in.
class LoadGameAssetCommand : public BaseLoadCommand {
public:
    explicit LoadGameAssetCommand(LoadGameAssetData data, bool isSetAsset = true)
        : _data(std::move(data)), _isSetAsset(isSetAsset) {}

protected:
    void _implExecute() override;

private:
    LoadGameAssetData _data;
    bool _isSetAsset;
};
