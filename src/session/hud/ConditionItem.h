/*
 * Keeps the display state of one counter beside a reference to the condition it reads.
 */
#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/TextField.h"
#include "puzzle/model/ConditionItemData.h"
#include "puzzle/screen/AbstructGamePartsContainer.h"

// One clear condition: what has to be erased, and how many of it are still to go.
class ConditionItem : public AbstructGamePartsContainer {
public:
    explicit ConditionItem(const ConditionItemData& condition);

    void update(bool motion = true);
    void open(double wait = 0);
    void fireEffect();

    Sprite& iconBase() { return _iconBase; }
    int num() const { return _num; }
    void setNum(int num);

protected:
    void _initialized() override;
    void _disposed() override;

private:
    void addIcons();
    bool isBill() const;

    // Not a copy: progress is read from it at each update, so the data must outlive the item.
    const ConditionItemData& _condition;
    Sprite _iconBase, _textBase;
    TextField _text{120, 48, "", "turnFont"};
    Image _checkIcon;
    int _num = 0;
    // The last remainder handled, not the number on view, which lags while counting. -1 lets a
    // first remainder of 0 through.
    int _lastNum = -1;
    bool _achieved = false;
    bool _isMotion = false;
    TweenPtr _scaleTween;
};
