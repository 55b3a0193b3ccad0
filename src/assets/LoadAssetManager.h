#pragma once

#include <vector>

#include "assets/Asset.h"
#include "platform/flow/Owner.h"

// One file to load, by its id and the address that it has on the server.
struct AssetURLRequest {
    std::string id, src;
    bool isForLater = false;  // only to be there: what is stored and current isn't opened again
};

// Loads files of one manifest, one after another: what is stored and current from here, all else from the server, which
// is stored then. A file that doesn't come is left out; forced, it is tried again until it comes or the player gives
// up. A stored one that is damaged is fetched anew.
class LoadAssetManager : public Owner {
public:
    explicit LoadAssetManager(std::string_view manifestType, bool force = false, bool isCancelable = false)
        : _manifestType(manifestType), _force(force), _isCancelable(isCancelable) {}

    std::function<void(Asset&)> onAsset;                 // for each that came
    std::function<void(double loadedRatio)> onProgress;  // of the current one
    std::function<void()> onTrouble;                     // it has to wait for the server
    std::function<void(bool completed)> onCompleteAll;   // false when the player gave up

    void load(std::vector<AssetURLRequest> requests, const LoadAssetOption& option = {});

private:
    void next();
    void start();
    std::string file() const;  // the address and stamp of what the current id stands for; empty without a stamp
    std::optional<std::string> copyFromOther();  // when that has come under another id
    bool store(const std::string& bytes);
    void fetched(std::string bytes);
    void parsed(Asset asset);
    void damaged();
    void failed();
    bool isNeeded() const;
    const AssetURLRequest& current() const { return _requests[_index]; }

    static constexpr int TOTAL_RETRY_TIMES = 2;

    std::string _manifestType;
    bool _force, _isCancelable;
    std::vector<AssetURLRequest> _requests;
    LoadAssetOption _option;
    std::size_t _index = 0;
    int _retries = 0;
    bool _isStored = false;  // the current one
};
