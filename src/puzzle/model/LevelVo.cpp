/*
 * Turns a stage into JSON and back by one table, which pairs each key with a member pointer; a
 * visit on the pointer's type picks how the value is read or written. Reading leaves fields
 * without a key as they are. The compact form relies on that: it omits defaults, and gives the
 * hard variant only where it differs from what its reader already has.
 */
#include "puzzle/model/LevelVo.h"

#include <variant>

namespace {

using Field =
    std::variant<unsigned LevelVo::*, std::string LevelVo::*, LevelVo::Codes LevelVo::*, std::vector<int> LevelVo::*>;

struct Key {
    std::string_view name;
    Field field;
};
const Key KEYS[]{
    {"level", &LevelVo::level},
    {"gameClearType", &LevelVo::gameClearType},
    {"targetScore", &LevelVo::targetScore},
    {"shutterScore", &LevelVo::shutterScore},
    {"turnNum", &LevelVo::turnNum},
    {"totalSecond", &LevelVo::totalSecond},
    {"colorNum", &LevelVo::colorNum},
    {"horizontalNum", &LevelVo::horizontalNum},
    {"verticalNum", &LevelVo::verticalNum},
    {"mapData", &LevelVo::mapData},
    {"rollData", &LevelVo::rollData},
    {"pieceData", &LevelVo::pieceData},
    {"enemyData", &LevelVo::enemyData},
    {"difficulty", &LevelVo::difficulty},
    {"dynamiteProbability", &LevelVo::dynamiteProbability},
    {"dynamiteProbability2", &LevelVo::dynamiteProbability2},
    {"lock1Probability", &LevelVo::lock1Probability},
    {"lock2Probability", &LevelVo::lock2Probability},
    {"energy1P", &LevelVo::energy1Probability},
    {"energy2P", &LevelVo::energy2Probability},
    {"energy1Range", &LevelVo::energy1Range},
    {"energy2Range", &LevelVo::energy2Range},
    {"cpr", &LevelVo::customPieceRatio},
    {"cpd", &LevelVo::customPieceDescription},
    {"hpr", &LevelVo::hatenaPieceRatio},
    {"hpd", &LevelVo::hatenaPieceDescription},
    {"dpr", &LevelVo::diamondPieceRatio},
    {"gravity", &LevelVo::gravityData},
    {"cod", &LevelVo::condition},
};

bool take(unsigned& field, const Json& value) {
    field = value.toUint();
    return true;
}

bool take(std::string& field, const Json& value) {
    field = value.toText();
    return true;
}

// Null gives an empty list; any other value that is no array is refused, though the old entries
// are gone by then.
template <class Number>
bool take(std::vector<Number>& field, const Json& value) {
    field.clear();
    for (const Json& element : value.elements()) field.push_back(static_cast<Number>(element.toInt64()));
    return value.isArray() || value.isNull();
}

// Details of what never comes say nothing.
void dropIdleDetails(Json& object) {
    for (const auto& [chance, detail] :
         {std::pair("energy1P", "energy1Range"), {"energy2P", "energy2Range"}, {"cpr", "cpd"}}) {
        if (object[chance].toUint() == 0) object.remove(detail);
    }
}

}  // namespace

bool LevelVo::setObj(const Json& object) {
    for (const Key& key : KEYS) {
        const auto store = [&](auto field) { return take(this->*field, object[key.name]); };
        // Stops at the first value that is refused; fields whose keys stand earlier in the table
        // keep their new values.
        if (object.contains(key.name) && !std::visit(store, key.field)) return false;
    }
    return true;
}

Json LevelVo::getObj(bool formatObject) const {
    Json object = Json::object();
    for (const Key& key : KEYS) {
        if (key.name != "cod" || existCondition()) {
            object.set(key.name, std::visit([this](auto field) { return Json(this->*field); }, key.field));
        }
    }
    return formatObject ? compact(object) : object;
}

Json LevelVo::compact(Json object) const {
    // The plain form, so this doesn't call itself again. A fresh stage has no condition, hence no
    // "cod" among the defaults, and a real condition is never dropped below.
    const Json defaults = LevelVo().getObj();
    dropIdleDetails(object);
    for (const auto& [key, value] : defaults.members()) {
        // The level stays even at 0, and arrays stay even when empty.
        if (key != "level" && !value.isArray() && object[key] == value) object.remove(key);
    }
    if (!extraLevelVo) return object;
    Json extra = extraLevelVo->getObj();
    dropIdleDetails(extra);
    // A reader gives the variant what it has read for the stage itself.
    Json differences = Json::object();
    for (const auto& [key, value] : extra.members()) {
        // With 20 turns in the stage and 10 in the variant, 10 is written although it is the
        // default. If the stage has 10 too, its key is gone from `object`, the default 10 matches,
        // and nothing is written.
        if (value != (object.contains(key) ? object : defaults)[key]) differences.set(key, value);
    }
    // `extra` has no "cod" then, so the loop can't show the difference; without the empty text the
    // variant would take over the stage's condition.
    if (existCondition() && !extraLevelVo->existCondition()) differences.set("cod", "");
    if (differences.size() > 0) object.set("extraLevelVo", differences);
    return object;
}
