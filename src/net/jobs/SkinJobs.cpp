#include "net/jobs/SkinJobs.h"

#include "net/APIURLEnum.h"

SetSkinAPIJob::SetSkinAPIJob(const std::string& skinID)
    : BaseAPIJob(Send::SEND, APIURLEnum::SET_SKIN, Json::object({{"skin_id", skinID}})) {
    _knownRefusals = {{"errors.member.nosuchskin", GameError::NO_SUCH_SKIN}};
}
