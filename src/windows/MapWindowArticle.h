#pragma once

#include <array>

#include "ui/LabelBalloonButton.h"

// One area on the list: the way there, how many of its stars are won, and what has become of its harder stages. While their
// padlock breaks, its parts fly over those of its neighbours, so the rows lie in common layers, one above the other.
class MapWindowArticle : public Owner {
public:
    // clang-format off
    enum Layer {
        LINE, CLOSED_BUTTON, HARD_BUTTON, AREA_BUTTON, STAR, HARD_STAR, LACKING_PLATE, LOCK, LOGO, HARD_PERCENT, PERCENT, LACKING_TEXT,
        LAYERS
    };
    // clang-format on

    struct Progress {
        int stars = 0, extraStars = 0;
        bool isJustOpened = false;  // its harder stages
        bool isShown = false;       // on the map
    };
    using OnTap = std::function<void(bool isExtraStageMode)>;
    MapWindowArticle(double top, int areaId, const Progress& progress, OnTap onTap);

    void addTo(Sprite& list, Layer layer);
    void hideLine() { _parts[LINE].reset(); }

    // Only the first of several rows is heard. Effects lie in a layer of their own, at the height where the row is seen.
    struct Unlocking {
        bool isHeard = true;
        Sprite* effects = nullptr;  // null where the row isn't seen
        double effectBaseY = 0;
    };
    TweenPtr unLockAnimation(const Unlocking& unlocking);  // null unless it was just opened

private:
    enum class State { LOCKED, IN_PROGRESS, NO_HARD_MODE, HARD_MODE_LOCKED, JUST_OPENED, OPENED };
    static State stateOf(int areaId, bool isJustOpened);

    template <class Part>
    Part& add(Layer layer, Owned<Part> part, double x, double y);
    Image& addPicture(Layer layer, std::string_view name, double x, double y);
    void addPercent(int percent, Layer star, Layer text, double x);
    void addHardMode(int areaId, const Progress& progress, const OnTap& onTap);
    LabelBalloonButton& addHardButton(Layer layer, std::string_view base);

    double _top;
    State _state;
    std::array<Owned<DisplayObject>, LAYERS> _parts;
};
