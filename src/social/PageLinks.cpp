/*
 * Hands what a page asks for to the parts that do it: wall posts to FacebookManager, tweets to
 * SocialUtils, and the offer to link Facebook to its window.
 */
#include "social/PageLinks.h"

#include "api/ApiUtil.h"
#include "social/FacebookManager.h"
#include "social/SocialUtils.h"
#include "ui/WindowManager.h"

void pageLinks::postToWall(WindowManager& windows, const Post& post) {
    FacebookManager::postToWall(&windows, post.name, post.caption, post.message, post.description, post.linkUrl,
                                post.imageUrl);
}

bool pageLinks::tweet(std::string_view message) {
    return SocialUtils::tweetByProgram(message);
}

void pageLinks::offerFacebook(WindowManager& windows) {
    // The badge is refreshed only when the player submitted the window.
    windows.showFacebookConnectWindow(RouteId::CAMPAIGN, OnResult::ifSubmitted(windows, ApiUtil::updateMessageBadge));
}
