#pragma once

#include <optional>

#include "net/APIConnecter.h"
#include "net/Todo.h"

// Something that the server has to hear of, if need be much later. It is noted in the queue before it is sent, and only
// the server's yes takes it out; until then each replay of the queue sends it again. For that a new kind needs a line in
// `taskIn` of TaskQueue.cpp.
class BaseTask : public Todo {
public:
    static inline const EventType OVER{"over"};  // for the queue, however it ended

    static bool isOnItsWay(int row);

    void takeFromQueue(int row) { _row = row; }

protected:
    static constexpr int RETRIES = 3;

    BaseTask(std::string_view path, int retries) : _path(path), _retries(retries) {}

    void _note(std::string_view name, std::string_view type, const Json& context);  // in the queue
    void _send(Json body);

    virtual void _accepted(const Json& data) = 0;
    virtual void _refused(const APIErrorEvent& event) = 0;
    virtual void _unreachable() = 0;  // also after the last retry
    void _forget();                   // takes it out of the queue

    // Whether a sudden end may bring it back to the queue, though the server has it.
    virtual bool _mayComeBack() const { return false; }

private:
    void sendAgain();
    void accepted();
    void failed(const APIErrorEvent& event);
    void refused(const APIErrorEvent& event);
    void stopped();
    void end();

    std::string_view _path;
    int _retries;
    Json _body;
    int _row = 0;  // of the queue; 0 for none
    std::optional<APIConnecter> _connecter;
};
