/*
 * Plays test tones through the sound manager and checks how loud each one comes out, which
 * playbacks are answered and how often callbacks run. Start brings the manager up, Hear lets the
 * given seconds pass, and Heard measures one tone within the stretch heard last, its times counted
 * from where that stretch began. Because of this, the numbers in a check depend on the Hear calls
 * before it, and changing one duration shifts the checks that follow. Count makes a callback that
 * adds one to its counter.
 */
#include "sound/SoundManager.h"

#include "engine/audio/SoundSource.h"
#include "sound/TestSound.h"

using Sound = SoundTest;

constexpr float FULL = 0.5f * 0.7f;   // the tones are half as loud as possible, the volumes stand at 7 of 10

TEST_F(Sound, MusicFadesInLoopsAndFadesOut)
{
    Start();
    EXPECT_FALSE(sound->PlayBGM("one", "one", 1).IsError);
    Hear(1.2f);
    // Half way through the fade of one second the tone stands at half of 0.35, which is 0.175.
    EXPECT_NEAR(FULL / 2, Heard(MUSIC, 0.45f, 0.55f), 0.02f);
    EXPECT_NEAR(FULL, Heard(MUSIC, 1.05f), 0.02f);
    Hear(3);
    EXPECT_NEAR(FULL, Heard(MUSIC), 0.02f);
    int calls = 0;
    sound->StopFadeBgm(0, 0.5f, Count(calls));
    // Ends shortly before the fade of 0.5 seconds does, so the callback must not have run yet. The
    // 0.3 seconds below carry it past the end.
    Hear(0.45f);
    EXPECT_NEAR(FULL / 2, Heard(MUSIC, 0.2f, 0.3f), 0.03f);
    EXPECT_EQ(0, calls);
    Hear(0.3f);
    EXPECT_EQ(1, calls);
    EXPECT_FALSE(sound->IsPlayBgm(0));
    // A playback that has ended answers -1 for its time.
    EXPECT_EQ(-1, sound->LastPlayedBgm().Time());
}

TEST_F(Sound, MusicThatPlaysIsNotStartedAgain)
{
    Start();
    sound->PlayBGM("one");
    Hear(0.5f);
    EXPECT_TRUE(sound->PlayBGM("one").IsError);
    // The refused request neither restarted the music nor replaced the remembered playback, which
    // has run for its 500 milliseconds.
    EXPECT_NEAR(500, sound->LastPlayedBgm().Time(), 20);
    // With isSameBgmPlay the same cue starts anew, here at 1.5 seconds, so 0.1 seconds later it
    // stands at 1600 milliseconds.
    EXPECT_FALSE(sound->PlayBGM("one", "one", 0, 0, true, 0, true, 1.5f).IsError);
    Hear(0.1f);
    EXPECT_NEAR(1600, sound->LastPlayedBgm().Time(), 20);

    // While it fades out it may be asked for again, and whoever waits for the old one's end isn't kept by the new one.
    int calls = 0;
    sound->StopFadeBgm(0, 0.5f, Count(calls));
    Hear(0.2f);
    EXPECT_FALSE(sound->PlayBGM("one").IsError);
    Hear(0.6f);
    EXPECT_EQ(1, calls);
    // Measured from 0.7 seconds after the stop, when the old music's fade is over and the new one
    // sounds alone.
    EXPECT_NEAR(FULL, Heard(MUSIC, 0.5f), 0.03f);
}

TEST_F(Sound, AJingleInterruptsTheMusicWhichResumesWhereItWas)
{
    Start();
    AudioPlayback music = sound->PlayBGM("one");
    Hear(0.5f);
    sound->PlayJingleCrossFade(eJINGLE::JINGLE_WIN_01, false, 0.2f);
    Hear(1);
    EXPECT_NEAR(FULL, Heard(JINGLE, 0.1f, 0.4f), 0.03f);
    EXPECT_LT(Heard(MUSIC, 0.3f), 0.01f);
    // The music ran for 500 milliseconds and on through the fade of 200, then stood still while
    // the jingle played.
    EXPECT_NEAR(720, music.Time(), 30);
    AudioPlayback resumed = sound->ResumeBGMCrossFade(0, 0.2f, 0.3f);
    EXPECT_EQ(music.PlaybackId, resumed.PlaybackId);
    Hear(0.8f);
    EXPECT_LT(Heard(MUSIC, 0, 0.28f), 0.01f);
    EXPECT_NEAR(FULL, Heard(MUSIC, 0.6f), 0.03f);
    // Of the 0.8 seconds heard, the first 0.3 are the offset, during which the place doesn't move.
    // The other 0.5 are added to it.
    EXPECT_NEAR(720 + 500, music.Time(), 40);
}

