/*
 * Reads a list of cues with the file that holds their sounds, finds cues in it and decodes them
 * into OpenAL buffers. Load checks each cue before there is a sheet, so the other methods can rely
 * on places, lengths and loops that fit. SoundOf gives the shared entry for a cue, which Decode
 * fills; Open gives the sound as a file to read from. Whatever can't be used goes through
 * ReportDamage, and TakeDamaged hands the names on.
 */
#include "engine/audio/CueSheet.h"

#include "engine/audio/OpenAL.h"
#include "engine/audio/TimeStretch.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

#include <filesystem>
#include <sstream>

FIELDS(Cue, id, name, bus, categories, volume, minDistance, maxDistance, channels, length, loopStart, loopEnd,
       blocks, selector, label, isStreamed, start, size)

namespace {
struct CueSheetList {
    void Fields(FieldList& list);
    List<Cue> cues;
};
}
FIELDS(CueSheetList, cues)

DecodedSound::~DecodedSound()
{
    if (buffer)
        alDeleteBuffers(1, &buffer);
}

static std::string FaultOf(const Cue& cue, int64_t bytes)
{
    // The size is taken off the file's bytes instead of added to the start, as a huge start and
    // size could overflow.
    if (cue.start < 0 || cue.size <= 0 || cue.start > bytes - cue.size)
        return "lies outside of its sound file";
    if (cue.length <= 0 || cue.channels < 1 || cue.channels > 2)
        return "has no length or no channels";
    // A loopEnd of 0 means no loop. The end is the sample behind the loop, so it may equal the
    // length.
    if (cue.loopEnd && (cue.loopStart < 0 || cue.loopStart >= cue.loopEnd || cue.loopEnd > cue.length))
        return "has a loop that isn't part of it";
    // Each part begins at least one sample behind the one before: {0, 48000} passes for a length
    // of 96000, {0, 0} doesn't.
    for (int i = 0; i < cue.blocks.Count(); i++)
        if (cue.blocks[i] < (i ? cue.blocks[i - 1] + 1 : 0) || cue.blocks[i] >= cue.length)
            return "has parts that don't follow each other";
    return "";
}

static std::mutex damageLock;
static List<std::string> damagedSheets;

void CueSheet::ReportDamage(const std::string& name, const std::string& problem)
{
    Log::Error("the cue sheet '" + name + "' can't be used: " + problem);
    std::lock_guard guard(damageLock);
    // A sheet with several broken cues is listed once, though each is logged.
    damagedSheets.AddIfNoContains(name);
}

List<std::string> CueSheet::TakeDamaged()
{
    std::lock_guard guard(damageLock);
    // The list is emptied under the same lock, so no name is lost or handed out twice.
    return std::exchange(damagedSheets, {});
}

Shared<CueSheet> CueSheet::Load(const std::string& name, const std::string& listPath, const std::string& soundPath)
{
    auto refuse = [&](const std::string& reason) -> Shared<CueSheet> {
        ReportDamage(name, reason);
        return nullptr;
    };
    std::error_code error;
    // With an error code a missing file doesn't throw but is refused below, like a missing list.
    int64_t bytes = static_cast<int64_t>(std::filesystem::file_size(soundPath, error));
    std::ifstream file(listPath, std::ios::binary);
    if (!file || error)
        return refuse((file ? soundPath : listPath) + " is missing");
    std::ostringstream text;
    text << file.rdbuf();
    CueSheetList list;
    if (!FromJson(text.str(), list) || list.cues.IsEmpty())
        return refuse(listPath + " is no list of cues");
    for (const Cue& cue : list.cues)
        if (std::string fault = FaultOf(cue, bytes); !fault.empty())
            return refuse("the cue '" + cue.name + "' " + fault);

    auto sheet = MakeShared<CueSheet>();
    sheet->name = name;
    sheet->soundPath = soundPath;
    sheet->cues = std::move(list.cues);
    // Two places for each cue, for its own channels and for mono; they stay empty until SoundOf is
    // asked.
    sheet->sounds.resize(2 * sheet->cues.Count());
    return sheet;
}

const Cue* CueSheet::Find(const std::string& cueName) const
{
    for (const Cue& cue : cues)
        if (cue.name == cueName)
            return &cue;
    return nullptr;
}

const Cue* CueSheet::Find(const std::string& cueName, const Dictionary<std::string, std::string>& labels) const
{
    // A variant wins over the plain search by name. A selector nobody has set counts as "", which
    // fits a variant without a label.
    for (const Cue& cue : cues)
        if (cue.name == cueName && !cue.selector.empty() && labels.Get(cue.selector, "") == cue.label)
            return &cue;
    return Find(cueName);
}

const Cue* CueSheet::Find(int id) const
{
    for (const Cue& cue : cues)
        if (cue.id == id)
            return &cue;
    return nullptr;
}

std::unique_ptr<SoundFile> CueSheet::Open(const Cue& cue) const
{
    return std::make_unique<SoundFile>(soundPath, cue.start, cue.size);
}

std::shared_ptr<DecodedSound> CueSheet::SoundOf(const Cue& cue, bool isMono)
{
    // The place comes from the cue's address, so it must be one of this sheet's own, as Find
    // returns it, and no copy. The third cue in mono has 2 * 2 + 1 = 5.
    auto& sound = sounds[2 * (&cue - &cues[0]) + isMono];
    if (!sound)
        sound = std::make_shared<DecodedSound>();
    return sound;
}

void CueSheet::Decode(const Cue& cue, bool isMono, float timeStretch, DecodedSound& sound) const
{
    try {
        std::unique_ptr<SoundFile> file = Open(cue);
        std::vector<int16_t> samples = file->Read(file->Length(), isMono);
        if (samples.empty())
            throw SoundError("is empty");
        if (timeStretch != 1)
            samples = StretchTime(samples, isMono ? 1 : 2, timeStretch);
        alGenBuffers(1, &sound.buffer);
        alBufferData(sound.buffer, isMono ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                     static_cast<ALsizei>(2 * samples.size()), SoundFile::RATE);
        // The loop is left out if the file turns out shorter than the list says. Its points move
        // with the stretch: 4800 to 24000 becomes 9600 to 48000 at a stretch of 2.
        if (cue.loopEnd && cue.loopEnd <= file->Length()) {
            ALint loop[] = {static_cast<ALint>(static_cast<double>(cue.loopStart) * timeStretch),
                            static_cast<ALint>(static_cast<double>(cue.loopEnd) * timeStretch)};
            alBufferiv(sound.buffer, AL_LOOP_POINTS_SOFT, loop);
        }
        // Set last, so that READY means a filled buffer with its loop.
        sound.state = DecodedSound::READY;
    } catch (const SoundError& error) {
        // The error ends here: who waits for the sound sees FAILED, and the sheet is reported as
        // damaged.
        ReportDamage(name, "the cue '" + cue.name + "' " + error.what());
        sound.state = DecodedSound::FAILED;
    }
}
