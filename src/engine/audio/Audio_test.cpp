/*
 * Plays cues made for the test through the whole way from SoundSource to Mixer and measures what
 * comes out. The fixture writes a cue sheet into its folder, loads it into a SoundSystem and puts
 * an Ear on the mixer. A test starts a source, lets Hear run the world for some time and then asks
 * the ear for the strength of a tone, the loudness or the largest step between samples. Times
 * given to the ear count from the last Hear, since that makes it forget what came before.
 */
#include "engine/audio/MovieMixer.h"
#include "engine/audio/SoundSource.h"
#include "engine/audio/TestSounds.h"
#include "engine/movie/MovieSound.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

namespace {
struct Audio : testing::Test {
    Audio()
    {
        system = SceneObject::Create("sound")->AddComponent<SoundSystem>();
        ear = std::make_unique<Ear>(system->Mixer());
        // Behind each cue stand its seconds and its hertz. The sounds reach 0.5 at full volume.
        // Ids 0 and 6 are both named "low": the second is for the label "EnemySide" and can be
        // told by its 240 Hz.
        TestSheet::Write(
            folder.path + "/test",
            {{{.name = "low", .bus = "SE", .categories = {"SpeedControl", "SE_Effect"}}, 1, 480},
             {{.id = 1, .name = "high", .bus = "BGM"}, 0.5, 1920},
             {{.id = 2, .name = "loop", .bus = "BGM", .loopStart = 4800, .loopEnd = 24000}, 0.6f, 480},
             {{.id = 3, .name = "music", .loopStart = 48000, .loopEnd = 96000, .isStreamed = true}, 2.1f, 480},
             {{.id = 4, .name = "long", .isStreamed = true}, 3, 480},
             {{.id = 5, .name = "quiet", .volume = 0.25f, .minDistance = 1, .maxDistance = 11}, 1, 480},
             {{.id = 6, .name = "low", .selector = "Side", .label = "EnemySide"}, 1, 240}});
        system->AddCueSheet("test", folder.path + "/test.acb", folder.path + "/test.awb");
    }

    Ref<SoundSource> Source(const std::string& cue)
    {
        auto source = SceneObject::Create(cue)->AddComponent<SoundSource>();
        source->cueSheet = "test";
        source->cueName = cue;
        return source;
    }
    Ref<SoundSource> Play(const std::string& cue)
    {
        auto source = Source(cue);
        source->Play();
        return source;
    }
    void Hear(float seconds)
    {
        ear->Forget();
        // Whole frames of a sixtieth second: 0.95 s are 57 of them, 0.05 s are 3.
        world.Frames(static_cast<int>(std::lround(seconds * 60)));
    }

    // The order matters: the ear goes first and the folder last, so nothing outlives what it works
    // on.
    TestFolder folder;
    TestWorld world;
    Ref<SoundSystem> system;
    std::unique_ptr<Ear> ear;
};
}

TEST_F(Audio, ACueSoundsAsItWasMadeAndEndsInItsTime)
{
    // One cue is decoded as a whole, the other streamed; both have to behave alike.
    for (const char* cue : {"low", "long"}) {
        SCOPED_TRACE(cue);
        float seconds = cue == std::string("low") ? 1 : 3;
        auto source = Play(cue);
        EXPECT_EQ(SoundStatus::Prep, source->Status());
        Hear(seconds - 0.05f);
        EXPECT_EQ(SoundStatus::Playing, source->Status());
        EXPECT_NEAR(0.5f, ear->Tone(480, 0.1f, 0.9f), 0.02f);
        EXPECT_NEAR(0.5f, ear->Loudness(0.1f, 0.9f), 0.02f);
        // The mixer numbers its voices as they start, so the first cue has voice 1 and the second
        // voice 2. Time is in milliseconds.
        EXPECT_NEAR((seconds - 0.05f) * 1000, system->Mixer().Find(cue == std::string("low") ? 1 : 2)->Time(), 2);
        Hear(0.2f);
        // A sound that ran out stays at PlayEnd until Stop is called.
        EXPECT_EQ(SoundStatus::PlayEnd, source->Status());
        EXPECT_LT(ear->Loudness(0.1f), 0.001f);
        source->Stop();
        EXPECT_EQ(SoundStatus::Stop, source->Status());
    }
    EXPECT_EQ(0, system->Mixer().VoiceCount());
}

