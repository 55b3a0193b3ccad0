#pragma once

#include "devkit/MathUtil.h"
#include "ui/EmbedFontText.h"

// The first word of a friend's name, as it stands on his card.
class FriendName : public EmbedFontText {
public:
    explicit FriendName(std::string_view nickname)
        : EmbedFontText(nickname.substr(0, nickname.find(' ')), 180, 30, true, 20, TextColor::WHITE) {
        constexpr double LONGEST = 100;
        setBold(true);
        setShadow(2, MathUtil::PI / 6, 0, 0.6);
        shrinkTo(LONGEST);
    }
};
