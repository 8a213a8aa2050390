/*
 * Names the keys of the two load answers and carries what they brought into the player's state.
 * Reading fills a record first; Apply then hands the whole record to UserData. The full load makes
 * a new UserData, while the load for the next day changes the one that exists, so it needs an
 * earlier full load.
 */
#include "player/LoadRequests.h"

#include "data/ClanBattleRecords.h"
#include "data/ClanRecords.h"
#include "data/CoopRecords.h"
#include "data/CurrencyRecords.h"
#include "data/DeckRecords.h"
#include "data/EventStatus.h"
#include "data/LoginBonusRecords.h"
#include "data/MusicIdData.h"
#include "data/ShopRecords.h"
#include "data/TowerRecords.h"
#include "data/UnitData.h"
#include "player/InitSettingParameter.h"
#include "player/Notification.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"
#include "rules/GachaRecords.h"
#include "rules/PresentInfo.h"

// Without its Optional a key must be in the answer, or reading fails; an optional one that is
// missing leaves the member's default.
FIELDS(LoadIndexPostParam, carrier)
FIELDS(LoadNextDayIndexPostParam, carrier)
FIELDS(LoadCommonReceiveParam, LoginBonusList, Shop, Optional(DailyResetTime), Optional(PresentCount),
       Optional(CanFreeGacha), Optional(CanCampaignGacha), Optional(CanReceiveClanBattleReward), Optional(CampaignList),
       Optional(EventStatuses), Optional(DispatchUnits), Optional(Cf), Optional(MaintenanceStatus))
FIELDS_ON(LoadCommonReceiveParam, LoadIndexReceiveParam, IniSetting, Optional(UserInfo), Optional(UserJewel),
          Optional(UserGold), Optional(UnitList), Optional(UserCharaInfo), Optional(DeckList), Optional(MaterialList),
          Optional(ItemList), Optional(UserEquip), Optional(TipsIdList), Optional(CooperationQuestResume),
          Optional(MaxStorageNum), Optional(ReadStoryIds), Optional(UnlockStoryIds), Optional(ClanLikeCount),
          Optional(ClanBattle), Optional(TowerStatus), Optional(Bgm), Optional(CanGuaranteeGacha), Optional(Drj),
          Optional(GachaPointInfo), Optional(Voice), Optional(UserMyParty), Optional(UserMyPartyTab), Optional(Tq),
          Optional(As), Optional(Gs), Optional(SdgStart), Optional(SdgEnd), Optional(Jb), Optional(Tf), Optional(Sv),
          Optional(Ue), Optional(Gl), Optional(Tt), Optional(Bv), Optional(Ccb), Optional(Em), Optional(Pfm),
          Optional(Ns), Optional(Ex))

template <class... Record>
static void RequireEach(const Shared<Record>&... records)
{
    ((void)*records, ...);
}

// RequireEach dereferences the records merely for the error that an empty one raises. This also
// catches a record whose key was sent, but with null.
void LoadIndexReceiveParam::Apply()
{
    // Nobody can play without these. The error comes before anything has changed, and leads back to the title.
    RequireEach(UserInfo, UserJewel, UserGold, IniSetting, LoginBonusList, Shop);
    auto user = UserData::CreateInstance();
    user->InitializeAllData(*this);
    user->PresentInfo->UpdatePresentCount(PresentCount);
    // An empty list leaves the tips on the device as they are. Otherwise the server's list
    // replaces them, and the separate list of new ones starts afresh.
    if (!TipsIdList.IsEmpty()) {
        SaveDataManager::Instance()->SetReadedTipsIdList(TipsIdList);
        SaveDataManager::Instance()->SetNewReadedTipsIdList({});
    }
}

void LoadNextDayIndexReceiveParam::Apply()
{
    // No CreateInstance here: what this answer doesn't bring, such as units and items, has to
    // stay.
    auto user = UserData::Instance();
    user->InitializeAllDataForNextDay(*this);
    user->PresentInfo->UpdatePresentCount(PresentCount);
}
