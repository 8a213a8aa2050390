// Cue sheets: named sounds in pairs of files. NAME.acb lists the cues as JSON, one a line, and NAME.awb holds their
// Opus files end to end.
#pragma once

#include "engine/audio/SoundFile.h"
#include "engine/base/Fields.h"

#include <atomic>
#include <memory>
#include <mutex>

struct Cue {
    void Fields(FieldList& list);

    int id = 0;
    std::string name{};
    std::string bus{};                // "SE": the way to the mix, with the player's volume
    List<std::string> categories{};   // groups that are paused, muted or sped up together
    float volume = 1;
    float minDistance = 0, maxDistance = 0;   // heard fully up to the first, and not at all from the second on
    int channels = 0;
    int64_t length = 0;                   // in samples, like the loop
    int64_t loopStart = 0, loopEnd = 0;   // without an end it plays once
    List<int64_t> blocks{};               // where its parts begin; each repeats until another one is asked for
    std::string selector{}, label{};      // a variant, for sources whose selector has this label
    bool isStreamed = false;              // a long one, decoded while it plays
    int64_t start = 0, size = 0;          // its bytes in NAME.awb
};

// A short sound, decoded whole and kept for the mixer.
class DecodedSound {
public:
    enum State { UNKNOWN, DECODING, READY, FAILED };

    ~DecodedSound();
    std::atomic<State> state = UNKNOWN;
    unsigned buffer = 0;   // the mixer's name for it
};

class CueSheet {
public:
    // Null, with its reason in the log, when the files can't be used.
    static Shared<CueSheet> Load(const std::string& name, const std::string& listPath, const std::string& soundPath);

    // The names of those whose files turned out to be damaged since the last question.
    static List<std::string> TakeDamaged();
    static void ReportDamage(const std::string& name, const std::string& problem);   // from any thread

    const std::string& Name() const { return name; }
    const List<Cue>& Cues() const { return cues; }   // in the order of the file
    const Cue* Find(const std::string& cueName) const;
    const Cue* Find(const std::string& cueName, const Dictionary<std::string, std::string>& labels) const;
    const Cue* Find(int id) const;

    // The next two may run on another thread.
    std::unique_ptr<SoundFile> Open(const Cue& cue) const;
    // A reason in the log when it fails. With a time stretch of 2 it lasts twice as long.
    void Decode(const Cue& cue, bool isMono, float timeStretch, DecodedSound& sound) const;

    std::shared_ptr<DecodedSound> SoundOf(const Cue& cue, bool isMono);

private:
    std::string name, soundPath;
    List<Cue> cues;
    std::vector<std::shared_ptr<DecodedSound>> sounds;   // of each cue, as stereo and as mono
};