TEST_F(Audio, LoopsGoRoundWithoutAClick)
{
    for (const char* cue : {"loop", "music"}) {
        SCOPED_TRACE(cue);
        auto source = Play(cue);
        Hear(6);
        EXPECT_EQ(SoundStatus::Playing, source->Status());
        EXPECT_NEAR(0.5f, ear->Tone(480, 0.1f, 5.9f), 0.02f);
        // A sine of 0.5 at 480 Hz changes by at most 0.5 * 2 * PI * 480 / 48000 = 0.031 from one
        // sample to the next. A bad seam would jump further; 1.2 leaves some room. The loops hold
        // 192 and 480 whole waves, so the sound itself has no break.
        EXPECT_LT(ear->LargestStep(0.1f), 0.5f * 2 * PI * 480 / 48000 * 1.2f);
        source->Stop();
        Hear(0.1f);
        EXPECT_LT(ear->LargestStep(), 0.035f);   // faded out, not cut
        EXPECT_EQ(SoundStatus::Stop, source->Status());
    }
    // This cue has no loop points and lasts 0.5 s, so a tone after 0.6 s shows that isLooping
    // repeats all of it.
    auto whole = Source("high");
    whole->isLooping = true;
    whole->Play();
    Hear(2);
    EXPECT_NEAR(0.5f, ear->Tone(1920, 0.6f, 1.9f), 0.02f);
}

TEST_F(Audio, AStartBehindTheEndFallsIntoTheLoop)
{
    struct Case {
        const char* cue;
        int startTime, expected;
    };
    // Expected is the place after 100 ms of playing. "loop" goes round from 100 to 500 ms: a start
    // at 750 is 650 behind the loop's start, 650 modulo 400 is 250, so it begins at 350 and gets
    // to 450. "music" from 1950 passes its loop's end at 2000 and goes on from 1000 to 1050.
    for (auto [cue, startTime, expected] : {Case{"low", 400, 500}, Case{"long", 1234, 1334}, Case{"loop", 750, 450},
                                            Case{"music", 5500, 1600}, Case{"music", 1950, 1050}}) {
        auto source = Source(cue);
        source->startTime = startTime;
        Ref<Voice> voice = source->Prepare();
        voice->Start();
        Hear(0.1f);
        EXPECT_NEAR(expected, voice->Time(), 2) << cue << startTime;
        source->Stop();
    }
    auto over = Source("low");
    // The cue lasts just 1000 ms and has no loop, so nothing is left to play.
    over->startTime = 1000;
    over->Play();
    Hear(0.05f);
    EXPECT_EQ(SoundStatus::PlayEnd, over->Status());
}

TEST_F(Audio, VolumesOfSourceCueBusAndCategoryMultiply)
{
    Play("high");
    auto low = Play("low");
    // Keeps the cue of one second going through both measurements.
    low->isLooping = true;
    Mixer& mixer = system->Mixer();
    mixer.settings.busSettings = {{"loud", {}}, {"night", {{"SE", 0.5f}}}};
    mixer.AttachBusSetting("night");
    mixer.SetBusVolume("SE", 0.5f);
    mixer.Category("SE_Effect").volume = 0.5f;
    low->SetVolume(0.8f);
    Hear(0.3f);
    // The 0.5 of the sound times 0.8 of the source, 0.5 of the setting "night", 0.5 of the bus and
    // 0.5 of the category is 0.05.
    EXPECT_NEAR(0.05f, ear->Tone(480, 0.1f), 0.003f);
    EXPECT_NEAR(0.5f, ear->Tone(1920, 0.1f), 0.02f);   // another bus
    mixer.Category("SE_Effect").isMuted = true;
    Hear(0.1f);
    EXPECT_LT(ear->Tone(480, 0.05f), 0.001f);
    // Muting takes the sound away, not the time: the source plays on.
    EXPECT_EQ(SoundStatus::Playing, low->Status());
}

