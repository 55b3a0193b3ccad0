#pragma once

#include <any>
#include <string>
#include <string_view>
#include <vector>

#include "data/TextColor.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/TextField.h"
#include "ui/BaseSprite.h"
#include "ui/IRootView.h"
#include "ui/OnResult.h"

class BitmapText;
class BitmapTextBalloonButton;
class CheckBox;
class CheckBoxEvent;
class EmbedFontMultiLineText;
class EmbedFontText;
class EmbedFontTextBalloonButton;
class ImageBalloonButton;
class LabelBalloonButton;
class NineSliceImage;
class SlideSwitch;
class SlideSwitchEvent;
class WindowManager;

// Base of every window. A subclass loads its atlas and adds its parts in `_onInit`, one line a control, in coordinates
// of its own box; the base drops them into place, lets them fly away again, and goes behind newer windows and comes
// back.
//
//     void HowtoWindow::_onInit() {
//         addStaticImage("window_howto_label_title", localCenterX(), titleY());
//         addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
//                               buttonBottomY(), [this] { requireClosing(true); });
//     }
class BaseWindow : public BaseSprite {
public:
    static constexpr std::string_view SUBMIT_SOUND = "effect_submit_0", CANCEL_SOUND = "effect_cancel_0";

    // What stands around the content.
    struct Frame {
        bool hasCloseButton = true, hasBase = true, hasBackButton = false, hasTitle = true;
    };
    BaseWindow(WindowManager& manager, std::string_view windowId, std::string_view windowType);
    BaseWindow(WindowManager& manager, std::string_view windowId, std::string_view windowType, Frame frame);
    ~BaseWindow() override;

    WindowManager& manager() const { return _manager; }
    const std::string& windowId() const { return _windowId; }
    const std::string& windowType() const { return _windowType; }
    bool isClosing() const { return _isClosing; }
    bool isInFront() const { return _isInFront; }

    double windowWidth() const { return _width; }
    double windowHeight() const { return _height; }
    double localCenterX() const { return _width / 2; }
    double localCenterY() const { return _height / 2; }
    double titleY() const { return _titleY; }
    double buttonBottomY() const { return _buttonBottomY; }
    double buttonMarginX() const { return _buttonMarginX; }  // from the center to a left or right button

    // Closes the window, once. What it hands back is one value of a type that its opener knows.
    void requireClosing(bool isSubmitted = false, std::any result = {});

    // For the window manager.
    OnResult onResult;
    void gotoBack(bool useTransition = true);
    void gotoFront(bool useTransition = true);
    void _callResultFunc(bool isSubmitted, const std::any& result);
    void closeUnshown();  // it asked to close while it was being built

    // How a part comes in. Before the show it comes with all others; later by itself, after its delay.
    struct Entrance {
        bool useTransition = true;
        double delay = 0;
    };
    using Handler = std::function<void()>;

    // Each takes the place in which the part rests, keeps the part until the window goes, and returns it.
    template <class Entity>
    Entity& addEntity(Owned<Entity> entity, double x, double y) {
        return addEntity(std::move(entity), x, y, {});
    }
    template <class Entity>
    Entity& addEntity(Owned<Entity> entity, double x, double y, Entrance entrance) {
        Entity& reference = *entity;
        addPart(std::move(entity), x, y, entrance, true);
        return reference;
    }
    void removeEntity(DisplayObject& entity, bool useTransition = true);

    EmbedFontText& addDeviceTextField(std::string_view text, double x, double y, double width = 0, double height = 0,
                                      double fontSize = 26, unsigned color = TextColor::NORMAL);
    void tell(std::string_view text);  // in place of a list
    EmbedFontMultiLineText& addMulthLineDeviceTextField(const std::vector<std::string>& texts, double x, double y,
                                                        double width, double lineHeight = 1.2, double fontSize = 26,
                                                        unsigned color = TextColor::NORMAL,
                                                        HAlign hAlign = HAlign::CENTER, bool pivotToCenter = true);
    Image& addStaticImage(std::string_view textureName, double x, double y);
    Image& addStaticImageWithResize(std::string_view textureName, double x, double y, double width, double height);
    // For a window that says little: a scene on the panel's foot, with which it comes and goes. Where there is too little
    // room below the content it is a lower one, or none; when the content gets shorter it can be asked for again.
    void addScene(std::string_view textureName, double contentBottom);
    static constexpr double HEAD_BOTTOM = 70;
    void addSceneBelowHead(TexturePtr picture);
    BitmapText& addBitmapText(std::string_view fontName, std::string_view text, double x, double y, double width = 0,
                              double height = 0);

