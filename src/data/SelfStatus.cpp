#include "data/SelfStatus.h"

#include <algorithm>

#include "platform/data/Escape.h"
#include "platform/data/Settings.h"

SelfStatus& SelfStatus::getInstance(std::string_view memid) {
    static SelfStatus self(memid);
    return self;
}

std::string SelfStatus::_validateMemid(std::string_view id) {
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    if (id.empty() || !std::ranges::all_of(id, isDigit)) return std::string(id);
    return escapeText(Settings::instance().text("player.prefix") + ":" + std::string(id));
}
