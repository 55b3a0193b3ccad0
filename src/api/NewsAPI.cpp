/*
 * Fetches the news and the campaign status through jobs, and tells from the local `Update` row
 * whether each page was read today. Both checks share one helper and differ only in the column.
 */
#include "api/NewsAPI.h"

#include "data/DailyStamp.h"
#include "data/SelfStatus.h"
#include "data/tables/Update.h"
#include "net/jobs/DailyJobs.h"

namespace {

bool isReadToday(const char* column) {
    const Json row = Update().findone({{"memid", SelfStatus::getInstance().memid()}});
    // Without a row for the member nothing has been read yet, so the answer is no.
    return !row.isNull() && isStampOfToday(row[column].toInt64());
}

}  // namespace

NewsAPI& NewsAPI::getInstance() {
    static NewsAPI api;
    return api;
}

void NewsAPI::getNews() {
    _start(make<NewsFetchAPIJob>());
}

bool NewsAPI::lastReadCheck() const {
    return isReadToday("latest_news_read");
}

CampaignEventAPI& CampaignEventAPI::getInstance() {
    static CampaignEventAPI api;
    return api;
}

void CampaignEventAPI::getEventStatus() {
    _start(make<EventGetStatusAPIJob>());
}

bool CampaignEventAPI::lastReadCheck() const {
    return isReadToday("latest_event_read");
}
