/*
 * Keeps one current root and falls back to a silent one, so callers needn't test for null.
 */
#include "ui/IRootView.h"

IRootView*& IRootView::current() {
    static IRootView* root = nullptr;
    return root;
}

IRootView& IRootView::instance() {
    static IRootView silent;
    return current() ? *current() : silent;
}

IRootView::~IRootView() {
    // A root that has since taken over stays current.
    if (current() == this) current() = nullptr;
}

void IRootView::becomeInstance() {
    current() = this;
}

CommandPtr IRootView::setLoadingMessage(std::string_view) {
    return std::make_shared<Command>();
}
