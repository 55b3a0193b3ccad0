/*
 * Shows the player's skins as a scrolling list of rows with switches, and stores the one that is
 * switched on. The caller gives the skins and says whether getting them failed; the rows are built
 * when the window is ready, with the default skin in front. A tap goes through
 * notifySkinButtonTap, which loads the files of another skin before choose stores its id and sets
 * all switches to match. Switching a skin off means going back to the default one. _articles
 * points at rows that _list owns.
 */
#include <algorithm>

#include "api/StatusAPI.h"
#include "assets/MasterManifest.h"
#include "assets/PreloadSkinAssetCommand.h"
#include "data/SkinIDUtil.h"
#include "devkit/CommandUtil.h"
#include "media/SkinThumbTextureManager.h"
#include "media/StringBuilder.h"
#include "media/TextureManager.h"
#include "ui/Attempts.h"
#include "ui/BaseWindow.h"
#include "ui/ConfirmEvents.h"
#include "ui/Loading.h"
#include "ui/ScrollList.h"
#include "ui/SlideSwitch.h"
#include "ui/WindowManager.h"

namespace {

// BELOW is 736, more than the 686 of the visible part, so content moved there is out of sight.
constexpr double ROW = 116, TOP = 100, HEIGHT = 686, BELOW = HEIGHT + 50;
constexpr double HINT_Y = 420;          // how to get one, where there is none yet
constexpr double MIDDLE = ROW / 2 - 4;  // the list comes to rest before its end, where the last picture is still whole
constexpr double PICTURE_X = -225, NAME_X = -150, SWITCH_X = 205;
constexpr unsigned NAME_COLOR = 0x382604;
constexpr double LOCKED_ALPHA = 0.7;

// One skin with its switch.
class SkinWindowArticle : public ScrollListArticle {
public:
    SkinWindowArticle(double top, std::string id, std::string_view name, Owned<Image> picture, bool isOn,
                      std::function<void(bool)> onChoice)
        : ScrollListArticle(top), skinID(std::move(id)), _picture(std::move(picture)),
          _name(name, 250, 60, false, 26, NAME_COLOR), _switch(isOn),
          _line(TextureManager::instance().createImage("window_skin_root_list_line", true)) {
        _picture->moveTo(PICTURE_X, MIDDLE);
        _name.setHAlign(HAlign::LEFT);
        _name.moveTo(NAME_X, MIDDLE - 30);
        _switch.moveTo(SWITCH_X, MIDDLE);
        _switch.setTouchable(true);
        _switch.addEventListener(SlideSwitchEvent::CONFIRM, *this,
                                 [onChoice = std::move(onChoice)](const Event& event) {
                                     const auto& wish = dynamic_cast<const SlideSwitchEvent&>(event);
                                     onChoice(wish.isOn);
                                     // The event is passed whatever comes of the choice. If the
                                     // files fail to load, loaded turns the switch back later.
                                     wish.pass();
                                 });
        _line->setY(ROW);
        for (DisplayObject* part :
             std::initializer_list<DisplayObject*>{_picture.get(), &_name, &_switch, _line.get()}) {
            addChild(*part);
        }
        setTouchable(true);
    }

    void changeSwitch(bool isOn) { _switch.change(isOn); }
    void setSwitchTouchable(bool touchable) {
        _switch.setTouchable(touchable);
        // A locked switch is also dimmed, so the player can see that it won't move.
        _switch.setAlpha(touchable ? 1 : LOCKED_ALPHA);
    }
    void hideLine() { _line->setVisible(false); }

    const std::string skinID;

private:
    Owned<Image> _picture;
    EmbedFontText _name;
    SlideSwitch _switch;
    Owned<Image> _line;
};

// The player's skins, one of which the next plays wear.
class SkinWindow : public BaseWindow {
public:
    using Skins = std::vector<std::shared_ptr<SkinManifestContext>>;

    SkinWindow(WindowManager& manager, Skins skins, bool isFailed)
        : BaseWindow(manager, WindowId::SKIN, WindowType::MENU), _skins(std::move(skins)), _isFailed(isFailed) {}

protected:
    void _onInit() override {
        loadAtlas("WindowSkin");
        addStaticImage("window_skin_root_label_title", localCenterX(), titleY() - 10);
        // After a failure the error text is told instead, as an empty list then doesn't mean that
        // there are no skins.
        if (_skins.empty() && !_isFailed) addStaticImage("window_skin_root_hint", localCenterX(), HINT_Y);
        // One more row than skins, for the default one. Two skins put the scene at 100 + 3 * 116 =
        // 448, just below the last row.
        addScene("window_skin_root_scene", TOP + ROW * static_cast<double>(_skins.size() + 1));
    }

    void _onReady(bool) override {
        if (isClosing()) return;
        // build appends to _articles, so clear has to empty it before another attempt, or pointers
        // to deleted rows would remain.
        if (_isFailed || !Attempts::repeat([this] { build(); }, [this] { clear(); })) {
            tell(StringBuilder::errorGetSkinListFailed());
        }
    }

