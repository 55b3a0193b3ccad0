#include "NewPlayer.h"

#include "data/SelfStatus.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/DBInitializer.h"
#include "platform/data/Settings.h"

void newPlayer::begin() {
    ARDatabase::instance().keepInMemory([] {
        DBInitializer::makeReady(Settings::instance().text("player.id"));
        ARDatabase::instance().open().run("SAVEPOINT new_player");
    });
}

void newPlayer::beginAgain() {
    ARDatabase::instance().open().run("ROLLBACK TO new_player");
    SelfStatus::getInstance().fetch();
}
