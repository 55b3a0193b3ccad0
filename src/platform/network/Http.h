#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/flow/Owner.h"

// One request to a server.
struct HttpRequest {
    using Values = std::vector<std::pair<std::string, std::string>>;

    std::string address;
    Values query = {};               // added to the address
    Values form = {};                // sent with POST; without it the request is the GET of a whole file
    Values headers = {};             // beside the usual ones
    bool isOwnFile = false;          // the address is one that the player's folder gave; no other request leads there
    int patience = usualPatience();  // so many milliseconds without a byte end it

    static int usualPatience();
    static constexpr int SHORT_PATIENCE = 5000;  // for what the game can do without

    std::string fullAddress() const;
    std::string body() const;
};

// The names and values of "a=b&c=d", as addresses, forms and some answers carry them.
std::map<std::string, std::string, std::less<>> readValues(std::string_view text);

struct HttpAnswer {
    enum class Outcome {
        DONE,
        FAILED,  // no answer, one that is cut short, too large or no HTTP or, for a file, any status but 200, which is told
        REFUSED,  // an address that is neither http nor https, or a server that can't prove who it is
    };

    Outcome outcome = Outcome::FAILED;
    int status = 0;
    std::string body = {};

    bool isDone() const { return outcome == Outcome::DONE; }
};

// The way to all servers. Each request ends in exactly one answer, on a later turn of the run loop, unless it is closed
// or its owner goes away before.
class Http : public Owner {
public:
    using Answered = std::function<void(const HttpAnswer&)>;
    using Progress = std::function<void(std::size_t loaded, std::size_t expected)>;  // expected is 0 when unknown

    static constexpr std::size_t LARGEST_ANSWER = 8 << 20, LARGEST_FILE = 64 << 20;  // bytes

    static Http& instance();  // the network, until another one is put in its place
    static void replace(std::unique_ptr<Http> by);

    int send(Owner& owner, HttpRequest request, Answered answered, Progress progress = {});
    void close(int request);

protected:
    virtual void start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) = 0;
    virtual void stop(int /*number*/) {}

private:
    std::set<int> _open;
    int _lastNumber = 0;
};
