/*
 * Chooses a clip for each event of the game and hands it to the sound detecter or, for skins with
 * their own voices, to the external voice manager. Most lines of a play go through say or
 * sayOneOf, which check the character and put the clip off with sayLater; the others call gateway
 * directly and may return the sound. The built-in clips meet the player's switch in gateway.
 * Random picks share one generator, which readyGame must seed before they vary, and the evolve
 * voice is remembered between calls until it is spoken.
 */
#include "media/sound/VoiceUtil.h"

#include <algorithm>
#include <optional>

#include "data/ItemID.h"
#include "data/OnetimeItemId.h"
#include "devkit/SFMT.h"
#include "devkit/brambletoft/ArrayUtil.h"
#include "media/sound/ExternalVoiceManager.h"
#include "media/sound/SoundDetecter.h"
#include "media/sound/Voices.h"
#include "platform/data/Random.h"
#include "platform/motion/Tween.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleVoiceInfo.h"

namespace {

// Empty until the first readyGame; until then pick returns 0, the first clip of a choice.
std::optional<SFMT> generator;

// Voices that wait for the next update belong to nobody, so nothing cuts them off.
Owner speaker;

std::size_t pick(std::uint32_t count) {
    return generator ? generator->nextUint(count) : 0;
}

// Guards the casts to an array index: the tables have four entries, and a negative number would
// become a huge one.
bool isCharacter(int index) {
    return index >= 0 && index < 4;
}

// The switch is read at the moment of playing, so turning voices off also silences clips that
// sayLater has already queued. The result is null when they are off.
SoundItem* gateway(std::string_view id, double startTime = 0, double targetVolume = 1) {
    return VoiceUtil::isEnabled ? SoundDetecter::instance().playOneshot(id, startTime, targetVolume) : nullptr;
}

// The callback keeps only a view of the id, so the text must outlive the wait; the constants of
// Voices.h do.
void sayLater(std::string_view id) {
    tween::delayedCall(speaker, 0, [id] { gateway(id, 0.15); });
}

// In a play, unless the skin has voices of its own.
void say(const voices::Lines& lines, int character) {
    if (!PuzzleVoiceInfo::existSkinVoice && isCharacter(character)) {
        sayLater(lines[static_cast<std::size_t>(character)]);
    }
}

void say(const voices::Lines& lines) {
    say(lines, PuzzleVoiceInfo::personIndex);
}

// The skin's clip for a color, where it has any; false when the built-in voices are to speak.
bool saysSkin(const std::string& label, int colorId) {
    // True means that the skin is in charge, even if the color is out of range and nothing is
    // played. Label "vanish" and color 2 ask for "vanish2".
    if (!PuzzleVoiceInfo::existSkinVoice) return false;
    if (isCharacter(colorId)) ExternalVoiceManager::instance().playVoice(label + std::to_string(colorId));
    return true;
}

void sayOneOf(const voices::Choices& choices, int colorId) {
    // The pick is made now, not when the clip plays, so the player's switch does not change the
    // run of picks for a seed.
    if (isCharacter(colorId)) sayLater(choices[static_cast<std::size_t>(colorId)][pick(3)]);
}

}  // namespace

void VoiceUtil::readyGame(std::uint32_t seed) {
    // Replaces a generator left from an earlier play, so that the same seed starts the same run of
    // picks again.
    generator.emplace(seed);
}

void VoiceUtil::titleVoice() {
    gateway(voices::TITLE, 0.15);
}

void VoiceUtil::unlockVoice() {
    gateway(voices::UNLOCK, 0.2);
}

void VoiceUtil::addLifeCoinVoice() {
    gateway(voices::LIFE_ADDED, 0.2);
}

void VoiceUtil::enterShopVoice() {
    gateway(voices::SHOP, 0.2);
}

void VoiceUtil::buyItemVoice() {
    gateway(voices::BOUGHT, 0.2);
}

