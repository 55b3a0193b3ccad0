#pragma once

#include "platform/drawing/FrameClip.h"
#include "puzzle/model/Piece.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/pieces/BigstarIcon.h"
#include "puzzle/view/pieces/IGameResource.h"
#include "puzzle/view/pieces/TransformIcon.h"

// The look and the motions that all pieces share. The parts factory makes each piece and calls its `setAsset2` once; on
// every use the piece starts with `initialize` and ends with `restore`.
class PieceBase : public Piece, public IGameResource {
public:
    using Textures = std::vector<TexturePtr>;

    DisplayObject& display() override { return *this; }

    virtual void setAsset2(const Textures& textures);  // a centered look, straight on the piece

    void initialize(bool stopAll = true) override;
    void restore() override;
    void dispose() override;

    void onTouchMotion() override;
    void onTouchOutMotion() override;
    void vanish(double wait = 0, bool isMute = false) override;

    void dropBySwing(bool moveParent = false) override;
    void startSwingLoop(MapItemData& cell, DisplayObject& target, double ix = 0, double iy = 0);
    void stopSwingLoop();

    // The flicker after a change piece; it ends with what the piece has become.
    void runTransform();
    void stopTransform();

    void addParticleEffect(int type = 0, bool tweenMotion = true, double duration = 50);
    virtual void addBigstar(int type = 0);
    void appearBigStar(double maxScale = 0.7);

protected:
    void addContainer(const Textures& textures);  // a centered look inside the content container
    void createBigStar(Sprite& container);
    void adjust(FrameClip& look);       // centers it by its place
    void centerPivot(FrameClip& look);  // centers it by its pivot, so that it turns and shrinks in place

    static void stop(const TweenPtr& motion) {
        if (motion) motion->stop();
    }
    void stopTouchMotion();
    void toFront();  // of its layer
    // Off the board: aside, turning, up a little and then far down.
    TweenPtr fall(double angle, double aside, double up, double down, Easing easing);
    void leave();  // the end of every motion that takes the piece off the board

    // How a transformed piece shows what it has become.
    virtual bool isWelcome() const { return false; }
    virtual void announce();
    virtual void showRank() {}

    Sprite _container;
    FrameClip _mc{{}};
    double _iniX = 0, _iniY = 0;  // where the look rests
    TweenPtr _vanishTween;
    TweenPtr _effectTween;

private:
    // The wobble of a piece whose cell is about to fall away.
    struct Swing {
        DisplayObject* target = nullptr;
        Point rest, phase, step;
    };

    void swing();
    bool isTransforming() const;
    void stopMotions();
    void cutTransform();  // nothing is announced

    TweenPtr _touchTween;
    TweenPtr _swingTween;
    Swing _swing;
    Owned<BigstarIcon> _bigStar;
    Owned<TransformIcon> _transform;
};
