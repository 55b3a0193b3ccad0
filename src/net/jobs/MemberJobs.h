#pragma once

#include "net/BaseAPIJob.h"

// What the server knows of the player. Forced, it also brings back what a new installation lacks.
class UserGetMemberAPIJob : public BaseAPIJob {
public:
    explicit UserGetMemberAPIJob(bool isForced = false);

protected:
    void _fetchedHandler(const Json& data) override;
    GameAPIEvent _localAnswer() override;

private:
    bool _isForced;
};

// How often he has played and won.
class UserGetStatusAPIJob : public BaseAPIJob {
public:
    UserGetStatusAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
    GameAPIEvent _localAnswer() override;
};

// The present for a review.
class UserReviewAPIJob : public BaseAPIJob {
public:
    UserReviewAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// The question for a review. Forced, it fails with "111" when it was shown today already.
class GetReviewTextAPIJob : public BaseAPIJob {
public:
    explicit GetReviewTextAPIJob(bool isForced = false);

    void execute(bool fromOffLine = false) override;

protected:
    void _fetchedHandler(const Json& data) override;

private:
    bool _isForced;
};
