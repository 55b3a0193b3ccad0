/*
 * Makes and fills the player's databases through calls entered in the list of the start. Each
 * operation on the initializer goes through run(), which makes it a step; if it isn't completed,
 * an error dialog is shown and the rest of the list is given up. The member is checked between
 * making and filling, so that what is filled in belongs to the one who plays now.
 */
#include "app/start/DatabaseSteps.h"

#include "api/CallAPI.h"
#include "data/SelfStatus.h"
#include "data/tables/Status.h"
#include "devkit/CommandUtil.h"
#include "media/texts/Loading.h"
#include "media/texts/SystemDialogs.h"
#include "puzzle/model/SavedPlay.h"
#include "ui/IRootView.h"
#include "ui/NativeErrorDialog.h"

void DatabaseSteps::create(CommandList& list) {
    run(list, [](DBInitializer& initializer) { initializer.createDB(); }, StringBuilder::databaseErrorMessage());
}

void DatabaseSteps::checkMember(CommandList& list) {
    if (Status::checkMemid(SelfStatus::getInstance().memid())) return;
    IRootView::instance().changeLoadingMessage(StringBuilder::getLoadingInfoText(4));
    // The interrupted play was the other member's, so it goes along with the databases.
    savedPlay::remove();
    run(list, [](DBInitializer& initializer) { initializer.createDB(true); }, StringBuilder::databaseErrorMessage());
}

void DatabaseSteps::fill(CommandList& list) {
    SelfStatus::getInstance().update();
    _initializer.checkColumn(SelfStatus::getInstance().memid());
    // The call is entered only when its step has its turn, into the list that holds the step; type
    // only picks the error message.
    const auto step = [this](void (DBInitializer::*method)(), int type) {
        return [this, method, type](FunctionCommand& self) {
            run(*self.parent(), method, StringBuilder::databaseFillingErrorMessage(type));
        };
    };
    list.insert({step(&DBInitializer::insertUpdateCheck, 0), step(&DBInitializer::insertInitalMetaData, 1)});
}

void DatabaseSteps::run(CommandList& list, std::function<void(DBInitializer&)> operation, std::string errorMessage) {
    const auto done = [this, errorMessage = std::move(errorMessage)](const CallAPI& call, CommandList& rest) {
        if (call.isCompleted()) return;
        NativeErrorDialog::show(*this, StringBuilder::databaseErrorTitle(), errorMessage, {}, true);
        CommandUtil::insertReturn(&rest);
    };
    list.insert(CallAPI::step(*this, _initializer, std::move(operation), done));
}
