/*
 * Shows a notice in place of each platform screen and calls dismissed once it is closed. All ways
 * of opening meet in the longer open(), which notes the screen and looks for its text in NOTICES.
 */
#include "platform/services/PlatformScreens.h"

#include <algorithm>

#include "platform/flow/RunLoop.h"
#include "platform/window/AlertDialogs.h"

namespace {

// The game has a page of its own in place of the community's.
constexpr struct {
    PlatformScreen screen;
    const char *title, *message;
} NOTICES[] = {
    {PlatformScreen::LEGAL_NOTICE, "特定商取引法に基づく表示",
     "このゲームでは何も販売していません。\nアイテムはすべて無料です。"},
    {PlatformScreen::CONTACT, "お問い合わせ", "このゲームには、\nお問い合わせの窓口がありません。"},
    {PlatformScreen::ACCOUNT_UPGRADE, "アカウント登録", "アカウントを登録しなくても、\nすべて遊べます。"},
    {PlatformScreen::LOGOUT, "ログアウト", "ログインせずに遊べるゲームなので、ログアウトの必要はありません。"},
    {PlatformScreen::PRIVACY, "プライバシー", "プライバシーポリシーのページは用意されていません。"},
    {PlatformScreen::OFFER_WALL, "無料でコインをもらう",
     "カーヴェルコインがもらえるページは、\nこのゲームにはありません。\nショップのアイテムは、すべて無料です。"},
};

}  // namespace

PlatformScreens& PlatformScreens::instance() {
    static PlatformScreens screens;
    return screens;
}

void PlatformScreens::open(PlatformScreen screen) {
    // An empty lambda, not an empty function: dismissed is called without a check, and an empty
    // std::function would throw.
    open(screen, *this, [] {});
}

void PlatformScreens::open(PlatformScreen screen, Owner& owner, std::function<void()> dismissed) {
    opened.push_back(screen);
    const auto* const notice = std::ranges::find(NOTICES, screen, [](const auto& each) { return each.screen; });
    // A screen without a notice, such as COMMUNITY, counts as closed on a later turn, so the
    // caller goes on in the same way.
    if (notice == std::end(NOTICES)) return RunLoop::instance().later(owner, std::move(dismissed));
    AlertDialogs::instance().show(owner, {.title = notice->title, .message = notice->message, .cancelLabel = "閉じる"},
                                  [dismissed = std::move(dismissed)](const AlertAnswer&) { dismissed(); });
}

void PlatformScreens::openAccountUpgrade(int grade, Owner& owner, std::function<void()> dismissed) {
    targetGrade = grade;
    open(PlatformScreen::ACCOUNT_UPGRADE, owner, std::move(dismissed));
}
