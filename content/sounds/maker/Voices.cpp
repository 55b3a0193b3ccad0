#include "Voices.h"

#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <numbers>
#include <random>
#include <stdexcept>
#include <utility>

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
    for (std::vector<float>* side : {&audio.left, &audio.right}) {
        *side = std::vector(side->begin() + from, side->begin() + to);
    }
}

// Two samples of memory on each side are enough for any band.
struct Filter {
    double in, in1, in2, out1, out2;

    std::vector<float> apply(const std::vector<float>& samples) const {
        std::vector<float> result;
        result.reserve(samples.size());
        double before = 0, before2 = 0, last = 0, last2 = 0;
        for (const float sample : samples) {
            const double now = in * sample + in1 * before + in2 * before2 - out1 * last - out2 * last2;
            before2 = std::exchange(before, sample);
            last2 = std::exchange(last, now);
            result.push_back(static_cast<float>(now));
        }
        return result;
    }
};

// What lies around a frequency, or above it; a sharp filter lets less of its neighbours through.
Filter around(double hertz, double sharpness) {
    const double angle = 2 * std::numbers::pi * hertz / RATE, width = std::sin(angle) / 2 / sharpness, all = 1 + width;
    return {width / all, 0, -width / all, -2 * std::cos(angle) / all, (1 - width) / all};
}

Filter above(double hertz) {
    const double angle = 2 * std::numbers::pi * hertz / RATE, width = std::sin(angle) / 1.4, all = 1 + width;
    const double half = (1 + std::cos(angle)) / 2 / all;
    return {half, -2 * half, half, -2 * std::cos(angle) / all, (1 - width) / all};
}

// A speech program talks through its nose: too much around 1000 hertz, little chest, and hardly any breath above 6000. What
// comes out has the spectrum of people who speak.
void soften(std::vector<float>& voice) {
    const std::vector<float> nose = around(1000, 0.7).apply(voice), chest = around(220, 0.9).apply(voice);
    const std::vector<float> hiss = above(4000).apply(voice);
    std::minstd_rand random;
    std::uniform_real_distribution<float> any(-1, 1);
    std::vector<float> breath;
    for (float loudness = 0; const float sample : hiss) {
        loudness += (std::abs(sample) - loudness) * 0.01F;
        breath.push_back(any(random) * loudness);
    }
    breath = above(8500).apply(breath);
    float rumble = 0;
    for (std::size_t i = 0; i < voice.size(); ++i) {
        const float open = voice[i] - 0.45F * nose[i] + 0.5F * chest[i] + 0.6F * hiss[i] + breath[i];
        rumble += (open - rumble) * 0.012F;
        voice[i] = open - rumble;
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

// What stands in [] is said in a higher voice: the tune of Japanese, which the speech program doesn't know. It says each piece
// as a word of its own, and so a little slowly.
struct Tune {
    std::string text;  // in the program's markup
    double haste = 1;
};

Tune tune(const std::string& kana, int range) {
    constexpr double HASTE = 1.15;
    const auto say = [](const std::string& how, const std::string& words) {
        return "<prosody " + how + ">" + words + "</prosody>";
    };
    if (kana.find('[') == kana.npos) {
        return {"<speak>" + say("range='" + std::to_string(range) + "%'", kana) + "</speak>"};
    }
    std::string text;
    for (std::size_t from = 0; from < kana.size();) {
        const bool isHigh = kana[from] == '[';
        if (isHigh || kana[from] == ']') ++from;
        const std::size_t to = std::min(kana.find_first_of("[]", from), kana.size());
        if (to > from) text += say(isHigh ? "pitch='+18%'" : "pitch='-18%'", kana.substr(from, to - from));
        from = to;
    }
    return {"<speak>" + text + "</speak>", HASTE};
}

}  // namespace

Audio speak(const Speaker& speaker, const std::string& kana, const std::string& scratchFile) {
    const auto [text, haste] = tune(kana, speaker.range);
    const auto speed = static_cast<int>(std::lround(speaker.speed * speaker.size * haste));
    run({"espeak-ng", "-m", "-v", speaker.voice, "-p", std::to_string(speaker.pitch), "-s", std::to_string(speed), "-w",
         scratchFile, text});
    Audio audio = resized(readWave(scratchFile), speaker.size);
    std::filesystem::remove(scratchFile);
    cutSilence(audio);
    soften(audio.left);
    audio.right = audio.left;
    addSecondTake(audio);
    audio.addEcho(0.25, 0.18);
    return audio;
}
