#include "PlayerFolder.h"

#include <unistd.h>

#include <cstdlib>
#include <stdexcept>
#include <string>

#include "NewPlayer.h"
#include "platform/data/Files.h"
#include "platform/data/ProtectedStore.h"
#include "platform/flow/Worker.h"
#include "platform/services/Browser.h"

namespace {

// In memory where that is possible, since a play saves itself after each turn.
std::filesystem::path place() {
    const char* const memory = "/dev/shm";
    return access(memory, W_OK) == 0 ? memory : std::filesystem::temp_directory_path();
}

}  // namespace

PlayerFolder::PlayerFolder() : _before(Files::player().folder()) {
    std::string name = (place() / "player-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder can be made in " + name);
    _folder = name;
    Files::player().setFolder(_folder);
    ProtectedStore::openKeyring = [](const auto&) { return nullptr; };  // the file will do
    newPlayer::begin();
    Browser::instance().isSilent = true;
}

PlayerFolder::~PlayerFolder() {
    Worker::forDisk().finish();  // what is still to be written would make the folder again
    std::error_code error;
    std::filesystem::remove_all(_folder, error);
    Files::player().setFolder(_before);
}
