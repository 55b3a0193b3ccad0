/*
 * Picks the fault for a request and bends a finished answer to it. `take` comes first and counts
 * the use; `spoil` changes only its own copy of the answer.
 */
#include "server/Faults.h"

#include <algorithm>

#include "platform/data/Json.h"

const Fault* Faults::take(std::string_view path, std::string_view gamePath) {
    // The first match in order of adding wins; later ones wait until it is used up.
    const auto fault = std::ranges::find_if(_all, [&](const Fault& one) {
        return one.times != 0 && (one.path.empty() || one.path == path || one.path == gamePath);
    });
    if (fault == _all.end()) return nullptr;
    // With 2 it serves twice and then rests at 0, which the search skips. A negative count never
    // runs down.
    if (fault->times > 0) --fault->times;
    // Points into the list, so it holds only until the next `add` or `clear`.
    return &*fault;
}

ServerAnswer Faults::spoil(ServerAnswer answer, const Fault& fault) const {
    const std::size_t half = answer.body.size() / 2;
    switch (fault.kind) {
    case Fault::Kind::DATA:
        answer.body = Json::object({{"status", "0"}, {"data", _crypter.encrypt(fault.text)}}).write();
        break;
    case Fault::Kind::SLOW: answer.delay = fault.number; break;
    case Fault::Kind::SILENT: answer.isSilent = true; break;
    case Fault::Kind::EMPTY: answer.body.clear(); break;
    case Fault::Kind::RUBBISH: answer.body = "\x01\xff{\"status\":\"0\",,,"; break;
    case Fault::Kind::WRONG_KEY:
        answer.body = Json::object({{"status", "0"}, {"data", AESCrypter("anotherKey123456").encrypt("{}")}}).write();
        break;
    case Fault::Kind::CUT_SHORT:
        // Of 101 bytes, 50 are sent and 51 are missing.
        answer.missing = answer.body.size() - half;
        answer.body.resize(half);
        break;
    case Fault::Kind::WRONG_LENGTH: answer.body.resize(half); break;
    case Fault::Kind::STATUS:
    case Fault::Kind::REFUSED: break;  // answered before
    }
    return answer;
}
