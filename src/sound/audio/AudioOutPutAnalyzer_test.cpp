#include "sound/audio/AudioOutPutAnalyzer.h"

#include "engine/audio/SoundSource.h"
#include "sound/TestSound.h"

TEST_F(SoundTest, TheAnalyzerTellsLoudnessAndPitchOfTheMix)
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
    constexpr int BAND = OTHER_MUSIC * AudioOutPutAnalyzer::SpectrumAnalyzerBands / 24000;
    EXPECT_GT(analyzer->SpectrumLevels()[BAND], 0.2f);
    EXPECT_LT(analyzer->SpectrumLevels()[BAND + 10], 0.02f);

    AudioOutPutAnalyzer::DetachFromAnalyzer(source);
    world.Frames(1);
    EXPECT_EQ(0, analyzer->SpectrumLevels()[BAND]);
}
