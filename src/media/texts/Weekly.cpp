/*
 * Puts together the gift messages of the weekly rankings and draws a random nickname.
 */
#include "media/texts/Weekly.h"

#include <array>

#include "platform/data/Escape.h"
#include "platform/data/Random.h"

namespace StringBuilder {

Lines weeklyLastWeekRankingGift(const GiftContext& gift) {
    return {"賞品として", join(unescapeText(gift.item.name), gift.giftCount, "枚を"), "プレゼントじゃ！"};
}

// The gift rows are placed between a fixed first and last row, so two gifts give four rows.
Lines weeklyLastNationalWeekRankingGift(const Lines& giftMessage, int giftCount) {
    Lines lines{"賞品として"};
    lines.insert(lines.end(), giftMessage.begin(), giftMessage.end());
    lines.push_back(join("を", giftCount, "個ずつプレゼントじゃ！"));
    return lines;
}

std::string weeklyRandomNickName() {
    static constexpr std::array PREFIXES{"さすらいの", "名無しの", "無名の"};
    static constexpr std::array NOUNS{"億万長者", "百万長者", "ミリオネア", "ビリオネア", "偉人", "王", "女王"};
    // Scales the random number to the size of the list: 0.5 with seven nouns gives 3.5, cut to
    // index 3. The number must stay below 1, as the index is not checked.
    const auto pick = [](const auto& texts) {
        return texts[static_cast<std::size_t>(Random::instance().next() * static_cast<double>(texts.size()))];
    };
    // Drawing the prefix in its own statement fixes the order of the two draws; the order in which
    // arguments are evaluated is not fixed.
    const char* prefix = pick(PREFIXES);
    return join(prefix, pick(NOUNS));
}

}  // namespace StringBuilder
