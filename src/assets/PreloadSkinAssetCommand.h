#pragma once

#include <memory>
#include <string>

#include "assets/BaseLoadCommand.h"

// Makes a skin ready: one of its own, or that of an area or of the week, which wears what is played there. The voices
// of the last skin go in any case. "default_skin" is none.
class PreloadSkinAssetCommand : public BaseLoadCommand {
public:
    struct Options {
        bool force = false;
        bool isSetAsset = false;  // for the play; otherwise it is only stored
        bool isSplash = false;    // its voices will do
        bool isCancelable = false;
        bool isFromGame = false;  // right before a play: what is stored counts
    };

    PreloadSkinAssetCommand(std::string skinId, const Options& options)
        : _skinId(std::move(skinId)), _options(options) {}

protected:
    void _implExecute() override;

private:
    void load(std::shared_ptr<BaseLoadCommand> assets);
    void loadOwn();

    std::string _skinId;
    Options _options;
};
