#pragma once

#include "api/BaseAPI.h"

// The page with news, which opens once a day.
class NewsAPI : public BaseAPI {
public:
    static NewsAPI& getInstance();

    void getNews();              // gives a `NewsContext`
    bool lastReadCheck() const;  // whether it was shown today

private:
    NewsAPI() = default;
};

// The same for campaigns.
class CampaignEventAPI : public BaseAPI {
public:
    static CampaignEventAPI& getInstance();

    void getEventStatus();  // gives an `UpdateContxt` with its status and page
    bool lastReadCheck() const;

private:
    CampaignEventAPI() = default;
};
