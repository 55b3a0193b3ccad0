#include "social/FacebookManager.h"

#include "media/texts/Linking.h"
#include "platform/data/Settings.h"
#include "platform/services/Sharing.h"
#include "ui/WindowManager.h"

EventDispatcher& FacebookManager::dispatcher() {
    static EventDispatcher dispatcher;
    return dispatcher;
}

void FacebookManager::initFacebook() {
    Sharing& sharing = Sharing::instance();
    if (_hasInitFacebook || !sharing.isFacebookSupported()) return;
    sharing.initFacebook(Settings::instance().text("facebook.appId"));
    _hasInitFacebook = true;
}

void FacebookManager::postToWall(WindowManager* windowManager, std::string name, std::string caption, std::string message,
                                 std::string description, std::string linkUrl, std::string imageUrl) {
    initFacebook();
    if (Sharing::instance().isLoggedIn()) {
        Sharing::instance().openFeedDialog({std::move(name), std::move(caption), std::move(message),
                                            std::move(description), std::move(linkUrl), std::move(imageUrl)});
    } else if (windowManager) {
        windowManager->showErrorDialog(StringBuilder::errorFacebookLoginFailed());
    }
}
