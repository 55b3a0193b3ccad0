#include "PlayerFolder.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

#include "platform/Files.h"

PlayerFolder::PlayerFolder() : _before(Files::player().folder()) {
    std::string name = (std::filesystem::temp_directory_path() / "player-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder can be made in " + name);
    _folder = name;
    Files::player().setFolder(_folder);
}

PlayerFolder::~PlayerFolder() {
    std::error_code error;
    std::filesystem::remove_all(_folder, error);
    Files::player().setFolder(_before);
}
