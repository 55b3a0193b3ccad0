/*
 * Sets, lists and opens skins, and opens incentives. Constructors fix the request and map refusal
 * texts that the server may send to a GameError; the handlers turn the answer into records, and
 * what an incentive grants is stored before the caller hears of it.
 */
#include "net/jobs/SkinJobs.h"

#include <algorithm>

#include "data/DailyScratchContexts.h"
#include "data/SkinContext.h"
#include "net/APIURLEnum.h"
#include "net/jobs/GrantedItem.h"

SetSkinAPIJob::SetSkinAPIJob(const std::string& skinID)
    : BaseAPIJob(Send::SEND, APIURLEnum::SET_SKIN, Json::object({{"skin_id", skinID}})) {
    _knownRefusals = {{"errors.member.nosuchskin", GameError::NO_SUCH_SKIN}};
}

GetSkinAPIJob::GetSkinAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::GET_SKIN) {
    _needs({"skin_id_list"});
}

void GetSkinAPIJob::_fetchedHandler(const Json& data) {
    std::vector<std::string> ids;
    for (const Json& id : data["skin_id_list"].elements()) ids.push_back(id.toText());
    // The order is that of text, not of numbers: "10" comes before "2".
    std::ranges::sort(ids);
    GameAPIEvent::Collection skins;
    // The list holds bare ids, so each is wrapped in an object with one field for recordFrom to
    // read.
    for (const std::string& id : ids) skins.push_back(recordFrom<SkinContext>(Json::object({{"skin_id", id}})));
    _complete(nullptr, std::move(skins));
}

OpenSkinAPIJob::OpenSkinAPIJob(const std::string& skinID)
    : BaseAPIJob(Send::SEND, APIURLEnum::OPEN_SKIN, Json::object({{"skin_id", skinID}})) {
    _knownRefusals = {{"errors.member.alreadygetskin", GameError::ALREADY_GET_SKIN}};
}

OpenIncentiveAPIJob::OpenIncentiveAPIJob(const std::string& eventID, int incentiveNo)
    : BaseAPIJob(Send::SEND, APIURLEnum::OPEN_INCENTIVE,
                 Json::object({{"event_id", eventID}, {"incentive_no", incentiveNo}})) {
    _needs();
    _givesOnce();
    _knownRefusals = {{"errors.member.alreadygetincentive", GameError::ALREADY_GET_INCENTIVE}};
}

void OpenIncentiveAPIJob::_fetchedHandler(const Json& data) {
    const auto set = recordFrom<DailyScratchPlayContext>(data);
    keepGrantedSet(*set);
    _complete(set);
}
