#include "server/ServerSetup.h"

#include "platform/data/Files.h"
#include "platform/data/Settings.h"

ServerSetup ServerSetup::fromSettings() {
    const Settings& settings = Settings::instance();
    return {.served = Files::builtIn().folder() / "served",
            .key = settings.text("server.key"),
            .playerPrefix = settings.text("player.prefix")};
}
