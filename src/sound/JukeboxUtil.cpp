/*
 * Answers what the jukebox plays, sells and gives, by comparing the player's data with the master
 * tables at the present time. MusicThat walks the music table for both lists, with IsOnSale or
 * IsGiven as its test. The questions about new music compare the lengths of such lists with what
 * the save data says was seen.
 */
#include "sound/JukeboxUtil.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/jukebox/MasterMusicList.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"

Ref<const Master::MusicContent> JukeboxUtil::GetJukeboxData(eBGMKey bgmKey)
{
    auto user = UserData::Instance();
    Shared<MusicIdData> choice = user ? user->JukeboxDataDic.Get(bgmKey, nullptr) : nullptr;
    // An id of 0 means that nothing was chosen and isn't looked up.
    return choice && choice->musicId ? MasterDataManager::Instance()->masterMusicContent->Get(choice->musicId)
                                      : nullptr;
}

bool JukeboxUtil::IsJukeboxReleased(int64_t currentTime)
{
    // A release time of 0 means not released, however late it is.
    int64_t time = UserData::Instance()->JukeboxReleaseTime;
    return time > 0 && currentTime >= time;
}

// The room notes it.
bool JukeboxUtil::IsJukeboxUnlocked() { return SaveDataManager::Instance()->RoomHaveJukebox(); }

template <class Test>
static List<Ref<const Master::MusicList>> MusicThat(Test test)
{
    List<Ref<const Master::MusicList>> found;
    for (Ref<const Master::MusicList> music : MasterDataManager::Instance()->masterMusicList->dictionary())
        if (test(*music))
            found.Add(music);
    return found;
}

// Music of a story may be sold before the others get it.
static bool IsOnSale(const Master::MusicList& music, int64_t now)
{
    // Music of a story with an early start goes on sale then, and its shop_start no longer counts.
    // An empty shop_end means that the sale has no end; otherwise the last second still belongs to
    // it.
    bool isEarly = music.IsOfStory() && !music.pre_shop_start.empty();
    return music.IsSold() &&
           now >= TimeUtil::ToUnixTime(isEarly ? music.pre_shop_start : music.shop_start) &&
           (music.shop_end.empty() || now <= TimeUtil::ToUnixTime(music.shop_end));
}

static bool IsGiven(const Master::MusicList& music, int64_t now)
{
    // Music of a story is given only once that story has been read.
    if (music.IsOfStory() && !UserData::Instance()->ViewingStoryIdList.Contains(music.story_id))
        return false;
    // With an early start, music that has a price stays for sale only, even for readers.
    if (music.IsOfStory() && !music.pre_shop_start.empty())
        return !music.IsSold() && now >= TimeUtil::ToUnixTime(music.pre_shop_start);
    // Without an early start, readers get the story's music even if it is also sold, so it can
    // stand in both lists.
    return (!music.IsSold() || music.IsOfStory()) && now >= TimeUtil::ToUnixTime(music.shop_start);
}

List<Ref<const Master::MusicList>> JukeboxUtil::GetPurchasableMusicList(bool isPurchasable)
{
    auto user = UserData::Instance();
    // The time is taken once, so the whole list is judged by the same moment.
    return MusicThat([&, now = user->NowUnixTime()](const Master::MusicList& music) {
        return IsOnSale(music, now) && !(isPurchasable && user->JukeboxPurchasedDic.ContainsKey(music.music_id));
    });
}

List<Ref<const Master::MusicList>> JukeboxUtil::GetPresentMusicList()
{
    return MusicThat([now = UserData::Instance()->NowUnixTime()](const Master::MusicList& music) {
        return IsGiven(music, now);
    });
}

bool JukeboxUtil::IsShowNewChangeButton()
{
    // Only the numbers are compared, not which songs they are.
    return SaveDataManager::Instance()->JukeboxNewReadedMusicIdListForChange().Count() <
           UserData::Instance()->JukeboxPurchasedDic.Count();
}

// Of the songs that he has seen, older versions knew only the names.
bool JukeboxUtil::IsShowNewPurchaseButton()
{
    auto save = SaveDataManager::Instance();
    // The saved number goes before the list as soon as it is above 0: with 2 saved, 3 names in the
    // list and 3 songs on sale, the button is shown. Songs already bought count as on sale here.
    int seen = save->JukeboxPurchaseButtonNewIconMusicIdList();
    return (seen > 0 ? seen : save->JukeboxNewReadedMusicIdListForPurchase().Count()) <
           GetPurchasableMusicList().Count();
}

bool JukeboxUtil::IsReleaseFromServer(eBGMKey bgmKey)
{
    return UserData::Instance()->JukeboxBgmKeyList.Contains(static_cast<int>(bgmKey));
}

// The device remembers how many songs there were when he last looked.
bool JukeboxUtil::IsShowJukeboxNewIcon()
{
    auto save = SaveDataManager::Instance();
    // Nothing is new before the jukebox is both released and in the room. The saved numbers are
    // used directly here, without the list of names that IsShowNewPurchaseButton falls back on.
    return IsJukeboxReleased(UserData::Instance()->NowUnixTime()) && IsJukeboxUnlocked() &&
           (IsShowNewChangeButton() || save->JukeboxButtonNewIconMusicIdList() < GetPresentMusicList().Count() ||
            save->JukeboxPurchaseButtonNewIconMusicIdList() < GetPurchasableMusicList().Count());
}