TEST_F(Sound, APauseKeepsThePlaceAndTheVolume)
{
    Start();
    AudioPlayback music = sound->PlayBGM("one");
    sound->UpdateBgmChannelVolume(0.4f);
    Hear(0.3f);
    for (float fadeTime : {0.0f, 0.2f}) {
        sound->PauseBgm(true, 0, fadeTime);
        // Longer than the longer fade, so the place has come to rest before it is read.
        Hear(0.4f);
        int64_t time = music.Time();
        Hear(1);
        EXPECT_LT(Heard(MUSIC), 0.001f);
        EXPECT_EQ(time, music.Time());
        EXPECT_TRUE(sound->IsPlayBgm(0));
        sound->PauseBgm(false, 0, fadeTime);
        Hear(0.6f);
        // The channel's own 0.4 survives the pause and multiplies with the player's volume: 0.4 *
        // 0.35 = 0.14.
        EXPECT_NEAR(0.4f * FULL, Heard(MUSIC, 0.4f), 0.02f);
    }
    int calls = 0;
    sound->PauseBgm();
    sound->StopBgm(music, Count(calls));   // a paused one ends as well
    Hear(0.1f);
    EXPECT_EQ(1, calls);
}

TEST_F(Sound, ThePlayersSettingsAreHeardAndSaved)
{
    save->SetVolumeBgm(3);
    save->SetMuteSe(1);
    Start();
    sound->PlayBGM("one");
    sound->PlaySe("hit_fire");
    Hear(0.3f);
    // Step 3 of 10 on a tone of half loudness gives 0.5 * 0.3 = 0.15.
    EXPECT_NEAR(0.15f, Heard(MUSIC, 0.1f), 0.01f);
    EXPECT_LT(Heard(EFFECT), 0.001f);

    sound->UpdateVolume_Bgm(1, false);
    // The step is cut, not rounded: 2.9999998 becomes 2. What is heard follows the level itself,
    // so the effect below is at 0.15 and not at 0.1.
    sound->UpdateVolume_Se(0.29999998f, false);
    EXPECT_EQ(2, sound->VolumeSe);
    Hear(0.3f);
    EXPECT_NEAR(0.5f, Heard(MUSIC, 0.1f), 0.02f);
    EXPECT_NEAR(0.15f, Heard(EFFECT, 0.1f), 0.02f);
    sound->UpdateVolume_Bgm(0.7f, true);
    sound->PlayJingle(eJINGLE::JINGLE_WIN_01);   // belongs to the music's volume
    Hear(0.3f);
    EXPECT_LT(Heard(MUSIC, 0.1f) + Heard(JINGLE, 0.1f), 0.001f);
    // An update changes what is heard but not what is saved, until SaveSoundParam is called.
    EXPECT_EQ(3, save->VolumeBgm());
    sound->SaveSoundParam();
    EXPECT_EQ(7, save->VolumeBgm());
    EXPECT_EQ(1, save->MuteBgm());
    EXPECT_EQ(0, save->MuteSe());
}

