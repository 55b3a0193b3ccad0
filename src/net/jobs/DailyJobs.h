/*
 * Requests behind the things that a player meets day by day; they take no arguments and report one
 * record.
 */
#pragma once

#include "net/BaseAPIJob.h"

// The daily card.
class DailyScratchCheckAPIJob : public BaseAPIJob {
public:
    DailyScratchCheckAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// Has an effect here as well: normal prizes are added to the player's items.
class DailyScratchPlayAPIJob : public BaseAPIJob {
public:
    DailyScratchPlayAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// Pages that open once a day.
class NewsFetchAPIJob : public BaseAPIJob {
public:
    NewsFetchAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// Keeps the status in the Update table before it reports it.
class EventGetStatusAPIJob : public BaseAPIJob {
public:
    EventGetStatusAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};
