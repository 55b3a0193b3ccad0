#pragma once

#include <filesystem>
#include <string>

#include "Template.h"
#include "platform/drawing/Bitmap.h"

// Turns a drawing into pixels. Finished pictures are kept in the player's cache, under a checksum of all that made them.
class Renderer {
public:
    explicit Renderer(const std::filesystem::path& drawings);

    // A drawing whose parts stand in a group "fit", scaled by ${fit}, is made as large as `fitWidth` and `fitHeight`
    // allow, but not larger than drawn. It throws when lettering is cut off at the edge.
    Bitmap render(const std::string& drawing, Parameters parameters, int width, int height) const;

private:
    Template _template;
    std::filesystem::path _cache;
};
