#pragma once

#include <string>

// Sums, times and currency, as all other texts write them. Sums count units of 10,000 yen.
namespace StringBuilder {

// In groups of four digits with 万, 億 and so on; the lowest group carries 万 only when `isAdd` is set. 0 is empty.
std::string getScoreString(double value, bool isAdd = false, bool isShowZero = false, bool hasComma = true);
std::string getTimeString(int hundredths);
std::string lifeClock(int seconds);
std::string timeLeft(double milliseconds);  // in the largest unit that is not over yet
std::string currency();

std::string yen(double value);  // with 円, also for 0

}  // namespace StringBuilder
