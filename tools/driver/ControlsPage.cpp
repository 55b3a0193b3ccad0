/*
 * Opens pages on which the controls and effects can be looked at, each by its name. The windows
 * create their parts in the hooks of BaseWindow: ControlsWindow in _onInit, the two with a list in
 * _onReady. Those two hide the list in _onLeave, and all three let go of what they own in
 * _onDestroy. Names and texts are made up here, so no page asks a server for its content.
 */
#include "ControlsPage.h"

#include "api/LifeAPI.h"
#include "data/Param.h"
#include "media/ImageUtil.h"
#include "platform/data/Escape.h"
#include "platform/window/TouchInput.h"
#include "session/effects/EffectUser.h"
#include "social/LifeGaugeManager.h"
#include "ui/Badge.h"
#include "ui/BannerButton.h"
#include "ui/BitmapTextBalloonButton.h"
#include "ui/CheckBox.h"
#include "ui/ConfirmEvents.h"
#include "ui/Loading.h"
#include "ui/ScrollList.h"
#include "ui/SlideSwitch.h"
#include "ui/SpecifiedCommercialTransactionsButton.h"
#include "ui/StarLevelStar.h"
#include "ui/TabContainerSprite.h"
#include "ui/UserSelector.h"

namespace {

// Every control in each of its states: at rest, touched, and not to be touched.
class ControlsWindow : public BaseWindow {
public:
    explicit ControlsWindow(WindowManager& windows)
        : BaseWindow(windows, "controls", WindowType::NOFRAME, {.hasCloseButton = false}) {}

protected:
    void _onInit() override {
        // Added before everything else, so that it lies behind the controls.
        addChild(*_ground);
        addButtons();
        addSwitches();
        addBadges();
        addLives();
        addTabs();
        addBanner();
        addEntity(make<StarLevelStar>("starlevel_info_star"), 70, 845).startBright();
        addEntity(make<SpecifiedCommercialTransactionsButton>(), localCenterX(), 930);
    }

    void addButtons() {
        constexpr std::string_view OK = "window_common_button_label_ok";
        addLabelBalloonButton(WindowButtonType::SMALL, OK, 85, 50, {});
        // Kept in _held, so that _showedParts() can put a finger on it and the page shows it
        // touched, beside one at rest and one that can't be touched.
        _held.push_back(addLabelBalloonButton(WindowButtonType::SMALL, OK, 265, 50, {}));
        addLabelBalloonButton(WindowButtonType::SMALL, OK, 445, 50, {}).setTouchable(false);
        addLabelBalloonButton("", OK, 580, 50, {})
            .addIcon(TextureManager::instance().getTexture("window_common_attention_base"), 60, -10, true);
        addLabelBalloonButton(WindowButtonType::MEDIUM, OK, 120, 145, {});
        addEmbedTextBalloonButton(WindowButtonType::MEDIUM_LARGE, "もう一度さがす", 375, 145, {});
        addImageBalloonButton("window_common_back_button", 570, 145, {});
        addBitmapTextBalloonButton(WindowButtonType::LARGE, "100", 230, 240, {});
        addImageBalloonButton("window_common_userlist_prev_button", 510, 240, {}).setTouchable(false);
        addImageBalloonButton("window_common_userlist_next_button", 590, 240, {});
        addEmbedTextBalloonButton(WindowButtonType::HUGE, "ともだちに\nおねがいする", 220, 350, {});
        _held.push_back(addImageBalloonButton("window_common_close_button", 550, 350, {}));
        addBitmapTextBalloonButton(WindowButtonType::LONG, "2000", 220, 460, {}).setTouchable(false);
    }

    void addSwitches() {
        // Generic, so that one handler serves both check boxes and slide switches. It passes each
        // change without asking anything.
        const auto agree = [](const auto& event) { event.pass(); };
        addCheckBox(480, 430, false, agree);
        addCheckBox(540, 430, true, agree);
        addCheckBox(600, 430, true, agree).setTouchable(false);
        addSlideSwitch(560, 495, false, agree);
        addSlideSwitch(560, 565, true, agree);
    }

    void addBadges() {
        double x = 30;
        // From one digit to four, with 0 and the steps from 9 to 10 and from 99 to 150, where a
        // number gets wider. The badges stand 72 pixels apart, from x = 30 to 390.
        for (const int count : {0, 9, 10, 99, 150, 1500}) {
            auto badge = make<Badge>();
            badge->updateCount(count);
            badge->show();
            addEntity(std::move(badge), x, 540);
            x += 72;
        }
    }

    void addLives() {
        // This sets the life in LifeAPI itself and not just on this page. Three lives beside five
        // icons leave some icons on and some off.
        LifeAPI::getInstance().setLife(3);
        LifeGaugeManager::Icons icons;
        for (int i = 0; i < 5; ++i) {
            // A reference to the icon and not to its pointer in the list, so it stays valid when
            // the list grows. The gauge gets the ownership below, while the window only shows the
            // icons as children.
            auto& icon = *icons.emplace_back(make<LifeIcon>("navigation_life_status_off", "navigation_life_status_on"));
            icon.moveTo(50 + 45 * i, 605);
            addChild(icon);
        }
        _lives = make<LifeGaugeManager>(std::move(icons), addDeviceTextField("", 370, 605, 200), "あと ");
        _lives->show(false);
    }

    void addTabs() {
        auto tabs = make<TabContainerSprite>(3, "", 70);
        double x = 0;
        for (int i = 0; i < 3; ++i) {
            tabs->setTabs(i, WindowButtonType::MEDIUM, WindowButtonType::SMALL, x);
            auto page = make<TabContent>("CONTROLS", std::to_string(i));
            page->addDeviceTextField("ページ " + std::to_string(i + 1), 300, 110, 400);
            tabs->setContent(i, std::move(page));
            // The tabs start at x = 0, 230 and 390.
            x += i == 0 ? 230 : 160;
        }
        // Chosen after the loop, when all three tabs have their pages.
        tabs->setCurrent(0);
        addEntity(std::move(tabs), 20, 650);
    }

