#pragma once

// The life that is at stake while a lost play may still be continued.
class LifeAPIUtil {
public:
    LifeAPIUtil() = delete;

    static void onTurnEnd();  // a play was lost
    static void onGiveUp();   // for good
    static void onContinueWindowClose(bool isContinue);
};
