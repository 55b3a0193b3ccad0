// Makes all music, effects and voices of the game: make_sounds <content/sounds> <folder for the results>

#include <openssl/evp.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "../../pictures/maker/Parallel.h"
#include "../../pictures/maker/Table.h"
#include "Effects.h"
#include "Song.h"
#include "Voices.h"

namespace {

// Raise it when the same sources come out in another way.
constexpr std::string_view VERSION = "6";

namespace fs = std::filesystem;

struct Job {
    std::string id;
    std::string sources;  // all that decides how it sounds
    std::function<Audio(const std::string& scratchFile)> make;
    double loudness;
    bool isLoop = false;
};

std::string textOf(const fs::path& path) {
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    return text.str();
}

std::string checksum(const std::string& text) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(text.data(), text.size(), digest, &size, EVP_sha256(), nullptr);
    std::string name;
    for (unsigned i = 0; i < 16; ++i) {
        char digits[3];
        std::snprintf(digits, sizeof digits, "%02x", digest[i]);
        name += digits;
    }
    return name;
}

fs::path cacheFolder() {
    const char* const cache = std::getenv("XDG_CACHE_HOME");
    const char* const home = std::getenv("HOME");
    const fs::path folder = (cache ? fs::path(cache) : fs::path(home ? home : "/tmp") / ".cache") / "romeka" / "sounds";
    fs::create_directories(folder);
    return folder;
}

std::vector<Job> findJobs(const fs::path& sources, const Instruments& instruments) {
    const std::string instrumentText = textOf(sources / "instruments.txt");
    std::vector<Job> jobs;
    for (const auto& file : fs::directory_iterator(sources / "music")) {
        const SongText song(file.path());
        jobs.push_back({file.path().stem(), instrumentText + textOf(file.path()),
                        [song, &instruments](const std::string&) { return playSong(song, instruments); },
                        song.head.at("loudness"), true});
    }
    for (const auto& [id, effect] : readEffects(sources / "effects.txt")) {
        std::string text = instrumentText + std::to_string(effect.echo) + " " + std::to_string(effect.loud) + " " + std::to_string(effect.higher);
        for (const std::string& line : effect.lines) text += line + "\n";
        jobs.push_back({id, text, [effect, &instruments](const std::string&) { return playEffect(effect, instruments); },
                        0.2 * effect.loud});
    }
    std::map<std::string, Speaker> speakers;
    for (const auto& row : readTable(sources / "speakers.tsv", 6)) {
        speakers[row[0]] = {row[1], std::stoi(row[2]), std::stoi(row[3]), std::stoi(row[4]), std::stod(row[5])};
    }
    for (const auto& row : readTable(sources / "voices.tsv", 3)) {
        const Speaker speaker = speakers.at(row[1]);
        const std::string text = speaker.voice + std::to_string(speaker.pitch) + " " + std::to_string(speaker.range) + " " + std::to_string(speaker.speed) + " " +
                                 std::to_string(speaker.size) + row[2];
        jobs.push_back({row[0], text,
                        [speaker, kana = row[2]](const std::string& scratch) { return speak(speaker, kana, scratch); }, 0.2});
    }
    return jobs;
}

void finish(const Job& job, const fs::path& cache, const fs::path& results) {
    const fs::path kept = cache / (checksum(std::string(VERSION) + job.sources + (job.isLoop ? "loop" : "")) + ".wav");
    if (!fs::exists(kept)) {
        const std::string scratch = (cache / (job.id + "." + std::to_string(std::hash<std::string>()(results.string())))).string();
        Audio audio = job.make(scratch + ".speech.wav");
        audio.normalise(job.loudness);
        if (!job.isLoop) {
            audio.cutEnd();
            audio.fadeEnds();
        }
        writeWave(scratch, audio, !job.isLoop);
        fs::rename(scratch, kept);
    }
    fs::copy_file(kept, results / (job.id + ".wav"), fs::copy_options::overwrite_existing);
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::fputs("usage: make_sounds <sources> <results>\n", stderr);
        return 2;
    }
    try {
        const fs::path sources = arguments[1], results = arguments[2], cache = cacheFolder();
        fs::create_directories(results);
        const Instruments instruments = readInstruments(sources / "instruments.txt");
        const std::vector<Job> jobs = findJobs(sources, instruments);
        forEach(jobs.size(), [&](std::size_t i) { finish(jobs[i], cache, results); });
    } catch (const std::exception& error) {
        std::fprintf(stderr, "make_sounds: %s\n", error.what());
        return 1;
    }
}
