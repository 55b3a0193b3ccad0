#include "server/PathGroup.h"
#include "server/PlayResults.h"

namespace {

Answer display(Request&) {
    return Json::object({{"gamedata", ""}, {"course", Json::array()}});
}

Answer openIncentive(Request&) {
    return Answer::refusal("errors.member.alreadygetincentive");
}

}  // namespace

Answer registerSpecialResult(Request& request) {
    return Json::object({{"remain_items", Json::array()},
                         {"update_stars", false},
                         {"is_first_clear", false},
                         {"specialstage_stars", request.player.get("special_stars", 0)}});
}

const PathGroup& specialPaths() {
    static const PathGroup group{{
        {"/specialstage/display", display},
        {"/member/openincentive", openIncentive},
    }};
    return group;
}
