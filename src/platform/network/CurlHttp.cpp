/*
 * Carries HTTP requests over libcurl's multi interface on the caller's own thread. start prepares
 * a transfer, adds it to the list and lets it take its first steps; from then on a timer calls
 * advance, which moves all transfers on, reports progress, gives up silent ones, hands out answers
 * and at last removes what is over. Callbacks may start or stop requests in the middle of this, so
 * a stopped or answered transfer is only marked with isOver and stays in the list until that last
 * step. The timer runs only while the list has entries.
 */
#include "platform/network/CurlHttp.h"

#include <curl/curl.h>

#include <algorithm>
#include <cctype>

#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"

namespace {

constexpr int MILLISECONDS_BETWEEN_LOOKS = 10;
constexpr long MOST_REDIRECTS = 5;

// Compares without regard to case, as schemes are written either way, and wants something behind
// the colon.
bool isSecure(const std::string& address) {
    constexpr std::string_view SECURE = "https:";
    const auto isAlike = [](char given, char wanted) {
        return std::tolower(static_cast<unsigned char>(given)) == wanted;
    };
    return address.size() > SECURE.size() && std::equal(SECURE.begin(), SECURE.end(), address.begin(), isAlike);
}

}  // namespace

// libcurl keeps pointers to this object, its header list and its form, so it must stay in one
// place while the transfer runs. The list therefore holds it by unique_ptr and may grow freely.
struct CurlHttp::Transfer {
    ~Transfer() {
        curl_easy_cleanup(easy);
        curl_slist_free_all(headers);
    }

    // T must be the type libcurl writes for this question, long or curl_off_t; a wrong one would
    // damage memory or the number. What can't be told stays 0.
    template <class T>
    T info(CURLINFO what) const {
        T value = 0;
        curl_easy_getinfo(easy, what, &value);
        return value;
    }

    static std::size_t append(const char* bytes, std::size_t, std::size_t count, void* data) {
        auto& transfer = *static_cast<Transfer*>(data);
        // The body never exceeds the limit, so the subtraction can't wrap. Taking fewer bytes than
        // offered makes libcurl break off with a write error, which outcome turns into FAILED.
        if (count > transfer.most() - transfer.body.size()) return 0;  // which ends it
        transfer.body.append(bytes, count);
        return count;
    }
    std::size_t most() const { return isFile ? LARGEST_FILE : LARGEST_ANSWER; }

    HttpAnswer::Outcome outcome(CURLcode code) const {
        switch (code) {
        case CURLE_OK: return HttpAnswer::Outcome::DONE;
        case CURLE_URL_MALFORMAT:
        case CURLE_PEER_FAILED_VERIFICATION: return HttpAnswer::Outcome::REFUSED;
        // Also said of an answer that is no HTTP; the address was good then, and something came.
        case CURLE_UNSUPPORTED_PROTOCOL:
            // A first address with a scheme that isn't allowed never connects, and a redirect to
            // one leaves its status behind, so both count as refused.
            return info<long>(CURLINFO_RESPONSE_CODE) == 0 && info<long>(CURLINFO_NUM_CONNECTS) > 0
                       ? HttpAnswer::Outcome::FAILED
                       : HttpAnswer::Outcome::REFUSED;
        default: return HttpAnswer::Outcome::FAILED;
        }
    }

    int number = 0;
    Ref<Owner> owner;
    Answered answered;
    Progress progress;
    bool isFile = false;
    bool isOver = false;
    CURL* easy = curl_easy_init();
    curl_slist* headers = nullptr;
    // libcurl doesn't copy what CURLOPT_POSTFIELDS points to, so the text is kept here unchanged
    // until the handle is gone.
    std::string form;
    std::string body;
    // How much of the body progress has been told of, so that it is called only after growth.
    std::size_t reported = 0;
    curl_off_t bytes = 0;       // sent and received, headers included
    std::int64_t lastByte = 0;  // when the last of them came
    int patience = 0;
};

CurlHttp::CurlHttp() : _curl(curl_multi_init()) {}

CurlHttp::~CurlHttp() {
    // The order matters to libcurl: handles leave the multi handle first, then they are cleaned
    // up, and the multi handle goes last.
    for (const auto& transfer : _transfers) curl_multi_remove_handle(_curl, transfer->easy);
    _transfers.clear();
    curl_multi_cleanup(_curl);
}