TEST_F(Audio, EqualSoundsAtOnceAreHardlyLouderThanOne)
{
    for (int i = 0; i < 5; i++)
        Play("quiet");
    Hear(0.4f);
    // One "quiet" is 0.5 * 0.25 = 0.125, and five in the same frame come to 1.6 of it instead of
    // 5. A frame holds eight whole waves of 480 Hz, so a sound started in a later frame is in step
    // and adds its full 0.5, which makes 2.1.
    EXPECT_NEAR(0.125f * 1.6f, ear->Tone(480, 0.1f, 0.4f), 0.01f);
    Play("quiet")->SetVolume(0.5f);   // a later one is heard for itself
    Hear(0.4f);
    EXPECT_NEAR(0.125f * 2.1f, ear->Tone(480, 0.1f, 0.4f), 0.01f);
}

TEST_F(Audio, ACategoryPausesAndSpeedsUpItsSounds)
{
    auto source = Play("low");
    Mixer& mixer = system->Mixer();
    mixer.settings.controls = {{.name = "SpeedControl", .pitch = 4}};
    // A third of the way from the plain speed 1 to the pitch 4 is 1 + 3 / 3 = 2, so 480 Hz are
    // heard as 960.
    mixer.Category("SpeedControl").controls.Set("SpeedControl", 1.0f / 3);
    Hear(0.2f);
    EXPECT_NEAR(0.5f, ear->Tone(960, 0.1f), 0.03f);   // twice as fast
    mixer.Category("SpeedControl").isPaused = true;
    Hear(2);
    EXPECT_LT(ear->Loudness(0.1f), 0.001f);
    EXPECT_EQ(SoundStatus::Playing, source->Status());
    // A fresh category ends the pause and the control at once.
    mixer.Category("SpeedControl") = {};
    Hear(0.2f);
    EXPECT_NEAR(0.5f, ear->Tone(480, 0.1f), 0.02f);
    Hear(0.5f);
    // The cue has played 0.2 s at double speed, then 0.2 s and 0.5 s at its own: 0.4 + 0.2 + 0.5 =
    // 1.1 s, just past its one second.
    EXPECT_EQ(SoundStatus::PlayEnd, source->Status());   // the pause took nothing from it
}

TEST_F(Audio, ASourceHearsTheVariantOfItsLabel)
{
    auto source = Source("low");
    // No variant has the label "FriendSide", so the search falls back to the first cue of that
    // name, with 480 Hz.
    for (auto [label, hertz] : {std::pair("EnemySide", 240), std::pair("FriendSide", 480)}) {
        source->SetSelectorLabel("Side", label);
        source->Play();
        Hear(0.2f);
        EXPECT_NEAR(0.5f, ear->Tone(static_cast<float>(hertz), 0.1f), 0.03f) << label;
        source->Stop();
        Hear(0.1f);
    }
}

TEST_F(Audio, AnEchoStaysForAWhile)
{
    system->Mixer().settings.controls = {{.name = "VoiceReverb", .reverb = 1}};
    auto echo = [&](const std::function<void(SoundSource&)>& prepare) {
        auto source = Source("high");
        prepare(*source);
        source->Play();
        Hear(0.8f);
        // The cue is over after 0.5 s, so what sounds between 0.6 and 0.7 s can only be echo.
        return ear->Loudness(0.6f, 0.7f);
    };
    // The dry run comes first, or it would hear the other's echo.
    EXPECT_LT(echo([](SoundSource&) {}), 0.0001f);
    EXPECT_GT(echo([](SoundSource& source) { source.SetControl("VoiceReverb", 1); }), 0.002f);
}

