/*
 * Builds the parts of one play, publishes them through GameGlobal and takes them down again. The
 * constructor first feeds the atlases to the parts factory, the effects and the fonts, then makes
 * the board, the rules, the windows and the bars. The screen owns these parts, while GameGlobal
 * holds plain pointers to them. attachLayers comes later, as a separate step, and end undoes
 * everything.
 */
#include "session/PlayScreen.h"

#include "data/Param.h"
#include "media/BitmapFontAsset.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "session/GameAssetManager.h"
#include "session/effects/EffectManager.h"
#include "session/effects/RocketEffect.h"

namespace {

// These are cut from the atlas of the play, so that its texts need no picture of their own.
constexpr std::pair<std::string_view, std::string_view> PLAY_FONTS[]{
    {"scoreFont", "scoreFont.png"},
    {"targetScoreFont", "dateFont.png"},
    {"turnFont", "turnFont.png"},
    {"dynamiteFont", "dynamiteFont.png"},
    {"itemFont2", "itemFont2.png"},
    {"turnPieceFont1", "turnPieceFont1.png"},
    {"turnPieceFont2", "turnPieceFont2.png"},
};

IGameResource& makeRocket(GamePartsFactory& factory, const GamePartsFactory::Textures& textures) {
    constexpr double FRAMES_PER_SECOND = 12;
    return factory.create<RocketEffect>(textures, FRAMES_PER_SECOND);
}

}  // namespace

PlayScreen::PlayScreen(Sprite& container) : _container(container) {
    // Both atlases have to be built by now: the pointer is null before that, and the fonts below
    // read from it directly.
    const auto& base = GameAssetManager::instance().getTextureAtlas(GameAssetManager::BASE_TEXTURE);
    _partsFactory.initializeFromTextureAtlas(
        {base, GameAssetManager::instance().getTextureAtlas(GameAssetManager::DRESSUP_TEXTURE)});
    EffectManager::instance().setGameAtlas(base);
    // For these names the factory is to make a RocketEffect, with its own frame rate, in place of
    // what it would make by itself.
    for (const std::string_view rocket : EffectManager::ROCKETS) _partsFactory.setMaker(rocket, makeRocket);
    for (const auto& [font, region] : PLAY_FONTS) {
        BitmapFontAsset::registerToTextFieldFromTexture(font, base->texture(region));
    }
    GameGlobal::container = &container;
    GameGlobal::partsFactory = &_partsFactory;

    _bgBase = make<Sprite>();
    _bgBase->setY(Param::lowering());
    GameGlobal::bgBase = _bgBase.get();
    _puzzle = make<PuzzleView>();
    GameGlobal::puzzle = _puzzle.get();
    // Made before the header, which takes a reference to it.
    _cycle = make<GameCycle>();

    // The windows below are made after their common texture is set.
    WindowBase::setTexture(_partsFactory.getTexturesById("window_common_base").front());
    _messageWindow = make<GameMessageWindow>(container);
    _messageWindow->initialize();
    GameGlobal::messageWindow = _messageWindow.get();
    _retryMessageWindow = make<RetryMessageWindow>(container);
    _retryMessageWindow->initialize();
    GameGlobal::retryMessageWindow = _retryMessageWindow.get();
    _tutorialWindow = make<TutorialWindow>(container);
    _tutorialWindow->initialize();
    GameGlobal::tutorialWindow = _tutorialWindow.get();
    _cutin = make<GameCutin>(container);
    GameGlobal::cutInEffect = _cutin.get();
    _footer = make<GameFooter>();
    _footer->initialize();
    GameGlobal::footer = _footer.get();
    _header = make<GameHeader>(*_cycle);
    _header->initialize();
    GameGlobal::header = _header.get();
}

void PlayScreen::attachLayers() {
    // The board is added first and the effect layers last. The latter come from
    // GameManager::initializeCommonEffect, which has to have run.
    for (Sprite* layer : {static_cast<Sprite*>(GameGlobal::puzzle), GameGlobal::bgBase, GameGlobal::effectBase,
                          GameGlobal::effectBaseTop, GameGlobal::effectBase2, GameGlobal::effectBase3}) {
        _container.addChild(*layer);
    }
}

void PlayScreen::end() {
    // The destructor and onRelease both come here. The board is always made by the constructor, so
    // its absence means that the work is already done.
    if (!_puzzle) return;
    _cycle.reset();
    _header.reset();
    _footer.reset();
    _cutin.reset();
    _tutorialWindow.reset();
    _retryMessageWindow.reset();
    _messageWindow.reset();
    _puzzle.reset();
    _bgBase.reset();
    EffectManager::instance().removeAll();
    EffectManager::instance().dispose();
    FieldData::dispose();
    // The factory is emptied only after the views that use its textures are gone.
    _partsFactory.dispose();
    GameGlobal::clear();
}
