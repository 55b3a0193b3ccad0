#pragma once

#include "assets/LoadItemsCommand.h"
#include "media/SharedPictures.h"
#include "platform/drawing/TextureAtlas.h"

// Atlases of the common manifest, each a picture "…_img" with its list "…_xml". One of them alone is of no use. They are
// held from the first on, until the next step of the flow has opened the window that needs them.
class LoadAtlasesCommand : public LoadItemsCommand {
protected:
    LoadAtlasesCommand(std::vector<std::string> stems, SharedPictures::Hold pictures, bool force);

    std::vector<std::string> _ids() const override;
    void _take(Asset& asset) override;
    void _end() override;
    virtual void _keep(std::size_t number, std::shared_ptr<const TextureAtlas> atlas) = 0;

private:
    struct Parts {
        std::string stem;
        TexturePtr texture = nullptr;
        std::string xml = {};
    };
    std::vector<Parts> _atlases;
    SharedPictures::Hold _pictures;
};

// The menu pictures of the events that are open.
class LoadSpecialStageMenuAssetCommand : public LoadAtlasesCommand {
public:
    explicit LoadSpecialStageMenuAssetCommand(std::vector<std::string> eventIDs, bool force = false);

protected:
    void _begin() override;
    void _keep(std::size_t number, std::shared_ptr<const TextureAtlas> atlas) override;

private:
    std::vector<std::string> _eventIDs;
};

class LoadSpecialStageAssetCommand : public LoadAtlasesCommand {
public:
    explicit LoadSpecialStageAssetCommand(const std::string& eventID, bool force = false);

protected:
    void _begin() override;
    void _keep(std::size_t number, std::shared_ptr<const TextureAtlas> atlas) override;
};

class LoadSkinThumbTextureAtlasAssetCommand : public LoadAtlasesCommand {
public:
    explicit LoadSkinThumbTextureAtlasAssetCommand(std::string atlasId, bool force = false);

protected:
    void _begin() override;
    void _keep(std::size_t number, std::shared_ptr<const TextureAtlas> atlas) override;

private:
    std::string _atlasId;
};
