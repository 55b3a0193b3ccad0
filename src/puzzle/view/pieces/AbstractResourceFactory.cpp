/*
 * Hands out display objects by name and takes them back for reuse. The id joined with the postfix
 * names a pool of idle objects; _objects owns them whether idle or in use, and the pools hold bare
 * pointers. Pictures are looked up in an atlas by id and kept until disposeSubTexture.
 */
#include "puzzle/view/pieces/AbstractResourceFactory.h"

#include <algorithm>

#include "platform/drawing/MissingContent.h"

void AbstractResourceFactory::initializeFromTextureAtlas(std::vector<AtlasPtr> atlases) {
    // Clearing the owned objects also destroys those in use, so pointers from getResource end
    // here.
    dispose();
    disposeSubTexture();
    _atlases = std::move(atlases);
}

IGameResource* AbstractResourceFactory::getResource(std::string_view id, std::string_view postfix) {
    Pool& source = pool(id, postfix);
    if (source.idle.empty()) return createFor(source, id, postfix);
    IGameResource* resource = source.idle.back();
    source.idle.pop_back();
    return resource;
}

void AbstractResourceFactory::fillPool(std::string_view id, int count, std::string_view postfix) {
    Pool& target = pool(id, postfix);
    for (int i = 0; i < count; ++i) {
        // Adds to what already waits: 3 idle and a count of 2 make 5.
        if (IGameResource* resource = createFor(target, id, postfix)) target.idle.push_back(resource);
    }
}

void AbstractResourceFactory::restoreResource(IGameResource& resource, std::string_view name) {
    // The resourceId includes the postfix, so a variant finds its own pool without a name.
    pool(name.empty() ? resource.resourceId : name).idle.push_back(&resource);
}

std::size_t AbstractResourceFactory::getNumResources(std::string_view name) const {
    const auto found = _pools.find(name);
    return found == _pools.end() ? 0 : found->second.idle.size();
}

void AbstractResourceFactory::reduce(std::size_t remainNum) {
    for (auto& [name, pool] : _pools) {
        // Erasing the owner destroys the object; the pointer to it leaves the pool right after.
        for (; pool.idle.size() > remainNum; pool.idle.pop_back()) _objects.erase(&pool.idle.back()->display());
    }
}

void AbstractResourceFactory::dispose() {
    _pools.clear();
    _objects.clear();
}

const AbstractResourceFactory::Textures& AbstractResourceFactory::getTexturesById(std::string_view id) {
    if (const auto known = _textures.find(id); known != _textures.end()) return known->second;
    const TextureAtlas* atlas = _atlasFor(id);
    Textures textures = atlas ? atlas->textures(id) : Textures{};
    if (textures.empty()) {
        if (atlas) missingContent::note("picture", id);
        // The blank frame is cached too, so callers may take front() and a missing picture is
        // noted once until the cache is cleared.
        textures.push_back(Texture::empty(1, 1));
    }
    return _textures.emplace(id, std::move(textures)).first->second;
}

const TextureAtlas* AbstractResourceFactory::_atlasFor(std::string_view) const {
    return _atlases.empty() ? nullptr : _atlases.front().get();
}

AbstractResourceFactory::Pool& AbstractResourceFactory::pool(std::string_view id, std::string_view postfix) {
    // The joined name is the key, so "a" with "b" shares the pool of "ab".
    if (!postfix.empty()) return pool(std::string(id).append(postfix));
    const auto found = _pools.find(id);
    return found != _pools.end() ? found->second : _pools.emplace(id, Pool{}).first->second;
}

IGameResource* AbstractResourceFactory::createFor(Pool& pool, std::string_view id, std::string_view postfix) {
    IGameResource* resource = _createResource(id, postfix);
    if (resource) {
        resource->resourceId = std::string(id).append(postfix);
        // Room for every object that belongs here, so that giving one back never allocates.
        if (++pool.made > pool.idle.capacity()) pool.idle.reserve(2 * pool.made);
    }
    return resource;
}
