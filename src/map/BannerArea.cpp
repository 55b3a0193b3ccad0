/*
 * Keeps the banners, the star level and the won item on the map in step with the server's news. A
 * table says when a banner is on, which ticker text it carries and what a tap on it opens, and
 * _banners holds the buttons at the same indices. build() makes the banners and the star level
 * hidden; showing the area starts a refresh, which fetches manifest and pictures and ends in
 * updateAll(). Layout and activation come after update(), because both go by isVisible().
 * forceHide() interrupts a refresh that is still running, so that its end can't bring the banners
 * back.
 */
#include "map/BannerArea.h"

#include <array>

#include "api/ApiUtil.h"
#include "api/ScratchAPI.h"
#include "api/SpecialStageAPI.h"
#include "api/StatusAPI.h"
#include "api/UpdateAPI.h"
#include "assets/ManifestCommands.h"
#include "assets/ManifestType.h"
#include "assets/PictureCommands.h"
#include "data/BannerType.h"
#include "data/EventStatus.h"
#include "data/Param.h"
#include "data/ServerClock.h"
#include "media/BannerTextures.h"
#include "media/TextureManager.h"
#include "media/texts/Weekly.h"
#include "special/SpecialStageApiUtil.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyApiUtil.h"

namespace {

constexpr double TOP = 120, TICKER_DELAY = 5;
constexpr double STAR_LEVEL = 291, STAR_LEVEL_OVER_ITEM = 434;  // its top, from the bottom
// Its left edge lies at 80.5 - 141 / 2 = 10 and its top at 187 + 170 / 2 = 272 from the bottom,
// which is why the star level has to move up from 291 to 434 when there is an item.
constexpr Rectangle OWN_ITEM{80.5, 187, 141, 170};              // around its middle, which is measured from the bottom

void openWeeklyStage(WindowManager& windows) {
    const bool isOpen =
        Param::extraStageMode || StatusAPI::getInstance().getCleardLevel() >= Param::OPEN_WEEKLY_STAGE_CLEARED_LEVEL_ID;
    if (isOpen) {
        WeeklyApiUtil::openWeeklyStage(windows);
    } else {
        windows.showMessageReceivedWindow(StringBuilder::weeklyNotOpenYet());
    }
}

// Function pointers and a member pointer let the whole table be constexpr, so its lambdas can't
// capture anything. What they need comes in as the state or the windows.
struct Banner {
    std::string_view picture;
    bool (*isOn)(const UpdateContxt& state);
    std::string UpdateContxt::* text;
    void (*open)(WindowManager& windows);
};

// From the top.
constexpr std::array BANNERS{
    Banner{
        BannerType::CAMPAIGN, [](const UpdateContxt& state) { return state.eventStatus != CampaignEventStatus::NONE; },
        &UpdateContxt::eventTicker, [](WindowManager& windows) { ApiUtil::checkAndOpenCampaignEvent(windows, true); }},
    Banner{BannerType::SPECIAL_STAGE,
           [](const UpdateContxt&) { return SpecialStageAPI::getInstance().getIsShowSpecialStageBanner(); },
           &UpdateContxt::specialStageTicker, &SpecialStageApiUtil::openSpecialStageWindow},
    Banner{BannerType::WEEKLY_MISSION,
           [](const UpdateContxt& state) { return state.weeklyMissionStatus != WeeklyMissionStatus::NONE; },
           &UpdateContxt::weeklyMissionTicker, openWeeklyStage},
    Banner{BannerType::DAILY_SCRATCH, [](const UpdateContxt&) { return true; }, &UpdateContxt::scratchTicker,
           [](WindowManager& windows) { ScratchAPI::getInstance().checkAndOpenDailyScratch(windows); }},
};

// The index holds for BANNERS and for _banners alike, for example 1 for the special stage and 2
// for the weekly mission. A picture that isn't in the table gives BANNERS.size(), one past the
// last.
constexpr std::size_t placeOf(std::string_view picture) {
    return static_cast<std::size_t>(std::ranges::find(BANNERS, picture, &Banner::picture) - BANNERS.begin());
}

// As long as there is no context, a default one stands in, so that callers needn't tell the two
// cases apart.
UpdateContxt lastNews() {
    return UpdateAPI::getInstance().getContext().value_or(UpdateContxt());
}

}  // namespace

CommandPtr BannerArea::_implReady(const std::any&) {
    return CommandUtil::serial(false, *this, [this] { build(); });
}

void BannerArea::build() {
    TextureManager::instance().loadTextureAtlas("Common");
    for (const Banner& banner : BANNERS) {
        BannerButton& button = *_banners.emplace_back(make<BannerButton>());
        button.setVisible(false);
        button.addEventListener(ButtonEvent::TAP, *this, [this, open = banner.open](const Event&) { open(_windows); });
        addChild(button);
    }
    _starLevel = make<StarLevelBanner>();
    _starLevel->setVisible(false);
    addChild(*_starLevel);
    _starLevel->initialize();
    // Behind a window nobody reads, and a screen on which nothing moves needn't be drawn.
    _windows.addEventListener(WindowManager::OPEN, *this, [this](const Event&) { pauseTickers(true); });
    _windows.addEventListener(WindowManager::CLOSE, *this, [this](const Event&) { pauseTickers(false); });
    serverClock::whenSaid(*this, [this] { timeIsKnown(); });
}

void BannerArea::pauseTickers(bool arePaused) {
    for (const auto& banner : _banners) banner->pauseTextTween(arePaused);
}

CommandPtr BannerArea::_implShow(bool, const std::any&) {
    // Only a first showing has to build the area; afterwards null stands for no step.
    return CommandUtil::serial(false, *this, isReadied() ? nullptr : getReady(), [this] {
        if (ApiUtil::isTutorialCompleted()) updateBanners();
        setTouchable(true);
    });
}

