#pragma once

#include <string>
#include <string_view>

#include "platform/drawing/Bitmap.h"
#include "platform/flow/EventDispatcher.h"

class WindowManager;

// The ways by which a player posts a result.
struct SocialUtils {
    static std::string shareFacebookLinkUrl();
    static std::string shareImageUrl();

    static void facebookShare(WindowManager* windowManager, std::string name, std::string caption, std::string message,
                              std::string description, std::string linkUrl = {}, std::string imageUrl = {});
    static void sendLine(std::string_view message);

    // By the phone's tweet sheet, whose end `Sharing` reports and which is returned then; otherwise by Twitter's own
    // program, or its page when none has taken over after half a second.
    static EventDispatcher* tweet(std::string_view message, const Bitmap* picture = nullptr);
    static bool tweetByProgram(std::string_view message);  // false while the last attempt is still waiting

    // By the chat program of the platform, which only phones of one kind have.
    static bool getAvailableQarvelChat();
    static void chatQarvel(std::string_view message);

    static Bitmap captureScreen();  // what the system shows above the game, on white
};
