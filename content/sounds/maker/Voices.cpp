#include "Voices.h"

#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <stdexcept>

extern char** environ;

namespace {

void run(const std::vector<std::string>& command) {
    std::vector<char*> arguments;
    for (const std::string& word : command) arguments.push_back(const_cast<char*>(word.c_str()));
    arguments.push_back(nullptr);
    pid_t process = 0;
    int status = 1;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) ||
        waitpid(process, &status, 0) < 0 || status != 0) {
        throw std::runtime_error("can't run " + command.front());
    }
}

// Played at another speed the whole voice grows or shrinks, body included.
Audio resized(const Audio& audio, double size) {
    Audio result;
    for (double place = 0; place + 1 < static_cast<double>(audio.size()); place += 1 / size) {
        const auto before = static_cast<std::size_t>(place);
        const double share = place - static_cast<double>(before);
        result.add(result.size(), audio.left[before] * (1 - share) + audio.left[before + 1] * share, 0);
    }
    return result;
}

void cutSilence(Audio& audio) {
    constexpr float QUIET = 0.01F;
    const auto isLoud = [](float sample) { return std::abs(sample) > QUIET; };
    const auto first = std::ranges::find_if(audio.left, isLoud) - audio.left.begin();
    const auto last = audio.left.rend() - std::find_if(audio.left.rbegin(), audio.left.rend(), isLoud);
    const auto margin = static_cast<std::ptrdiff_t>(0.01 * RATE);
    const auto from = std::max<std::ptrdiff_t>(0, first - margin);
    const auto to = std::min<std::ptrdiff_t>(static_cast<std::ptrdiff_t>(audio.size()), last + 4 * margin);
    for (std::vector<float>* side : {&audio.left, &audio.right}) *side = std::vector(side->begin() + from, side->begin() + to);
}

// A speech program leaves out most of the breath that a person has above 3000 hertz, and adds a rumble.
void clear(Audio& audio) {
    for (std::vector<float>* side : {&audio.left, &audio.right}) {
        float low = 0, rumble = 0;
        for (float& sample : *side) {
            low += (sample - low) * 0.35F;
            const float open = sample + 1.2F * (sample - low);
            rumble += (open - rumble) * 0.012F;
            sample = open - rumble;
        }
    }
}

// No person says anything twice in quite the same way; a little of both at once sounds less like a machine.
void addSecondTake(Audio& audio) {
    constexpr double SIZE = 1.011;
    constexpr auto LATE = static_cast<std::size_t>(0.009 * RATE);
    constexpr float SHARE = 0.22F;
    const Audio other = resized(audio, SIZE);
    audio.resize(std::max(audio.size(), other.size() + LATE));
    for (std::size_t i = 0; i < other.size(); ++i) {
        audio.left[i + LATE] += other.left[i] * SHARE;
        audio.right[i + LATE] += other.right[i] * SHARE;
    }
}

}  // namespace

Audio speak(const Speaker& speaker, const std::string& kana, const std::string& scratchFile) {
    const auto speed = static_cast<int>(std::lround(speaker.speed * speaker.size));
    const std::string text = "<speak><prosody range='" + std::to_string(speaker.range) + "%'>" + kana + "</prosody></speak>";
    run({"espeak-ng", "-m", "-v", speaker.voice, "-p", std::to_string(speaker.pitch), "-s", std::to_string(speed), "-w",
         scratchFile, text});
    Audio audio = resized(readWave(scratchFile), speaker.size);
    std::filesystem::remove(scratchFile);
    cutSilence(audio);
    clear(audio);
    addSecondTake(audio);
    audio.addEcho(0.25, 0.18);
    return audio;
}
