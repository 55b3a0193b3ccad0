#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

// One file that can be downloaded. Its id is also its name among the stored ones.
struct ManifestItem {
    std::string id, src, update, description;
    bool preload = false;
    bool loaded = false;    // as `update` says it is, it lies here
    bool isUpdate = false;  // it has to come from the server
    bool isListed = true;   // by the newest copy of the manifest
};

// A manifest, as the server has it and as it is kept here with notes of what was downloaded. Stamps are only compared.
class ManifestData {
public:
    using Items = std::map<std::string, ManifestItem, std::less<>>;

    static std::optional<ManifestData> parse(std::string_view xml);
    std::string write() const;

    ManifestItem* getItem(std::string_view id);
    const Items& getAllManifestItem() const { return _items; }

    // Takes over what a newer copy says. What changed, is new or was never stored has to be fetched.
    void compare(const ManifestData& newer);

    std::string update;
    bool isUpdate = false;  // the server has another one than the last time

private:
    Items _items;
};