    void addBanner() {
        auto banner = make<BannerButton>(TextureManager::instance().getTexture("window_common_userlist_article_base"),
                                         "お知らせが右から左へ流れます。");
        banner->startTextTween();
        banner->show();
        banner->setTouchable(true);
        addEntity(std::move(banner), 640, 845);
    }

    // Some are held for as long as the page is open.
    void _showedParts() override {
        for (std::size_t i = 0; i < _held.size(); ++i) {
            // Each held button gets a finger of its own, 100 for the first and 101 for the second,
            // put down at the origin of the button in stage coordinates. This waits until the
            // parts are shown, since the place has to be the final one.
            TouchInput::instance().began(FINGERS + static_cast<int>(i), _held[i]->toStage({}));
        }
    }
    void _onDestroy() override {
        // Every finger is lifted under the number it was put down with, or the touch would go on
        // after the page has closed.
        for (std::size_t i = 0; i < _held.size(); ++i) TouchInput::instance().ended(FINGERS + static_cast<int>(i), {});
        _lives.reset();
    }

private:
    // Counted from 100 to keep clear of touches that are numbered from 0.
    static constexpr int FINGERS = 100;

    Owned<Image> _ground = ImageUtil::getDummyImage(Param::CONTENT_W, Param::CONTENT_H, false, false, 0xFFFFFAE8);
    Owned<LifeGaugeManager> _lives;
    std::vector<Ref<DisplayObject>> _held;
};

// A list of friends to choose from. Submitting a choice closes the window.
class FriendsWindow : public BaseWindow {
public:
    explicit FriendsWindow(WindowManager& windows) : BaseWindow(windows, "friends", WindowType::MENU) {}

protected:
    void _onReady(bool) override {
        std::vector<IPersonContext> friends;
        // Short and long names in different scripts, so that it shows whether the long one fits
        // its row.
        for (const auto name : {"さくら", "ケンタ", "とても長い名前のともだちさん", "Anna", "五番目の人", "Bob"}) {
            // The nickname is escaped for display, while the id stays as it is.
            friends.push_back({.nickname = escapeText(name), .memid = name});
        }
        _selector = make<UserSelector>(*this, std::move(friends), UserSelector::Look{"window_common_button_label_ok"});
        // This only asks for closing. The selector is still in the middle of its own event here,
        // so it is released later, in _onDestroy.
        _selector->addEventListener(UserSelector::SUBMIT, *this, [this](const Event&) { requireClosing(true); });
        _selector->show();
    }
    void _onLeave(bool useTransition) override {
        // There is no selector yet if the window leaves before it was ready.
        if (_selector) _selector->hide(useTransition);
    }
    void _onDestroy() override { _selector.reset(); }

private:
    Owned<UserSelector> _selector;
};

// Twenty rows of 110 make 2200 pixels in a view of 654, so not quite six are seen at once and the
// rest has to be scrolled to.
class RowsWindow : public BaseWindow {
public:
    explicit RowsWindow(WindowManager& windows) : BaseWindow(windows, "rows", WindowType::MENU) {}

protected:
    void _onReady(bool) override {
        constexpr double HEIGHT = 110;
        constexpr int COUNT = 20;
        ScrollList::Articles rows;
        for (int i = 0; i < COUNT; ++i) {
            // The place of the row within the content, not the window: the row with i = 3 begins
            // at 330.
            auto row = make<ScrollListArticle>(HEIGHT * i);
            row->setX(-214);
            row->keep(TextureManager::instance().createImage("window_common_userlist_article_base"));
            row->create<EmbedFontText>("第" + std::to_string(i + 1) + "行", 200, 0, false, 26, 0xFFFFFF).moveTo(20, 30);
            rows.push_back(std::move(row));
        }
        _list = make<ScrollList>(*this, ScrollList::View{.top = 130, .width = windowWidth(), .height = 654},
                                 HEIGHT * COUNT, std::move(rows));
        _list->show();
    }
    void _onLeave(bool useTransition) override {
        // As with the friends, the list exists only once the window was ready.
        if (_list) _list->hide(useTransition);
    }
    void _onDestroy() override { _list.reset(); }

private:
    Owned<ScrollList> _list;
};

}  // namespace

// The first three names push a window, whereas "loading" and "celebration" show something over
// whatever is open. An unknown name changes nothing and returns false, so that the caller can
// tell.
bool openControls(WindowManager& windows, const std::string& name) {
    if (name == "controls") {
        windows.push<ControlsWindow>({});
    } else if (name == "friends") {
        windows.push<FriendsWindow>({});
    } else if (name == "rows") {
        windows.push<RowsWindow>({});
    } else if (name == "loading") {
        Loading::instance().show();
        Loading::instance().setText("データを読み込んでいます（3/12）");
    } else if (name == "celebration") {
        EffectUser& effects = EffectUser::instance();
        effects.simpleFireWorks(windows.addedEffectContainer(), 3);
        effects.autoDiamondEffect(windows.addedEffectContainer(), {320, 300}, 135, 25);
        effects.kirakiraEffect(windows.addedEffectContainer(), {320, 480},
                               {.particles = 16, .radius = 210, .blendMode = "add"});
        // This one goes into the effect container and the three before it into the added one, so
        // both layers are seen at work.
        effects.radialEffect(windows.effectContainer(), {320, 700});
    } else {
        return false;
    }
    return true;
}
