#pragma once

#include "assets/BaseLoadCommand.h"
#include "assets/LoadAssetManager.h"

// Takes the manifest that names the others from what the server said last.
class UpdateMasterManifestCommand : public Command {
protected:
    void _implExecute() override;
};

// Brings one manifest up to date: first the copy that lies here, then that of the server. Right before a play the
// stored one will do.
class UpdateManifestCommand : public BaseLoadCommand {
public:
    explicit UpdateManifestCommand(std::string_view manifestType, std::string_view skinId = {},
                                   bool isCancelable = false, bool isFromGame = false)
        : _manifestType(manifestType), _skinId(skinId), _isCancelable(isCancelable), _isFromGame(isFromGame) {}

protected:
    void _implExecute() override;

private:
    void readStored();
    void fetch();
    void failed();

    std::string _manifestType, _skinId;
    bool _isCancelable, _isFromGame;
    bool _force = false;
};

// Stores all files of a manifest that shall be there beforehand.
class UpdateLocalAssetCommand : public Command {
public:
    explicit UpdateLocalAssetCommand(std::string_view manifestType) : _manifestType(manifestType) {}

protected:
    void _implExecute() override;

private:
    std::string _manifestType;
    Owned<LoadAssetManager> _manager;
};
