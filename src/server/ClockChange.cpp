/*
 * Pulls one player's stored times back to what the present clock allows. Each statement touches
 * only values beyond its limit, so a second call at the same moment changes nothing more.
 */
#include "server/ClockChange.h"

#include "server/Favors.h"
#include "server/UnaskedMessages.h"
#include "server/Week.h"

void endWaitForWrongClock(Request& request) {
    const std::int64_t now = request.now;
    const Json player = request.player.id();
    // The highest value each name may have. A present may still be a full interval ahead, so an
    // ordinary wait is left alone.
    const std::pair<std::string_view, std::int64_t> latest[]{
        {"registered", now},
        {"backup_time", now},
        {"next_present", now + unaskedMessages::BETWEEN_PRESENTS},
        {"next_question", now + unaskedMessages::MOST_BETWEEN_QUESTIONS},
        {"weekly_given", Week::at(now).last().number},
        {"weekly_day", dayOf(now)}};
    for (const auto& [name, value] : latest) {
        request.database.run("UPDATE players SET value = ? WHERE player = ? AND name = ? AND value > ?",
                             {value, player, name, value});
    }
    // A row without an answer time is judged by its start and then gets one.
    request.database.run("UPDATE answers SET answered = ? WHERE player = ? AND coalesce(answered, start_time) > ?",
                         {now, player, now});
    request.database.run("UPDATE incentives SET event_begin = ? WHERE player = ? AND event_begin > ?",
                         {now, player, now});
    // No friend needs a day to answer.
    request.database.run("UPDATE messages SET arrives = ? WHERE receiver = ? AND arrives > ? AND arrives < expires",
                         {now, player, now + DAY});
    // `NOT_YET` is excluded, or open requests would count as answered.
    request.database.run("UPDATE unlock_helps SET answered = ? WHERE player = ? AND answered > ? AND answered < ?",
                         {now, player, now + DAY, favors::NOT_YET});
}
