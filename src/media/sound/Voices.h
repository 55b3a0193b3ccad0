/*
 * Holds the clip ids of the built-in voices as constant tables. In the tables with four entries or
 * rows the position is the character, so VoiceUtil can index them directly with a color or person
 * index, and reordering one would give lines to the wrong speaker. Where a row holds several
 * clips, the second index is a random pick or a step in a chain. VoiceSound registers these ids
 * with the sound manager, and views of them are kept in delayed calls, which is sound because the
 * texts last as long as the program.
 */
#pragma once

#include <array>
#include <string_view>
#include <vector>

// Which clip each character speaks. The characters are numbered like the colors: yen, dollar, euro, yuan.
namespace voices {

using Lines = std::array<std::string_view, 4>;  // one for each character
using Choices = std::array<std::array<std::string_view, 3>, 4>;

// Indexed by level % 4 and not by the play's character: level 5 speaks entry 1, quenby_06.
inline constexpr Lines GAME_START{"harlowe_03", "quenby_06", "europe_04", "lirrano_05"};
inline constexpr Lines STAGE_CLEAR{"harlowe_36", "quenby_30", "europe_30", "lirrano_27"};
inline constexpr Lines STAGE_LOSE{"harlowe_87", "quenby_60", "europe_64", "lirrano_56"};
inline constexpr Lines TIME_UP{"harlowe_86", "quenby_59ver3", "europe_63", "lirrano_55"};
// Two entries are the same as in TIME_UP, so a change to one table alone parts the two.
inline constexpr Lines TURN_END{"harlowe_88", "quenby_59ver3", "europe_65", "lirrano_55"};
inline constexpr Lines CONTINUE{"harlowe_33", "quenby_64", "europe_70", "lirrano_60"};
inline constexpr Lines ATTENTION_DYNAMITE{"harlowe_72", "quenby_50", "europe_53", "lirrano_48"};
inline constexpr Lines ATTENTION_TIME{"harlowe_93", "quenby_63", "europe_68", "lirrano_57"};
inline constexpr Lines FLIP_COIN{"harlowe_114", "quenby_73", "europe_79", "lirrano_69"};
inline constexpr Lines SHUFFLE{"harlowe_118ver2", "quenby_77ver2", "europe_83ver2", "lirrano_73ver2"};
inline constexpr Lines MONEY_UP{"harlowe_121", "quenby_80", "europe_86", "lirrano_76"};
// A turn item speaks this in a stage counted by turns, and ADD_TIME in a timed one.
inline constexpr Lines ADD_TURN{"harlowe_119", "quenby_78", "europe_84", "lirrano_74"};
inline constexpr Lines ADD_TIME{"harlowe_120", "quenby_79", "europe_85", "lirrano_75"};
inline constexpr Lines MONEY_COIN{"harlowe_109", "quenby_68", "europe_74", "lirrano_64"};
// Replaced by the skin's "appear" clip for the color when the skin has voices of its own.
inline constexpr Lines GREAT_COIN{"harlowe_111", "quenby_70", "europe_76", "lirrano_66"};
inline constexpr Lines SPECIAL_COLOR_COIN{"harlowe_113", "quenby_72", "europe_78", "lirrano_68"};
// Spoken at once instead of on the next update, so that the caller can get the sound back; also
// used for choosing an item.
inline constexpr Lines DROP_ITEM{"harlowe_62", "quenby_47", "europe_47", "lirrano_43"};
// The four cheer tables are shuffled against the speakers, so each must hold an entry for every
// character.
inline constexpr Lines CHEER_1{"harlowe_82", "quenby_57", "europe_60", "lirrano_53"};
inline constexpr Lines CHEER_2{"harlowe_47", "quenby_38", "europe_40", "lirrano_35"};
inline constexpr Lines CHEER_3{"harlowe_18", "quenby_16", "europe_15", "lirrano_15"};
inline constexpr Lines CHEER_4{"harlowe_12", "quenby_10", "europe_10", "lirrano_10"};
// The same clips as the last entry of each row in CHAIN.
inline constexpr Lines PRAISE{"harlowe_17", "quenby_15", "europe_14", "lirrano_14"};

// One of three, by chance.
inline constexpr Choices PERSON_FIRE{{{"harlowe_52", "harlowe_55", "harlowe_30"},
                                      {"quenby_41", "quenby_43", "quenby_25"},
                                      {"europe_05", "europe_06", "europe_42"},
                                      {"lirrano_37", "lirrano_38", "lirrano_39"}}};
// Spoken once a person has finished evolving. The inner index comes from pick(3), so a row must
// keep three clips.
inline constexpr Choices PERSON_APPEAR{{{"harlowe_21ver2", "harlowe_23ver2", "harlowe_32"},
                                        {"quenby_19", "quenby_20", "quenby_26"},
                                        {"europe_16", "europe_18", "europe_24"},
                                        {"lirrano_16ver2", "lirrano_22", "lirrano_25"}}};

// For each character the third, fourth, fifth and sixth chain reaction of a turn, then over again.
inline constexpr std::array<Lines, 4> CHAIN{{{"harlowe_09", "harlowe_47", "harlowe_12", "harlowe_17"},
                                             {"quenby_13", "quenby_07", "quenby_10", "quenby_15"},
                                             {"europe_13", "europe_09", "europe_10", "europe_14"},
                                             {"lirrano_13", "lirrano_11", "lirrano_10", "lirrano_14"}}};

// The mascot reads the pages of each tutorial level.
inline const std::array<std::vector<std::string_view>, 5> TUTORIAL{
    {{"harlowe_98", "harlowe_99", "harlowe_100", "harlowe_101"},
     {"harlowe_102", "harlowe_103"},
     {"harlowe_104"},
     {"harlowe_105"},
     {"harlowe_106", "harlowe_107"}}};

// What only one character says.
inline constexpr std::string_view TITLE = "title", UNLOCK = "harlowe_76", LIFE_ADDED = "europe_71",
                                  SHOP = "harlowe_129", BOUGHT = "harlowe_128", BONUS_MONEY = "harlowe_122",
                                  FRIEND_OVERTAKEN = "europe_61";
// Chosen with pick(2), whose bound must follow the size of this table.
inline constexpr std::array<std::string_view, 2> BEST_SCORE{"europe_57ver2", "europe_59"};
// Entry 0 is for common prizes, 1 for rarity 3 and 4, and 2 for rarity 5. The first two clips also
// occur in CHAIN and CHEER_2.
inline constexpr std::array<std::string_view, 3> PRIZE{"europe_13", "europe_40", "europe_62"};  // the rarer, the later

}  // namespace voices
