/*
 * Checks Http against a small server on this machine, which runs in its own thread and gives each
 * connection the next prepared reply. Tests send through ask, which collects the answers in the
 * fixture, and wait turns the loop until enough have come. A getaddrinfo defined here holds up one
 * name, to show that closing doesn't wait for a lookup. The last test puts SilentHttp in place of
 * the real one and needs no server.
 */
#include "platform/network/Http.h"

#include <arpa/inet.h>
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <semaphore>
#include <string_view>

#include "platform/RealTime.h"
#include "platform/data/Files.h"
#include "platform/network/SilentHttp.h"

constexpr std::string_view SLOW_NAME = "slow.test";
static std::binary_semaphore slowNameMayBeFound{0};
// Atomic, because the lookup may run on another thread than the test that reads it.
static std::atomic<bool> isSlowNameFound = false;

// In place of the system's own: one name isn't found until the test allows it.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    // The system allows a null name, which must not reach the comparison.
    if (name && name == SLOW_NAME) {
        // The limit keeps a lookup that is not released from hanging for ever.
        slowNameMayBeFound.try_acquire_for(std::chrono::seconds(20));
        isSlowNameFound = true;
        return EAI_NONAME;
    }
    // RTLD_NEXT looks past this definition. Asking for the name in the ordinary way could find
    // this function again and recurse without end.
    static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return real(name, service, hints, found);
}

namespace {

// Gives each visitor the next of its replies, raw, and keeps what he said.
class Server {
public:
    explicit Server(std::vector<std::string> replies) {
        // The port stays 0, so the system picks a free one at bind, and getsockname then tells
        // which.
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof(address);
        _socket = socket(AF_INET, SOCK_STREAM, 0);
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(_socket, 8);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        _root = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        // Started last, when the socket is listening and the address is known, so a visitor can't
        // come too early.
        _thread = std::thread([this, replies = std::move(replies)] {
            for (const std::string& reply : replies) serve(reply);
        });
    }
    ~Server() {
        // Wakes a thread that waits in accept or poll, which would otherwise block join when fewer
        // visitors came than there are replies. The socket is closed after join, since the thread
        // uses it until then.
        shutdown(_socket, SHUT_RDWR);
        _thread.join();
        for (const int visitor : _silent) close(visitor);
        close(_socket);
    }

    const std::string& root() const { return _root; }
    std::string heard;
    std::counting_semaphore<> hasAnswered{0};

private:
    void serve(const std::string& reply) {
        const int visitor = accept(_socket, nullptr, nullptr);
        if (visitor < 0) return;
        char buffer[4096];
        const ssize_t length = recv(visitor, buffer, sizeof(buffer), 0);
        // A failed recv returns -1, which would turn into an enormous size.
        heard.append(buffer, static_cast<std::size_t>(std::max<ssize_t>(length, 0)));
        // An empty reply plays the silent server. The connection stays open until the destructor,
        // as closing it would already be an answer of a kind.
        if (reply.empty()) {
            _silent.push_back(visitor);
            return;
        }
        // Without the flag, a visitor who has already hung up would cause SIGPIPE and end the
        // whole test program.
        send(visitor, reply.data(), reply.size(), MSG_NOSIGNAL);
        if (reply.find("keep-alive") != std::string::npos) hearAnother(visitor);
        close(visitor);
        hasAnswered.release();
    }
    // Who asks again on the same connection gets no answer.
    void hearAnother(int visitor) {
        std::array<pollfd, 2> next{{{visitor, POLLIN}, {_socket, POLLIN}}};
        // Waits without limit for more on this connection or for a new visitor. The new one is
        // left for the next accept.
        poll(next.data(), next.size(), -1);
        char buffer[4096];
        if (next[0].revents != 0) {
            heard.append(buffer,
                         static_cast<std::size_t>(std::max<ssize_t>(recv(visitor, buffer, sizeof(buffer), 0), 0)));
        }
    }

    int _socket;
    std::string _root;
    std::thread _thread;
    std::vector<int> _silent;
};

// The announced length is separate from the body, so that a reply can break off early.
std::string reply(const std::string& status, const std::string& body, std::size_t announced) {
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(announced) + "\r\nConnection: close\r\n\r\n" +
           body;
}

struct HttpTest : testing::Test, Owner {
    std::vector<HttpAnswer> answers;

