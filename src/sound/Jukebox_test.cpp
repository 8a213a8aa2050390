/*
 * Tests the jukebox with small master tables written out as text. The first test follows a piece
 * of music from its choice through an interruption until it is no longer chosen, using real
 * playback times. The second sets the clock to a fixed day and checks which songs are sold or
 * given, and then when the signs for new music appear.
 */
#include "data/master/TestMaster.h"
#include "data/master/jukebox/MasterMusicList.h"
#include "player/UserData.h"
#include "sound/InterruptionBgm.h"
#include "sound/JukeboxUtil.h"
#include "sound/TestSound.h"

struct Jukebox : SoundTest {
    // The user data is one shared instance, so it has to go before the next test makes its own.
    ~Jukebox() override { UserData::DeleteInstance(); }

    void Choose(eBGMKey key, int musicId)
    {
        auto choice = MakeShared<MusicIdData>();
        choice->bgmKey = key;
        choice->musicId = musicId;
        // The instance is made by the first call; later calls add to it, so several places can be
        // chosen in turn.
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
    // Music 7 is not in the table, so this choice must be answered like none at all.
    Choose(eBGMKey::ROOM_2F, 7);
    EXPECT_EQ("one", JukeboxUtil::GetJukeboxData(eBGMKey::HOME)->cue_id);
    EXPECT_FALSE(JukeboxUtil::GetJukeboxData(eBGMKey::ROOM_2F));
    EXPECT_FALSE(JukeboxUtil::GetJukeboxData(eBGMKey::ROOM_3F));

    InterruptionBgm interruption;
    interruption.UpdateInterruption();
    AudioPlayback music = sound->PlayBGM("one");
    // Not a whole second, so that the cutting of the fraction is tested as well.
    Hear(1.6f);
    interruption.SavePlayBgm(eBGMKey::HOME, music);
    interruption.SaveSuspendBgm(music);
    sound->StopBgm();
    Hear(0.1f);
    // Time() gives -1 now, and the 1.6 seconds saved before must survive it.
    interruption.SaveSuspendBgm(music);   // it is over, and says nothing new
    EXPECT_EQ(1, interruption.GetResumeTime("one", "one"));
    EXPECT_EQ(0, interruption.GetResumeTime("two", "two"));

    // HOME was the only place with "one". With this choice no place has it, and its time is
    // forgotten.
    Choose(eBGMKey::HOME, 5002);
    interruption.UpdateInterruption();
    EXPECT_EQ(0, interruption.GetResumeTime("one", "one"));
}

// The times are UTC: 100 days after the beginning.
TEST_F(Jukebox, SellsAndGivesMusicInItsTime)
{
    TestMaster("music_list\n"
               "music_id | pre_shop_start      | shop_start          | shop_end            | story_id | cost_item_num | ...\n"
               "1        |                     | 1970/02/01 00:00:00 |                     | -1       | -1\n"    // given
               "2        |                     | 1970/02/01 00:00:00 |                     | -1       | 300\n"   // sold
               "3        |                     | 1970/02/01 00:00:00 | 1970/03/01 00:00:00 | -1       | 300\n"   // over
               "4        |                     | 1970/09/01 00:00:00 |                     | -1       | 300\n"   // to come
               "5        | 1970/02/01 00:00:00 | 1970/09/01 00:00:00 |                     | 2001001  | 300\n"   // early
               "6        |                     | 1970/02/01 00:00:00 |                     | 2001001  | 300\n"); // for readers
    auto user = UserData::CreateInstance();
    // That is 1970/04/11: after the starts in February and the end in March, but before the starts
    // in September.
    user->TimeData.Set(100 * TimeUtil::DAY_SECOND);
    auto ids = [](const List<Ref<const Master::MusicList>>& list) {
        List<int> result;
        for (auto music : list)
            result.Add(music->music_id);
        return result;
    };
    EXPECT_EQ((List<int>{2, 5, 6}), ids(JukeboxUtil::GetPurchasableMusicList()));
    // Music 6 is still missing, as its story hasn't been read.
    EXPECT_EQ((List<int>{1}), ids(JukeboxUtil::GetPresentMusicList()));
    user->ViewingStoryIdList.Add(2001001);
    // Music 5 stays out even now, because it has an early start and a price.
    EXPECT_EQ((List<int>{1, 6}), ids(JukeboxUtil::GetPresentMusicList()));

    save->SetJukeboxNewReadedMusicIdListForPurchase({2, 5, 6});
    EXPECT_FALSE(JukeboxUtil::IsShowNewPurchaseButton());
    // Two seen against three on sale: the sign comes back although all three names are in the
    // list.
    save->SetJukeboxPurchaseButtonNewIconMusicIdList(2);   // counts more than the list
    EXPECT_TRUE(JukeboxUtil::IsShowNewPurchaseButton());

    // The release time hasn't been set yet.
    EXPECT_FALSE(JukeboxUtil::IsShowJukeboxNewIcon());
    user->JukeboxReleaseTime = 1;
    save->SetRoomHaveJukebox(true);
    EXPECT_TRUE(JukeboxUtil::IsShowJukeboxNewIcon());
    // Two songs are given, 1 and 6, and three are on sale, so both numbers now match.
    save->SetJukeboxButtonNewIconMusicIdList(2);
    save->SetJukeboxPurchaseButtonNewIconMusicIdList(3);   // he has seen them
    EXPECT_FALSE(JukeboxUtil::IsShowJukeboxNewIcon());
}
