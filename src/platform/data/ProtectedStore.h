#pragma once

#include <condition_variable>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>

#include "platform/data/SecretPlaces.h"

// Secrets of the player, such as sessions and tokens. They lie in the system's keyring where one answers, otherwise in
// an encrypted file. All are read once, and written on a thread of their own, since a keyring may take its time.
class ProtectedStore {
public:
    // Reads the first time that it is asked for, which is best done before the first frame.
    static ProtectedStore& instance();

    static void keepInFile() { _instanceUsesKeyring = false; }  // for tests, before they first ask for it

    explicit ProtectedStore(std::filesystem::path folder, bool usesKeyring = true);
    ~ProtectedStore();  // waits until all is written

    std::string get(std::string_view name) const;  // empty when there is none
    void put(std::string_view name, std::string_view secret);
    void remove(std::string_view name);

private:
    using Secrets = std::map<std::string, std::string, std::less<>>;

    void work();
    void read();
    void write(const std::string& text);
    void change(std::string_view name, std::string_view secret);

    static inline bool _instanceUsesKeyring = true;

    Keyring _keyring;
    SecretFile _file;
    bool _usesKeyring;

    mutable std::mutex _lock;
    mutable std::condition_variable _changed;
    Secrets _secrets;
    bool _isRead = false;
    bool _isWritten = true;
    bool _isEnding = false;
    std::thread _worker;
};
