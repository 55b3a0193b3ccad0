#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

// The two places where secrets can lie, as one text each. The keyring may block until the player has answered it.

// The system's own store. It is never asked to open itself only for reading.
class Keyring {
public:
    explicit Keyring(const std::filesystem::path& folder);  // tells installations apart

    std::optional<std::string> read();
    bool write(const std::string& text);
    void giveUp();  // from any thread: ends what is going on

private:
    std::string _folder;
    std::shared_ptr<void> _cancellable;
};

// An encrypted file, with its key in a second one. Only the player can read them.
class SecretFile {
public:
    explicit SecretFile(std::filesystem::path folder) : _folder(std::move(folder)) {}

    std::optional<std::string> read() const;  // nothing also when it was changed by another hand
    bool write(const std::string& text) const;
    void remove() const;

private:
    std::filesystem::path _folder;
};
