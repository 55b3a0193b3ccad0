/*
 * Keeps the current and the previous page index and announces each change through an event. The
 * goto methods all end in the private change, which ignores a request for the page already shown.
 * The event copies the manager's state, so that a listener need not ask for it.
 */
#pragma once

#include "platform/flow/EventDispatcher.h"

// Which of several pages is shown; −1 is none. Whoever shows the pages listens for each change.
class SequentialPageManager : public EventDispatcher {
public:
    explicit SequentialPageManager(int pageCount) : _pageCount(pageCount) {}

    // The direction follows from the indices: 2 to 0 is backward, −1 to 0 forward. The page isn't
    // checked against the count, which lets −1 through to show none.
    void gotoSpecifiedPage(int page, bool useTransition = true) { change(page, page > _newPageIndex, useTransition); }
    // Without loop, a step beyond the last page does nothing; with it, the step from the last page
    // to 0 still counts as forward.
    void gotoNextPage(bool loop = false, bool useTransition = true) { step(1, loop, useTransition); }
    void gotoPrevPage(bool loop = false, bool useTransition = true) { step(-1, loop, useTransition); }

    int pageCount() const { return _pageCount; }
    int newPageIndex() const { return _newPageIndex; }
    int oldPageIndex() const { return _oldPageIndex; }
    bool isFirstPage() const { return _newPageIndex == 0; }
    // The first test keeps −1 from passing as the last page when the count is 0.
    bool isLastPage() const { return _newPageIndex >= 0 && _newPageIndex == _pageCount - 1; }
    bool isForward() const { return _isForward; }
    bool useTransition() const { return _useTransition; }

private:
    void step(int direction, bool loop, bool useTransition);
    void change(int page, bool isForward, bool useTransition);

    int _pageCount;
    int _newPageIndex = -1, _oldPageIndex = -1;
    bool _isForward = true, _useTransition = true;
};

class SequentialPageEvent : public Event {
public:
    static inline const EventType CHANGE{"net.tesslowe.Change"};

    explicit SequentialPageEvent(const SequentialPageManager& pages)
        : Event(CHANGE), pageCount(pages.pageCount()), newPageIndex(pages.newPageIndex()),
          oldPageIndex(pages.oldPageIndex()), isFirstPage(pages.isFirstPage()), isLastPage(pages.isLastPage()),
          isForward(pages.isForward()), useTransition(pages.useTransition()) {}

    int pageCount, newPageIndex, oldPageIndex;
    bool isFirstPage, isLastPage, isForward, useTransition;
};
