/*
 * Composes the posts that earn a life, each as a variant id with its finished message. A random
 * draw decides whether a tweet uses one of the general texts from text() or the line that belongs
 * to the area of the level. The text, the configured link and the hashtags are then joined in that
 * order. The message for LINE is fixed apart from its link.
 */
#include <array>

#include "data/CoreConfig.h"
#include "media/texts/Names.h"
#include "media/texts/ShareParts.h"
#include "media/texts/Shares.h"
#include "platform/data/Numbers.h"
#include "platform/data/Random.h"

namespace StringBuilder {
namespace {

// Area 0 takes the first text of all.
constexpr std::array AREA_TEXTS{
    "",
    "アメリカ大陸横断なう。",
    "カリブ海に到達なう。",
    "ブラジルを通過中♪",
    "ついにヨーロッパ大陸に到達なう。",
    "エッフェル塔なう(｡･ω･｡)",
    "イギリス到着なう。",
    "ヨーロッパ大陸通過中ε=ε=┌(*´Д`)ﾉ",
    "イタリアに到着なう(・∀・)",
    "キリマンジャロに到着しました(*´∀｀)",
    "タージ・マハルなう(*´∀｀)",
    "アジア大陸を横断中♪",
    "ロメカで東南アジアなう(｡･ω･｡)",
    "ついにオペラハウス到着なう(*´∀｀)",
};
// Draws below this number go to text(); the draw equal to it takes the area line.
constexpr int AREA_VARIANT = 9;

std::string text(int variant, int levelId, double score) {
    switch (variant) {
    case 1: return "ロメカで暇つぶし中！一緒に遊ぼう！";
    case 2: return join(yen(score), "稼いだアカウントがこちらになります。詳細はこちら→");
    case 3: return "ロメカでスキスキドッキュンキューンなう！";
    case 4: return "はじけて爽快パズル、ロメカ！";
    case 5: return "ロメカではじけ中！";
    case 6: return "(｡･ω･｡)はじけて爽快なうなう(｡･ω･｡)";
    case 7: return join(yen(score), "も稼いじゃった♪");
    case 8:
        // Level IDs count from 0, so levelId 14 is shown as stage 15.
        return join("ロメカ、", hard(), gameArea(levelId), "のステージ", levelId + 1, "までで", yen(score),
                    "稼いだよ！");
    default: return "ロメカなう。一緒に遊ぼう！";
    }
}

}  // namespace

LifeShare shareTwitterForLife(int levelId, double score, int /*forceTweetNum*/) {
    constexpr std::string_view HASHTAGS = " #ロメカ #爽快パズル";
    // The factor is one more than AREA_VARIANT, which gives the area line a share of the draws
    // too.
    const int variant = toInt(Random::instance().next() * (AREA_VARIANT + 1));
    const int area = CoreConfig::areaOfLevel(levelId);
    if (variant < AREA_VARIANT) {
        // The id counts from 1 but the link setting from 0: variant 4 is reported as "5" and reads
        // "share.lifeLink4".
        return {join(variant + 1),
                join(text(variant, levelId, score), link(join("share.lifeLink", variant)), HASHTAGS)};
    }
    // Adding 100 keeps the area ids apart from the general ids 1 to 9; area 3 gives "103".
    const std::string id = join(area + 100);
    // Area 0 falls back to the default text. The table ends at area 13, and at() throws for an
    // area beyond it.
    return area == 0 ? LifeShare{id, join(text(0, levelId, score), link("share.lifeLink0"), HASHTAGS)}
                     : LifeShare{id, join(AREA_TEXTS.at(static_cast<std::size_t>(area)),
                                          link(join("share.lifeAreaLink", area)), HASHTAGS)};
}

LifeShare shareLineForLife() {
    return {
        "1",
        join(
            "[ロメカ 〜爽快パズルゲーム]\n億万長者への招待状を送ります！みんなが遊んでいるロメカで一緒に遊びましょう！",
            link("share.lineLink"))};
}

}  // namespace StringBuilder
