#pragma once

#include <string_view>

// The vector font, which is there from the start.
struct EmbedFontAsset {
    static constexpr std::string_view DF_ROUNDED_BOLD = "DF_FUTOMARUGOTHIC";
};
