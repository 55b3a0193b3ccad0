/*
 * Turns each request about skins into a job that is started at once; its answer comes through the
 * job, not as a return value.
 */
#include "api/SkinAPI.h"

#include "net/jobs/SkinJobs.h"

SkinAPI& SkinAPI::getInstance() {
    static SkinAPI api;
    return api;
}

void SkinAPI::openSkin(const std::string& skinID) {
    _start(make<OpenSkinAPIJob>(skinID));
}

void SkinAPI::openIncentive(const std::string& eventID, int incentiveNo) {
    _start(make<OpenIncentiveAPIJob>(eventID, incentiveNo));
}

void SkinAPI::getSkin() {
    _start(make<GetSkinAPIJob>());
}
