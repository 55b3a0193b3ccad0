/*
 * Writes sums, clocks and remaining times as Japanese text. Sums are cut into groups of four
 * digits from the lowest up, each put before the text built so far; yen builds on that and
 * supplies the 0 that getScoreString leaves empty.
 */
#include "media/texts/Formats.h"

#include <array>
#include <cmath>

#include "data/DeviceInfo.h"
#include "devkit/DateUtil.h"
#include "media/texts/Join.h"

namespace StringBuilder {
namespace {

std::string addComma(std::string digits) {
    // Works from the right, so earlier commas do not shift later places: 1234567 becomes 1234,567
    // and then 1,234,567.
    for (int at = static_cast<int>(digits.size()) - 3; at > 0; at -= 3) {
        digits.insert(static_cast<std::size_t>(at), 1, ',');
    }
    return digits;
}

std::string twoDigits(int number) {
    // 5 becomes "05", while 12 becomes "012" and is cut back to "12".
    const std::string digits = join("0", number);
    return digits.substr(digits.size() - 2);
}

}  // namespace

std::string getScoreString(double value, bool isAdd, bool /*isShowZero*/, bool hasComma) {
    static constexpr std::array<std::string_view, 5> LABELS{"万", "億", "兆", "京", "垓"};
    std::string text;
    for (std::string_view label : LABELS) {
        // With isAdd, 123456789 gives the groups 6789, 2345 and 1, and so 1兆2,345億6,789万. Empty
        // groups are left out: 10000 is 1億.
        const double group = std::fmod(value, 10000);
        value = std::floor(value / 10000);
        isAdd = isAdd || !text.empty() || label != LABELS.front();
        if (group > 0) {
            const std::string digits = join(group);
            text = join(hasComma ? addComma(digits) : digits, isAdd ? label : "", text);
        }
    }
    // What is left above the largest label goes in front without commas.
    return value > 0 ? join(value, text) : text;
}

std::string yen(double value) {
    const std::string score = getScoreString(value, true);
    return join(score.empty() ? "0" : score, "円");
}

std::string getTimeString(int hundredths) { return join(hundredths / 100, ".", twoDigits(hundredths % 100)); }

std::string lifeClock(int seconds) { return join(twoDigits(seconds / 60), "：", twoDigits(seconds % 60)); }

std::string timeLeft(double milliseconds) {
    if (milliseconds >= DateUtil::DAY) return join("あと", milliseconds / DateUtil::DAY, "日");
    if (milliseconds >= DateUtil::HOUR) return join("あと", milliseconds / DateUtil::HOUR, "時間");
    return join("あと", milliseconds / DateUtil::MINUTE, "分");
}

std::string currency() { return DeviceInfo::platform() == DeviceInfo::IOS ? "ピルモコイン" : "カーヴェルコイン"; }

}  // namespace StringBuilder