    int ask(HttpRequest request, Http::Progress progress = {}) {
        return Http::instance().send(
            *this, std::move(request), [this](const HttpAnswer& answer) { answers.push_back(answer); },
            std::move(progress));
    }
    void wait(std::size_t count) {
        passUntil([&] { return answers.size() >= count; });
        // Also fails when more answers came than were asked for.
        ASSERT_EQ(answers.size(), count);
    }
    using Outcome = HttpAnswer::Outcome;
};

TEST_F(HttpTest, GetsAWholeFileOrNothing) {
    // The length is given because the zero byte would end the text, and the literal is split
    // because a, b and c would count as digits of the hex escape.
    const Server server({reply("200 OK",
                               std::string("\0\xFF"
                                           "abc",
                                           5),
                               5),
                         reply("404 Not Found", "sorry", 5), reply("200 OK", "cut", 9)});
    std::size_t loaded = 0, expected = 0;
    ask({server.root() + "/a"}, [&](std::size_t now, std::size_t all) { loaded = now, expected = all; });
    wait(1);
    EXPECT_EQ(answers[0].outcome, Outcome::DONE);
    EXPECT_EQ(answers[0].body, std::string("\0\xFF"
                                           "abc",
                                           5));
    EXPECT_EQ(loaded, 5U);
    EXPECT_EQ(expected, 5U);

    ask({server.root() + "/b"});
    wait(2);
    EXPECT_EQ(answers[1].outcome, Outcome::FAILED);
    EXPECT_EQ(answers[1].status, 404);
    EXPECT_EQ(answers[1].body, "") << "an error page is no picture";

    // Announces 9 bytes but sends 3 and hangs up, so the part that arrived may not pass for the
    // file.
    ask({server.root() + "/c"});
    wait(3);
    EXPECT_EQ(answers[2].outcome, Outcome::FAILED);
}

TEST_F(HttpTest, PostsAFormAndLeavesTheStatusToTheCaller) {
    const Server server({reply("503 Busy", "{}", 2)});
    // The second list goes into the address and the third into the body, which makes it a POST.
    // Unlike the 404 of a plain request above, the 503 counts as done and keeps its status.
    ask({server.root() + "/api", {{"q", "円 &"}}, {{"data", "a+b=円"}}});
    wait(1);
    EXPECT_EQ(answers[0].outcome, Outcome::DONE);
    EXPECT_EQ(answers[0].status, 503);
    EXPECT_NE(server.heard.find("POST /api?q=%E5%86%86%20%26 "), std::string::npos) << server.heard;
    EXPECT_NE(server.heard.find("application/x-www-form-urlencoded"), std::string::npos);
    EXPECT_NE(server.heard.find("data=a%2Bb%3D%E5%86%86"), std::string::npos);
}

TEST_F(HttpTest, SaysNothingTwiceByItself) {
    const std::string kept = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: keep-alive\r\n\r\nok";
    // The first reply offers to keep the connection, but the server gives no answer to a second
    // question there. If the client used it and then asked again on a new one, three POSTs would
    // be heard instead of two.
    const Server server({kept, reply("200 OK", "ok", 2)});
    for (const std::size_t question : {1, 2}) {
        ask({server.root(), {}, {{"data", "give"}}});
        wait(question);
    }
    std::size_t told = 0;
    for (std::size_t i = server.heard.find("POST"); i != std::string::npos; i = server.heard.find("POST", i + 1)) {
        ++told;
    }
    EXPECT_EQ(told, 2U);
}

TEST_F(HttpTest, GivesUpOnASilentServer) {
    const Server server({""});
    ask({server.root()});
    // The limit is reached between 29.9 and 30.1 seconds of the loop's time, which is moved by
    // hand, so the test doesn't really wait.
    RunLoop::instance().advanceMilliseconds(29'900);
    EXPECT_TRUE(answers.empty());
    RunLoop::instance().advanceMilliseconds(200);
    ASSERT_EQ(answers.size(), 1U);
    EXPECT_EQ(answers[0].outcome, Outcome::FAILED);
}

TEST_F(HttpTest, EndsWhatIsTooLargeOrNoHttpAsAFailure) {
    const std::string large(Http::LARGEST_ANSWER, 'x');
    const Server server({reply("200 OK", large, large.size()), reply("200 OK", large + "x", large.size() + 1),
                         reply("200 OK", large + "x", large.size() + 1), "rubbish\r\n\r\n", "HTTP/9.9 ?\r\n\r\n"});
    const HttpRequest form{server.root(), {}, {{"data", "1"}}};
    // Matches the replies one by one: a form may get exactly the largest size, and one byte more
    // is a failure. The third case gets that same larger reply without a form and is done.
    const std::pair<HttpRequest, Outcome> cases[]{{form, Outcome::DONE},
                                                  {form, Outcome::FAILED},
                                                  {{server.root()}, Outcome::DONE},
                                                  {form, Outcome::FAILED},
                                                  {form, Outcome::FAILED}};
    for (const auto& [request, outcome] : cases) {
        ask(request);
        wait(answers.size() + 1);
        EXPECT_EQ(answers.back().outcome, outcome) << answers.size();
    }
}

TEST_F(HttpTest, HasAnAnswerOfThisMachineWithinTwoFrames) {
    Server server({reply("200 OK", "a", 1)});
    ask({server.root()}, {});
    for (int frame = 0; frame < 2; ++frame) {
        server.hasAnswered.try_acquire_for(std::chrono::seconds(1));  // as it would at once on a machine that is free
        // Frames moved by hand take no real time, so the pause gives other threads what a frame
        // would.
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
        RunLoop::instance().advanceFrame();
    }
    EXPECT_EQ(answers.size(), 1U);
}

TEST_F(HttpTest, ClosesWithoutWaitingForAName) {
    const int request = ask({"http://" + std::string(SLOW_NAME)});
    RunLoop::instance().advanceFrame();
    Http::instance().close(request);
    RunLoop::instance().advanceFrame();
    // Must return while the lookup is still held up. Had it waited for the name, the flag would be
    // set by now.
    Http::replace(std::make_unique<SilentHttp>());
    EXPECT_FALSE(isSlowNameFound);
    slowNameMayBeFound.release();
}

TEST_F(HttpTest, ReportsNothingOnceClosed) {
    const Server server({reply("200 OK", "a", 1), reply("200 OK", "b", 1)});
    const int closed = ask({server.root()});
    ask({server.root()});
    Http::instance().close(closed);
    wait(1);
    // Time for a late answer of the closed request to show up.
    RunLoop::instance().advanceFrames(20);
    EXPECT_EQ(answers.size(), 1U);
}

TEST_F(HttpTest, RefusesOtherKindsOfAddresses) {
    ask({"file:///etc/passwd"});
    wait(1);
    EXPECT_EQ(answers[0].outcome, Outcome::REFUSED);
    EXPECT_EQ(answers[0].body, "");

    ASSERT_TRUE(Files::player().write("static/own", "mine"));
    const std::string own = Files::player().address("static/own");
    ask({own});
    wait(2);
    EXPECT_EQ(answers[1].outcome, Outcome::REFUSED) << "a page or a picture could name it";
    // The same address is accepted once the caller's own code marks it as its own file.
    ask({.address = own, .isOwnFile = true});
    EXPECT_EQ(answers.size(), 2U) << "never inside the call";
    wait(3);
    EXPECT_EQ(answers[2].body, "mine");
}

TEST_F(HttpTest, HasASilentVersion) {
    auto silent = std::make_unique<SilentHttp>();
    // Set before the move, which gives the object away. The answer is found by the address without
    // its parameters, so the request with a page gets it too.
    silent->answer("http://a/known", {Outcome::DONE, 200, "answer"});
    Http::replace(std::move(silent));
    ask({"http://a/known", {{"page", "1"}}});
    ask({"http://a/unknown"});
    Http::instance().close(ask({"http://a/known"}));
    EXPECT_TRUE(answers.empty());
    RunLoop::instance().advanceFrame();
    ASSERT_EQ(answers.size(), 2U);
    EXPECT_EQ(answers[0].body, "answer");
    EXPECT_EQ(answers[1].outcome, Outcome::FAILED);
}

}  // namespace