TEST_F(Audio, AStretchedSoundLastsLongerAtItsPitch)
{
    for (float stretch : {0.5f, 2.0f}) {
        auto source = Source("low");
        source->timeStretch = stretch;
        source->Play();
        // The cue of one second takes 0.5 or 2 s now, so it still plays shortly before that and
        // has ended shortly after.
        Hear(stretch - 0.05f);
        EXPECT_EQ(SoundStatus::Playing, source->Status());
        EXPECT_NEAR(0.5f, ear->Loudness(0.1f, stretch - 0.1f), 0.03f);
        EXPECT_NEAR(0.5f, ear->Tone(480, 0.1f, 0.2f), 0.05f);
        Hear(0.1f);
        EXPECT_EQ(SoundStatus::PlayEnd, source->Status());
    }
}

TEST_F(Audio, APartRepeatsUntilAnotherOneIsAskedFor)
{
    // The second half of this cue is silent.
    std::vector<float> samples(2 * 48000);
    for (int i = 0; i < 48000; i++)
        samples[i] = 0.5f * std::sin(2 * PI * static_cast<float>(i) / 100);
    CueSheetWriter writer;
    writer.Add({.name = "parts", .blocks = {0, 48000}}, samples, 1, 0.6);
    // Both streams are temporary and close at the end of their line, so the files are complete
    // when the sheet is loaded.
    std::ofstream(folder.path + "/parts.acb") << writer.List();
    std::ofstream(folder.path + "/parts.awb", std::ios::binary) << writer.Sounds();
    system->AddCueSheet("parts", folder.path + "/parts.acb", folder.path + "/parts.awb");

    auto source = Source("parts");
    source->cueSheet = "parts";
    Ref<Voice> voice = source->Prepare();
    voice->Start();
    Hear(3.5f);
    EXPECT_NEAR(0.5f, ear->Loudness(0.1f), 0.03f);
    // Asked for after 3.5 s, in the middle of a round of the first part. That round is played to
    // its end, so the tone goes on for 0.5 s before the silence.
    voice->SetNextBlock(1);
    Hear(5);
    EXPECT_NEAR(0.5f, ear->Loudness(0, 0.4f), 0.03f);
    EXPECT_LT(ear->Loudness(2), 0.001f);
    // The last part repeats as well; otherwise the source would have ended long ago.
    EXPECT_EQ(SoundStatus::Playing, source->Status());
}

TEST_F(Audio, SoundsOfAPlaceAreHeardFromThere)
{
    auto source = Source("quiet");
    source->place = {.is3D = true, .minDistance = 1, .maxDistance = 11};
    source->isLooping = true;
    source->Play();
    Hear(0.2f);
    float plain = ear->Loudness(0.1f);   // nobody listens from a place
    // The last argument picks the channel, 1 being the right one. Both are equally loud here.
    EXPECT_NEAR(ear->Loudness(0.1f, 1e9, 1), plain, 0.001f);

    Mixer::Listener& listener = system->Mixer().listener;
    listener = {.isEnabled = true, .position = {100, 0, 0}};
    source->sceneObject->SetPosition({94, 0, 0});
    Hear(0.2f);
    float left = ear->Loudness(0.1f);
    // The distance is 6, and from 1 to 11 the volume falls evenly: (11 - 6) / (11 - 1) = 0.5.
    EXPECT_NEAR(0.125f / 2, left, 0.01f);   // half way between full and nothing
    EXPECT_LT(ear->Loudness(0.1f, 1e9, 1), left / 4);

    // Turned round, the listener has the source at the right.
    listener.rotation = Quaternion::Euler({0, 180, 0});
    Hear(0.2f);
    EXPECT_GT(ear->Loudness(0.1f, 1e9, 1), 4 * ear->Loudness(0.1f));
    // At a distance of 20 it is beyond the 11 where nothing is left.
    source->sceneObject->SetPosition({80, 0, 0});
    Hear(0.2f);
    EXPECT_LT(ear->Loudness(0.1f, 1e9, 1), 0.001f);

    source->place = {.is3D = true};   // without distances it is as loud everywhere
    Hear(0.2f);
    EXPECT_GT(ear->Loudness(0.1f, 1e9, 1), 0.1f);
}

