#pragma once

#include "ui/BaseWindow.h"
#include "ui/PageView.h"

// A window around a page of a server. Links of the page may lead out of the game: to the browser, a letter, a post.
class WebViewWindow : public BaseWindow, public PageView::Listener {
public:
    // The label goes with each page that is reported to the statistics.
    WebViewWindow(WindowManager& manager, std::string_view windowId, std::string_view titleTextureName, std::string url,
                  std::string_view label);

    const PageView* page() const { return _page.get(); }  // only while the window is in front

protected:
    virtual void addTitle(std::string_view textureName) { addStaticImage(textureName, localCenterX(), titleY()); }

    void _onInit() override;
    void _onReady(bool) override { openPage(); }
    void _onFront(bool) override { openPage(); }
    void _onBack(bool) override { _page.reset(); }
    void _onLeave(bool) override { _page.reset(); }

    bool _locationWillChange(const std::string& location) override;
    void _loadComplete(const std::string& location) override;
    void errorHandler(const std::string& location) override;
    void forceBack();

private:
    void openPage();
    void placePage();
    bool leaveGame(const std::string& location, const std::string& address);
    void postToWall(const std::string& location);
    void checkHash(const std::string& location);
    void report(const std::string& location) const;

    std::string _title, _url, _label;
    Owned<PageView> _page;
    bool _hasOfferedFacebook = false;
};