TEST_F(Sound, AnImportantEffectTakesTheChannelOfALesserOne)
{
    Start();
    AudioController& effects = audio->Of(SoundGroup::Se);
    auto play = [&](int level, bool isPreferFirst = false) {
        PlayParameters param(1, true);
        param.Priority = {level, isPreferFirst};
        return effects.Play(RequestCueInfo("se_battle", "hit_fire"), param).AtomSourceListIndex;
    };
    EXPECT_EQ(0, play(0, true));
    // Fills the other channels, 1 to 23, so that from here on a new effect has to displace one.
    for (int i = 1; i < 24; i++)
        EXPECT_EQ(i, play(1));
    EXPECT_EQ(-1, play(0));   // the first one keeps its place
    EXPECT_EQ(-1, play(-1));
    // Level 1 outranks the level 0 on channel 0. After that the channels are all at level 1, and
    // an equal newcomer may take the first of them, as none of these was played with
    // isPreferFirst.
    EXPECT_EQ(0, play(1));
    EXPECT_EQ(0, play(1));   // of equal ones the first

    effects.StopAll();
    Hear(0.1f);
    EXPECT_EQ(0, effects.Play(RequestCueInfo("se_battle", "die")).AtomSourceListIndex);
    EXPECT_EQ(1, play(0));   // where this cue was played last
    sound->StopSe(List<std::string>{"hit_fire", "die"});
    Hear(0.1f);
    EXPECT_LT(Heard(EFFECT, 0.05f), 0.001f);
}

TEST_F(Sound, BattleSoundsFollowTheSpeed)
{
    Start();
    sound->SetSoundSpeed(2);
    sound->PlaySe("hit_fire");
    Hear(0.3f);
    // At double speed the pitch doubles as well, so the tone is looked for at twice its frequency.
    EXPECT_NEAR(FULL, ear->Tone(2 * EFFECT, 0.1f), 0.03f);
}

TEST_F(Sound, VoicesAreNamedByTypeAndId)
{
    Start();
    EXPECT_EQ("vo_btl_100101_attack_002", sound->PlayVoice(100101, eVoiceType::ATTACK, 2).CueName);
    // With four arguments the third is the channel and the fourth the index. This type's cue has
    // no place for an index, so the 7 leaves no trace in the name.
    EXPECT_EQ("vo_btl_100101_wavestart", sound->PlayVoice(100101, eVoiceType::WAVE_START, 3, 7).CueName);
    Hear(0.2f);
    // The voices on channels 0 and 3 sound together and add up to 2 * 0.35 = 0.7.
    EXPECT_NEAR(2 * FULL, Heard(VOICE, 0.1f), 0.05f);
    EXPECT_TRUE(sound->IsPlayVoice(3));
    EXPECT_TRUE(sound->PlayVoice(100101, eVoiceType::ATTACK, 9).IsError);
    EXPECT_TRUE(sound->PlayVoice(7, eVoiceType::ATTACK, 9).IsError);
    Hear(0.5f);
    EXPECT_FALSE(sound->IsPlayVoice());

    auto source = SceneObject::Create("unit")->AddComponent<SoundSource>();
    sound->PlayVoiceByOuterSource(source, 100101, eVoiceType::ATTACK, 2);
    EXPECT_TRUE(SoundManager::IsPlayVocieByOuterSource(source));
    Hear(0.7f);
    EXPECT_FALSE(SoundManager::IsPlayVocieByOuterSource(source));
}

TEST_F(Sound, TheTitleIsCalledByACharacterOfThePlayer)
{
    Start();
    for (const char* name :
         {"v/vo_title_1001.acb", "v/vo_title_1002.acb", "v/vo_title_1003.acb", "v/vo_title_customize_0001.acb"})
        assets->SaveLocalDatahash(name, "hash");
    save->SetTitleCallCharaTypeList({1001, 1004});
    sound->PlayVoiceTitleCall();
    Hear(0.2f);
    EXPECT_NEAR(FULL, Heard(VOICE, 0.1f), 0.03f);
    EXPECT_EQ("hello", audio->Of(SoundGroup::Voice).LastPlayback().CueName);
    EXPECT_FALSE(sound->GetVoiceSplashCallAction());
    sound->PlayVoiceTitleCallCustomize(1);   // known, but not on the device
    EXPECT_FALSE(sound->IsExistCustomizeVoiceData(1));

    save->SetTitleCallCharaTypeList({1002});
    sound->PlayVoiceTitleCall();
    // The cue of the TITLE_PREIN row, which stands in here for a call from the character's own
    // sheet.
    EXPECT_EQ("vo_title_1058_001", audio->Of(SoundGroup::Voice).LastPlayback().CueName);
}

