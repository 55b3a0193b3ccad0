#pragma once

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/drawing/TextureAtlas.h"
#include "puzzle/view/pieces/IGameResource.h"

// Makes display objects by id and owns them for good. Idle ones wait in pools, so that a running play makes nothing
// anew.
class AbstractResourceFactory {
public:
    using Textures = std::vector<TexturePtr>;
    using AtlasPtr = std::shared_ptr<const TextureAtlas>;

    AbstractResourceFactory() = default;
    AbstractResourceFactory(const AbstractResourceFactory&) = delete;
    AbstractResourceFactory& operator=(const AbstractResourceFactory&) = delete;
    virtual ~AbstractResourceFactory() = default;

    void initializeFromTextureAtlas(std::vector<AtlasPtr> atlases);
    void addTextureAtlas(AtlasPtr atlas) { _atlases.push_back(std::move(atlas)); }

    // The object that was given back last, else a new one. A postfix names a variant with a pool of its own. Null for
    // an id that the factory doesn't know.
    IGameResource* getResource(std::string_view id, std::string_view postfix = {});
    void fillPool(std::string_view id, int count = 1, std::string_view postfix = {});  // with new idle objects
    void restoreResource(IGameResource& resource, std::string_view pool = {});  // to its own pool, unless one is named
    std::size_t getNumResources(std::string_view pool) const;                   // idle ones

    void reduce(std::size_t remainNum);  // frees idle objects until no pool has more
    void dispose();                      // frees all, also those in use
    void disposeSubTexture() { _textures.clear(); }
    virtual void disposeTextureAtlas() { _atlases.clear(); }

    // Every picture whose name begins with the id, in the order of the names; one blank frame when there is none.
    const Textures& getTexturesById(std::string_view id);

    // A new object that the factory owns; for the functions that make its kinds.
    template <class T, class... Arguments>
    T& create(Arguments&&... arguments) {
        Owned<T> object = make<T>(std::forward<Arguments>(arguments)...);
        T& reference = *object;
        reference.factory = this;
        _objects.emplace(&reference, std::move(object));
        return reference;
    }

protected:
    virtual IGameResource* _createResource(std::string_view id, std::string_view postfix) = 0;
    virtual const TextureAtlas* _atlasFor(std::string_view id) const;

    std::vector<AtlasPtr> _atlases;

private:
    struct TextHash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    template <class Value>
    using ByName = std::unordered_map<std::string, Value, TextHash, std::equal_to<>>;
    struct Pool {
        std::vector<IGameResource*> idle;
        std::size_t made = 0;
    };

    Pool& pool(std::string_view id, std::string_view postfix = {});
    IGameResource* createFor(Pool& pool, std::string_view id, std::string_view postfix);

    std::unordered_map<const DisplayObject*, Owned<DisplayObject>> _objects;
    ByName<Pool> _pools;
    ByName<Textures> _textures;
};
