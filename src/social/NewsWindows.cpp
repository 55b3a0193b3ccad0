/*
 * Opens web pages in windows of the game: news, campaigns, the community page and the notice of a
 * major version. Addresses of news and campaigns pass through withSession, while the other two
 * pages are opened without a session ID.
 */
#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "platform/network/Address.h"
#include "social/WebViewWindow.h"
#include "ui/WindowManager.h"

namespace {

// By which the page knows the player. Where others could read it on the way, the page comes without.
std::string withSession(std::string_view url) {
    const std::string address(url);
    return isPrivateAddress(address) ? address + "?" + SelfStatus::getInstance().session.sessionID() : address;
}

}  // namespace

void WindowManager::showNewsWindow(std::string_view url, OnResult onResult) {
    push<WebViewWindow>(std::move(onResult), WindowId::NEWS, "window_news_label_title", withSession(url), "NEWS");
}

void WindowManager::showCampaignWindow(std::string_view url, OnResult onResult) {
    push<WebViewWindow>(std::move(onResult), WindowId::CAMPAIGN, "window_campaign_title", withSession(url), "CAMPAIGN");
}

void WindowManager::showCommunityWindow() {
    // The community page shares its window ID with campaigns, so it isn't opened while either of
    // them is the current window.
    if (_currentWindowId == WindowId::CAMPAIGN) return;
    push<WebViewWindow>({}, WindowId::CAMPAIGN, "window_community_title", CoreConfig::HTML_PREFIX() + "community.html",
                        "COMMUNITY");
}

void WindowManager::showMajorVersionUpdateWindow(std::string_view url, OnResult onResult) {
    // Has to come before onResult is moved into a new window; when the notice is open already,
    // nothing is pushed.
    if (answerIfOpen(WindowId::MAJOR_VERSION_UPDATE, onResult)) return;
    push<WebViewWindow>(std::move(onResult), WindowId::MAJOR_VERSION_UPDATE, "window_news_label_title",
                        std::string(url), "NEWS");
}
