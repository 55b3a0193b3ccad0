#include "ControlsPage.h"

#include "data/Param.h"
#include "media/ImageUtil.h"
#include "platform/data/Escape.h"
#include "session/effects/EffectUser.h"
#include "social/LifeGaugeManager.h"
#include "ui/Badge.h"
#include "ui/BannerButton.h"
#include "ui/Loading.h"
#include "ui/ScrollList.h"
#include "ui/SpecifiedCommercialTransactionsButton.h"
#include "ui/StarLevelStar.h"
#include "ui/TabContainerSprite.h"
#include "ui/UserSelector.h"

namespace {

class ControlsWindow : public BaseWindow {
public:
    explicit ControlsWindow(WindowManager& windows) : BaseWindow(windows, "controls", WindowType::NOFRAME) {}

protected:
    void _onInit() override {
        addChild(*_ground);
        addButtons();
        addSwitches();
        addBadges();
        addLives();
        addTabs();
        addEntity(make<StarLevelStar>("starlevel_info_star"), 560, 800).startBright();
        addEntity(make<SpecifiedCommercialTransactionsButton>(), localCenterX(), 925);
    }

    void addButtons() {
        constexpr std::string_view OK = "window_common_button_label_ok";
        addLabelBalloonButton(WindowButtonType::SMALL, OK, 100, 60, {});
        addLabelBalloonButton(WindowButtonType::MEDIUM, OK, 290, 60, {});
        addLabelBalloonButton(WindowButtonType::MEDIUM, OK, 510, 60, {}).setTouchable(false);
        addEmbedTextBalloonButton(WindowButtonType::MEDIUM_LARGE, "もう一度さがす", 160, 155, {});
        addBitmapTextBalloonButton(WindowButtonType::LARGE, "100", 470, 155, {});
        addImageBalloonButton("window_common_userlist_prev_button", 60, 250, {}).setTouchable(false);
        addImageBalloonButton("window_common_userlist_next_button", 130, 250, {});
        addImageBalloonButton("window_common_back_button", 210, 250, {});
        auto banner = make<BannerButton>(TextureManager::instance().getTexture("window_common_button_base_large"), "お知らせが右から左へ流れます。");
        banner->startTextTween();
        banner->show();
        banner->setTouchable(true);
        addEntity(std::move(banner), 620, 250);
    }

    void addSwitches() {
        const auto agree = [](const auto& event) { event.pass(); };
        addCheckBox(80, 350, false, agree);
        addCheckBox(160, 350, true, agree);
        addCheckBox(240, 350, true, agree).setTouchable(false);
        addSlideSwitch(350, 350, false, agree);
        addSlideSwitch(510, 350, true, agree);
    }

    void addBadges() {
        double x = 60;
        for (const int count : {0, 9, 10, 99, 150, 1500}) {
            auto badge = make<Badge>();
            badge->updateCount(count);
            badge->show();
            addEntity(std::move(badge), x, 430);
            x += 90;
        }
    }

    void addLives() {
        LifeGaugeManager::Icons icons;
        for (int i = 0; i < 5; ++i) {
            auto& icon = *icons.emplace_back(make<LifeIcon>("navigation_life_status_off", "navigation_life_status_on"));
            icon.moveTo(80 + 50 * i, 500);
            addChild(icon);
        }
        _lives = make<LifeGaugeManager>(std::move(icons), addDeviceTextField("", 460, 500, 240), "あと ");
        _lives->show(false);
    }

    void addTabs() {
        auto tabs = make<TabContainerSprite>(3, "", 70);
        double x = 0;
        for (int i = 0; i < 3; ++i) {
            tabs->setTabs(i, WindowButtonType::MEDIUM, WindowButtonType::SMALL, x);
            auto page = make<TabContent>("CONTROLS", std::to_string(i));
            page->addDeviceTextField("ページ " + std::to_string(i + 1), 280, 120, 400);
            tabs->setContent(i, std::move(page));
            x += 190;
        }
        tabs->setCurrent(0);
        addEntity(std::move(tabs), 30, 560);
    }

    void _onDestroy() override { _lives.reset(); }

private:
    Owned<Image> _ground = ImageUtil::getDummyImage(Param::CONTENT_W, Param::CONTENT_H, false, false, 0xFFFFFAE8);
    Owned<LifeGaugeManager> _lives;
};

class FriendsWindow : public BaseWindow {
public:
    explicit FriendsWindow(WindowManager& windows) : BaseWindow(windows, "friends", WindowType::MENU) {}

protected:
    void _onReady(bool) override {
        std::vector<IPersonContext> friends;
        for (const auto name : {"さくら", "ケンタ", "とても長い名前のともだちさん", "Anna", "五番目の人", "Bob"}) {
            friends.push_back({.nickname = escapeText(name), .memid = name});
        }
        _selector = make<UserSelector>(*this, std::move(friends), UserSelector::Look{"window_common_button_label_ok"});
        _selector->addEventListener(UserSelector::SUBMIT, *this, [this](const Event&) { requireClosing(true); });
        _selector->show();
    }
    void _onLeave(bool useTransition) override {
        if (_selector) _selector->hide(useTransition);
    }
    void _onDestroy() override { _selector.reset(); }

private:
    Owned<UserSelector> _selector;
};

class RowsWindow : public BaseWindow {
public:
    explicit RowsWindow(WindowManager& windows) : BaseWindow(windows, "rows", WindowType::MENU) {}

protected:
    void _onReady(bool) override {
        constexpr double HEIGHT = 110;
        constexpr int COUNT = 20;
        ScrollList::Articles rows;
        for (int i = 0; i < COUNT; ++i) {
            auto row = make<ScrollListArticle>(HEIGHT * i);
            row->setX(-214);
            row->keep(TextureManager::instance().createImage("window_common_userlist_article_base"));
            row->create<EmbedFontText>("第" + std::to_string(i + 1) + "行", 200, 0, false, 26, 0xFFFFFF).moveTo(20, 30);
            rows.push_back(std::move(row));
        }
        _list = make<ScrollList>(*this, ScrollList::View{.top = 130, .width = windowWidth(), .height = 654}, HEIGHT * COUNT, std::move(rows));
        _list->setScrollEvent();
        _list->show();
    }
    void _onLeave(bool useTransition) override {
        if (_list) _list->hide(useTransition);
    }
    void _onDestroy() override { _list.reset(); }

private:
    Owned<ScrollList> _list;
};

}  // namespace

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
        effects.kirakiraEffect(windows.addedEffectContainer(), {320, 480}, {.particles = 16, .radius = 210, .blendMode = "add"});
        effects.radialEffect(windows.effectContainer(), {320, 700});
    } else {
        return false;
    }
    return true;
}
