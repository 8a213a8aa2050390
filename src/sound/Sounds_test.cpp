// Listens to the program's own sounds, as they were made for this build.
#include "engine/audio/CueSheet.h"
#include "sound/SoundTables.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace fs = std::filesystem;

static const fs::path& SoundFolder()
{
    // On Linux this link leads to the running program, so the sounds are found beside it whatever
    // the working directory is. The path is worked out once and kept.
    static const fs::path folder = fs::read_symlink("/proc/self/exe").parent_path() / "content/sounds";
    return folder;
}

// Takes the path by value because replace_extension changes it in place. The .awb name is
// therefore copied out before the path turns into the .acb one; the stem is the same with either.
static Shared<CueSheet> SheetAt(fs::path path)
{
    std::string sounds = path.replace_extension(".awb").string();
    return CueSheet::Load(path.stem().string(), path.replace_extension(".acb").string(), sounds);
}

TEST(ProgramSounds, HaveEveryEffectAndTheMusicOfEveryScreen)
{
    Shared<CueSheet> effects;
    auto expectSound = [&](const SoundParam& row) {
        bool isInstalled = row.CueSheetName == SoundTables::PREINSTALL_CUESHEET;
        // Keeps the last sheet, so a run of rows from the same sheet loads it just once.
        // Preinstalled sheets lie directly in the sound folder, other effects under "s" and other
        // music under "b".
        if (!effects || effects->Name() != row.CueSheetName)
            effects = SheetAt(SoundFolder() / (isInstalled ? "" : "s") / row.CueSheetName);
        EXPECT_TRUE(effects && effects->Find(row.CueName)) << row.CueSheetName << " " << row.CueName;
    };
    for (int i = 0; i < static_cast<int>(eSEPartial::SKILL); i++)
        expectSound(*SoundTables::searchSoundParam(static_cast<eSEPartial>(i)));
    // Some values here have no sound and are skipped, whereas the loop above expects a row for
    // each value.
    for (int i = 0; i < static_cast<int>(eSE::NONE); i++)
        if (const SoundParam* row = SoundTables::getSoundParam(static_cast<eSE>(i)))
            expectSound(*row);
    for (int i = 0; i < static_cast<int>(eBGM::NONE); i++) {
        const SoundParam* row = SoundTables::GetBgmParam(static_cast<eBGM>(i));
        bool isInstalled = row->CueSheetName == SoundTables::PREINSTALL_CUESHEET;
        Shared<CueSheet> sheet = SheetAt(SoundFolder() / (isInstalled ? "" : "b") / row->CueSheetName);
        ASSERT_TRUE(sheet) << row->CueSheetName;
        const Cue* cue = sheet->Find(row->CueName);
        ASSERT_TRUE(cue) << row->CueName;
        // The range check relies on the order of the enum: whatever stands between QUEST_MAIN and
        // QUEST_BATTLE_BOSS has to meet the longer limit too.
        bool isHeardForLong = i == static_cast<int>(eBGM::TITLE) || i == static_cast<int>(eBGM::HOME) ||
                              (i >= static_cast<int>(eBGM::QUEST_MAIN) && i <= static_cast<int>(eBGM::QUEST_BATTLE_BOSS));
        // Music of these screens must loop for more than 60 seconds; for the rest any loop longer
        // than zero will do.
        EXPECT_GT(cue->loopEnd - cue->loopStart, isHeardForLong ? 60 * SoundFile::RATE : 0) << row->CueName;
    }
}

// Samples of the two sides alternate, so the previous one of the same side is two places back. The
// sum is done in int, where the difference of two 16-bit samples can't overflow.
static int LargestStep(const std::vector<int16_t>& samples)
{
    int largest = 0;
    for (size_t i = 2; i < samples.size(); i++)
        largest = std::max(largest, std::abs(samples[i] - samples[i - 2]));
    return largest;
}

// A click where a loop closes is a step that its surroundings don't have.
static void ExpectSmoothLoop(SoundFile& file, const Cue& cue)
{
    // A fiftieth of a second on each side of the jump shows how steep the sound is there anyway.
    constexpr int64_t AROUND = SoundFile::RATE / 50;
    file.Seek(cue.loopEnd - AROUND);
    std::vector<int16_t> end = file.Read(AROUND, false);
    file.Seek(cue.loopStart);
    std::vector<int16_t> start = file.Read(AROUND, false);
    // Compares the last sample before the jump with the first one after it, for each side. The
    // limit is one and a half times the steepest step nearby: with steps of 400 and 250 it is 600.
    // The floor of 200 allows 300 in quiet passages.
    for (size_t side = 0; side < 2; side++)
        EXPECT_LE(std::abs(start[side] - end[end.size() - 2 + side]),
                  std::max({LargestStep(end), LargestStep(start), 200}) * 3 / 2);
}

TEST(ProgramSounds, AreHeardButNeverTooLoudAndCloseTheirLoops)
{
    for (const auto& entry : fs::recursive_directory_iterator(SoundFolder())) {
        if (entry.path().extension() != ".acb")
            continue;
        Shared<CueSheet> sheet = SheetAt(entry.path());
        ASSERT_TRUE(sheet);
        for (const Cue& cue : sheet->Cues()) {
            SCOPED_TRACE(sheet->Name() + " " + cue.name);
            std::unique_ptr<SoundFile> file = sheet->Open(cue);
            EXPECT_EQ(cue.length, file->Length());
            // A loop end of 0 marks a cue that doesn't loop.
            if (cue.loopEnd)
                ExpectSmoothLoop(*file, cue);
            // The loop check has moved the read position, so the loudness is measured from the
            // start again.
            file->Seek(0);
            int loudest = 0;
            for (int16_t sample : file->Read(10 * SoundFile::RATE, true))
                loudest = std::max(loudest, std::abs(sample));
            // 16-bit samples end at 32767, so the upper limit keeps peaks just short of clipping.
            EXPECT_GT(loudest, 1500);
            EXPECT_LT(loudest, 32700);
        }
    }
}
