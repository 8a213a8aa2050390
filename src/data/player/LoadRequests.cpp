/*
 * Lists what the two load requests send and what their answers hold, and puts the answers into the
 * player's state. The answer to LoadIndex starts a new UserData and fills it, while the one to
 * LoadNextDayIndex works on the UserData that is there. Both hand themselves over whole, and then
 * pass on the number of presents.
 */
#include "data/player/LoadRequests.h"

#include "core/save/SaveDataManager.h"
#include "data/player/CurrencyRecords.h"
#include "data/player/InitSettingParameter.h"
#include "data/player/Notification.h"
#include "data/player/UserData.h"
#include "modes/clan_battle/ClanBattleRecords.h"
#include "modes/coop/CoopRecords.h"
#include "modes/event/EventStatus.h"
#include "modes/tower/TowerRecords.h"
#include "network/Api.h"
#include "outgame/campaign/CampaignData.h"
#include "outgame/clan/ClanRecords.h"
#include "outgame/gacha/GachaRecords.h"
#include "outgame/login_bonus/LoginBonusRecords.h"
#include "outgame/party/DeckRecords.h"
#include "outgame/present/PresentInfo.h"
#include "outgame/shop/ShopRecords.h"
#include "sound/MusicIdData.h"
#include "unit/UnitData.h"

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

DEFINE_API(LoadIndex)
DEFINE_API(LoadNextDayIndex)

template <class... Record>
static void RequireEach(const Shared<Record>&... records)
{
    ((void)*records, ...);
}

// UserInfo, UserJewel and UserGold are Optional in the field list, so an answer without them can
// still be read; it is RequireEach that refuses it here, by dereferencing each record.
void LoadIndexReceiveParam::Apply()
{
    // Nobody can play without these. The error comes before anything has changed, and leads back to the title.
    RequireEach(UserInfo, UserJewel, UserGold, IniSetting, LoginBonusList, Shop);
    auto user = UserData::CreateInstance();
    user->InitializeAllData(*this);
    user->PresentInfo->UpdatePresentCount(PresentCount);
    // An answer without tips leaves the saved list alone. One that brings them replaces it, and
    // the list of newly read ones is emptied along with it.
    if (!TipsIdList.IsEmpty()) {
        SaveDataManager::Instance()->SetReadedTipsIdList(TipsIdList);
        SaveDataManager::Instance()->SetNewReadedTipsIdList({});
    }
}

// Creates no new instance, unlike LoadIndexReceiveParam::Apply. It doesn't check for required
// records either, and leaves the saved lists of read tips as they are.
void LoadNextDayIndexReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->InitializeAllDataForNextDay(*this);
    user->PresentInfo->UpdatePresentCount(PresentCount);
}
