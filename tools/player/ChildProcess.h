#pragma once

#include <sys/types.h>

#include <functional>
#include <string>

// A process that goes on as a copy of this one, and says in lines what it does until it ends. To be made before there are
// other threads.
struct ChildProcess {
    using Work = std::function<void(int out)>;  // doesn't return

    static ChildProcess start(const Work& work);
    static void say(int out, const std::string& line);

    std::string readAll(int* status = nullptr) const;  // waits for its end; 0 for one of its own will

    pid_t process = -1;
    int lines = -1;  // to read
};
