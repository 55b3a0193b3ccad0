/*
 * Names the picture regions of the game screen as compile-time text. Nothing here runs or holds
 * state: the views point at string literals, which live as long as the program, and static
 * constexpr members are inline, so the header can be included in many places. Because an id covers
 * each region that begins with it, one id can also cover another, and a new one has to be compared
 * with the rest from its first character on. The sets of four follow the color numbers of
 * `Piece::colorId`, and PIECE_KINDS takes the pictures of its colored pieces other than money from
 * here.
 */
#pragma once

#include <string_view>

// The pictures and effects of the game screen, as its atlases name them. An id stands for every region that begins with
// it: in the order of their names these are the frames.
struct GameSubTextureID {
    // Money pieces, colors 0 to 3.
    static constexpr std::string_view PIECE_YEN = "yen_";
    static constexpr std::string_view PIECE_DOL = "dol_";
    static constexpr std::string_view PIECE_EURO = "euro_";
    // Color 3, the yuan. The order of the four is the color order, but nothing here ties an id to
    // its number, so code that picks by color has to keep the same order.
    static constexpr std::string_view PIECE_GEN = "gen_";

    // Other pieces.
    static constexpr std::string_view PIECE_DYNAMITE = "dynamite_";
    // PIECE_KINDS pairs this with ENERGY_MODE; the text differs from the constant's name, so a
    // search for "energy" in the atlas names won't lead here.
    static constexpr std::string_view PIECE_ENERGY = "watch_";
    static constexpr std::string_view PIECE_CHANGE = "change_";
    static constexpr std::string_view PIECE_DIAMOND = "diamond_";

    // Cell layers.
    static constexpr std::string_view HEX_BLACK = "blackHex";
    static constexpr std::string_view HEX_BASE = "hexBase";
    static constexpr std::string_view HEX = "hex_";
    // Begins with HEX: a region such as "hex_frame_1" falls under "hex_" as well as under this id.
    // "hexBase" doesn't, as its fourth character is no underscore.
    static constexpr std::string_view HEX_FRAME = "hex_frame_";

    // Covers and key.
    static constexpr std::string_view ENEMY_STONE = "stone_level";
    static constexpr std::string_view ENEMY_FENCE1 = "fence1_";
    static constexpr std::string_view ENEMY_FENCE2 = "fence2_";
    static constexpr std::string_view ENEMY_SHUTTER = "shutter_";
    // Contains "shutter_" but doesn't begin with it, so the two kinds stay apart only while names
    // are compared from their start.
    static constexpr std::string_view ENEMY_GOLDEN_SHUTTER = "golden_shutter_";
    static constexpr std::string_view ENEMY_LOCK = "lock_";
    static constexpr std::string_view ENEMY_KEY = "key_";
    static constexpr std::string_view ENEMY_GLASS = "glass_";
    static constexpr std::string_view ENEMY_MIRROR = "mirror_";
    static constexpr std::string_view ENEMY_CAROUSEL = "ferris_";

    // Field parts.
    static constexpr std::string_view PARTS_ARROW = "arrow_";
    static constexpr std::string_view PARTS_BG = "background";
    static constexpr std::string_view PARTS_TURN_TXT = "turn_txt";
    // No clash with "arrow_", which stands at the end here and not at the beginning.
    static constexpr std::string_view PARTS_GRAVITY_ARROW = "gravity_arrow";
    static constexpr std::string_view PARTS_TURN_PIECE_TXT = "turnPieceTxt_";

    // Cut-ins.
    static constexpr std::string_view PARTS_CUTIN_TIMEUP_MAIN = "timeUp_main_";
    static constexpr std::string_view PARTS_CUTIN_TIMEUP_SUB = "timeUp_sub_";
    static constexpr std::string_view PARTS_CUTIN_TURNEND_MAIN = "turnEnd_main";
    static constexpr std::string_view PARTS_CUTIN_TURNEND_SUB = "turnEnd_sub";
    // This cut-in and the next have a sub id only, while time up, turn end and all erase have a
    // main and a sub.
    static constexpr std::string_view PARTS_CUTIN_DYNAMITE_SUB = "dynamiteCutin_sub";
    static constexpr std::string_view PARTS_CUTIN_NOT_TRAIL_SUB = "not_trail_message";
    static constexpr std::string_view PARTS_CUTIN_ALL_ERASE_MAIN = "allErase_main";
    static constexpr std::string_view PARTS_CUTIN_ALL_ERASE_SUB = "allErase_sub";

    // Bill rockets, colors 0 to 3.
    static constexpr std::string_view EFFECT_FIRE_YEN = "fire_yen_";
    // The leading "fire_" keeps the rockets apart from the pieces: "fire_dol_1" doesn't begin with
    // "dol_".
    static constexpr std::string_view EFFECT_FIRE_DOL = "fire_dol_";
    static constexpr std::string_view EFFECT_FIRE_EURO = "fire_euro_";
    static constexpr std::string_view EFFECT_FIRE_GEN = "fire_gen_";

