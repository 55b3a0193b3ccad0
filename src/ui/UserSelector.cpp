/*
 * Spreads persons over pages of four rows and lets them be chosen across all pages. The
 * constructor puts the rows, arrows, label and button into the window at once; after that, show,
 * hide and the arrows ask the page manager for a page, and its event makes onPage send the old
 * rows out and bring the new ones in. Articles and persons share their index, which is how a
 * choice is turned back into persons. The submit button follows the number chosen, counted again
 * at each change of a row.
 */
#include "ui/UserSelector.h"

#include <algorithm>

#include "devkit/ArrayUtil.h"
#include "ui/ImageBalloonButton.h"
#include "ui/LabelBalloonButton.h"

namespace {

constexpr int ROWS = 4;
constexpr double ROW_HEIGHT = 111;
constexpr double STEP = 0.08, TURN_STEP = 0.04;  // from one row to the next
constexpr double ARROW_X = 266, ARROW_Y = 216.5, LABEL_Y = 474, SUBMIT_Y = 569;

int pageCount(std::size_t persons) {
    // Rounds up: 9 persons give (9 + 3) / 4 = 3 pages, and none gives 0.
    return (static_cast<int>(persons) + ROWS - 1) / ROWS;
}

std::string pageText(int page, int count) {
    return std::to_string(page + 1) + " / " + std::to_string(count) + " ページ";
}

}  // namespace

// The page count is read from the member, since the parameter has been moved from; this needs
// _persons declared before _pages.
UserSelector::UserSelector(BaseWindow& window, std::vector<IPersonContext> persons, const Look& look)
    : _window(window), _persons(std::move(persons)), _pages(pageCount(_persons.size())) {
    const double center = window.localCenterX();
    for (std::size_t i = 0; i < _persons.size(); ++i) {
        // Index 6 is row 2 of the second page, at the same height as index 2: 196 + 222 = 418 with
        // the default top.
        const double row = static_cast<double>(i % ROWS);
        auto& article =
            *_articles.emplace_back(make<UserSelectorArticle>(_persons[i], Point{center, look.top + row * ROW_HEIGHT}));
        article.addEventListener(ButtonEvent::CHANGE, *this, &UserSelector::updateSubmitButton);
        window.addChild(article);
        // The first page waits above, where rows go when the whole selector leaves, and the others
        // at the right, where rows go on a turn back.
        article.leave(i < ROWS ? UserSelectorArticle::Side::ABOVE : UserSelectorArticle::Side::RIGHT, false);
    }
    const std::vector<double> delays = ArrayUtil::shuffle(ArrayUtil::step(4, 0, STEP));
    _prevButton = &addArrow("window_common_userlist_prev_button", center - ARROW_X, look.top + ARROW_Y, delays[0], -1);
    _nextButton = &addArrow("window_common_userlist_next_button", center + ARROW_X, look.top + ARROW_Y, delays[1], 1);
    addPageLabel(center, look.top + LABEL_Y, delays[2]);
    addSubmitButton(look, center, delays[3]);
    // Connected last, because onPage uses the arrows and the label.
    _pages.addEventListener(SequentialPageEvent::CHANGE, *this, &UserSelector::onPage);
}

ImageBalloonButton& UserSelector::addArrow(std::string_view textureName, double x, double y, double delay,
                                           int direction) {
    auto arrow = make<ImageBalloonButton>();
    arrow->simpleSetup(textureName, 0, 0, nullptr, false, BaseWindow::SUBMIT_SOUND);
    arrow->addEventListener(ButtonEvent::TAP, *this, [this, direction](const Event&) {
        direction < 0 ? _pages.gotoPrevPage() : _pages.gotoNextPage();
    });
    return _window.addEntity(std::move(arrow), x, y, {true, delay});
}

// The text keeps its middle, whatever it says: its place is that of what holds it.
void UserSelector::addPageLabel(double x, double y, double delay) {
    auto holder = make<Sprite>();
    _pageLabel = &holder->create<EmbedFontText>("", 0, 0, true, 26, TextColor::NORMAL);
    _window.addEntity(std::move(holder), x, y, {true, delay});
}

void UserSelector::addSubmitButton(const Look& look, double x, double delay) {
    auto button = make<LabelBalloonButton>(look.submitBaseTextureName, look.submitLabelTextureName);
    button->tapSoundId = BaseWindow::SUBMIT_SOUND;
    button->addEventListener(ButtonEvent::TAP, *this, [this](const Event&) {
        // A tap while the window is closing sends nothing.
        if (!_window.isClosing()) dispatchEventWith(SUBMIT);
    });
    _submitButton = &_window.addEntity(std::move(button), x, look.top + SUBMIT_Y + look.submitOffsetY, {true, delay});
}

void UserSelector::hide(bool useTransition) {
    // This must come before the arrows are switched off: at −1 the page is neither first nor last,
    // so onPage makes both arrows touchable.
    _pages.gotoSpecifiedPage(-1, useTransition);
    _prevButton->setTouchable(false);
    _nextButton->setTouchable(false);
}

int UserSelector::selectedCount() const {
    return static_cast<int>(
        std::ranges::count_if(_articles, &UserSelectorArticle::isSelected, &Owned<UserSelectorArticle>::operator*));
}

std::vector<IPersonContext> UserSelector::getSelectedPersonContexts() const {
    std::vector<IPersonContext> selected;
    for (std::size_t i = 0; i < _articles.size(); ++i) {
        if (_articles[i]->isSelected()) selected.push_back(_persons[i]);
    }
    return selected;
}

std::vector<std::string> UserSelector::getSelectedFacebookIds() const {
    std::vector<std::string> ids;
    for (const IPersonContext& person : getSelectedPersonContexts()) ids.push_back(person.fbID);
    return ids;
}

template <class Function>
void UserSelector::forPage(int page, Function function) {
    if (page < 0) return;
    // The last page may be short: with 9 articles, page 2 runs from 8 to min(12, 9), a single row.
    const auto first = static_cast<std::size_t>(page * ROWS), end = std::min(first + ROWS, _articles.size());
    for (std::size_t i = first; i < end; ++i) function(*_articles[i]);
}

void UserSelector::onPage(const SequentialPageEvent& event) {
    using Side = UserSelectorArticle::Side;
    const bool isWhole = event.oldPageIndex < 0 || event.newPageIndex < 0;  // the selector comes or goes
    const Side side = isWhole ? Side::ABOVE : event.isForward ? Side::LEFT : Side::RIGHT;
    forPage(event.oldPageIndex, [&](UserSelectorArticle& article) { article.leave(side, event.useTransition); });

    std::vector<UserSelectorArticle*> coming;
    forPage(event.newPageIndex, [&](UserSelectorArticle& article) { coming.push_back(&article); });
    double delay = 0;
    // The rows enter in shuffled order, one step apart: on a turn after 0, 0.04, 0.08 and 0.12,
    // and twice as far apart when the selector appears.
    for (UserSelectorArticle* article : ArrayUtil::shuffle(coming)) {
        article->enter(isWhole, delay, event.useTransition);
        delay += isWhole ? STEP : TURN_STEP;
    }

    _prevButton->setTouchable(!event.isFirstPage);
    _nextButton->setTouchable(!event.isLastPage);
    // When the selector leaves, the label keeps its text; −1 would read as page 0.
    if (event.newPageIndex >= 0) _pageLabel->setText(pageText(event.newPageIndex, event.pageCount));
}
