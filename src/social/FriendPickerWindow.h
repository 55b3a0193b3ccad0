#pragma once

#include "api/CallAPI.h"
#include "api/MessageAPI.h"
#include "ui/UserSelector.h"

// Lets the player choose among friends whom the server names, and asks those for something.
class FriendPickerWindow : public BaseWindow {
public:
    FriendPickerWindow(WindowManager& manager, std::string_view windowId, const UserSelector::Look& look)
        : BaseWindow(manager, windowId, WindowType::MODAL), _look(look) {}

protected:
    virtual BaseAPI& _friendsAPI() { return MessageAPI::getInstance(); }
    virtual void _fetchFriends() = 0;  // calls that API
    virtual std::string _noFriends() const = 0;
    virtual void _send(const std::vector<IPersonContext>& /*friends*/) {}  // calls `MessageAPI`
    virtual void _sent() {}
    virtual void _submit(const std::vector<IPersonContext>& friends);

    void _onInit() override;
    void _showedParts() override;
    void _onLeave(bool useTransition) override;
    void _onDestroy() override { _friends.reset(); }

private:
    void showFriends(const CallAPI& call);
    static bool wasSent(const CallAPI& call, std::size_t asked);

    UserSelector::Look _look;
    Image* _loading = nullptr;
    Owned<UserSelector> _friends;
};
