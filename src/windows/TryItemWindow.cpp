#include "data/ItemContext.h"
#include "data/TextureName.h"
#include "media/StringBuilder.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"

namespace {

constexpr double ICON_SCALE = 0.8933;

// Who has lost the same level again and again is given an item for the next play. Only the back key declines it.
class TryItemWindow : public BaseWindow {
public:
    TryItemWindow(WindowManager& manager, ItemContext item)
        : BaseWindow(manager, WindowId::TRY_ITEM, WindowType::MODAL, {.hasCloseButton = false}),
          _item(std::move(item)) {
        _leadsOn = true;  // to the play, whatever the answer is
    }

protected:
    void _onInit() override {
        const std::string id = std::to_string(_item.id);
        setWindowSize(WindowSize::LARGE);
        loadAtlas(TextureName::WINDOW_TRY_ITEM);
        addStaticImage("window_try_item_title", localCenterX(), titleY());
        addStaticImage("window_try_item_tobbin", localCenterX() - 120, 240);
        addStaticImage("item_icon_" + id, localCenterX() + 110, 250).setScale(ICON_SCALE);
        addStaticImage("window_try_item_attention", localCenterX() + 200, 165);
        addStaticImage("window_try_item_image_" + id, localCenterX(), 465);
        addMulthLineDeviceTextField(StringBuilder::tryItemDescription(&_item), localCenterX(), 628, 600, 1.2, 25);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_try_item_button", localCenterX(), buttonBottomY(),
                              [this] { requireClosing(true); });
    }

private:
    ItemContext _item;
};

}  // namespace

void WindowManager::showTryItemWindow(const ItemContext& item, OnResult onResult) {
    push<TryItemWindow>(std::move(onResult), item);
}
