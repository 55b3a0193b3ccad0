/*
 * Tells the player which place he took last week and what he has won for it, either among friends
 * or in the whole country. When the window opens, one of two static readers turns the stage
 * context into a Prize, and texts, picture and button are then laid out from that Prize. If the
 * reader finds nothing to award, it answers with nullopt and the window asks to be closed before
 * any of them is added. The number of items decides how high the parts stand.
 */
#include <algorithm>

#include "api/WeeklyStageAPI.h"
#include "data/SelfStatus.h"
#include "data/TextureName.h"
#include "media/TextureManager.h"
#include "media/sound/VoiceUtil.h"
#include "media/texts/Weekly.h"
#include "platform/data/Escape.h"
#include "ui/ItemListArticle.h"
#include "ui/WindowManager.h"
#include "windows/CelebrationWindow.h"

namespace {

struct Prize {
    int rank = 0;
    std::vector<int> itemIds;
    int count = 0;  // of the first one
    std::vector<std::string> lines;
};

// Up to five items side by side, and how many there are of each.
class PrizePicture : public Sprite {
public:
    // The pivot is the middle of the square of 150, so the position the window gives is the centre
    // of the picture. A count of 1 gets no sign, and anything above 99 is drawn as 99, because
    // addCount has places for two digits.
    PrizePicture(const std::vector<int>& itemIds, int count) {
        setTouchable(false);
        setPivot(SIZE / 2, SIZE / 2);
        for (std::size_t i = 0; i < itemIds.size(); ++i) addItem(itemIds[i], itemIds.size(), i);
        if (count > 1) addCount(std::min(count, 99));
    }

private:
    static constexpr double SIZE = 150;

    void addItem(int itemId, std::size_t count, std::size_t index) {
        // Upper left corners, one row for each number of items from two to five, hence the index
        // count - 2. An icon of 88 placed at 62 ends at 150, the edge of the square. A pair is
        // centred vertically by 31, which is (150 - 88) / 2. A sixth item would have no place
        // here.
        static constexpr std::array<std::array<Point, 5>, 4> PLACES = {
            {{{{0, 31}, {62, 31}}},
             {{{0, 62}, {62, 62}, {31, 0}}},
             {{{0, 62}, {62, 62}, {0, 0}, {62, 0}}},
             {{{0, 62}, {62, 62}, {0, 0}, {62, 0}, {31, 31}}}}};
        auto icon = TextureManager::instance().createImage(ItemListArticle::iconOf(itemId));
        // A single icon stays at the origin in its own size.
        if (count > 1) {
            const Point place = PLACES[count - 2][index];
            icon->moveTo(place.x, place.y);
            icon->setWidth(88);
            icon->setHeight(88);
        }
        keep(std::move(icon));
    }

    // "×", tens and ones; the last one stands still.
    void addCount(int count) {
        const auto sign = [](const std::string& name) {
            return TextureManager::instance().createImage("window_weekly_item_icon_num_" + name);
        };
        auto times = sign("x"), ones = sign(std::to_string(count % 10));
        // A count of 12 gives the images "1" and "2", while for 7 there are no tens and the
        // pointer stays null.
        Owned<Image> tens = count >= 10 ? sign(std::to_string(count / 10)) : nullptr;
        // The position is built from right to left, so the widths are read before the images are
        // moved into keep. With tens 30 wide and a sign 25 wide, the sign starts at 100 - 30 - 25
        // = 45.
        times->moveTo(tens ? 100 - tens->width() - times->width() : 60, 108);
        ones->moveTo(95, 92);
        keep(std::move(times));
        keep(std::move(ones));
        if (!tens) return;
        tens->moveTo(100 - tens->width(), 92);
        keep(std::move(tens));
    }
};

// What the player has won by his place in last week's ranking, among friends or in the whole country.
class WeeklyLastRankingResultWindow : public CelebrationWindow {
public:
    WeeklyLastRankingResultWindow(WindowManager& manager, bool isNational)
        : CelebrationWindow(manager, WindowId::WEEKRY_LAST_RANKING_RESULT), _isNational(isNational) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        const auto prize = _isNational ? nationalPrize() : friendsPrize();
        // The return is needed as well as the request, since everything below dereferences the
        // prize.
        if (!prize) return requireClosing(true);
        const std::size_t items = prize->itemIds.size();
        const bool isHigh = items > 2;  // many lines say what was won
        const double prizeY = isHigh ? 300 : PRIZE_Y;
        lightUp(prizeY);
        addText(StringBuilder::weeklyLastWeekRankingWin(prize->rank, _isNational), titleY() + (isHigh ? -20 : 10), 0.6,
                {});
        add(make<PrizePicture>(prize->itemIds, prize->count), prizeY, PRIZE_COMES, 0.7);
        // The text moves down as the picture grows: 150 below the centre for one item, 170 for
        // two, 190 for three or more.
        addText(prize->lines, localCenterY() + (isHigh ? 190 : items == 2 ? 170 : 150), 1.8, {.width = 620});
        addOkButton(buttonBottomY() + (items == 5 ? 72 : isHigh ? 65 : 10));
        sound(1.9, [] { VoiceUtil::scratchItemVoice(5); });
    }

private:
    static std::optional<Prize> friendsPrize() {
        const auto& week = WeeklyStageAPI::getStageContext();
        if (!week || !week->gift || week->gift->item.name.empty() || !week->lastWeekRankings) return std::nullopt;
        // The rankings are searched with the unescaped form of the player's id. A gift alone is
        // not enough: if he has no entry, there is no prize.
        const auto own = week->lastWeekRankings->getRnkingContext(unescapeText(SelfStatus::getInstance().memid()));
        if (!own) return std::nullopt;
        return Prize{own->rank,
                     {week->gift->item.id},
                     week->gift->giftCount,
                     StringBuilder::weeklyLastWeekRankingGift(*week->gift)};
    }

    static std::optional<Prize> nationalPrize() {
        constexpr std::size_t MOST_ITEMS = 5;
        const auto& week = WeeklyStageAPI::getStageContext();
        if (!week || !week->lastNationalRankingIncentive || week->lastNationalRankingIncentive->items.empty()) {
            return std::nullopt;
        }
        // The check above makes front() valid. The count of the first item stands for all of them,
        // in the picture as in the text.
        Prize prize{.rank = week->lastNationalRank,
                    .count = week->lastNationalRankingIncentive->items.front().giftCount};
        std::vector<std::string> names;
        for (const DailyScratchPlayItemContext& item : week->lastNationalRankingIncentive->items) {
            // Keeps the index into PLACES in range and the names in step with the pictures: of
            // seven items, the first five are both shown and named.
            if (prize.itemIds.size() == MOST_ITEMS) break;
            prize.itemIds.push_back(item.itemId);
            names.push_back(item.itemName);
        }
        prize.lines = StringBuilder::weeklyLastNationalWeekRankingGift(names, prize.count);
        return prize;
    }

    bool _isNational;
};

}  // namespace

void WindowManager::showWeeklyLastRankingResultWindow(bool isNationalRankingResult, OnResult onResult) {
    push<WeeklyLastRankingResultWindow>(std::move(onResult), isNationalRankingResult);
}
