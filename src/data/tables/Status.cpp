/*
 * Reads the status table through short-lived models. With no memid stored yet, checkMemid()
 * accepts whichever player asks.
 */
#include "data/tables/Status.h"

StatusContext Status::getCtx(const std::string& memid) {
    return StatusContext().fromObject(Status().findone({{"memid", memid}}));
}

bool Status::checkMemid(const std::string& memid) {
    const std::string stored = storedMemid();
    return stored.empty() || stored == memid;
}

std::string Status::storedMemid() {
    return Status().findone()["memid"].toText();
}
