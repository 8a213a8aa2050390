/*
 * Plays music and one attached effect source, then reads the analyzer: peak and decibels follow
 * the whole mix, while the spectrum shows the attached source alone and falls back to zero once it
 * is detached.
 */
#include "sound/audio/AudioOutPutAnalyzer.h"

#include "engine/audio/SoundSource.h"
#include "sound/TestSound.h"

TEST_F(SoundTest, TheAnalyzerTellsLoudnessOfTheMixAndPitchOfOneSource)
{
    Start();
    ear = nullptr;
    sound->UpdateVolume_Bgm(1, false);
    auto source = SceneObject::Create("source")->AddComponent<SoundSource>();
    auto analyzer = AudioOutPutAnalyzer::Instance();
    analyzer->Initialize();
    AudioOutPutAnalyzer::AttachToAnalyzer(source);
    sound->PlayBGM("two");
    world.Frames(20);
    EXPECT_NEAR(0.5f, analyzer->PeakLevelL, 0.05f);
    EXPECT_NEAR(-3, analyzer->DBR, 0.5f);

    auto level = [&](Tone tone) {
        // A tone's value is taken as its pitch, with 24000 at the top of the range: 12000 would
        // fall at the middle band.
        return analyzer->SpectrumLevels()[tone * AudioOutPutAnalyzer::SpectrumAnalyzerBands / 24000];
    };
    // The music already plays here, so zero shows that the mix doesn't leak into the spectrum.
    EXPECT_EQ(0, level(EFFECT));
    sound->PlaySeByOuterSource(source, false, "se_battle", "hit_fire");
    world.Frames(20);
    EXPECT_GT(level(EFFECT), 0.2f);
    EXPECT_LT(level(OTHER_MUSIC), 0.02f);   // it plays, too

    AudioOutPutAnalyzer::DetachFromAnalyzer(source);
    world.Frames(1);
    EXPECT_EQ(0, level(EFFECT));
}
