/*
 * Works out from the given time which events are running; no dates are stored. weekOfBegin() finds
 * the week in which the latest run of an event began, and begin(), end(), isOn() and timesOn() all
 * rest on it. A stage number leads back to its event through ofStage().
 */
#include "server/StageEvent.h"

#include <algorithm>
#include <array>

#include "server/PlayResults.h"
#include "server/Week.h"

namespace {

constexpr int WEEKS = 4, WEEKS_ON = 3;

// With firstWeek 0 and 2 the events rest in weeks 3 and 1 of the cycle, so never both at once.
// Their ranges of 25 stages must not overlap, since ofStage() takes the first match.
constexpr auto EVENTS = std::to_array<StageEvent>({
    {"1_matsuri", "ロメカまつり", "ちょうちんから花火まで、5つのコース。はじめてクリアすると着せ替えがもらえる！", 1000,
     0},
    {"2_ocean", "海底たんけん", "あさせから竜宮城まで、5つのコース。クリアするとコインがもらえるぞ！", 2000, 2},
});

Week weekOfBegin(const StageEvent& event, std::int64_t now) {
    const int week = Week::at(now).number;
    // Steps back to the latest week that lies a multiple of four from firstWeek. For week 11 and
    // firstWeek 2 the distance is 9, the turn 1, and the run began in week 10.
    return {week - Week{week - event.firstWeek}.turn(WEEKS)};
}

}  // namespace

std::span<const StageEvent> StageEvent::all() {
    return EVENTS;
}

const StageEvent* StageEvent::find(std::string_view id) {
    const auto event = std::ranges::find(EVENTS, id, &StageEvent::id);
    return event == EVENTS.end() ? nullptr : &*event;
}

const StageEvent* StageEvent::ofStage(int stage) {
    const auto event = std::ranges::find_if(EVENTS, [stage](const StageEvent& one) {
        return stage >= one.firstStage && stage < one.firstStage + COURSES * LEVELS_IN_A_COURSE;
    });
    return event == EVENTS.end() ? nullptr : &*event;
}

bool StageEvent::isOn(std::int64_t now) const {
    // The begin is never later than now, so the end alone decides.
    return now <= end(now);
}

std::int64_t StageEvent::begin(std::int64_t now) const {
    return weekOfBegin(*this, now).begin();
}

std::int64_t StageEvent::end(std::int64_t now) const {
    return begin(now) + WEEKS_ON * 7 * DAY - 1;
}

double StageEvent::timesOn(std::int64_t since, std::int64_t now) const {
    const Week first = weekOfBegin(*this, since), last = weekOfBegin(*this, now);
    const double weeks = static_cast<double>(now - last.begin()) / (7 * DAY);
    // The two begins lie whole cycles apart, so the integer division loses nothing. Begins in
    // weeks 8 and 12 with one and a half weeks gone give 1 + 0.5; in the week off the fraction
    // stays at 1.
    return (last.number - first.number) / WEEKS + std::min(weeks / WEEKS_ON, 1.0);
}

std::string StageEvent::file() const {
    return "stages_" + std::string(id) + ".json";
}

Json StageEvent::describe(const Request& request) const {
    return Json::object({{"event_id", id},
                         {"event_status", "I"},
                         {"event_ticker", title},
                         {"event_url", request.setup.address + "/static/html/event_" + std::string(id) + ".html"},
                         {"event_title", title},
                         {"event_desc", description},
                         {"event_start_time", begin(request.now)},
                         {"event_end_time", end(request.now)},
                         {"event_start_stage_id", firstStage},
                         {"played_flg", playResults::lastPlayed(request, firstStage,
                                                                firstStage + COURSES * LEVELS_IN_A_COURSE - 1) >= 0}});
}