void CurlHttp::start(int number, Owner& owner, HttpRequest request, Answered answered, Progress progress) {
    auto transfer = std::make_unique<Transfer>();
    transfer->number = number;
    transfer->owner = owner;
    transfer->answered = std::move(answered);
    transfer->progress = std::move(progress);
    // Without a form it is a download, which gets its own size limit and must be answered with
    // status 200.
    transfer->isFile = request.form.empty();
    transfer->form = request.body();
    transfer->lastByte = Clock::instance().sinceStart();
    transfer->patience = request.patience;

    CURL* const easy = transfer->easy;
    curl_easy_setopt(easy, CURLOPT_URL, request.fullAddress().c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    // A request that begins encrypted may not be redirected to plain http.
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, isSecure(request.address) ? "https" : "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, MOST_REDIRECTS);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);  // closing it doesn't wait until its server's name is found
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, Transfer::append);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, transfer.get());
    for (const auto& [name, value] : request.headers) {
        transfer->headers = curl_slist_append(transfer->headers, (name + ": " + value).c_str());
    }
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, transfer->headers);
    if (!transfer->isFile) {
        // On a kept connection that ends without an answer the library would send it again by itself.
        curl_easy_setopt(easy, CURLOPT_FRESH_CONNECT, 1L);
        // With the size given, libcurl doesn't look for a closing zero byte in the form.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(transfer->form.size()));
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, transfer->form.c_str());
    }
    curl_multi_add_handle(_curl, easy);
    _transfers.push_back(std::move(transfer));
    // Sends without waiting for the timer. The answer is still only handed out by advance, so
    // answered is never called inside start.
    perform();
    if (_timer == 0) {
        _timer = RunLoop::instance().setTimer(*this, MILLISECONDS_BETWEEN_LOOKS, [this] { advance(); }, true);
    }
}

void CurlHttp::stop(int number) {
    // Only marks it, because a callback may call this while advance goes through the list.
    for (const auto& transfer : _transfers) transfer->isOver |= transfer->number == number;
}

// Each call takes one step: it connects, then sends. A server on this machine has answered before the next frame.
void CurlHttp::perform() {
    constexpr int STEPS = 3;
    int running = 0;
    for (int step = 0; step < STEPS; ++step) curl_multi_perform(_curl, &running);
}

void CurlHttp::advance() {
    perform();
    // What an answer calls may send further requests, so the list grows while it is gone through.
    for (std::size_t i = 0; i < _transfers.size(); ++i) watch(*_transfers[i]);

    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(_curl, &left)) {
        const auto transfer = std::ranges::find(_transfers, message->easy_handle, &Transfer::easy);
        if (message->msg != CURLMSG_DONE || transfer == _transfers.end()) continue;
        HttpAnswer answer{(*transfer)->outcome(message->data.result),
                          static_cast<int>((*transfer)->info<long>(CURLINFO_RESPONSE_CODE))};
        // A form's answer is passed on with whatever status it has; a file with another status
        // than 200 fails, and its body is left out.
        if (answer.isDone() && (*transfer)->isFile && answer.status != 200) {
            answer.outcome = HttpAnswer::Outcome::FAILED;
        }
        if (answer.isDone()) answer.body = std::move((*transfer)->body);
        // The callback may start a request and make the list grow, which invalidates the iterator.
        // The reference stays good, since it leads to the transfer itself.
        finish(**transfer, std::move(answer));
    }

    std::erase_if(_transfers, [this](const auto& transfer) {
        // Must happen before the erasure destroys the handle. A transfer whose owner is gone
        // leaves in the same way, without an answer.
        if (transfer->isOver || !transfer->owner) curl_multi_remove_handle(_curl, transfer->easy);
        return transfer->isOver || !transfer->owner;
    });
    // Setting _timer to 0 lets the next start set a new one.
    if (_transfers.empty()) RunLoop::instance().cancelTimer(std::exchange(_timer, 0));
}

// Reports what has arrived, and gives up on a server that has been silent for too long.
void CurlHttp::watch(Transfer& transfer) {
    const std::int64_t now = Clock::instance().sinceStart();
    const curl_off_t bytes = transfer.info<curl_off_t>(CURLINFO_SIZE_DOWNLOAD_T) +
                             transfer.info<curl_off_t>(CURLINFO_SIZE_UPLOAD_T) +
                             transfer.info<long>(CURLINFO_HEADER_SIZE);
    // Any change in the count is a sign of life, headers and sent bytes included, so a long upload
    // isn't taken for silence.
    if (std::exchange(transfer.bytes, bytes) != bytes) transfer.lastByte = now;

    if (transfer.body.size() > transfer.reported && transfer.progress && !transfer.isOver && transfer.owner) {
        transfer.reported = transfer.body.size();
        const auto expected = transfer.info<curl_off_t>(CURLINFO_CONTENT_LENGTH_DOWNLOAD_T);
        // libcurl gives -1 when the server names no length; progress gets 0 then.
        transfer.progress(transfer.reported, static_cast<std::size_t>(std::max<curl_off_t>(expected, 0)));
    }
    // With a patience of 5000 and the last byte at 1000, a look at 6000 ends it. If the progress
    // callback has just stopped the transfer, finish reports nothing.
    if (now - transfer.lastByte >= transfer.patience) finish(transfer, {});
}

void CurlHttp::finish(Transfer& transfer, HttpAnswer answer) {
    const bool isWanted = !transfer.isOver && transfer.owner;
    // Set before the callback, so that whatever the callback does, a transfer is answered once at
    // most.
    transfer.isOver = true;
    if (isWanted) transfer.answered(answer);
}
