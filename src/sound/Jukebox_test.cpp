#include "data/master/TestMaster.h"
#include "data/player/UserData.h"
#include "sound/InterruptionBgm.h"
#include "sound/JukeboxUtil.h"
#include "sound/TestSound.h"

struct Jukebox : SoundTest {
    ~Jukebox() override { UserData::DeleteInstance(); }

    void Choose(eBGMKey key, int musicId)
    {
        auto choice = MakeShared<MusicIdData>();
        choice->bgm_key = key;
        choice->music_id = musicId;
        UserData::CreateInstance()->JukeboxDataDic.Set(key, choice);
    }
};

TEST_F(Jukebox, MusicGoesOnWhereItWasInterruptedWhileItIsChosen)
{
    TestMaster("music_content\nmusic_id | sheet_id | cue_id | ...\n5001 | one | "
               "one\n5002 | two | two\n");
    Start();
    Choose(eBGMKey::HOME, 5001);
    Choose(eBGMKey::ROOM_1F, 5002);
    Choose(eBGMKey::ROOM_2F, 7);
    EXPECT_EQ("one", JukeboxUtil::GetJukeboxData(eBGMKey::HOME)->cue_id);
    EXPECT_FALSE(JukeboxUtil::GetJukeboxData(eBGMKey::ROOM_2F));
    EXPECT_FALSE(JukeboxUtil::GetJukeboxData(eBGMKey::ROOM_3F));

    InterruptionBgm interruption;
    interruption.UpdateInterruption();
    AudioPlayback music = sound->PlayBGM("one");
    Hear(1.6f);
    interruption.SavePlayBgm(eBGMKey::HOME, music);
    interruption.SaveSuspendBgm(music);
    sound->StopBgm();
    Hear(0.1f);
    interruption.SaveSuspendBgm(music);   // it is over, and says nothing new
    EXPECT_EQ(1, interruption.GetResumeTime("one", "one"));
    EXPECT_EQ(0, interruption.GetResumeTime("two", "two"));

    Choose(eBGMKey::HOME, 5002);
    interruption.UpdateInterruption();
    EXPECT_EQ(0, interruption.GetResumeTime("one", "one"));
}