void VoiceUtil::bestScoreVoice() {
    gateway(voices::BEST_SCORE[pick(2)], 0.2);
}

void VoiceUtil::friendOvertakeVoice() {
    gateway(voices::FRIEND_OVERTAKEN, 0.2);
}

void VoiceUtil::scratchItemVoice(int rare) {
    // Rarity 5 takes the last clip, 3 and 4 the middle one, and any other value the first.
    sayLater(voices::PRIZE[rare == 5 ? 2 : rare == 3 || rare == 4 ? 1 : 0]);
}

SoundItem* VoiceUtil::selectItemVoice(int level) {
    return dropItemVoice(level % 4);
}

SoundItem* VoiceUtil::dropItemVoice(int colorId) {
    // Here −1 stands for the play's own character, whose index is still checked, as it may be out
    // of range too.
    const int character = colorId == -1 ? PuzzleVoiceInfo::personIndex : colorId;
    return isCharacter(character) ? gateway(voices::DROP_ITEM[static_cast<std::size_t>(character)], 0.15) : nullptr;
}

void VoiceUtil::splashVoice(std::string_view frame) {
    ExternalVoiceManager::instance().playVoice(frame);
}

// Up to memberNum characters speak, without exceptIndex. Both the characters and the four cheer
// tables are shuffled, so each speaker uses a different table but still his own entry in it. With
// memberNum 2 and exceptIndex 1, two of the characters 0, 2 and 3 cheer: the first after 1.2, the
// second after a further gap of varying length.
void VoiceUtil::playOtherVoice(int memberNum, int exceptIndex, double volume) {
    std::vector<std::size_t> members{0, 1, 2, 3};
    // An index outside 0 to 3 matches no member, so all four may then speak.
    std::erase(members, static_cast<std::size_t>(exceptIndex));
    std::array<voices::Lines, 4> lines{voices::CHEER_1, voices::CHEER_2, voices::CHEER_3, voices::CHEER_4};
    brambletoft::ArrayUtil::getShuffleArray(members);
    brambletoft::ArrayUtil::getShuffleArray(lines);
    std::vector<TweenPtr> steps{tween::wait(1.2)};
    for (std::size_t i = 0; i < members.size() && static_cast<int>(i) < memberNum; ++i) {
        if (i > 0) steps.push_back(tween::wait(0.5 + Random::instance().next() * 0.4));
        steps.push_back(tween::call(speaker, [id = lines[i][members[i]], volume] { gateway(id, 0.15, volume); }));
    }
    tween::serial(std::move(steps))->play();
}

void VoiceUtil::gameStartVoice(int level) {
    say(voices::GAME_START, level % 4);
}

SoundItem* VoiceUtil::tutorialVoice(int level, int index) {
    // Levels and pages count from 0. Level 1 has two pages, so index 2 there gives null.
    if (level < 0 || level >= static_cast<int>(voices::TUTORIAL.size())) return nullptr;
    const std::vector<std::string_view>& pages = voices::TUTORIAL[static_cast<std::size_t>(level)];
    if (index < 0 || index >= static_cast<int>(pages.size())) return nullptr;
    return gateway(pages[static_cast<std::size_t>(index)], 0.15);
}

void VoiceUtil::chainVoice(unsigned chainNum) {
    const int character = PuzzleVoiceInfo::personIndex;
    // The test for fewer than 3 also keeps the unsigned subtraction below from wrapping round.
    // Chain 3 takes entry 0, chain 6 entry 3, and chain 7 entry 0 again.
    if (PuzzleBonusInfo::isBonusTime || PuzzleVoiceInfo::existSkinVoice || !isCharacter(character) || chainNum < 3) {
        return;
    }
    sayLater(voices::CHAIN[static_cast<std::size_t>(character)][(chainNum - 3) % 4]);
}

void VoiceUtil::personFireVoice(int colorId) {
    if (!saysSkin("vanish", colorId)) sayOneOf(voices::PERSON_FIRE, colorId);
}