TEST_F(Sound, AStoryVoiceTellsItsEndOnce)
{
    Start();
    sound->LoadStoryVoice("story");
    int first = 0, second = 0, third = 0;
    auto play = [&](const char* cue, int& calls) { sound->PlayStoryVoice("story", cue, 2, Count(calls)); };
    play("vo_btl_100101_wavestart", first);
    Hear(0.6f);
    EXPECT_EQ(0, first);   // it waits a sixth of a second more
    play("vo_btl_100101_wavestart", second);
    Hear(0.4f);
    EXPECT_EQ(0, first + second);   // the first one's wait doesn't end the second
    Hear(0.4f);
    EXPECT_EQ(1, second);
    play("no such cue", third);
    Hear(0.3f);
    // A voice that can't be played still tells its end, or the story would wait for ever.
    EXPECT_EQ(1, third);
    play("vo_btl_100101_wavestart", third);
    sound->StopStory();
    Hear(1);
    // One call came from the missing cue and one from StopStory; the second that passes afterwards
    // adds none.
    EXPECT_EQ(2, third);
    // A voice that is replaced by the next one never tells its end.
    EXPECT_EQ(0, first);
}

TEST_F(Sound, CueSheetsInUseStayLoaded)
{
    Start();
    sound->PlayBGM("one");
    sound->PlaySe("hit_fire");
    sound->PlayVoice(100101, eVoiceType::ATTACK, 2);
    auto names = [&] {
        List<std::string> loaded = audio->GetAddedCueSheetNameList();
        // The resident sheet is there from the start on, so it is left out of the comparisons.
        loaded.Remove("preinstall");
        return loaded;
    };
    sound->RemoveAllCueSheetIgnoreLastPlayed();
    EXPECT_EQ((List<std::string>{"one", "vo_btl_100101"}), names());
    sound->RemoveAllVoiceCueSheet();
    EXPECT_EQ(List<std::string>{"one"}, names());
    // "on" is a part of "one", and that is enough to keep the sheet.
    sound->RemoveAllCueSheet({"on"});
    EXPECT_EQ(List<std::string>{"one"}, names());
    sound->RemoveAllCueSheet();
    EXPECT_TRUE(names().IsEmpty());
    EXPECT_TRUE(SoundManager::CheckIsResidentCueSheet("se_common_event"));
}

TEST_F(Sound, ADamagedFileIsDownloadedAgain)
{
    Start();
    for (const char* file : {"b/two.awb", "v/vo_title_1001.acb"}) {
        assets->SaveLocalDatahash(file, "hash");
        // Overwrites the file with 65536 bytes that are no sound data, while its recorded hash
        // still claims that it is there.
        std::ofstream(AssetManager::BuildAssetLocalCachePathPreinSupported(file)) << std::string(1 << 16, 'x');
    }
    sound->PlayBGM("two");
    audio->AddCueSheet(SoundGroup::Voice, "vo_title_1001");
    Hear(0.5f);
    EXPECT_EQ("", assets->GetLocalDatahash("b/two.awb"));
    EXPECT_EQ("", assets->GetLocalDatahash("v/vo_title_1001.acb"));
}

TEST_F(Sound, BeforeItHasStartedNobodyIsKeptWaiting)
{
    int calls = 0;
    EXPECT_TRUE(sound->PlayViewBGM(eBGM::TITLE).IsError);
    sound->StopFadeBgm(0, 0.5f, Count(calls));
    Start();
    sound->StopFadeBgm(0, 0.5f, Count(calls));
    sound->StopFadeBgm(7, 0.5f, Count(calls));
    // One call came before the start, one from channel 0 with nothing on it and one from channel
    // 7. No time passes after the last two, so they were made at once.
    EXPECT_EQ(3, calls);
    EXPECT_TRUE(sound->PlayViewBGM(eBGM::NONE).IsError);
    EXPECT_TRUE(sound->PlayBGM("missing").IsError);
}
