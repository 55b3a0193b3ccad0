#pragma once

#include <vector>

#include "ui/BaseWindow.h"
#include "ui/LabelBalloonButton.h"
#include "ui/SequentialPageManager.h"
#include "ui/UserSelectorArticle.h"
#include "ui/WindowType.h"

// Lets the player pick friends in a window that is open already, four to a page. It begins without a page:
//
//     _selector = make<UserSelector>(*this, friends, UserSelector::Look{"window_life_request_button_label_request"});
//     _selector->addEventListener(UserSelector::SUBMIT, *this, &LifeRequestWindow::onSubmit);
//     _selector->show();
//
// The window lets go of it in `_onDestroy` and hides it in `_onLeave`.
class UserSelector : public EventDispatcher {
public:
    static inline const EventType SUBMIT{"net.tesslowe.Submit"};  // never sent while nobody is chosen

    struct Look {
        std::string_view submitLabelTextureName;
        std::string_view submitBaseTextureName = WindowButtonType::MEDIUM;
        double top = 196;           // of the first row
        double submitOffsetY = -4;  // beside the usual place of the button
    };
    UserSelector(BaseWindow& window, std::vector<IPersonContext> persons, const Look& look);

    void show(bool useTransition = true) { _pages.gotoSpecifiedPage(0, useTransition); }
    void hide(bool useTransition = true);

    int selectedCount() const;
    std::vector<IPersonContext> getSelectedPersonContexts() const;  // of all pages, in the order of the list
    std::vector<std::string> getSelectedFacebookIds() const;
    LabelBalloonButton& submitButton() { return *_submitButton; }

private:
    ImageBalloonButton& addArrow(std::string_view textureName, double x, double y, double delay, int direction);
    void addPageLabel(double x, double y, double delay);
    void addSubmitButton(const Look& look, double x, double delay);
    void updateSubmitButton() { _submitButton->setTouchable(selectedCount() > 0); }
    void onPage(const SequentialPageEvent& event);

    template <class Function>
    void forPage(int page, Function function);

    BaseWindow& _window;
    std::vector<IPersonContext> _persons;
    std::vector<Owned<UserSelectorArticle>> _articles;
    SequentialPageManager _pages;
    // Parts of the window.
    ImageBalloonButton *_prevButton = nullptr, *_nextButton = nullptr;
    LabelBalloonButton* _submitButton = nullptr;
    EmbedFontText* _pageLabel = nullptr;
};