CommandPtr BannerArea::_implHide(bool useTransition, const std::any&) {
    return CommandUtil::serial(false, *this, [this, useTransition] { forceHide(useTransition); });
}

void BannerArea::forceHide(bool useTransition) {
    stopUpdateBanners();
    // The layout was owed by the refresh just stopped. Left set, it would pass to the next one,
    // even if that was asked for without a layout.
    _isLayoutDue = false;
    // Before build() there is no _starLevel to hide, but a refresh has to be stopped in either
    // case.
    if (!isReadied()) return;
    setTouchable(false);
    for (const auto& banner : _banners) {
        banner->hide(useTransition);
        banner->setTouchable(false);
        banner->stopTextTween();
    }
    if (_ownItem) _ownItem->setVisible(false);
    _starLevel->hide(useTransition);
}

// What the server had said before the pictures are fetched counts: they belong to that.
void BannerArea::updateBanners(bool updateLayout) {
    if (!isReadied()) return;
    stopUpdateBanners();
    // Added to what is due, not assigned: when a refresh without layout replaces one with it, the
    // layout must still happen.
    _isLayoutDue |= updateLayout;
    const UpdateContxt state = lastNews();
    const auto manifest = std::make_shared<UpdateManifestCommand>(ManifestType::COMMON);
    const auto pictures = std::make_shared<LoadBannerAssetCommand>();
    _refresh = CommandUtil::serial(false, *this, manifest, pictures, [this, state] {
        // The map may have no current area by the time the pictures are there. Then nothing
        // changes, and a layout that is due stays due.
        if (IRootView::instance().getCurrentAreaID() >= 0) updateAll(state);
    });
    _refresh->execute();
}

void BannerArea::updateAll(const UpdateContxt& state) {
    for (std::size_t i = 0; i < _banners.size(); ++i) update(i, state);
    updateDailyScratchOwnItem();
    _starLevel->updateStarLevel();
    // The exchange stands first, so the flag is cleared even when the area isn't shown.
    if (std::exchange(_isLayoutDue, false) && isShown()) layOut();
    for (const auto& banner : _banners) {
        if (banner->isVisible()) activate(*banner);
    }
}

void BannerArea::activate(BannerButton& banner) {
    banner.setTouchable(true);
    banner.startTextTween(TICKER_DELAY);
}

void BannerArea::update(std::size_t place, const UpdateContxt& state) {
    const Banner& banner = BANNERS.at(place);
    const auto picture = BannerTextures::all.find(banner.picture);
    // A picture that didn't arrive keeps its banner hidden, even the daily scratch, which is
    // otherwise on. The return below also keeps the end iterator from being dereferenced.
    const bool isOn = ApiUtil::isTutorialCompleted() && banner.isOn(state) && picture != BannerTextures::all.end();
    _banners[place]->setVisible(isOn);
    if (!isOn) return;
    _banners[place]->changeBaseImageTexture(picture->second);
    _banners[place]->setText(state.*banner.text);
}

// Changes this one banner in place with the latest news, without fetching pictures and without a
// layout.
void BannerArea::updateWeeklyMissionBanner() {
    constexpr std::size_t PLACE = placeOf(BannerType::WEEKLY_MISSION);
    if (isReadied() && PLACE < _banners.size()) update(PLACE, lastNews());
}

// Which events are on can only be told now. The other banners stay as they are, unless that one comes or goes.
void BannerArea::timeIsKnown() {
    // The running refresh asks whether the special stage is on at its end, not from its earlier
    // snapshot, so it will notice the new time by itself. It only has to lay out too, since that
    // banner may come or go.
    if (_refresh && _refresh->isExecuting()) {
        _isLayoutDue = true;
        return;
    }
    if (!isShown() || IRootView::instance().getCurrentAreaID() < 0) return;
    constexpr std::size_t PLACE = placeOf(BannerType::SPECIAL_STAGE);
    BannerButton& events = *_banners[PLACE];
    const bool wasVisible = events.isVisible();
    update(PLACE, lastNews());
    // As long as it neither came nor went, the positions still fit, and its ticker needn't start
    // anew.
    if (events.isVisible() == wasVisible) return;
    layOut();
    if (!wasVisible) activate(events);
}

void BannerArea::updateDailyScratchOwnItem() {
    if (!isReadied()) return;
    // The icon comes from ScratchAPI by reference and is only pointed to here, so forceHide() has
    // to check for null until this has run once.
    _ownItem = &ScratchAPI::getInstance().getOnetimeItemIcon();
    _ownItem->setWidth(OWN_ITEM.width);
    _ownItem->setHeight(OWN_ITEM.height);
    _ownItem->moveTo(OWN_ITEM.x, Param::CONTENT_H - OWN_ITEM.y);
    _ownItem->setVisible(isShown());
    addChild(*_ownItem);
    _starLevel->setY(Param::CONTENT_H -
                     (ScratchAPI::getInstance().onetimeItemId() == 0 ? STAR_LEVEL : STAR_LEVEL_OVER_ITEM));
}

// One that isn't there takes no room.
void BannerArea::layOut() {
    double y = TOP;
    for (const auto& banner : _banners) {
        if (!banner->isVisible()) continue;
        // The pivot is taken to be at half the height. Two visible banners with a pivot of 50 are
        // 100 high each and get their middles at 170 and 270.
        const double height = banner->pivotY() * 2;
        banner->setY(y + height / 2);
        banner->show();
        y += height;
    }
    _starLevel->setVisible(true);
    _starLevel->show();
}
