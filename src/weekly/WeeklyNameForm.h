#pragma once

#include <string>
#include <vector>

#include "platform/window/TextInput.h"
#include "ui/LabelBalloonButton.h"
#include "weekly/WeeklyRankingSettingIconButton.h"

class WindowManager;

// The name and the icon under which the player stands in the national ranking, while he chooses them: ten icons around
// the origin, a button below, and a field for the name. The field lies above everything, so it is there only while its
// view is seen.
class WeeklyNameForm : public Sprite {
public:
    using Saved = std::function<void(int iconID, const std::string& name)>;

    // The field's upper edge, in the layout.
    WeeklyNameForm(WindowManager& windows, int iconID, std::string_view name, double fieldY, Saved onSaved);

    void openField();
    void closeField();
    void submit();

private:
    void iconTapHandler(int iconID);
    void takeText();
    void placeField();

    WindowManager& _windows;
    int _iconID;
    std::string _name;
    double _fieldY;
    Saved _onSaved;
    std::vector<Owned<WeeklyRankingSettingIconButton>> _icons;
    LabelBalloonButton _button;
    Owned<TextInput> _field;
};
