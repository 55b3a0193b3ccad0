#pragma once

#include <string>
#include <vector>

#include "api/BaseAPI.h"
#include "data/IPersonContext.h"

// The player as a member, his friends and his links with other networks.
class UserAPI : public BaseAPI {
public:
    static UserAPI& getInstance();

    void getUserData(bool force = false);
    void getFirendProgress();
    void getStatus();
    int getStarCountAverage() const { return 0; }  // no answer of the server has one

    // Without a token the link ends.
    void setFacebookID(const std::string& token, bool force = false, int routeId = -1);
    struct Token {
        std::string key, secret;
    };
    void setAccessToken(const Token& token, bool force, int routeId);
    void updateTwitter(const std::string& nickname, const std::string& iconURL, const std::vector<std::string>& f4fIds);

    void getInveiteList();
    void getInveiteExList();
    void sendInvite(const std::vector<IPersonContext>& persons);

    void getReviewText(bool useForce);
    void getReviewPresent();

    std::string getFacebookID() const;
    Token getAccessToken() const;
    void deleteAccessTokenFromLocal();

    void updateNeverLinkToFacebook(bool isTrue, bool synced = true);
    void updateNeverGetReviewPresent(bool isTrue, bool synced = true);
    void updateNotWantReview(bool isTrue, bool synced = true);
    void showedBuyLimitedItemWindow(bool synced = true);
    void showedWeeklyWindow(bool synced = true);

    // Times are milliseconds since the epoch.
    void updateLatestReviewRead(std::int64_t time);
    void updateLatestLoginTime(std::int64_t time);
    void updateLatestPurchaseTime(std::int64_t time);
    std::int64_t getXPromoPopupShownDate() const;
    void setXPromoPopupShownDate(std::int64_t date, bool synced = true);
    bool getEnabledXPromoPopup() const;  // for who was away for days and has not bought for long
    bool getEnabledXPromoOfferwall() const;

private:
    UserAPI() = default;
};
