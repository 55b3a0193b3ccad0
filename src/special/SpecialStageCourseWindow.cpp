/*
 * Lists the courses of the current event as buttons, followed by one for the page about the event.
 * The rows are built once the window is ready, from the stage context that has to be loaded
 * before. A tap on a course settles which skin has priority, loading it first if need be, and then
 * goes on to the levels. If no course can be listed, a message takes the place of the list.
 */
#include "api/SkinAPI.h"
#include "api/SpecialStageAPI.h"
#include "assets/PreloadSkinAssetUtil.h"
#include "data/SkinIDUtil.h"
#include "devkit/CommandUtil.h"
#include "media/texts/SpecialStages.h"
#include "special/EventListWindow.h"
#include "ui/Attempts.h"
#include "ui/ImageBalloonButton.h"
#include "ui/LabelBalloonButton.h"
#include "ui/Loading.h"
#include "ui/WindowManager.h"

namespace {

constexpr double ROW = 144, ABOUT_ROW = 140, MIDDLE = 68, LINE_Y = 138;

using Course = SpecialStageDisplayCourseContext;

// A course as a button, with a mark for how far the player is in it.
class SpecialStageCourseWindowArticle : public ScrollListArticle {
public:
    SpecialStageCourseWindowArticle(double top, const Course& course, std::function<void()> onTap)
        : ScrollListArticle(top) {
        const SpecialStageTextureManager& pictures = SpecialStageTextureManager::instance();
        auto& button = create<LabelBalloonButton>();
        button.setLabelTexture(pictures.getStageTexture("course_" + std::to_string(course.courseID)));
        button.simpleSetup(0, MIDDLE, nullptr, true, BaseWindow::SUBMIT_SOUND);
        button.addEventListener(ButtonEvent::TAP, *this, [onTap = std::move(onTap)](const Event&) { onTap(); });

        const SpecialStageAPI& api = SpecialStageAPI::getInstance();
        // A course without progress, or with an empty one, counts as new.
        const bool isNew = !course.progress || course.progress->empty();
        // The order matters: a course that is both complete and clear gets the mark for complete.
        const std::string_view icon = isNew                             ? "icon_new"
                                      : api.getIsCourseComplete(course) ? "icon_complete"
                                      : api.getIsCourseClear(course)    ? "icon_clear"
                                                                        : "";
        if (!icon.empty()) button.addIcon(pictures.getStageTexture(icon), 0, 0, isNew);

        auto line = pictures.createImage("line", true);
        line->moveTo(0, LINE_Y);
        keep(std::move(line));
    }
};

// Leads to the page about the event.
class SpecialStageCourseWindowAboutArticle : public ScrollListArticle {
public:
    SpecialStageCourseWindowAboutArticle(double top, std::function<void()> onTap) : ScrollListArticle(top) {
        auto& button =
            create<ImageBalloonButton>(SpecialStageTextureManager::instance().getStageTexture("about_button"));
        button.simpleSetup({}, 0, MIDDLE, nullptr, true, BaseWindow::SUBMIT_SOUND);
        button.addEventListener(ButtonEvent::TAP, *this, [onTap = std::move(onTap)](const Event&) { onTap(); });
    }
};

// The courses of an event. Each may bring a skin, which is worn in its plays.
class SpecialStageCourseWindow : public EventListWindow {
public:
    SpecialStageCourseWindow(WindowManager& manager, std::string_view eventID)
        : EventListWindow(manager, WindowId::SPECIAL_STAGE_COURSE, {.hasBackButton = true}), _eventID(eventID) {}

protected:
    void _onInit() override {
        EventListWindow::_onInit();
        addEventTitle(_eventID);
    }
    void _onReady(bool) override {
        // The window may become ready more than once, and a list that exists is kept. The second
        // function drops a list that an attempt has left behind.
        if (!_list && !Attempts::repeat([this] { build(); }, [this] { _list.reset(); })) {
            tell(StringBuilder::errorGetSpecialStageCourseListFailed());
        }
    }
    void _backButtonTapHandler() override { manager().showSpecialStageWindow(); }

private:
    void build() {
        ScrollList::Articles rows;
        const auto& event = SpecialStageAPI::getStageContext();
        // Without a stage context the loop doesn't run at all, and the empty rows lead to the
        // message below.
        for (int id = 0; event && id < CoreConfig::SPECIAL_COURSE_NUM; ++id) {
            const auto course = SpecialStageAPI::getInstance().getCourseContext(id);
            if (!course || course->levelVoSet.empty()) continue;
            // The place follows from the rows so far and not from the course ID, so a skipped
            // course leaves no gap: if just courses 0 and 2 have levels, they stand at 0 and 144.
            const double top = ROW * static_cast<double>(rows.size());
            rows.push_back(
                make<SpecialStageCourseWindowArticle>(top, *course, [this, id] { notifyCourseButtonTap(id); }));
        }
        if (rows.empty()) return tell(StringBuilder::errorGetSpecialStageCourseListFailed());

        // With three courses the button about the event starts at 432, and the content is 432 +
        // 140 = 572 high.
        const double coursesHeight = ROW * static_cast<double>(rows.size());
        rows.push_back(make<SpecialStageCourseWindowAboutArticle>(coursesHeight, [this] {
            if (!isClosing()) manager().showSpecialStageAboutWindow(_eventID);
        }));
        addList(std::move(rows), coursesHeight + ABOUT_ROW);
        _list->show();
    }

    void notifyCourseButtonTap(int courseID) {
        if (isClosing()) return;
        const std::string skin = SkinIDUtil::getSkinIDFromCourseID(false, _eventID, courseID);
        // A course without a skin of its own needs no loading. The priority is reset so that the
        // skin of a course opened earlier isn't worn in this one.
        if (!PreloadSkinAssetUtil::existSkin(skin)) {
            SkinAPI::getInstance().resetPrioritySkinID();
            return manager().showSpecialStageSelectWindow(_eventID, courseID);
        }
        const auto load = PreloadSkinAssetUtil::getLoadSkinCommand(skin);
        // The load command is captured as well, so that this step can ask it whether it has
        // completed.
        const auto openLevels = [this, load, skin, courseID] {
            Loading::instance().hide();
            // The overlay is already gone by now. If the player has moved on or the skin didn't
            // arrive, the priority stays as it was and no levels open.
            if (isClosing() || !isInFront() || !load->completed()) return;
            // The skin gets priority after it has been loaded and before the next window opens, so
            // that window already finds it set.
            SkinAPI::getInstance().setPrioritySkinID(skin);
            manager().showSpecialStageSelectWindow(_eventID, courseID);
        };
        fetch(CommandUtil::serial(false, *this, load, openLevels));
    }

    std::string _eventID;
};

}  // namespace

void WindowManager::showSpecialStageCourseWindow(std::string_view eventID, OnResult onResult) {
    // A window that is already open answers the request itself; otherwise the new one takes over
    // the result function.
    if (!answerIfOpen(WindowId::SPECIAL_STAGE_COURSE, onResult)) {
        exchange<SpecialStageCourseWindow>(std::move(onResult), eventID);
    }
}
