/*
 * Groups quads into runs that share blend mode, filter and clip, with up to `SLOTS` textures each,
 * and draws them at the end of the frame. prepare() finds the run and slot for the next quad;
 * finish() uploads all quads at once and then draws run by run.
 */
#include "platform/Painter.h"

#include "platform/Graphics.h"

void Painter::grow() {
    _quads.resize(2 * _quads.size() + 64);
    _written.resize(_quads.size());
}

void Painter::beginRun(const DrawStyle& style) {
    _runs.push_back({_count, style});
    ++_runNumber;
}

void Painter::prepare(const TextureStorage& storage, bool isSmooth, const DrawStyle& style) {
    _storage = &storage;
    _isSmooth = isSmooth;
    _style = &style;

    DrawStyle wanted = style;
    // Graphics uses the same blend function for both.
    if (wanted.blendMode == BlendMode::ADD) wanted.blendMode = BlendMode::NORMAL;
    if (_runs.empty() || _runs.back().style != wanted) beginRun(wanted);
    // `_runNumber` rises with each run and after each frame, so an older mark on the storage
    // doesn't match.
    if (storage.boundIn == _runNumber && _runs.back().slots[storage.boundSlot].isSmooth == isSmooth) {
        _slot = storage.boundSlot;
        return;
    }
    if (_runs.back().usedSlots == SLOTS) beginRun(wanted);
    Run& run = _runs.back();
    _slot = static_cast<std::uint32_t>(run.usedSlots++);
    run.slots[_slot] = {storage.name(), isSmooth};
    storage.boundIn = _runNumber;
    storage.boundSlot = _slot;
}

void Painter::draw(const Run& run, std::size_t end, int width, int height) {
    Graphics& graphics = Graphics::instance();
    graphics.setTarget(width, height, run.style.clip);
    graphics.setBlendMode(run.style.blendMode);
    graphics.setProgram(run.usedSlots > 1, run.style.filter);
    for (std::size_t i = 0; i < run.usedSlots; ++i) {
        _statistics.textureSwitches += graphics.bind(i, run.slots[i].texture, run.slots[i].isSmooth);
    }
    graphics.draw(run.first, end - run.first);
    ++_statistics.drawCalls;
}

void Painter::finish(int width, int height) {
    _statistics = {0, 0, TextureStorage::bytes()};
    if (Graphics::isReady()) {
        Graphics::instance().upload(_quads.data(), _count);
        for (std::size_t i = 0; i < _runs.size(); ++i) {
            // A run ends where the next begins: starts at 0 and 40 with 100 quads draw 40 and 60.
            draw(_runs[i], i + 1 < _runs.size() ? _runs[i + 1].first : _count, width, height);
        }
    }
    _count = 0;
    _runs.clear();
    // Makes the next quad go through prepare(), as there is no run left to hold it.
    _storage = nullptr;
    ++_runNumber;
}
