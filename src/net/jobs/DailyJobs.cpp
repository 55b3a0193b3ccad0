/*
 * Fetches the daily card, the news and the state of the campaign event, and turns the answers into
 * records for the listeners. Playing the card also adds a normal prize to the items. The news and
 * the event leave their reading time in the player's row of Update, through write.
 */
#include "net/jobs/DailyJobs.h"

#include "data/DailyScratchContexts.h"
#include "data/EventStatus.h"
#include "data/MessageContext.h"
#include "data/SelfStatus.h"
#include "data/UpdateContxt.h"
#include "data/tables/Update.h"
#include "net/APIURLEnum.h"
#include "net/jobs/GrantedItem.h"
#include "platform/flow/Clock.h"

namespace {

void write(const Json::Members& columns) {
    Update().update({{"memid", SelfStatus::getInstance().memid()}}, columns);
}

}  // namespace

DailyScratchCheckAPIJob::DailyScratchCheckAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::SCRATCH_CHECK) {}

void DailyScratchCheckAPIJob::_fetchedHandler(const Json& data) {
    _complete(recordFrom<DailyScratchCheckContext>(data));
}

DailyScratchPlayAPIJob::DailyScratchPlayAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::SCRATCH_PLAY) {
    _concernsItems();
    // This refusal gets an error of its own, so that listeners can tell a card already played from
    // other failures.
    _knownRefusals = {{"errors.scratch.alreadyplay", GameError::SCRATCH_ALREADY_PLAY}};
}

void DailyScratchPlayAPIJob::_fetchedHandler(const Json& data) {
    const auto card = recordFrom<DailyScratchPlayContext>(data);
    // Prizes of another type are reported in the record, but add nothing to the item counts here.
    if (card->itemType == DailyScratchPlayContext::ITEMTYPE_NORMAL) keepGrantedSet(*card);
    _complete(card);
}

NewsFetchAPIJob::NewsFetchAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::NEWS_FETCH_LIST) {}

void NewsFetchAPIJob::_fetchedHandler(const Json& data) {
    _complete(recordFrom<NewsContext>(data));
    // Written after the answer is reported: who hears it still finds the time of the earlier
    // reading.
    write({{"latest_news_read", Clock::instance().sinceEpoch()}});
}

EventGetStatusAPIJob::EventGetStatusAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::CAMPAIGN_EVENT_STATUS) {}

void EventGetStatusAPIJob::_fetchedHandler(const Json& data) {
    auto state = std::make_shared<UpdateContxt>();
    const std::string status = data["status"].toText();
    // An answer without a status is kept as NONE, so the column doesn't become empty.
    state->eventStatus = status.empty() ? std::string(CampaignEventStatus::NONE) : status;
    state->eventUrl = data["event_url"].toText();
    write({{"event_status", state->eventStatus}, {"latest_event_read", Clock::instance().sinceEpoch()}});
    _complete(state);
}
