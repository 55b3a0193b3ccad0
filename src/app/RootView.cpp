/*
 * Builds the layer tree with its scenes, windows and map bars, fits it to the stage, and passes
 * calls from the rest of the game to the part concerned. The constructor only joins the stage;
 * _implInitialize makes the managers and bars, and the ready and show steps then work through the
 * scene manager. Touches are blocked by a shared lock that opens when its last holder lets go.
 * Loading messages are counted when their commands are built and shown when these run.
 */
#include "app/RootView.h"

#include <cmath>

#include "api/ApiUtil.h"
#include "app/TitleScene.h"
#include "data/DeviceInfo.h"
#include "data/Param.h"
#include "data/tables/DBInitializer.h"
#include "devkit/BoundaryResizer.h"
#include "media/TextureManager.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"
#include "special/SpecialStageApiUtil.h"
#include "ui/Loading.h"

namespace {

constexpr double RIM = 5;  // a brown line around the layout, where the window is higher or wider

}  // namespace

// There is no scene manager until _implInitialize has run, which is why title() and
// setLoadingMessage() test for null.
RootView::RootView(AddScenes addScenes) : _addScenes(std::move(addScenes)) {
    becomeInstance();
    setVisible(false);
    DeviceInfo::initialize();
    Stage::instance().root().addChild(*this);
    TouchInput::instance().setRoot(*this);
}

void RootView::_implInitialize(const std::any&) {
    // One coloured pixel for each side, stretched to its length in fit().
    for (Image*& side : _rim) {
        side = &create<Image>(Texture::color(1, 1, 0xFF4B2410));
        side->setTouchable(false);
    }
    addChild(_content);
    _content.setClip(Rectangle{0, 0, Param::CONTENT_W * 1.0, Param::CONTENT_H * 1.0});
    // The order of adding is the order of drawing, from the scenes at the bottom to the effects.
    for (Sprite* layer : {&_scenes, &_menuLayer, &_modalLayer, &_effectLayer, &_addedEffectLayer}) {
        _content.addChild(*layer);
    }
    // Effects lie above the windows and would otherwise catch touches meant for these.
    _effectLayer.setTouchable(false);
    _addedEffectLayer.setTouchable(false);
    _addedEffectLayer.setBlendMode("CUSTOM_ADD");

    _content.addChild(Loading::instance());

    // Comes first, because the scene manager and the bars are given a reference to it.
    _windowManager =
        make<WindowManager>(WindowManager::Layers{_menuLayer, _modalLayer, _effectLayer, _addedEffectLayer});
    _sceneManager = make<SceneManager>(_scenes, *_windowManager);
    _addScenes(*_sceneManager);
    _header = make<Header>(*_windowManager);
    _bannerArea = make<BannerArea>(*_windowManager);
    _footer = make<Footer>(*_windowManager);
    _ranking = make<RankingStrip>(*_windowManager);
    // Inserting at a layer's own index pushes that layer up. From below this gives scenes, header,
    // banners, menu windows, footer, ranking, modal windows, effects.
    _content.addChildAt(*_header, _content.childIndex(_menuLayer));
    _content.addChildAt(*_bannerArea, _content.childIndex(_menuLayer));
    _content.addChildAt(*_footer, _content.childIndex(_modalLayer));
    _content.addChildAt(*_ranking, _content.childIndex(_modalLayer));
    for (BaseSprite* bar :
         std::initializer_list<BaseSprite*>{_header.get(), _bannerArea.get(), _footer.get(), _ranking.get()}) {
        bar->initialize();
    }
    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &RootView::fit);
    fit();
}

// A window may be resized at any time; what was measured at the start stays as it is.
void RootView::fit() {
    const Rectangle layout{0, 0, Param::CONTENT_W * 1.0, Param::CONTENT_H * 1.0};
    const Rectangle stage{0, 0, Stage::WIDTH, Stage::instance().height()};
    const Rectangle fitted = BoundaryResizer::resize(layout, stage, BoundaryResizer::SHOW_ALL);
    // Both sides of the layout keep their proportions, so the ratio of the widths serves for the
    // height too.
    _content.setScale(fitted.width / layout.width);
    _content.moveTo(std::trunc(fitted.x), std::trunc(fitted.y));
    const double x = _content.x(), y = _content.y(), width = fitted.width, height = fitted.height;
    // The upper and lower strips include the corners. A layout of 640 × 960 at (0, 88) gets {-5,
    // 83, 650, 5} above and {-5, 1048, 650, 5} below.
    const Rectangle sides[]{{x - RIM, y - RIM, width + 2 * RIM, RIM},
                            {x - RIM, y + height, width + 2 * RIM, RIM},
                            {x - RIM, y, RIM, height},
                            {x + width, y, RIM, height}};
    for (std::size_t i = 0; i < _rim.size(); ++i) {
        _rim[i]->moveTo(sides[i].x, sides[i].y);
        _rim[i]->setWidth(sides[i].width);
        _rim[i]->setHeight(sides[i].height);
    }

    const TexturePtr pattern = _pattern ? _pattern : TextureManager::instance().getTexture("background_patern_yen");
    // Made anew on each fit, as its size is that of the stage; index 0 keeps it beneath the
    // layout.
    _background = make<TiledImage>(pattern, stage.width, stage.height);
    _background->setTouchable(false);
    addChildAt(*_background, 0);
}