    // Coin and note bursts, colors 0 to 3.
    static constexpr std::string_view EFFECT_COIN_YEN = "coinYen";
    static constexpr std::string_view EFFECT_COIN_DOL = "coinDol";
    static constexpr std::string_view EFFECT_COIN_EURO = "coinEuro";
    static constexpr std::string_view EFFECT_COIN_GEN = "coinGen";
    // The color order starts again at 0 for the notes.
    static constexpr std::string_view EFFECT_PAPER_YEN = "paperYen";
    static constexpr std::string_view EFFECT_PAPER_DOL = "paperDol";
    static constexpr std::string_view EFFECT_PAPER_EURO = "paperEuro";
    static constexpr std::string_view EFFECT_PAPER_GEN = "paperGen";

    // Stars and particles.
    static constexpr std::string_view EFFECT_MINI_STAR = "star";
    // Also the beginning of the next two ids: a region "light_1_2" falls under this one and under
    // EFFECT_PARTICLE_STAR2. "light_color_" stays outside, since it differs at the seventh
    // character.
    static constexpr std::string_view EFFECT_PARTICLE_STAR = "light_1";
    static constexpr std::string_view EFFECT_PARTICLE_STAR2 = "light_1_2";
    static constexpr std::string_view EFFECT_PARTICLE_STAR3 = "light_1_3";
    static constexpr std::string_view EFFECT_PARTICLE_MINI_STAR = "miniStar_";
    static constexpr std::string_view EFFECT_RADIAL_STAR = "radialStar";
    static constexpr std::string_view EFFECT_PARTICLE_COLOR_STAR = "light_color_";
    static constexpr std::string_view EFFECT_FOLLOW_PARTICLE = "particle_follow_";
    // Differs from "coinYen" and its like at the fifth character, so shortening either to "coin"
    // would join the two sets.
    static constexpr std::string_view EFFECT_FOLLOW_COIN = "coin_effect_";
    // The 0 is part of the id, so a region named "particle_diagonal1" would not fall under it.
    static constexpr std::string_view EFFECT_DIAGONAL_PARTICLE = "particle_diagonal0";
    static constexpr std::string_view EFFECT_BIG_STAR = "light_0";
    // Falls under EFFECT_BIG_STAR too, as "light_0" is its beginning.
    static constexpr std::string_view EFFECT_BIG_STAR_2 = "light_0_2";
    static constexpr std::string_view EFFECT_BIG_PARTICLE = "big_particle";

    // Fire, smoke and breakage.
    static constexpr std::string_view EFFECT_BLAZE = "blaze";
    static constexpr std::string_view EFFECT_SPARK = "spark";
    static constexpr std::string_view EFFECT_WIND = "wind";
    static constexpr std::string_view EFFECT_PARTICLE_SMOKE = "smoke_";
    static constexpr std::string_view EFFECT_PARTICLE_FLIP = "effect_flip";
    static constexpr std::string_view EFFECT_STONE1_S = "stone_crash_s";
    static constexpr std::string_view EFFECT_STONE1_L = "stone_crash_l";
    // "stoneLv2_" and "stone_" part at the sixth character, so neither kind of stone takes the
    // other's fragments.
    static constexpr std::string_view EFFECT_STONE2_S = "stoneLv2_crash_s";
    static constexpr std::string_view EFFECT_STONE2_L = "stoneLv2_crash_l";
    static constexpr std::string_view EFFECT_BRICK_L = "stoneBrick_crash_l";
    // The digit tells the three apart. With no underscore behind it, "effect_glass1" would also
    // cover a name such as "effect_glass10".
    static constexpr std::string_view EFFECT_GLASS_L1 = "effect_glass1";
    static constexpr std::string_view EFFECT_GLASS_L2 = "effect_glass2";
    static constexpr std::string_view EFFECT_GLASS_L3 = "effect_glass3";
    // The only id with a file extension, so it covers "explosion.png" but not a name such as
    // "explosion_1.png".
    static constexpr std::string_view EFFECT_EXPLOSION = "explosion.png";

    // Gauge.
    static constexpr std::string_view GAUGE_STAR = "gauge_star_";
    static constexpr std::string_view GAUGE_SHUTTER = "gauge_shutter";

    // Header and footer.
    static constexpr std::string_view HEADER_CONFIG = "config";
    static constexpr std::string_view HEADER_ITEM1 = "item1";
    static constexpr std::string_view HEADER_ITEM2 = "item2";
    static constexpr std::string_view HEADER_ITEM3 = "item3";
    static constexpr std::string_view HEADER_SHOP = "addHartButton";
    static constexpr std::string_view FOOTER_SCORE_BASE = "score_base";

    // Tutorial.
    static constexpr std::string_view TUTORIAL_TEXT_LEVEL01 = "tutorial_stage01_";
    static constexpr std::string_view TUTORIAL_TEXT_LEVEL02 = "tutorial_stage02_";
    // The underscore behind the two digits closes the number, so no stage's id can be the
    // beginning of another's.
    static constexpr std::string_view TUTORIAL_TEXT_LEVEL03 = "tutorial_stage03_";
    static constexpr std::string_view TUTORIAL_TEXT_LEVEL04 = "tutorial_stage04_";
    static constexpr std::string_view TUTORIAL_TEXT_LEVEL05 = "tutorial_stage05_";
    static constexpr std::string_view TUTORIAL_PERSON = "tutorial_tobbin_";
    static constexpr std::string_view TUTORIAL_FINGER = "tutorial_finger";

    // Trace line.
    static constexpr std::string_view LINE_BG = "line_bg_";
    static constexpr std::string_view LINE_TOP = "line_top_";
    static constexpr std::string_view LINE_SIGN_BG = "line_sign_bg_";
};
