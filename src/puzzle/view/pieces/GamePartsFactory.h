#pragma once

#include <functional>

#include "puzzle/view/pieces/AbstractResourceFactory.h"

class BasicPiece;

// The factory of all parts of the game screen. Its atlases are the base parts and, second, the skin's money.
class GamePartsFactory : public AbstractResourceFactory {
public:
    using Maker = std::function<IGameResource&(GamePartsFactory&, const Textures&)>;

    GamePartsFactory();

    // The object of an id, as the class that draws it: `get<DynamitePiece>("dynamite_")`.
    template <class T>
    T& get(std::string_view id) {
        return dynamic_cast<T&>(*getResource(id));
    }
    BasicPiece& getResourceByColorId(int color);
    BasicPiece& getResourceByMode(unsigned mode) { return getResourceByColorId(static_cast<int>(mode) - 100); }

    const Textures& getTexturesByColorId(int color) { return getTexturesById(getTexturesIdByColorId(color)); }
    static std::string_view getTexturesIdByColorId(int color);  // empty for what is no color

    // For parts whose classes stand above this folder.
    void setMaker(std::string_view id, Maker maker) { _makers[id] = std::move(maker); }

protected:
    IGameResource* _createResource(std::string_view id, std::string_view postfix) override;
    const TextureAtlas* _atlasFor(std::string_view id) const override;

private:
    std::unordered_map<std::string_view, Maker> _makers;
};