void RootView::setPattern(TexturePtr pattern) {
    // The same pattern again would only rebuild an equal background.
    if (pattern == _pattern) return;
    _pattern = std::move(pattern);
    fit();
}

// On the very first play the map gets ready when it is first seen.
CommandPtr RootView::_implReady(const std::any&) {
    // The inner command is built when this step runs, so the first play is asked about then and
    // not when the list is put together.
    return CommandUtil::serial(false, *this, [this](FunctionCommand& self) {
        self.then(_sceneManager->getReady(DBInitializer::isFirstPlay()));
    });
}

CommandPtr RootView::_implShow(bool, const std::any&) {
    // Built late for a further reason: getGotoTitleScene() changes the current scene id as soon as
    // it is called.
    return CommandUtil::serial(false, *this, [this](FunctionCommand& self) {
        setVisible(true);
        setTouchable(true);
        self.then(_sceneManager->getGotoTitleScene());
    });
}

CommandPtr RootView::_implHide(bool, const std::any&) {
    return CommandUtil::serial(false, *this, [this] {
        setVisible(false);
        setTouchable(false);
    });
}

void RootView::updateBanners(bool updateLayout) {
    if (!title()) _bannerArea->updateBanners(updateLayout);
}

// In the place of a ranking, which a start window has perhaps opened meanwhile.
void RootView::showFooter(bool useTransition) {
    if (ApiUtil::isTutorialCompleted() && !isRankingShowing()) _footer->show(useTransition);
}

void RootView::setCovered(bool isCovered) {
    // The old cover goes in either case, so covering twice leaves one cover, added anew on top of
    // what has come since.
    _cover.reset();
    TouchInput::instance().noteChange();
    if (!isCovered) return;
    _cover = make<WhiteScreen>();
    _content.addChild(*_cover);
    TouchInput::instance().cancelCovered();
}

int RootView::getCurrentAreaID() const {
    // The cast also gives null when no scene is shown, and the answer is then -1 as well.
    const auto* map = dynamic_cast<const IMapScene*>(_sceneManager->getCurrentScene());
    return map ? map->getCurrentAreaID() : -1;
}

void RootView::openSpecialStageWindow() {
    SpecialStageApiUtil::openSpecialStageWindow(*_windowManager);
}

IRootView::TouchLock RootView::lockTouches() {
    // Whoever locks while a lock is held gets a share of it, and touches return after the last
    // share is gone.
    if (isLocked()) return _touchLock.lock();
    setTouchable(false);
    // The pointer itself is null and only its deleter matters, so a holder must not test the lock
    // as a bool. Ref guards against a root that is gone by then.
    const TouchLock lock(nullptr, [root = Ref(*this)](void*) {
        // What has waited may fail, which must not happen where something ends.
        if (root) RunLoop::instance().later(*root, [root] { root->unlockTouches(); });
    });
    _touchLock = lock;
    return lock;
}

void RootView::unlockTouches() {
    // The release comes later than the end of the lock, and someone may have locked again in
    // between.
    if (isLocked()) return;  // anew
    setTouchable(true);
    _windowManager->dispatchEventWith(WindowManager::MAP_FREE);
}

void RootView::setNativeTouchable(bool touchable) {
    Stage::instance().nativeLayer().setTouchable(touchable);
}

TitleScene* RootView::title() const {
    return _sceneManager ? dynamic_cast<TitleScene*>(_sceneManager->getCurrentScene()) : nullptr;
}

// All messages are made before the first is shown, so each knows how many there are.
CommandPtr RootView::setLoadingMessage(std::string_view text) {
    // Before the scene manager exists messages are counted for the coming title; later, away from
    // the title, an empty command keeps the caller's list intact.
    if (_sceneManager && !title()) return std::make_shared<Command>();
    ++_loadingMessages;
    return CommandUtil::serial(
        false, *this,
        [this, text = std::string(text)] {
            // Asked again, since the title may have been left by the time this runs.
            if (title()) title()->showLoadingInfo(text, _loadingMessages);
        },
        0.01);
}

void RootView::changeLoadingMessage(std::string_view text) {
    // The last argument marks the count as fixed: the text changes, but the bar's goal does not.
    if (title()) title()->showLoadingInfo(text, _loadingMessages, true);
}

void RootView::hideTitleSceneLoadingInfo() {
    if (title()) title()->hideLoadingInfo();
}

void RootView::enableTitleScenePlayButton() {
    if (title()) title()->enablePlayButton();
}
