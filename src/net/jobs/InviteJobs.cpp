/*
 * Fetches who can be invited and who is excluded, and sends invitations. The two lists are
 * reported as collections of InviteContext, after a check for a conflict. A sent invitation brings
 * a gift, which is added to the items and reported as the record.
 */
#include "net/jobs/InviteJobs.h"

#include "data/InviteContext.h"
#include "net/APIURLEnum.h"
#include "net/jobs/GrantedItem.h"
#include "net/jobs/Persons.h"
#include "net/jobs/Records.h"

UserFetchInvitelistAPIJob::UserFetchInvitelistAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::INVITE_LIST) {
    _needs({"invite_list"}, GameError::DATA_NOT_FOUND);
}

void UserFetchInvitelistAPIJob::_fetchedHandler(const Json& data) {
    // On a conflict the check has already ended the job with a failure, so nothing more may be
    // reported.
    if (!_failsForConflict(data)) _complete(nullptr, recordsFrom<InviteContext>(data["invite_list"]));
}

UserFetchInviteExListAPIJob::UserFetchInviteExListAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::INVITE_EX_LIST) {
    _needs({"invite_exclude_fbid_list"}, GameError::DATA_NOT_FOUND);
}

void UserFetchInviteExListAPIJob::_fetchedHandler(const Json& data) {
    if (_failsForConflict(data)) return;
    GameAPIEvent::Collection persons;
    // The list holds bare ids, so these records have nothing but fbID filled in.
    for (const Json& id : data["invite_exclude_fbid_list"].elements()) {
        auto person = std::make_shared<InviteContext>();
        person->fbID = id.toText();
        persons.push_back(std::move(person));
    }
    _complete(nullptr, std::move(persons));
}

UserSendInviteAPIJob::UserSendInviteAPIJob(const std::vector<IPersonContext>& persons)
    : BaseAPIJob(Send::SEND, APIURLEnum::INVITE_SEND, Json::object({{"to_fbids", toUserFbIDArray(persons)}})) {
    _concernsItems();
}

void UserSendInviteAPIJob::_fetchedHandler(const Json& data) {
    // Errors are looked at before the data: an answer that names some fails with their records,
    // and no gift is added even if it holds one.
    if (_errors().size() > 0) {
        _failFor(recordsFrom<InviteErrorContext, IErrorContext>(_errors()));
    } else if (data.isNull()) {
        _dataIsMissing();
    } else {
        _complete(keepGrantedItem(data, "gift_count"));
    }
}
