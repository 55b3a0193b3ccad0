#pragma once

#include <string>

#include "devkit/StringUtil.h"

namespace brambletoft {

struct StringUtil {
    // With zeros in front, up to so many digits.
    static std::string convert(std::string digits, std::size_t grade) {
        return digits.size() < grade ? digits.insert(0, grade - digits.size(), '0') : digits;
    }
    static std::string addComma(std::string digits) { return ::StringUtil::toPriceString(std::move(digits)); }
};

}  // namespace brambletoft
