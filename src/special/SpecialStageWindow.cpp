/*
 * Lists the open events as banners with the time each has left, and opens the one that is tapped.
 * Once the server time has been waited for, tryToBuild() either builds the list or first fetches
 * missing menu pictures and then comes back to itself. Failures and an empty list end in
 * tellAlone(), which shows a text in a scene without rows. A timer refreshes the times through
 * _rows, whose pointers hold only as long as _list does.
 */
#include "api/SpecialStageAPI.h"
#include "assets/ManifestCommands.h"
#include "assets/ManifestType.h"
#include "data/TextureName.h"
#include "devkit/CommandUtil.h"
#include "media/TextureManager.h"
#include "media/texts/Formats.h"
#include "media/texts/SpecialStages.h"
#include "platform/flow/RunLoop.h"
#include "special/EventListWindow.h"
#include "special/EventName.h"
#include "special/EventPictures.h"
#include "special/SpecialStageApiUtil.h"
#include "special/WaitForServerTime.h"
#include "ui/Attempts.h"
#include "ui/EmbedFontText.h"
#include "ui/ImageBalloonButton.h"
#include "ui/LabelBalloonButton.h"
#include "ui/Loading.h"
#include "ui/WindowManager.h"

namespace {

constexpr double ROW = 186;
constexpr double BUTTON_Y = 72, NOTE_Y = 154, LINE_Y = 180, TEXT_WIDTH = 520, TEXT_SIZE = 22;
constexpr std::string_view SCENE = "window_specialstage_root_scene";
constexpr int REFRESH = 5000;  // milliseconds

// The banner of one event as a button, and how long the event goes on.
class SpecialStageWindowArticle : public ScrollListArticle {
public:
    SpecialStageWindowArticle(double top, SpecialStageInfoContext event, std::function<void(const std::string&)> onTap)
        : ScrollListArticle(top), _event(std::move(event)), _time("", TEXT_WIDTH, 0, true, TEXT_SIZE) {
        const SpecialStageTextureManager& pictures = SpecialStageTextureManager::instance();
        auto rights = TextureManager::makeImage(pictures.getMenuTexture(_event.eventID, "copyright"), true);
        // Lines the picture up with the left end of the text: a width of 200 gives -160, so one
        // that is placed by its middle begins at -260, half of TEXT_WIDTH from the centre.
        rights->moveTo((rights->width() - TEXT_WIDTH) / 2, NOTE_Y);
        keep(std::move(rights));

        // Reads the ID from the row's own copy of the event, so the row has to live as long as its
        // button's listener.
        const auto tapped = [this, onTap = std::move(onTap)](const Event&) { onTap(_event.eventID); };
        const TexturePtr banner = pictures.getMenuTexture(_event.eventID, "menu_button");
        // An event without a banner of its own gets a plain plate with its name written on it.
        if (banner == SpecialStageTextureManager::EMPTY()) {
            auto& button = create<LabelBalloonButton>();
            button.setBaseTexture(pictures.getMenuTexture(_event.eventID, "plate"));
            addEventName(button, _event.eventID);
            button.simpleSetup(0, BUTTON_Y, nullptr, true, BaseWindow::SUBMIT_SOUND);
            button.addEventListener(ButtonEvent::TAP, *this, tapped);
        } else {
            auto& button = create<ImageBalloonButton>(banner);
            button.simpleSetup({}, 0, BUTTON_Y, nullptr, true, BaseWindow::SUBMIT_SOUND);
            button.addEventListener(ButtonEvent::TAP, *this, tapped);
        }

        _time.setHAlign(HAlign::RIGHT);
        _time.moveTo(0, NOTE_Y);
        addChild(_time);
        updatePeriodTime();
    }

