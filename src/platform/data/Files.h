#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// One folder with files in it, under names that may come from outside: one that leads out of the folder is refused.
// A failure is an answer, never an exception. Contents are bytes. Only the player can read what is written.
class Files {
public:
    static constexpr std::size_t LARGEST = 64 << 20;  // bytes; nothing larger is ours, or worth waiting for

    explicit Files(std::filesystem::path folder);  // where that is empty, nothing can be written

    static Files& player();         // what the game keeps; a private folder of the player's
    static const Files& builtIn();  // what the game ships: pictures, fonts, sounds, stages and settings

    const std::filesystem::path& folder() const { return _folder; }
    void setFolder(std::filesystem::path folder) { *this = Files(std::move(folder)); }

    bool exists(std::string_view name) const;
    std::optional<std::string> read(std::string_view name, std::size_t most = std::string::npos) const;
    // The whole file, or the old one stays, also when the power fails.
    [[nodiscard]] bool write(std::string_view name, std::string_view content) const;
    // Beside the game, in the order of the calls. Whoever reads the file meanwhile gets the new one.
    bool writeLater(std::string_view name, std::string content) const;  // false for a refused name
    bool remove(std::string_view name) const;                           // a missing one is fine

    // A text by which one of these files can be asked for where the address of a server may stand as well.
    std::string address(std::string_view name) const;  // empty for a refused name
    std::optional<std::string> readAddress(std::string_view address) const;

private:
    std::optional<std::filesystem::path> pathOf(std::string_view name) const;

    std::filesystem::path _folder;
};
