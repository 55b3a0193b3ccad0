#include "server/ServerListener.h"

#include <httplib.h>
#include <openssl/crypto.h>

#include <chrono>
#include <condition_variable>
#include <cstdio>

#include "server/Places.h"

namespace {

constexpr const char *THIS_MACHINE = "127.0.0.1", *USER = "game";
constexpr std::size_t LARGEST_QUESTION = 4 * 1024 * 1024;

std::int64_t now() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

}  // namespace

struct ServerListener::Connections {
    Connections();

    int bind(int port);  // 0 when the machine gives none
    bool isWelcome(const httplib::Request& request) const;
    void answer(const httplib::Request& request, const std::string& form, httplib::Response& response);
    void send(const ServerAnswer& answer, httplib::Response& response);
    void end();

    std::string address, proof;  // its own, and that of knowing the key
    httplib::Server http;
    socket_t door = INVALID_SOCKET;  // at which callers wait
    std::unique_ptr<GameServer> server;
    std::mutex lock;
    std::condition_variable ending;
    bool isEnding = false;
};

ServerListener::Connections::Connections() {
    http.set_tcp_nodelay(true);
    http.set_socket_options([this](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
        door = socket;
    });
    http.set_idle_interval(std::chrono::milliseconds(100));  // see Places
    http.set_payload_max_length(LARGEST_QUESTION);
    http.set_keep_alive_max_count(1);  // a connection that waits for more would hold up the end of the game
    http.Get(".*",
             [this](const httplib::Request& request, httplib::Response& response) { answer(request, "", response); });
    // Read piece by piece, because a form that is read at once may have 8 KB only.
    http.Post(".*",
              [this](const httplib::Request& request, httplib::Response& response, const httplib::ContentReader& read) {
                  std::string form;
                  read([&form](const char* bytes, std::size_t count) {
                      form.append(bytes, count);
                      return true;
                  });
                  answer(request, form, response);
              });
}

int ServerListener::Connections::bind(int port) {
    if (port <= 0 || !http.bind_to_port(THIS_MACHINE, port)) {
        http.stop();  // it would never listen after a port that is taken
        port = std::max(http.bind_to_any_port(THIS_MACHINE), 0);
    }
    listen(door, SOMAXCONN);  // a sixth caller at once would have to call again after a second
    http.new_task_queue = [port] { return std::make_unique<Places>(port).release(); };
    return port;
}

// A page can lead its own name to this machine, and any page can send a form; browsers then say whose it is.
bool ServerListener::Connections::isWelcome(const httplib::Request& request) const {
    const std::string origin = request.get_header_value("Origin"), given = request.get_header_value("Authorization");
    const bool isForeign =
        "http://" + request.get_header_value("Host") != address || (!origin.empty() && origin != address);
    const bool isProven = given.size() == proof.size() && CRYPTO_memcmp(given.data(), proof.data(), proof.size()) == 0;
    return !isForeign && (isProven || !request.path.starts_with(GameServer::GAME));
}

void ServerListener::Connections::answer(const httplib::Request& request, const std::string& form,
                                         httplib::Response& response) {
    if (!isWelcome(request)) return send({.status = 403}, response);
    if (!server) return send({.status = 503}, response);
    const std::size_t mark = request.target.find('?');
    const PageVisit visit{mark == std::string::npos ? "" : request.target.substr(mark + 1),
                          request.get_header_value("Authorization")};
    send(server->answer(request.path, form, now(), visit), response);
}

void ServerListener::Connections::send(const ServerAnswer& answer, httplib::Response& response) {
    if (answer.delay > 0 || answer.isSilent) {
        std::unique_lock guard(lock);
        const auto wait = answer.isSilent ? std::chrono::hours(1) : std::chrono::milliseconds(answer.delay);
        ending.wait_for(guard, wait, [this] { return isEnding; });
    }
    response.status = answer.status;
    if (answer.missing == 0) {
        response.set_content(answer.body, answer.type);
        return;
    }
    response.set_content_provider(answer.body.size() + answer.missing, answer.type,
                                  [body = answer.body](std::size_t, std::size_t, httplib::DataSink& sink) {
                                      sink.write(body.data(), body.size());
                                      return false;
                                  });
}

void ServerListener::Connections::end() {
    const std::lock_guard guard(lock);
    isEnding = true;
    ending.notify_all();
}

ServerListener::ServerListener(int port, std::string key, MakeServer make)
    : _connections(std::make_unique<Connections>()), _key(std::move(key)), _port(_connections->bind(port)) {
    if (_port == 0) return;
    _connections->address = address();
    _connections->proof = httplib::make_basic_authentication_header(USER, _key).second;
    _thread = std::thread([this, make = std::move(make)] {
        try {
            _connections->server = make(address());
        } catch (const std::exception& error) {
            std::fprintf(stderr, "The game server can't start: %s\n", error.what());
        }
        _connections->http.listen_after_bind();
        _isOver = true;
    });
}

std::string ServerListener::apiAt(int port, const std::string& key) {
    return std::string("http://") + USER + ":" + key + "@" + host(port) + std::string(GameServer::GAME);
}

ServerListener::~ServerListener() {
    _connections->end();
    // A server that has not begun to listen yet does not hear the first call. Callers may say nothing for long, or never
    // hear the end of an answer.
    constexpr int FOR_ANSWERS = 500;  // milliseconds
    for (int waited = 0; _thread.joinable() && !_isOver; ++waited) {
        _connections->http.stop();
        for (const int caller : Places::callersOf(_port)) shutdown(caller, waited < FOR_ANSWERS ? SHUT_RD : SHUT_RDWR);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    if (_thread.joinable()) _thread.join();
}
