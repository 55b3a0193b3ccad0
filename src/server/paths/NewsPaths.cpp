/*
 * Tells the client where the pages with news and the campaign are, and fills them in when they are
 * opened. A page has no player of its own, so its reader is found by the session in the query, and
 * may be nobody. The values handed to a page are texts, in which "yes" and the empty text stand
 * for a condition that holds or doesn't.
 */
#include "data/CoreConfig.h"
#include "server/Campaign.h"
#include "server/FreeHours.h"
#include "server/GreatPersons.h"
#include "server/Hints.h"
#include "server/NewPieces.h"
#include "server/PathGroup.h"
#include "server/PlayResults.h"
#include "server/ServedPage.h"
#include "server/Sessions.h"
#include "server/StageEvent.h"
#include "server/Week.h"

namespace {

// Both are used in two ways, as the end of the address that the client is told and as a path on
// this server.
constexpr std::string_view NEWS = "/static/html/news_week.html", CAMPAIGN = "/static/html/campaign.html";

Answer news(Request& request) {
    return Json::object({{"url", request.setup.address + std::string(NEWS)}, {"force_flag", false}});
}

Answer campaignStatus(Request& request) {
    return Json::object(
        {{"status", campaign::status(request.now)}, {"event_url", request.setup.address + std::string(CAMPAIGN)}});
}

// Whoever reads a page, which was asked for with his session; his id is empty when it has none.
Request reader(PageRequest& page) {
    const std::string player = sessions::playerOf(page.database, page.query, page.now);
    // Makes a page's request look like one from the client, so that the functions for players can
    // be used on it. Its data is an empty Json, so they must not depend on any.
    return {page.setup, page.database, ServerPlayer(page.database, player), Json(), page.now};
}

// The pieces that this player meets for the first time soon.
std::string newPieces(const Request& reader) {
    constexpr int LEVELS_AHEAD = 15;  // those of an evening or two
    // Without a known session there is no progress to go by, so no pieces are shown.
    if (reader.player.id().empty()) return "";
    const int won = playResults::lastCleared(reader, 0, CoreConfig::MAX_MAP_ID);
    std::string html;
    for (const NewPiece& piece : NEW_PIECES) {
        // After level 20, the pieces of levels 21 to 35 are shown: 20 itself is won, and 20 + 15
        // is the last one ahead.
        if (piece.level <= won || piece.level > won + LEVELS_AHEAD) continue;
        html += "<img src=\"/assets/pages/piece_" + std::string(piece.name) +
                ".png\" width=\"522\" height=\"76\" alt=\"\">\n";
    }
    return html;
}

// Several events can be on at once, each with a paragraph of its own; without any, the text is
// empty.
std::string events(std::int64_t now) {
    std::string html;
    for (const StageEvent& event : StageEvent::all()) {
        if (!event.isOn(now)) continue;
        html += "<p>「" + std::string(event.title) + "」は、" + std::string(event.description) + "</p>\n";
    }
    return html;
}

// Earlier servers had a page for each kind of week.
ServerAnswer newsPage(PageRequest& request) {
    const Week week = Week::at(request.now);
    // The day picks the hint, so all readers see the same one until the next day, and the list
    // starts again at its end. With 10 hints, day 23 shows the one at index 3.
    const Hint& hint = HINTS[static_cast<std::size_t>(dayOf(request.now)) % HINTS.size()];
    // Whatever name matched the pattern, the request goes on under this single path, so it has to
    // be set before the page is answered.
    request.path = NEWS;
    return servedPage::answer(request, {{"new_pieces", newPieces(reader(request))},
                                        {"money_fight", week.isMoneyFight() ? "yes" : ""},
                                        {"time_trial", week.isMoneyFight() ? "" : "yes"},
                                        {"hint_picture", std::string(hint.picture)},
                                        {"hint", std::string(hint.text)},
                                        {"events", events(request.now)},
                                        {"free_hours", std::string(freeHours::NAME)}});
}

// Its links from one page to the other go on with the reader's session.
ServerAnswer campaignPage(PageRequest& request) {
    const Request visitor = reader(request);
    // A link is looked at apart from the session, as a reader may be known and still have no
    // network.
    const bool isKnown = !visitor.player.id().empty(), isLinked = greatPersons::isLinked(visitor);
    // The query goes back into the page only if it led to a player. Of linked and alone, exactly
    // one is "yes".
    return servedPage::answer(request, {{"session", isKnown ? request.query : ""},
                                        {"linked", isLinked ? "yes" : ""},
                                        {"alone", isLinked ? "" : "yes"}});
}

}  // namespace

const PathGroup& newsPaths() {
    // Both campaign pages share one function, which leaves the path as it came, unlike newsPage.
    static const PathGroup group{
        .paths = {{"/information/info", news}, {"/event/getstatus", campaignStatus}},
        .pages = {{"/static/html/news_*.html", newsPage},
                  {CAMPAIGN, campaignPage},
                  {"/static/html/campaign_questions.html", campaignPage}},
    };
    return group;
}
