/*
 * Reads a manifest from XML, writes it back with notes on what is stored, and merges a newer copy
 * into it. Items are kept by id in a sorted map. After compare, the flags of each item tell
 * whether its file must be fetched and whether the manifest still lists it.
 */
#include "assets/ManifestData.h"

#include "platform/data/Xml.h"

namespace {

ManifestItem read(const Xml& element) {
    // Any number but 0 counts as true. isUpdate and isListed aren't read, so they begin as false
    // and true.
    return {.id = element.attribute("id"),
            .src = element.attribute("src"),
            .update = element.attribute("update"),
            .description = element.attribute("description"),
            .preload = element.number("preload") != 0,
            .loaded = element.number("loaded") != 0};
}

Xml elementOf(const ManifestItem& item) {
    const auto flag = [](bool value) { return std::string(value ? "1" : "0"); };
    return {.name = "item",
            .attributes = {{"id", item.id},
                           {"src", item.src},
                           {"update", item.update},
                           {"preload", flag(item.preload)},
                           {"description", item.description},
                           {"loaded", flag(item.loaded)}}};
}

}  // namespace

std::optional<ManifestData> ManifestData::parse(std::string_view xml) {
    const auto root = Xml::parse(xml);
    if (!root) return std::nullopt;
    ManifestData manifest;
    manifest.update = root->attribute("update");
    for (const Xml& cache : root->children) {
        if (cache.name != "cache") continue;
        for (const Xml& element : cache.children) {
            // If an id occurs twice, the later element wins.
            if (element.name == "item") manifest._items.insert_or_assign(element.attribute("id"), read(element));
        }
    }
    return manifest;
}

std::string ManifestData::write() const {
    Xml cache{.name = "cache"};
    for (const auto& [id, item] : _items) {
        // Items that the newest copy no longer lists stay in memory but are not written.
        if (item.isListed) cache.children.push_back(elementOf(item));
    }
    return Xml{.name = "update", .attributes = {{"update", update}}, .children = {std::move(cache)}}.write();
}

ManifestItem* ManifestData::getItem(std::string_view id) {
    const auto found = _items.find(id);
    return found == _items.end() ? nullptr : &found->second;
}

void ManifestData::compare(const ManifestData& newer) {
    // Must come before the stamp is overwritten. Once set, the flag survives later calls with an
    // equal stamp.
    isUpdate |= update != newer.update;
    update = newer.update;
    // All are struck off first; those in the newer copy replace their entries below and bring
    // their own isListed along.
    for (auto& [id, item] : _items) item.isListed = false;
    for (const auto& [id, item] : newer._items) {
        const ManifestItem* held = getItem(id);
        // Worked out before the insertion, which overwrites the very item that held points to. An
        // item stored with stamp "a" stays loaded if the newer copy says "a"; with "b" it becomes
        // an update. The loaded flag of the newer copy doesn't count.
        const bool isCurrent = held && held->update == item.update && held->loaded;
        ManifestItem& kept = _items.insert_or_assign(id, item).first->second;
        kept.loaded = isCurrent;
        kept.isUpdate = !isCurrent;
    }
}
