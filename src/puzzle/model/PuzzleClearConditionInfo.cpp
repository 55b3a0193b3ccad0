/*
 * Keeps the list of things to erase for the running play. readyGame fills it from the stage's JSON
 * text, update counts erased pieces against it, and the result functions read it. getJsonString
 * writes each entry in the order readyGame reads it: mode, color, total, erased. A saved text
 * therefore restores the progress too.
 */
#include "puzzle/model/PuzzleClearConditionInfo.h"

#include "platform/data/Json.h"
#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

bool isSoundCondition(const Json& condition) {
    const int color = condition[1].toInt();
    return condition.isArray() && ((color >= 0 && color <= 3) || color == ConditionItemData::ALL_COLOR);
}

}  // namespace

void PuzzleClearConditionInfo::readyGame() {
    // The list is static, so entries of the play before must go even when the new text cannot be
    // parsed.
    _conditions.clear();
    const auto conditions = Json::parse(PuzzlePlayInfo::stageData->condition);
    if (!conditions) return;
    for (const Json& condition : conditions->elements()) {
        // Nobody could meet a wrong one.
        if (isSoundCondition(condition)) {
            _conditions.emplace_back(condition[0].toInt(), condition[1].toInt(), condition[2].toInt(),
                                     condition[3].toInt());
        }
    }
}

// Stricter than readyGame: one wrong entry fails the whole text here, while readyGame only leaves
// that entry out.
bool PuzzleClearConditionInfo::isSound(std::string_view conditions) {
    const auto list = Json::parse(conditions);
    return conditions.empty() || (list && list->isArray() && std::ranges::all_of(list->elements(), isSoundCondition));
}

void PuzzleClearConditionInfo::update(unsigned mode, int color) {
    // No early exit: one piece counts for each condition it matches.
    for (ConditionItemData& condition : _conditions) {
        if (condition.matchByColor(color) && condition.matchByMode(mode)) condition.update();
    }
}

bool PuzzleClearConditionInfo::getGameResult() {
    // True for an empty list, so a stage without conditions is not held up here.
    return std::ranges::all_of(_conditions, &ConditionItemData::getResult);
}

int PuzzleClearConditionInfo::getRemainNum() {
    int sum = 0;
    for (const ConditionItemData& condition : _conditions) sum += condition.getRemainNum();
    return sum;
}

std::string PuzzleClearConditionInfo::getJsonString() {
    if (!enabled()) return {};
    Json conditions = Json::array();
    for (const ConditionItemData& condition : _conditions) {
        conditions.push(Json::array({condition.mode, condition.colorId, condition.totalNum, condition.eraseNum}));
    }
    return conditions.write();
}
