#pragma once

#include "assets/BaseLoadCommand.h"
#include "assets/LoadAssetManager.h"

// Loads some files of a manifest by their ids. Those that the manifest doesn't list are left out; when it lists none,
// nothing changes.
class LoadItemsCommand : public BaseLoadCommand {
protected:
    LoadItemsCommand(std::string_view manifestType, const LoadAssetOption& option, bool force = false,
                     bool isCancelable = false)
        : _manifestType(manifestType), _option(option), _force(force), _isCancelable(isCancelable) {}

    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

    virtual std::vector<std::string> _ids() const = 0;                         // in the order in which they are loaded
    virtual bool _isForLater(std::string_view /*id*/) const { return false; }  // only to be stored
    virtual void _begin() {}                                                   // some are listed
    virtual void _take(Asset& asset) = 0;
    virtual void _end() {}
    virtual void _close(bool completed);                   // all are there
    virtual void _showProgress(double /*loadedRatio*/) {}  // of the current file
    virtual void _showTrouble() {}                         // the server is away; title and overlay say so anyway

    static std::string _progressText(std::string_view text, double ratio);

    std::size_t _loadedAssetNum = 0;  // files that came
    std::size_t _totalAssetNum = 0;   // files that are listed

private:
    std::string _manifestType;
    LoadAssetOption _option;
    bool _force, _isCancelable;
    Owned<LoadAssetManager> _manager;
};
