#pragma once

#include <functional>
#include <string>

#include "platform/flow/Command.h"

// Writes the running play to its file, so that it can be resumed, or as over.
class StateSaveTask : public Command {
public:
    explicit StateSaveTask(std::string endType) : _endType(std::move(endType)) {}

    static void save(const char* endType) { std::make_shared<StateSaveTask>(endType)->execute(); }
    // As over, kept together with what that costs or has won: a sudden end between them would lose it or take it twice.
    static void end(const std::function<void()>& outcome);

protected:
    void _implExecute() override;

private:
    std::string _endType;
};