void VoiceUtil::setEvolveVoice(unsigned mode, int colorId) {
    // Only a higher mode replaces the stored one; among equals the first color stays.
    if (_evolveMode >= mode) return;
    _evolveMode = mode;
    _evolveColor = colorId;
}

void VoiceUtil::evolveVoice() {
    evolveVoice(_evolveMode, _evolveColor);
}

void VoiceUtil::evolveVoice(unsigned mode, int colorId) {
    // While the mode is still an evolving one, nothing is spoken and the stored mode is kept for a
    // later call. Past this point it is cleared, even if no voice was due.
    if (PieceModeUtil::isEvolvingMode(mode) || PieceModeUtil::isEvolvingMode2(mode)) return;
    if (PieceModeUtil::isEvolvingPersonMode(mode) && !saysSkin("appear", colorId)) {
        sayOneOf(voices::PERSON_APPEAR, colorId);
    }
    _evolveMode = 0;
}

void VoiceUtil::stageClearVoice(int stars) {
    if (PuzzleVoiceInfo::existSkinVoice) return;
    say(voices::STAGE_CLEAR);
    // Two stars bring two cheering characters and three bring three, at volume 0.2 so that the
    // main line stands out. The play's own character is left out, as he has just spoken.
    if (stars > 1) playOtherVoice(stars, PuzzleVoiceInfo::personIndex, 0.2);
}

void VoiceUtil::stageLoseVoice() {
    say(voices::STAGE_LOSE);
}

void VoiceUtil::timeUpVoice() {
    say(voices::TIME_UP);
}

void VoiceUtil::turnEndVoice() {
    say(voices::TURN_END);
}

void VoiceUtil::bonusMoneyVoice() {
    if (!PuzzleVoiceInfo::existSkinVoice) sayLater(voices::BONUS_MONEY);
}

void VoiceUtil::continueVoice() {
    say(voices::CONTINUE);
}

void VoiceUtil::attentionDynamiteVoice() {
    say(voices::ATTENTION_DYNAMITE);
}

void VoiceUtil::attentionTimeVoice() {
    say(voices::ATTENTION_TIME);
}

void VoiceUtil::flipCoinVoice() {
    say(voices::FLIP_COIN);
}

void VoiceUtil::shuffleVoice() {
    say(voices::SHUFFLE);
}

// Both kinds of item id share one switch, so their values must differ.
void VoiceUtil::useFirstItemVoice(int itemId, int colorId) {
    switch (itemId) {
    case ItemID::MONEY_COIN: return say(voices::MONEY_COIN, colorId);
    case ItemID::GRATE_COIN:
        if (!saysSkin("appear", colorId)) say(voices::GREAT_COIN, colorId);
        return;
    case ItemID::SPECIAL_COLOR_COIN: return say(voices::SPECIAL_COLOR_COIN, colorId);
    case ItemID::MONEY_UP_COIN:
    case OnetimeItemId::MONEY_1:
    case OnetimeItemId::MONEY_2:
    case OnetimeItemId::MONEY_3: return say(voices::MONEY_UP);
    case ItemID::TURN_UP_COIN:
    case OnetimeItemId::TURN_1:
    case OnetimeItemId::TURN_2:
    case OnetimeItemId::TURN_3:
    case OnetimeItemId::TURN_4:
    // The stage must be set before a turn item is announced, as its data decides between the words
    // for time and for turns.
    case OnetimeItemId::TURN_5: return say(PuzzlePlayInfo::stageData->isTimed() ? voices::ADD_TIME : voices::ADD_TURN);
    case ItemID::MONEY_DROP_COIN:
    case OnetimeItemId::DROP_1:
    case OnetimeItemId::DROP_2:
        // dropItemVoice does not look at the skin itself, so the test is made here.
        if (!PuzzleVoiceInfo::existSkinVoice) dropItemVoice(colorId);
        return;
    default: return;
    }
}