    // Neither changes by itself: whoever hears what the player wants passes the event, or a copy of it later.
    CheckBox& addCheckBox(double x, double y, bool isOn, std::function<void(const CheckBoxEvent&)> onConfirm);
    SlideSwitch& addSlideSwitch(double x, double y, bool isOn, std::function<void(const SlideSwitchEvent&)> onConfirm);

    // A new button can be touched; `setTouchable(false)` on what is returned locks it.
    ImageBalloonButton& addImageBalloonButton(std::string_view textureName, double x, double y, Handler onTap,
                                              std::string_view tapSoundId = SUBMIT_SOUND);
    LabelBalloonButton& addLabelBalloonButton(std::string_view baseTextureName, std::string_view labelTextureName,
                                              double x, double y, Handler onTap,
                                              std::string_view tapSoundId = SUBMIT_SOUND);
    BitmapTextBalloonButton& addBitmapTextBalloonButton(std::string_view baseTextureName, std::string_view text,
                                                        double x, double y, Handler onTap,
                                                        std::string_view tapSoundId = SUBMIT_SOUND);
    EmbedFontTextBalloonButton& addEmbedTextBalloonButton(std::string_view baseTextureName, std::string_view text,
                                                          double x, double y, Handler onTap,
                                                          std::string_view tapSoundId = SUBMIT_SOUND);

protected:
    // What a subclass fills in, in the order of a window's life. `_onLeave(false)` runs once before the first
    // `_onReady`.
    virtual void _onInit() {}
    virtual CommandPtr _onLoad() { return nullptr; }  // runs once the window is shown; it may be closing by then
    virtual void _onReady(bool /*useTransition*/) {}  // shown and touchable
    virtual void _showedParts() {}                    // the last part has landed
    virtual void _onBack(bool useTransition);
    virtual void _onFront(bool useTransition);
    virtual void _onLeave(bool /*useTransition*/) {}
    virtual void _onDestroy() {}
    virtual void _backButtonTapHandler() {}
    virtual int _implRequireLevelId() { return 0; }  // whose ranking a "menuGame" window shows

    bool _leadsOn = false;  // something follows by itself, so no touch gets through while the window leaves
    void leadOn(std::any result = {}) {
        _leadsOn = true;
        requireClosing(true, std::move(result));
    }

    void setWindowSize(std::string_view size);
    void loadAtlas(std::string_view name);  // the window's own pictures, for as long as it lives
    void addNavigationButtonsLater(bool addCloseButton = false, bool addBackButton = false);

    void _implInitialize(const std::any& arguments) override;
    void _implDispose() override;
    CommandPtr _implReady(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;
    bool takesFinger(const DisplayObject& child) const override;

private:
    struct Part {
        Owned<DisplayObject> entity;
        double x, y;  // where it rests
        TweenPtr motion = nullptr;
    };

    void addPart(Owned<DisplayObject> entity, double x, double y, Entrance entrance, bool isFitted);
    void placeScene(TexturePtr picture, double y);
    template <class Button>
    Button& addButton(Owned<Button> button, double x, double y, Handler onTap, std::string_view tapSoundId);
    template <class Event, class Control>
    Control& addControl(Owned<Control> control, double x, double y, std::function<void(const Event&)> onConfirm);
    TweenPtr flyIn(Part& part, double delay, bool useTransition) const;
    TweenPtr flyOut(Part& part, bool useTransition) const;
    void flyAllIn(bool useTransition);
    void flyAllOut(bool useTransition);
    void moveWindow(double scale, double alpha, bool useTransition);
    void showNavigation(bool isShown);
    void addCloseButton();
    void addBackButton();

    WindowManager& _manager;
    std::string _windowId, _windowType;
    Frame _frame;
    Point _center;
    double _width = 0, _height = 0, _titleY = 0, _buttonBottomY = 0, _buttonMarginX = 0;
    Owned<Sprite> _panel;  // by its center
    NineSliceImage* _base = nullptr;
    std::vector<Owned<Image>> _scenes;  // each covers the ones before
    ImageBalloonButton *_closeButton = nullptr, *_backButton = nullptr;
    std::vector<Part> _parts;
    std::vector<std::string> _atlases;
    static inline int _madeWindows = 0;
    const std::string _atlasHolder = "window " + std::to_string(++_madeWindows);  // another of its kind may follow it
    TweenPtr _partsMotion, _frontMotion;
    CommandPtr _loadCommand;
    bool _isClosing = false, _isInFront = false, _isBeingBuilt = false;
    IRootView::TouchLock _lock;
    struct {
        bool isSubmitted = false;
        std::any result;
    } _early;  // the answer of a window that closes while it is being built
};
