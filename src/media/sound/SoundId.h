/*
 * Constants for ids that SoundManager registers, so a misspelt name fails to compile instead of
 * staying silent.
 */
#pragma once

#include <string_view>

// The sounds that buttons and windows name.
struct SoundId {
    static constexpr std::string_view SE_NONE;
    static constexpr std::string_view SE_SUBMIT_0 = "effect_submit_0";
    static constexpr std::string_view SE_CANCEL_0 = "effect_cancel_0";
    static constexpr std::string_view SE_SCRATCH_SE = "scratch_se";
    static constexpr std::string_view SE_SCRATCH_ITEM = "scratch_item";
    static constexpr std::string_view SE_EXSPLASH_DRUM = "exsplash_drum";
    // Registered as music with volume 0, so it needs the fade-in of playLoop.
    static constexpr std::string_view LOOP_EXSPLASH_SMOKE = "exsplash_smoke";
};
