#pragma once

#include <functional>
#include <optional>

#include "FullDisk.h"
#include "server/ServerHttp.h"

// Loses every tenth answer after it was counted, lets some questions fail while they are answered, fills the disk for a
// while, and ends the game with one of its questions.
class BadConnection : public ServerHttp {
public:
    using Watch = std::function<void(std::string_view address, const std::function<void()>& answer)>;

    BadConnection(GameServer& server, std::size_t questions, Watch watch)
        : ServerHttp(server), _server(server), _left(questions), _watch(std::move(watch)) {}

protected:
    void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) override;

private:
    void fillDisk();
    void failWithin();

    std::optional<FullDisk> _disk;
    GameServer& _server;
    std::size_t _left;
    Watch _watch;
};
