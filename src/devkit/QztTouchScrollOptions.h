#pragma once

#include <optional>

enum class QztTouchScrollDirection { VERTICAL, HORIZONTAL, BOTH };

// How a scroller feels. Easings are the share of the way that is covered in one frame.
struct QztTouchScrollOptions {
    QztTouchScrollDirection direction = QztTouchScrollDirection::BOTH;
    double dragEasing = 0.5;
    double dragOverRatio = 0.5;    // of an overshoot that is taken back while dragging
    double dragOverEasing = 0.15;  // toward the edge when let go of beyond it
    double dragOverFriction = 0.8;
    double releaseAccel = 1;  // from the finger's last movement to the drift
    double releaseFriction = 0.95;
    double releaseOverDuration = 0.7;  // seconds until a drift beyond an edge is pulled back with full force
    double scrollbarScaleSpeed = 0.3;  // overshoot, as a share of the viewport, at which a bar has shrunk to nothing
    std::optional<double> minScale;    // without one, the content just fills the viewport
    double maxScale = 6;
    double transformDragEasing = 0.5;
    double transformReleaseEasing = 0.15;
};