    void addLine() {
        auto line = TextureManager::instance().createImage("window_specialstage_root_list_line", true);
        line->moveTo(0, LINE_Y);
        keep(std::move(line));
    }
    void updatePeriodTime() {
        // An event without a known end counts as -1 and shows no time, just like one that is over;
        // exactly 0 is still written out.
        const std::int64_t left = SpecialStageAPI::getInstance().getEventEndTime(_event.eventID).value_or(-1);
        _time.setText(left < 0 ? "" : "(" + StringBuilder::timeLeft(left) + ")");
    }

private:
    SpecialStageInfoContext _event;
    EmbedFontText _time;
};

// The events that are on now.
class SpecialStageWindow : public EventListWindow {
public:
    explicit SpecialStageWindow(WindowManager& manager) : EventListWindow(manager, WindowId::SPECIAL_STAGE, {}) {}

protected:
    void _onInit() override {
        EventListWindow::_onInit();
        TextureManager::instance().loadTextureAtlas(TextureName::WINDOW_SPECIAL_STAGE);
        addStaticImage("window_specialstage_root_label_title", localCenterX(), titleY());
        RunLoop& loop = RunLoop::instance();
        // The timer and the return to the app both lead to updateTimes(), so the times are put
        // right at once on return instead of up to five seconds later. Before the list is built
        // there are no rows and the call does nothing.
        loop.setTimer(*this, REFRESH, [this] { updateTimes(); }, true);
        loop.addEventListener(RunLoop::ACTIVATE, *this, [this](const Event&) { updateTimes(); });
    }

    void _onReady(bool) override {
        // Waiting comes first because build() refuses to list events while the server clock is
        // unknown.
        CommandUtil::serial(true, *this, std::make_shared<WaitForServerTime>(), [this] { tryToBuild(); });
    }

private:
    void tryToBuild() {
        // This is reached when the window is ready and again after a fetch; the check for _list
        // keeps a second list from being built over the first.
        if (isClosing() || isHiding() || _list) return;
        const auto begin = [this] { eventPictures::isMenuComplete() ? build() : fetchPictures(); };
        // clear() is handed over as well, so that pointers and list can both be dropped before
        // another go.
        if (!Attempts::repeat(begin, [this] { clear(); })) tellAlone(StringBuilder::errorGetSpecialStageListFailed());
    }

    // An event may have come while the player stood before the courses of another.
    void fetchPictures() {
        // The steps run in order: the manifest is updated, the menu pictures are loaded, and then
        // the loading sign goes and tryToBuild() looks again at whether the menu is complete.
        const auto flow =
            CommandUtil::serial(false, *this, std::make_shared<UpdateManifestCommand>(ManifestType::COMMON));
        flow->add(eventPictures::loadMenu());
        flow->add({[this] {
            Loading::instance().hide();
            tryToBuild();
        }});
        fetch(flow);
    }

    void build() {
        if (!serverClock::isKnown()) return tellAlone(StringBuilder::errorGetSpecialStageListFailed());
        const auto events = SpecialStageAPI::getInstance().getOpenSpecialStageInfoContextList();
        if (events.empty()) return tellAlone(StringBuilder::noSpecialStageList());

        const auto open = [this](const std::string& id) {
            // A tap that arrives while the window is closing is dropped, so it starts no fetch.
            if (!isClosing()) fetch(SpecialStageApiUtil::getOpenEvent(id, manager()));
        };
        ScrollList::Articles rows;
        for (const SpecialStageInfoContext& event : events) {
            // The line is added to the row before, once another follows, so the last row has none.
            if (!_rows.empty()) _rows.back()->addLine();
            // Rows start at 0, 186 and 372, and three of them make a list 558 high; the scene gets
            // TOP on top of that.
            auto row = make<SpecialStageWindowArticle>(ROW * static_cast<double>(rows.size()), event, open);
            _rows.push_back(row.get());
            rows.push_back(std::move(row));
        }
        const double height = ROW * static_cast<double>(rows.size());
        addScene(SCENE, TOP + height);
        addList(std::move(rows), height);
        _list->show();
    }

    // The timer goes on running, so pointers left in _rows would lead updateTimes() to rows that
    // went with the list.
    void clear() {
        _rows.clear();
        _list.reset();
    }

    void tellAlone(const std::string& text) {
        tell(text);
        // With no rows the scene is only as high as the part above the list.
        addScene(SCENE, TOP);
    }

    void updateTimes() {
        for (SpecialStageWindowArticle* row : _rows) row->updatePeriodTime();
    }

    std::vector<SpecialStageWindowArticle*> _rows;  // of the list
};

}  // namespace

void WindowManager::showSpecialStageWindow(OnResult onResult) {
    if (!answerIfOpen(WindowId::SPECIAL_STAGE, onResult)) exchange<SpecialStageWindow>(std::move(onResult));
}
