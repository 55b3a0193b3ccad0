#pragma once

#include <vector>

#include "data/IPersonContext.h"
#include "platform/data/Escape.h"
#include "platform/data/Json.h"

// Persons as requests name them: the tables keep ids escaped, the server wants them plain.
inline Json plainIds(const std::vector<IPersonContext>& persons, std::string IPersonContext::* id) {
    Json ids = Json::array();
    for (const IPersonContext& person : persons) ids.push(unescapeText(person.*id));
    return ids;
}

inline Json toUserIDArray(const std::vector<IPersonContext>& persons) {
    return plainIds(persons, &IPersonContext::memid);
}

inline Json toUserFbIDArray(const std::vector<IPersonContext>& persons) {
    return plainIds(persons, &IPersonContext::fbID);
}
