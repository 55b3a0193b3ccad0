// Makes all music, effects and voices:
// make_sounds <content/sounds> <folder for those of the game> <for those of a server> <file for the list of both>

#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>

#include "Cache.h"
#include "Effects.h"
#include "Parallel.h"
#include "Results.h"
#include "Song.h"
#include "Table.h"
#include "Template.h"
#include "Voices.h"
#include "media/sound/SoundPackage.h"

namespace {

// Raise it when the same sources come out in another way.
constexpr std::string_view VERSION = "7";
constexpr double LOUDNESS = 0.2;        // of effects and voices
constexpr double MUSIC_LOUDNESS = -24;  // LUFS, where the game plays it as it is

// What is lost lies below what the ear can tell from the rest, but for a little where the connection is slower than the disk.
constexpr double QUALITY = 0.6, SERVED_QUALITY = 0.4;

namespace fs = std::filesystem;

// The add functions only describe sounds; finish calls `make` where the cache holds no file for
// the checksum of `sources`. Whatever data `make` uses has to be in `sources` too, or a change to
// it would leave the old file in use. The id is not part of it, so a renamed sound isn't made
// anew.
struct Job {
    std::string id;
    std::string sources;  // all that decides how it sounds
    std::function<Audio(const std::string& scratchFile)> make;
    double loudness;  // in LUFS for a loop
    bool isLoop = false;
    bool isServed = false;  // small enough to be sent
};

void addSongs(const fs::path& folder, const Instruments& instruments, const std::string& instrumentText, bool areServed,
              std::vector<Job>& jobs) {
    for (const auto& file : fs::directory_iterator(folder)) {
        if (file.path().extension() != ".txt") continue;
        const SongText song(file.path());
        const auto volume = song.head.find("volume");
        // The volume in a song's head is a factor, turned into decibels here: 0.5 gives 20 *
        // log10(0.5), about -6, and so -30 LUFS. Without one it stays at -24.
        const double loudness = MUSIC_LOUDNESS + (volume == song.head.end() ? 0 : 20 * std::log10(volume->second));
        // The loudness belongs to the sources because finish applies it after `make`. Each job
        // copies its song but only refers to the instruments, which have to live until finishAll
        // is done.
        jobs.push_back({file.path().stem(), instrumentText + readFile(file.path()) + std::to_string(loudness),
                        [song, &instruments](const std::string&) { return playSong(song, instruments); }, loudness,
                        true, areServed});
    }
}

std::string sourcesOf(const Effect& effect, const std::string& instrumentText) {
    std::string sources = instrumentText + std::to_string(effect.echo) + " " + std::to_string(effect.loud) + " " +
                          std::to_string(effect.higher);
    // The line break keeps a border between the texts, so that moving a word from one line to the
    // next changes the checksum as well.
    for (const Effect::Line& line : effect.lines) sources += line.text + "\n";
    return sources;
}

void addEffects(const fs::path& text, const Instruments& instruments, const std::string& instrumentText,
                std::vector<Job>& jobs) {
    for (const auto& [id, effect] : readEffects(text)) {
        // `loud` is a factor on LOUDNESS: 0.5 asks for 0.1.
        jobs.push_back({id, sourcesOf(effect, instrumentText),
                        [effect, &instruments](const std::string&) { return playEffect(effect, instruments); },
                        LOUDNESS * effect.loud});
    }
}

void addVoices(const fs::path& table, const std::map<std::string, Speaker>& speakers, std::vector<Job>& jobs) {
    for (const auto& row : readTable(table, 3)) {
        Speaker speaker;
        row.place.run([&] { speaker = entry(speakers, row[1]); });
        // The speaker's values go in, not the name: a changed speaker remakes just the lines said
        // by it, and a renamed one none.
        const std::string text = speaker.voice + std::to_string(speaker.pitch) + " " + std::to_string(speaker.range) +
                                 " " + std::to_string(speaker.speed) + " " + std::to_string(speaker.size) + row[2];
        jobs.push_back({row[0], text,
                        [speaker, kana = row[2]](const std::string& scratch) { return speak(speaker, kana, scratch); },
                        LOUDNESS});
    }
}

// What is heard while somebody speaks.
void accompany(std::vector<Job>& voices, const fs::path& text, const Instruments& instruments,
               const std::string& instrumentText) {
    for (const auto& [id, effect] : readEffects(text)) {
        // The voices have to be in the list already, so main calls this after addVoices. An id
        // without a job stops the run instead of silently dropping its sounds.
        const auto voice = std::ranges::find(voices, id, &Job::id);
        if (voice == voices.end()) throw std::runtime_error("nobody says " + id);
        voice->sources += sourcesOf(effect, instrumentText);
        // The voice's own `make` is copied into the new one as `speak` before it is replaced.
        voice->make = [effect, &instruments, speak = voice->make](const std::string& scratch) {
            Audio speech = speak(scratch), sounds = playEffect(effect, instruments);
            // Both are levelled before they are mixed, so `loud` sets the sounds against the
            // speech: 0.5 puts them at 0.1 beside 0.2. finish then levels the sum once more.
            speech.normalise(LOUDNESS);
            sounds.normalise(LOUDNESS * effect.loud);
            speech.add(sounds);
            return speech;
        };
    }
}

// The columns are name, voice, pitch, range, speed and size; after the name they follow the order
// of Speaker's fields, on which the braces below rely. A later row with the same name replaces the
// earlier one.
std::map<std::string, Speaker> readSpeakers(const fs::path& table) {
    std::map<std::string, Speaker> speakers;
    for (const auto& row : readTable(table, 6)) {
        row.place.run([&] {
            // The cast drops a fraction: 160.9 becomes 160.
            const auto whole = [&row](std::size_t column) { return static_cast<int>(numberIn(row[column])); };
            speakers[row[0]] = {row[1], whole(2), whole(3), whole(4), numberIn(row[5])};
        });
    }
    return speakers;
}

// The finished sound, in the cache.
fs::path finish(const Job& job, const fs::path& cache) {
    const double quality = job.isServed ? SERVED_QUALITY : QUALITY;
    // Equal sources still give different files at another quality or as a loop, so both go into
    // the name of the kept one.
    const std::string form = std::to_string(quality) + (job.isLoop ? "loop" : "");
    const fs::path kept = cache / (checksum(std::string(VERSION) + job.sources + form) + ".ogg");
    if (!isKept(kept)) {
        // Id and process number keep the scratch files of different jobs, and of two runs at the
        // same time, apart.
        const std::string scratch = (cache / (job.id + "." + std::to_string(getpid()))).string();
        Audio audio = job.make(scratch + ".speech.wav");
        if (job.isLoop) {
            // A loop keeps its ends as they are: a fade there would be heard each time it starts
            // again.
            audio.normaliseMusic(job.loudness);
        } else {
            audio.normalise(job.loudness);
            audio.cutEnd();
            audio.fadeEnds();
        }
        writeOgg(scratch, audio, !job.isLoop && !job.isServed, quality);
        // Within one folder a rename happens at once, so the kept name never stands for a
        // half-written file, even where the run breaks off.
        fs::rename(scratch, kept);
    }
    return kept;
}

// Each call writes only its own slot of a vector sized beforehand, so calls may run side by side
// without a lock; the map is filled when they are done. Ids have to differ within a list, as the
// later of two would replace the earlier.
std::map<std::string, fs::path> finishAll(const std::vector<Job>& jobs) {
    const fs::path cache = cacheFolder("sounds");
    std::vector<fs::path> files(jobs.size());
    forEach(jobs.size(), [&](std::size_t i) { files[i] = finish(jobs[i], cache); });
    std::map<std::string, fs::path> finished;
    for (std::size_t i = 0; i < jobs.size(); ++i) finished[jobs[i].id] = files[i];
    return finished;
}

// Music of the lands goes out as it is, that of a skin and its voices in packages.
void makeServed(const std::map<std::string, fs::path>& sounds, const fs::path& skins, const fs::path& folder,
                Results& results) {
    for (const auto& [id, file] : sounds) {
        if (id.starts_with("game_bgm")) results.write(folder / (id + ".ogg"), readFile(file));
    }
    for (const auto& row : readTable(skins, 3)) {
        std::map<std::string, std::string> voices;
        for (const auto& [id, file] : sounds) {
            // The dot keeps a prefix "a" from also taking the voices of "ab". Prefix and dot are
            // cut off, so "a.win" goes into the package as "win".
            if (id.starts_with(row[2] + ".")) voices[id.substr(row[2].size() + 1)] = readFile(file);
        }
        const std::map<std::string, std::string> music{
            {std::string(soundPackage::TRACK), readFile(entry(sounds, row[1]))}};
        results.write(folder / (row[0] + "_bgm.swf"), soundPackage::write(music));
        results.write(folder / (row[0] + "_voice.swf"), soundPackage::write(voices));
    }
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 5) {
        std::fputs("usage: make_sounds <sources> <folder> <served folder> <list>\n", stderr);
        return 2;
    }
    try {
        const fs::path sources = arguments[1], folder = arguments[2], served = arguments[3];
        Results results;
        const Instruments instruments = readInstruments(sources / "instruments.txt");
        // Read as plain text too, for the checksums: any edit to the instruments remakes all songs
        // and effects, and the voices with sounds of their own.
        const std::string instrumentText = readFile(sources / "instruments.txt");
        const auto speakers = readSpeakers(sources / "speakers.tsv");

        std::vector<Job> jobs;
        addSongs(sources / "music", instruments, instrumentText, false, jobs);
        addEffects(sources / "effects.txt", instruments, instrumentText, jobs);
        addVoices(sources / "voices.tsv", speakers, jobs);
        accompany(jobs, sources / "voice_effects.txt", instruments, instrumentText);
        for (const auto& [id, file] : finishAll(jobs)) results.write(folder / (id + ".ogg"), readFile(file));

        // A fresh list, so that makeServed gets only what is served.
        jobs.clear();
        addSongs(sources / "served", instruments, instrumentText, true, jobs);
        addVoices(sources / "served/voices.tsv", speakers, jobs);
        makeServed(finishAll(jobs), sources / "served/skins.tsv", served, results);
        // Comes last, so it isn't reached when anything before it throws.
        results.saveList(arguments[4]);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "make_sounds: %s\n", error.what());
        return 1;
    }
}
