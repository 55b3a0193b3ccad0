#pragma once

#include "platform/data/Numbers.h"
#include "platform/drawing/FrameClip.h"
#include "puzzle/screen/AbstructGamePartsContainer.h"

// An announcement over the running play. Its origin is the point on which it is centered. It is built whole, from the
// pictures of the play, and shown any number of times.
class CutinBase : public AbstructGamePartsContainer {
public:
    CutinBase() { setTouchable(false); }

    // The motion that shows it, unstarted, for the state of the play at this moment.
    virtual TweenPtr show() = 0;

    // Bursts on a ring around the middle of the screen, one after the other.
    void fireParticleEffect(int num = 10, double intervalSecond = 0.3, int setUpId = 0);
    void fireParticleCircle(Point offset, int setUpId = 0);  // one that fans out

protected:
    static constexpr double LEAVING = 0.3;  // seconds

    FrameClip& addPicture(std::string_view id, Point topLeft);
    FrameClip& addCentered(std::string_view id, double y);    // only across
    FrameClip& addAround(std::string_view id, Point center);  // its pivot is its middle
    static void center(FrameClip& picture) { picture.setX(-toInt(picture.width() / 2)); }

    // Grows in, stays, and grows out of sight.
    TweenPtr popUp(double seconds, void (*voice)());
    TweenPtr leave();

    // Large sparkles that move and fade with the cut-in.
    void fireStarEffect();
    void fireStarEffect2(Point center, double radiusX, double radiusY, int num = 6);

private:
    void fireStars(const std::vector<Point>& places);
};
