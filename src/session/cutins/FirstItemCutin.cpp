/*
 * Announces a start item by its icon on a base, with two turning rings of light and a caption
 * drawn twice for its shadow. The constructor assembles the picture for one item; show() fades it
 * in, lets base and icon land, waits and fades it out. The rings take themselves off when their
 * turn ends, so another showing needs a new object.
 */
#include "session/cutins/FirstItemCutin.h"

#include "media/TextureManager.h"
#include "media/sound/VoiceUtil.h"
#include "puzzle/model/FirstItem.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/view/effects/SpotLight.h"
#include "ui/ItemListArticle.h"

namespace {

std::string nameOf(int itemId) {
    // One-time items take their name from the play's shared PuzzleOnetimeItemInfo, the others from
    // FirstItem.
    const bool isOnetime =
        (itemId >= OnetimeItemId::MONEY_1 && itemId <= OnetimeItemId::TURN_5) || itemId == OnetimeItemId::TURN_0;
    if (!isOnetime) return std::string(FirstItem::find(itemId).name);
    // A resumed play knows the item, but not what the card called it.
    return PuzzleOnetimeItemInfo::itemName.empty() ? "アイテム" : PuzzleOnetimeItemInfo::itemName;
}

}  // namespace

std::string FirstItemCutin::caption(int itemId) {
    const std::string name = nameOf(itemId);
    // Without a name there is no caption at all, rather than the ending alone.
    return name.empty() ? "" : name + "発動！";
}

FirstItemCutin::FirstItemCutin(int itemId, int personIndex)
    : _itemId(itemId), _personIndex(personIndex),
      _icon(TextureManager::instance().createImage(ItemListArticle::iconOf(itemId), true)),
      _shadow(caption(itemId), 0, 0, true, 40, 0x6A2215), _caption(caption(itemId), 0, 0, true, 40, 0xFFFFFF) {
    // _base is already a child through its initializer. The indexes 0 to 2 slip backdrop and rings
    // beneath it; icon, shadow and caption then go on top.
    addChildAt(_bg, 0);
    addChildAt(_rotateBase, 1);
    addChildAt(_rotateBase2, 2);
    SpotLight::addRing(_rotateBase, 0, 0.5, 0.6, 5 / 4.0, 0xFFFFFF);
    SpotLight::addRing(_rotateBase2, 0.6, 0.65, 0.75, 5 / 3.8, SpotLight::YELLOW);
    addChild(*_icon);
    _shadow.moveTo(18, 136);
    _caption.moveTo(15, 133);
    addChild(_shadow);
    addChild(_caption);
}

TweenPtr FirstItemCutin::turn(Sprite& ring, double seconds, double speed) {
    // The wait serves as a clock: each update adds one step to the angle, and a negative speed
    // turns the ring the other way.
    return tween::wait(seconds)
        ->onUpdate(ring, [&ring, speed] { ring.setRotation(ring.rotation() + SpotLight::TURN * speed); })
        ->onComplete(ring, [&ring] { ring.removeFromParent(); });
}

TweenPtr FirstItemCutin::show() {
    const double stay = PuzzleItemInfo::getFirstItemNum() > 2 ? 0.8 : 1.5;
    const auto appear = [this, stay] {
        VoiceUtil::useFirstItemVoice(_itemId, _personIndex);
        // The 0.5 s covers the fade-in of 0.1 s and the landing of 0.4 s, so the rings vanish as
        // the final fade begins: after 2 s for a stay of 1.5.
        turn(_rotateBase, stay + 0.5, 1.2)->play();
        turn(_rotateBase2, stay + 0.5, -1.8)->play();
        for (DisplayObject* picture : {static_cast<DisplayObject*>(&_base), static_cast<DisplayObject*>(_icon.get())}) {
            picture->setAlpha(0);
            picture->setScale(1.6);
        }
    };
    const auto land = [](DisplayObject& picture) {
        return tween::to(picture, {tween::scale(1), tween::alpha(1)}, 0.4, easing::backOut(2));
    };
    return tween::serial({tween::set(*this, {tween::alpha(0)}), tween::wait(0.3), tween::call(*this, appear),
                          tween::to(*this, {tween::alpha(1)}, 0.1), tween::parallel({land(_base), land(*_icon)}),
                          tween::wait(stay), tween::to(*this, {tween::alpha(0)}, LEAVING, easing::cubicIn)});
}
