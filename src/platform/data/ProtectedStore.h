#pragma once

#include <condition_variable>
#include <functional>
#include <future>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>

#include "platform/data/SecretPlaces.h"

// Secrets of the player, such as sessions and tokens. What is new lies in an encrypted file until the keyring has taken
// it. The keyring may take its time, or never answer, so only a thread of its own waits for it.
class ProtectedStore {
public:
    static ProtectedStore& instance();  // begins to read the first time that it is asked for

    static inline std::function openKeyring = Keyring::ofDesktop;  // for tests, before they first ask for a secret

    explicit ProtectedStore(std::filesystem::path folder, std::unique_ptr<Keyring> keyring = nullptr);
    ~ProtectedStore();

    bool isReading() const;  // the keyring hasn't answered yet

    std::string get(std::string_view name) const;   // empty when none is known
    bool mayComeBack(std::string_view name) const;  // none is known, but the keyring may hold one
    void put(std::string_view name, std::string_view secret);
    void remove(std::string_view name) { put(name, {}); }

private:
    bool add(const std::optional<std::string>& text);
    void followKeyring();

    std::unique_ptr<Keyring> _keyring;
    SecretFile _file;

    mutable std::mutex _lock;
    std::condition_variable _changed;
    std::map<std::string, std::string, std::less<>> _secrets;  // an empty one was removed
    bool _isReading = false;
    bool _isComplete = true;
    bool _hasNews = false;  // for the keyring
    bool _isEnding = false;
    std::future<void> _worker;
};
