#pragma once

#include "puzzle/model/LevelVo.h"
#include "puzzle/view/pieces/AbstractResourceFactory.h"

// Makes and pools the effects. Its atlases are the common effects and, during a play, the game's own.
class EffectFactory : public AbstractResourceFactory {
public:
    void setGameAtlas(AtlasPtr atlas);  // in place of that of the play before; null after a play

    // Fills the pools with what the stage of the coming play can set off, so that no frame has to make it.
    void createInitialResources(const LevelVo& stage);

protected:
    IGameResource* _createResource(std::string_view id, std::string_view postfix) override;
    const TextureAtlas* _atlasFor(std::string_view id) const override;

private:
    void fillForBlocks(const std::vector<unsigned>& enemies, bool opensShutters);
};
