#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

// The two places where secrets can lie, as one text each: a list in JSON.

// A store that other programs share. Each call may block until somebody has answered it.
class Keyring {
public:
    // The one of the desktop, which is never asked to open itself. The folder tells installations apart.
    static std::unique_ptr<Keyring> ofDesktop(const std::filesystem::path& folder);
    virtual ~Keyring() = default;

    virtual std::optional<std::string> read() = 0;  // an empty list when it has none; nothing when it can't say
    virtual bool write(const std::string& text) = 0;
    virtual void giveUp() = 0;  // from any thread: ends what is going on, and all that follows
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
