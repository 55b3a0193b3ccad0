/*
 * Turns steps and jumps into a change of page, storing the new state before the event that copies
 * it is sent.
 */
#include "ui/SequentialPageManager.h"

void SequentialPageManager::step(int direction, bool loop, bool useTransition) {
    int page = _newPageIndex + direction;
    if (page < 0 || page >= _pageCount) {
        if (!loop) return;
        // With 3 pages, a step on from 2 leads to 0, and one back from 0 to 2.
        page = page < 0 ? _pageCount - 1 : 0;
    }
    change(page, direction > 0, useTransition);
}

void SequentialPageManager::change(int page, bool isForward, bool useTransition) {
    if (page == _newPageIndex) return;
    _oldPageIndex = std::exchange(_newPageIndex, page);
    _isForward = isForward;
    _useTransition = useTransition;
    dispatchEvent(SequentialPageEvent(*this));
}