TEST_F(Audio, WhatCantBePlayedSaysSoAndHoldsNobodyUp)
{
    EXPECT_FALSE(Source("unknown")->Prepare());

    auto write = [&](const std::string& list, const std::string& sounds) {
        std::ofstream(folder.path + "/bad.acb") << list;
        std::ofstream(folder.path + "/bad.awb") << sounds;
        return system->AddCueSheet("bad", folder.path + "/bad.acb", folder.path + "/bad.awb");
    };
    // The cue is left open, so that each case can add fields and close it. It claims 8 bytes,
    // which is why 7 are refused, and 48000 samples, which is why a loop to 48001 is.
    std::string cue = R"({"cues": [{"name": "x", "channels": 1, "length": 48000, "size": 8)";
    EXPECT_FALSE(system->AddCueSheet("none", folder.path + "/none.acb", folder.path + "/none.awb"));
    EXPECT_FALSE(write("", "12345678"));
    EXPECT_FALSE(write(R"({"cues": 7})", "12345678"));
    EXPECT_FALSE(write(cue + "}]}", "1234567"));
    EXPECT_FALSE(write(cue + R"(, "loopStart": 5, "loopEnd": 48001}]})", "12345678"));
    // Eight bytes pass the checks of the list but are no sound. That shows only when they are
    // played, and then the source must end instead of waiting forever.
    for (const char* streamed : {"false", "true"}) {
        ASSERT_TRUE(write(cue + R"(, "isStreamed": )" + streamed + "}]}", "12345678"));
        auto source = Source("x");
        source->cueSheet = "bad";
        source->Play();
        Hear(0.1f);
        EXPECT_EQ(SoundStatus::PlayEnd, source->Status());
        system->RemoveCueSheet("bad");
    }
    EXPECT_EQ(List<std::string>{"test"}, system->CueSheetNames());
}

TEST_F(Audio, ARemovedCueSheetPlaysOnToTheEnd)
{
    Play("long");
    Hear(0.5f);
    system->RemoveCueSheet("test");
    // Together with the first half second this is 2.5 of the cue's 3 s, so it has to sound up to
    // here though its sheet is gone.
    Hear(2);
    EXPECT_NEAR(0.5f, ear->Loudness(0.1f), 0.02f);
}

TEST_F(Audio, AMoviesTracksAreHeardWhileItPlays)
{
    MovieMixer::Connect();
    std::shared_ptr<MovieSound> sound = MovieSound::make();
    for (int track = 0; track < 2; track++) {
        // One second of stereo, with the two channels in turn; i / 2 gives both the same value. A
        // wave takes 100 samples in track 0 and 50 in track 1, which is 480 and 960 Hz.
        std::vector<float> samples(2 * 48000);
        for (size_t i = 0; i < samples.size(); i++)
            samples[i] = 0.4f * std::sin(2 * PI * static_cast<float>(i / 2) / (track ? 50 : 100));
        sound->Write(track, samples);
    }
    sound->SetVolume(1, 0.5f);
    auto play = [&](float speed) {
        ear->Forget();
        double heard = 0;
        for (int i = 0; i < 12; i++) {
            heard += sound->Play(speed / 60);
            world.Frames(1);
        }
        // Twelve frames are 0.2 s, in which double speed uses up 0.4 s of the movie's sound.
        EXPECT_NEAR(0.2f * speed, heard, 0.02f);
    };
    play(1);
    EXPECT_NEAR(0.4f, ear->Tone(480, 0.05f), 0.02f);
    EXPECT_NEAR(0.2f, ear->Tone(960, 0.05f), 0.02f);
    play(2);
    // At double speed track 0 is heard at 960 Hz, with its own 0.4.
    EXPECT_NEAR(0.4f, ear->Tone(960, 0.1f), 0.03f);
    // Nobody calls Play on the sound during these frames, and that alone silences it.
    Hear(0.3f);   // paused
    EXPECT_LT(ear->Loudness(0.1f), 0.001f);
}
