#pragma once

#include <vector>

#include "media/sound/SoundItem.h"

// A node over others. It owns the items that it made.
class SoundGroup : public SoundNode {
public:
    SoundItem& addSound(std::shared_ptr<const SoundClip> sound, double initVolume, double maxVolume);
    void addChild(SoundNode& child);
    void removeChild(SoundNode& child);  // one that is no child stays as it is

protected:
    void _implStop() override;
    void _implApplyVolume() override;

private:
    std::vector<SoundNode*> _children;
    std::vector<Owned<SoundItem>> _items;
};
