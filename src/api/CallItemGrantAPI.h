#pragma once

#include <any>

#include "ui/BaseWindow.h"

// Takes one purchase unit of an item. Until the answer is there everything lies under the loading overlay, and the back
// key does nothing. A failure is told to the player and changes nothing.
//
// What was paid for takes effect even if its window has gone before the answer: the steps of a purchase can't hold on to
// the window, and whoever opened the window hears how the purchase ended, not how the window did.
//
//     CallItemGrantAPI::closeWhenGranted(*this, {.itemId = ItemID::CONTINUE, .onGranted = continuePlay});
class CallItemGrantAPI {
public:
    struct Purchase {
        int itemId = 0;
        int checkPointId = -1;  // that the item opens
        void (*onRequest)() = nullptr;
        void (*onGranted)() = nullptr;
        void (*onRefused)() = nullptr;
    };

    // For a window that is there for this purchase: it closes with true and the result.
    static void closeWhenGranted(BaseWindow& window, const Purchase& purchase, std::any result = {});

    // For one that stays and shows what has changed.
    static void start(BaseWindow& window, const Purchase& purchase, std::function<void()> showGranted = {});

    static bool isRunning() { return _isRunning; }

private:
    static void run(const Purchase& purchase, std::function<void(bool isGranted)> ended);

    static inline bool _isRunning = false;
};
