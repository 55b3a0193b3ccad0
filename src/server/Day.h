/*
 * Spans of time in milliseconds, each built on the one before.
 */
#pragma once

#include <cstdint>

#include "data/ServerClock.h"

constexpr std::int64_t MINUTE = 60 * 1000;
constexpr std::int64_t HOUR = 60 * MINUTE;
constexpr std::int64_t DAY = 24 * HOUR;

using serverClock::dayOf;