    void _onLeave(bool) override {
        if (!_list) return;
        // A scroll still under way is stopped before the rows are sent down out of the visible
        // part.
        _list->scrollEngine().stop(true);
        _list->forceScroll(BELOW, 0.2);
    }
    void _onDestroy() override { clear(); }

private:
    void build() {
        const std::string current = StatusAPI::getInstance().getSkinID();
        ScrollList::Articles rows;
        const auto add = [&](const std::string& id, std::string_view name, Owned<Image> picture) {
            // The count of rows so far gives the top: the third row is made at 2 * 116 = 232.
            auto row = make<SkinWindowArticle>(static_cast<double>(rows.size()) * ROW, id, name, std::move(picture),
                                               id == current, [this, id](bool isOn) { notifySkinButtonTap(id, isOn); });
            _articles.push_back(row.get());
            rows.push_back(std::move(row));
        };
        // The default skin must stay first, because _articles.front() is taken for it here and in
        // choose.
        add(std::string(SkinIDUtil::DEFAULT_SKIN_ID), "基本",
            TextureManager::instance().createImage("skin_thumb_default", true));
        for (const auto& skin : _skins) add(skin->skin_id, skin->skin_name, thumbnail(skin->skin_id));
        // Switching the default skin off would only choose it again, so its switch is locked while
        // it is worn.
        _articles.front()->setSwitchTouchable(_articles.front()->skinID != current);
        _articles.back()->hideLine();

        const double height = ROW * static_cast<double>(rows.size());
        const auto shown = std::ranges::find(_articles, current, &SkinWindowArticle::skinID) - _articles.begin();
        // How far to scroll so that the current row stands in the middle: row 5 gives 580 + 58 -
        // 343 = 295. If the current skin is not in the list, shown equals the number of rows, and
        // the remainder turns that into row 0.
        const double middle =
            ROW * static_cast<double>(shown % static_cast<std::ptrdiff_t>(_articles.size())) + ROW / 2 - HEIGHT / 2;
        _list = make<ScrollList>(*this, ScrollList::inWindow(*this, TOP, HEIGHT), height, std::move(rows));
        // The rows start out of sight, and the scroll below brings them to their place.
        _list->content().setY(BELOW);
        _list->show(false);
        // Ten rows are 1160 high and scroll by 464 at most, so row 9 stops there and not at 759.
        // For a short list that limit is negative and the outer max makes it 0, a case in which
        // std::clamp would not be allowed.
        _list->forceScroll(-std::max(std::min(middle, height - 10 - HEIGHT), 0.0));
    }

    void clear() {
        // Pointers first, then the list that owns what they lead to.
        _articles.clear();
        _list.reset();
    }

    static Owned<Image> thumbnail(const std::string& skinId) {
        const auto atlas = SkinThumbTextureManager::instance().getSkinThumbTextureAtlas(
            SkinIDUtil::getSkinThumbTextureAtlasIDFromSkinID(skinId));
        return SkinThumbTextureManager::createImage(atlas ? atlas->texture(skinId) : nullptr, true);
    }

    // Another skin counts once its files are here. The player may leave the window before that.
    void notifySkinButtonTap(const std::string& skinId, bool isOn) {
        Loading::instance().show();
        // Loading may outlast the window, so the later step asks this reference before it touches
        // the window.
        const Ref<SkinWindow> window(*this);
        const auto hideLoading = [] { Loading::instance().hide(); };
        // The default skin needs no loading and is stored at once; the loading display then stays
        // for a moment and hides itself.
        if (!isOn || skinId == SkinIDUtil::DEFAULT_SKIN_ID) {
            choose(std::string(SkinIDUtil::DEFAULT_SKIN_ID));
            CommandUtil::serial(true, manager(), 1.0, hideLoading);
            return;
        }
        const auto load = std::make_shared<PreloadSkinAssetCommand>(
            skinId, PreloadSkinAssetCommand::Options{.force = true, .isCancelable = true});
        // Runs on the manager and not on the window, so that the loading display is hidden even if
        // the window has gone meanwhile.
        CommandUtil::serial(
            true, manager(), load,
            [window, load, skinId] {
                // If the player has left, the choice is dropped and the skin stored before stays.
                if (window && !window->isClosing()) window->loaded(skinId, load->completed());
            },
            0.5, hideLoading);
    }

    void loaded(const std::string& skinId, bool isHere) {
        if (isHere) return choose(skinId);
        // Nothing was stored, so the other switches are still right and only the tapped one goes
        // back.
        for (SkinWindowArticle* row : _articles) {
            if (row->skinID == skinId) row->changeSwitch(false);
        }
    }

    void choose(const std::string& skinId) {
        StatusAPI::getInstance().setSkinID(skinId);
        // Every row is set, which also turns off the skin worn until now.
        for (SkinWindowArticle* row : _articles) row->changeSwitch(row->skinID == skinId);
        // The default switch is free only while another skin is worn.
        _articles.front()->setSwitchTouchable(skinId != SkinIDUtil::DEFAULT_SKIN_ID);
    }

    Skins _skins;
    bool _isFailed;
    std::vector<SkinWindowArticle*> _articles;  // in the list
    Owned<ScrollList> _list;
    // As a member it lasts as long as the window, and so longer than the rows, which _onDestroy
    // clears.
    const SharedPictures::Hold _pictures = SkinThumbTextureManager::instance().hold();
};

}  // namespace

void WindowManager::showSkinWindow(std::vector<std::shared_ptr<SkinManifestContext>> skins, bool isFailed,
                                   OnResult onResult) {
    // If a skin window is already open, the skins and the flag given here go unused.
    if (!answerIfOpen(WindowId::SKIN, onResult)) exchange<SkinWindow>(std::move(onResult), std::move(skins), isFailed);
}
