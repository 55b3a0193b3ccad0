/*
 * Deletes the messages whose expire_time lies before now in one transaction, and reports
 * DELETE_FAILED when the database throws.
 */
#include "api/ExpiredMessageDestroyer.h"

#include "data/GameError.h"
#include "data/tables/Message.h"
#include "platform/flow/Clock.h"

ExpiredMessageDestroyer& ExpiredMessageDestroyer::getInstance() {
    static ExpiredMessageDestroyer destroyer;
    return destroyer;
}

void ExpiredMessageDestroyer::execute() {
    // Brought to the unit of expire_time: 5500 becomes 5.5, so a message with 5 has expired and
    // one with 6 has not.
    const double now = static_cast<double>(Clock::instance().sinceEpoch()) / 1000;
    try {
        const Json::Array expired = Message().findWhere("expire_time < ?", {now});
        if (expired.empty()) return (void)dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE));
        ARModel::Transaction transaction;
        for (const Json& message : expired) Message().del({{"message_id", message["message_id"]}});
        transaction.release();
    } catch (const std::exception&) {
        _reportError(GameError::DELETE_FAILED);
        return;
    }
    _reportComplete();
}
