/*
 * Hands a player's post or message over to other programs, in several cases by opening an address
 * that carries the escaped text. Hosts, the chat scheme and its package name are read from
 * Settings at each call. A tweet goes to the tweet sheet if there is one; otherwise TweetAttempt
 * opens Twitter's own scheme and lets a timer fall back to the web page. Wall posts are passed on
 * to FacebookManager.
 */
#include "social/SocialUtils.h"

#include "data/DeviceInfo.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Browser.h"
#include "platform/services/Sharing.h"
#include "social/FacebookManager.h"

namespace {

constexpr int TWITTER_TAKES_OVER_MS = 500;

void open(std::string_view hostSetting, std::string_view path, std::string_view message) {
    const std::string host = Settings::instance().text(hostSetting);
    // Without a configured host nothing opens, since the path alone would be no address. Only the
    // message is escaped; host and path go in as they are.
    if (!host.empty()) Browser::instance().open(host + std::string(path) + escapeValue(message));
}

// Waits whether Twitter's own program comes to the front. One attempt at a time.
class TweetAttempt : public Owner {
public:
    bool start(std::string_view message) {
        // A timer that is still set marks an attempt under way, so a second one is turned down.
        if (_timer) return false;
        RunLoop& loop = RunLoop::instance();
        // Listener and timer are in place before the address is opened, so that a quick DEACTIVATE
        // isn't missed.
        loop.addEventListener(RunLoop::DEACTIVATE, *this, &TweetAttempt::end);
        _timer = loop.setTimer(*this, TWITTER_TAKES_OVER_MS, [this, message = std::string(message)] {
            end();
            open("twitter.webHost", "/intent/tweet?text=", message);
        });
        Browser::instance().open("twitter://post?message=" + escapeValue(message));
        return true;
    }

private:
    void end() {
        RunLoop::instance().removeEventListener(RunLoop::DEACTIVATE, *this, &TweetAttempt::end);
        // Zeroing the timer is what lets start() accept the next attempt.
        RunLoop::instance().cancelTimer(std::exchange(_timer, 0));
    }

    int _timer = 0;
};

}  // namespace

std::string SocialUtils::shareFacebookLinkUrl() {
    return Settings::instance().text("share.facebookLink");
}

std::string SocialUtils::shareImageUrl() {
    return Settings::instance().text("share.image");
}

void SocialUtils::facebookShare(WindowManager* windowManager, std::string name, std::string caption,
                                std::string message, std::string description, std::string linkUrl,
                                std::string imageUrl) {
    FacebookManager::postToWall(windowManager, std::move(name), std::move(caption), std::move(message),
                                std::move(description), std::move(linkUrl), std::move(imageUrl));
}

void SocialUtils::sendLine(std::string_view message) {
    open("line.host", "/R/msg/text/?", message);
}

EventDispatcher* SocialUtils::tweet(std::string_view message, const Bitmap* picture) {
    Sharing& sharing = Sharing::instance();
    if (sharing.isTweetSheetAvailable()) {
        sharing.showTweetSheet(message, picture);
        return &sharing;
    }
    tweetByProgram(message);
    return nullptr;
}

bool SocialUtils::tweetByProgram(std::string_view message) {
    // Static, because the wait outlives this call and must be visible to the next one.
    static TweetAttempt attempt;
    return attempt.start(message);
}

bool SocialUtils::getAvailableQarvelChat() {
    return DeviceInfo::manufacturer().find(DeviceInfo::ANDROID) != std::string::npos;
}

void SocialUtils::chatQarvel(std::string_view message) {
    if (!getAvailableQarvelChat()) return;
    const Settings& settings = Settings::instance();
    Browser::instance().open("intent://send_message?message=" + escapeValue(message) + "#Intent;scheme=" +
                             settings.text("chat.scheme") + ";package=" + settings.text("chat.package") + ";end");
}

Bitmap SocialUtils::captureScreen() {
    return Stage::instance().pictureOfSystem();
}
