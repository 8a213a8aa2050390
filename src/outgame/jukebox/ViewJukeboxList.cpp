/*
 * Runs the one screen that serves both to choose a song and to buy one. The current view id
 * decides which: StartView creates the list for it, and FinishView asks again to know what to
 * save. What is saved on leaving is kept apart for the two uses.
 */
#include "outgame/jukebox/ViewJukeboxList.h"

#include "core/time/TimeUtil.h"
#include "data/master/jukebox/MasterMusicList.h"
#include "outgame/jukebox/JukeboxDefine.h"
#include "outgame/jukebox/JukeboxHelp.h"
#include "outgame/jukebox/PartsJukeboxMusicList.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/JukeboxUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewJukeboxList, howToButton, helpButton, listNode)

bool ViewJukeboxList::IsPurchase() const { return viewMgr->CurrentViewId() == eViewId::JUKEBOX_PURCHAES_LIST; }

// The list is made under listNode and told its type before the view reports that it has started.
void ViewJukeboxList::StartView()
{
    using enum JukeboxDefine::eJukeboxListType;
    BindJukeboxHelp(*howToButton, *helpButton);
    resourceMgr->InstantiateAndGetComponent<PartsJukeboxMusicList>(eResourceId::PARTS_JUKEBOX_MUSIC_LIST, listNode)
        ->Init(IsPurchase() ? PURCHASE : CHANGE);
    callbackStartView();
}

// New is a song for a week from each time at which it could be had: before the others, when one has read its story.
static bool IsNewOnSale(const Master::MusicList& music)
{
    // The limit itself is outside the term: with a shop start at day 10, a song is new up to day
    // 17, not at it. A start still ahead counts as new too.
    constexpr int64_t JUKEBOX_PURCHASABLE_NEW_TERM = 7 * TimeUtil::DAY_SECOND;
    int64_t now = UserData::Instance()->NowUnixTime();
    int64_t start = TimeUtil::ToUnixTime(music.shop_start), early = TimeUtil::ToUnixTime(music.pre_shop_start);
    bool isUnread = music.IsOfStory() && !UserData::Instance()->ViewingStoryIdList.Contains(music.story_id);
    return now < start + JUKEBOX_PURCHASABLE_NEW_TERM ||
           (early != 0 && now < early + (isUnread ? JUKEBOX_PURCHASABLE_NEW_TERM : 0));
}

// What he has seen now isn't new the next time.
void ViewJukeboxList::FinishView()
{
    auto save = SaveDataManager::Instance();
    List<int> seen;
    // Each branch writes its own two entries, so leaving one list doesn't touch what is saved for
    // the other.
    if (IsPurchase()) {
        auto onSale = JukeboxUtil::GetPurchasableMusicList();
        for (auto music : onSale)
            if (!IsNewOnSale(*music))
                seen.Add(music->music_id);
        save->SetJukeboxNewReadedMusicIdListForPurchase(seen);
        // Despite the setter's name this is a number of songs, not a list of ids.
        save->SetJukeboxPurchaseButtonNewIconMusicIdList(onSale.Count());
    } else {
        for (const auto& [musicId, music] : UserData::Instance()->JukeboxPurchasedDic)
            seen.Add(musicId);
        save->SetJukeboxNewReadedMusicIdListForChange(seen);
        save->SetJukeboxButtonNewIconMusicIdList(JukeboxUtil::GetPresentMusicList().Count());
    }
    // One write to storage for both entries, done before the view reports its end.
    save->Save();
    callbackFinishView();
}
