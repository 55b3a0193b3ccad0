/*
 * Resolves links against the page they stand in and examines or shortens addresses, mostly with
 * the URL parser of libcurl.
 */
#include "platform/network/Address.h"

#include <curl/curl.h>

#include <algorithm>
#include <cctype>
#include <memory>

namespace {

class Url {
public:
    explicit Url(const std::string& address) { set(address); }

    void set(const std::string& address) {
        // On a handle that already holds an address, libcurl resolves a relative one against it.
        // After one failure nothing more is set, and every part reads as empty.
        _isGood = _isGood && curl_url_set(_url.get(), CURLUPART_URL, address.c_str(), CURLU_URLENCODE) == CURLUE_OK;
    }
    std::string part(CURLUPart which) const {
        char* text = nullptr;
        if (!_isGood || curl_url_get(_url.get(), which, &text, 0) != CURLUE_OK) return "";
        const std::unique_ptr<char, decltype(&curl_free)> held(text, &curl_free);
        return text;
    }

private:
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> _url{curl_url(), &curl_url_cleanup};
    bool _isGood = true;
};

// A slash before the colon rules a scheme out, so "a/b:c" is relative.
bool hasScheme(std::string_view link) {
    const std::size_t end = link.find(':');
    return end != std::string_view::npos && end > 0 &&
           std::ranges::all_of(link.substr(0, end), [](unsigned char letter) {
               return std::isalnum(letter) || letter == '+' || letter == '-' || letter == '.';
           });
}

}  // namespace

std::string resolveAddress(const std::string& base, std::string_view link) {
    if (hasScheme(link)) return std::string(link);
    // The link replaces only the fragment of the base; without one, find gives npos and the base
    // is kept whole.
    if (link.starts_with('#')) return base.substr(0, base.find('#')) + std::string(link);
    if (link.starts_with('?')) return base.substr(0, base.find_first_of("?#")) + std::string(link);
    Url url(base);
    url.set(std::string(link));
    return url.part(CURLUPART_URL);
}

bool isPrivateAddress(const std::string& address) {
    const Url url(address);
    const std::string host = url.part(CURLUPART_HOST);
    // An address that can't be parsed has neither scheme nor host here, so the answer is false.
    return url.part(CURLUPART_SCHEME) == "https" || host == "127.0.0.1" || host == "localhost" || host == "[::1]";
}

std::string withoutPassword(std::string address) {
    constexpr std::string_view AFTER_SCHEME = "://";
    const std::size_t start = address.find(AFTER_SCHEME) + AFTER_SCHEME.size(), end = address.find('@');
    // Cuts from behind the scheme through the '@', the user name included. An '@' behind the first
    // slash belongs to the path and stays.
    if (end != address.npos && end < address.find('/', start)) address.erase(start, end + 1 - start);
    return address;
}
