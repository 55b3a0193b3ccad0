#include "platform/Painter.h"

#include "platform/Graphics.h"
#include "platform/TextureStorage.h"

bool Painter::continues(const Run& run, BlendMode mode, const DrawState& state) const {
    return run.blendMode == mode && run.filter == state.filter && run.clip == state.clip;
}

void Painter::beginRun(BlendMode mode, const DrawState& state) {
    _runs.push_back({_quads.size(), 0, mode, state.filter, state.clip});
    ++_runNumber;
}

std::uint8_t Painter::slotFor(const TextureStorage& storage, bool isSmooth, const DrawState& state) {
    if (storage.boundIn == _runNumber && _runs.back().slots[storage.boundSlot].isSmooth == isSmooth) {
        return static_cast<std::uint8_t>(storage.boundSlot);
    }
    if (_runs.back().usedSlots == SLOTS) beginRun(_runs.back().blendMode, state);
    Run& run = _runs.back();
    run.slots[run.usedSlots] = {storage.name(), isSmooth};
    storage.boundIn = _runNumber;
    storage.boundSlot = static_cast<std::uint32_t>(run.usedSlots);
    return static_cast<std::uint8_t>(run.usedSlots++);
}

void Painter::add(const Quad& quad, const TextureStorage& storage, bool isSmooth, const DrawState& state) {
    const bool isAdding = state.blendMode == BlendMode::ADD;
    const BlendMode mode = isAdding ? BlendMode::NORMAL : state.blendMode;
    if (_runs.empty() || !continues(_runs.back(), mode, state)) beginRun(mode, state);
    const std::uint8_t slot = slotFor(storage, isSmooth, state);
    _quads.push_back(quad);
    for (Vertex& vertex : _quads.back()) {
        vertex.slot = slot;
        vertex.isAdding = isAdding ? 255 : 0;
    }
    ++_runs.back().count;
}

void Painter::finish(int width, int height) {
    _statistics = {0, 0, TextureStorage::bytes()};
    Graphics& graphics = Graphics::instance();
    if (Graphics::isReady()) {
        graphics.upload(_quads.data(), _quads.size());
        for (const Run& run : _runs) {
            graphics.setTarget(width, height, run.clip);
            graphics.setBlendMode(run.blendMode);
            graphics.setProgram(run.usedSlots > 1, run.filter);
            for (std::size_t i = 0; i < run.usedSlots; ++i) {
                _statistics.textureSwitches += graphics.bind(i, run.slots[i].texture, run.slots[i].isSmooth);
            }
            graphics.draw(run.first, run.count);
            ++_statistics.drawCalls;
        }
    }
    _quads.clear();
    _runs.clear();
    ++_runNumber;
}
