/*
 * Lists the fields that three music requests send and receive, and puts the answers into the
 * player's data. The answer of MusicTop rebuilds the dictionary of his songs: first what was
 * bought, then what the master data gives him at this hour. MusicBuy adds a single song to that
 * dictionary and passes on the changed items.
 */
#include "outgame/jukebox/JukeboxRequests.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/jukebox/MasterMusicList.h"
#include "network/Api.h"
#include "player/UserData.h"

FIELDS(MusicBuyPostParam, musicId, roomCoin)
OPTIONAL_FIELDS(MusicBuyReceiveParam, MusicId, PurchasedTime, ItemData)
OPTIONAL_FIELDS(MusicTopReceiveParam, BgmKeys, MusicListPurchased)
FIELDS(MusicSetPostParam, bgm)

DEFINE_API(MusicBuy)
DEFINE_API(MusicTop)
DEFINE_API(MusicSet)

void MusicBuyReceiveParam::Apply()
{
    if (MusicId == 0)
        return;
    auto user = UserData::Instance();
    if (!user->JukeboxPurchasedDic.ContainsKey(MusicId))
        user->JukeboxPurchasedDic.Add(MusicId,
                                      MakeShared<MusicPurchasedData>(MusicPurchasedData{MusicId, PurchasedTime}));
    user->UpdateCurrencyAndInventory(nullptr, ItemData);
}

// Those of a story are for its readers, who may get them before their sale begins.
static bool IsGranted(const Master::MusicList& music, int64_t shopStart)
{
    auto user = UserData::Instance();
    int64_t now = user->NowUnixTime(), early = TimeUtil::ToUnixTime(music.pre_shop_start);
    // A sold song is never given, and one of a story needs its id in ViewingStoryIdList, even
    // after shopStart.
    if (music.IsSold() || (music.IsOfStory() && !user->ViewingStoryIdList.Contains(music.story_id)))
        return false;
    // An early date of 0 counts as none; without that check a story song lacking one would be
    // given at once.
    return now >= shopStart || (music.IsOfStory() && early != 0 && now >= early);
}

// The server knows only what was bought.
void MusicTopReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->JukeboxBgmKeyList = BgmKeys;
    user->JukeboxPurchasedDic.Clear();
    for (const MusicPurchasedData& music : MusicListPurchased)
        user->JukeboxPurchasedDic.Add(music.MusicId, MakeShared<MusicPurchasedData>(music));
    for (auto music : MasterDataManager::Instance()->masterMusicList->dictionary()) {
        int64_t start = TimeUtil::ToUnixTime(music->shop_start);
        // Bought songs went in first, so their real time stays; a given song takes its shop start,
        // which may still lie ahead if it came early.
        if (IsGranted(*music, start) && !user->JukeboxPurchasedDic.ContainsKey(music->music_id))
            user->JukeboxPurchasedDic.Add(music->music_id,
                                          MakeShared<MusicPurchasedData>(MusicPurchasedData{music->music_id, start}));
    }
}
