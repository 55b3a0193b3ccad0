#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/flow/Owner.h"

// Opens pages and letters in the programs of the system. Other kinds of addresses are refused, since some come from a
// server.
class Browser : public Owner {
public:
    static Browser& instance();

    bool open(const std::string& address);  // false when there is nothing that could take it
    // Tells later whether a program took it.
    void open(const std::string& address, Owner& owner, std::function<void(bool isTaken)> answered);

    // For tests: nothing is opened, only noted.
    bool isSilent = false;
    bool takes = true;  // what it says then
    std::vector<std::string> opened, refused;

private:
    struct Opener {
        int process;
        std::int64_t started;
        Ref<Owner> owner;
        std::function<void(bool)> answered;
    };

    int start(const std::string& address);  // the process; 0 when there is none
    bool note(const std::string& address);
    void watch(Opener opener);
    void look();

    std::vector<Opener> _openers;
    int _timer = 0;
};
