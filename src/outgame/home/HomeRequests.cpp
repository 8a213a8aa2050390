/*
 * Lists the fields of home's request and answer, and spreads the answer over the player's state.
 * Apply hands each part to its owner: shops, quests, donations, missions, purchases of gold, the
 * jewel pack and the training quests. Of the clan record it only asks whether there is one.
 */
#include "outgame/home/HomeRequests.h"

#include "data/DungeonTempData.h"
#include "data/QuestRecords.h"
#include "data/ePartyType.h"
#include "network/Api.h"
#include "outgame/mission/MissionAnswers.h"
#include "outgame/store/GoldShopHistory.h"
#include "outgame/shop/ShopUtility.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"

OPTIONAL_FIELDS(UnreadMessageList, EquipRequests, CooperationData)
FIELDS(HomeIndexPostParam, messageId, tipsIdList, isFirst, goldHistory)
OPTIONAL_FIELDS(HomeIndexReceiveParam, Missions, SeasonPack, DailyResetTime, UserClan, UnreadMessageList,
                HaveClanInvitation, HaveJoinRequest, NewEquipDonation, HaveClanBattleReward, QuestList, DungeonInfo,
                TrainingQuestCount, TrainingQuestMaxCount, TrainingQuestPackEndTime, LimitedShop, Gold, PaidJewel,
                FreeJewel, AlchemyRewardList, AlchemyRewardTime, SeasonPackAlert, SeasonPackEndTime)

DEFINE_API(HomeIndex)

static void parseDungeonInfo(const DungeonInfo& info)
{
    DungeonTempData::Init()->SetInfo(info);
    // Without an entered area the stored dungeon party is emptied; with one, such as 31001, it
    // stays.
    if (info.EnterAreaId == 0)
        UserData::Instance()->ClearPartyUnitIdArray(ePartyType::DUNGEON);
}

// How many training quests there are a day: more with a pack that the player has bought.
static void parseTrainingInfo(const Shared<TrainingQuestCount>& most, int64_t packEndTime)
{
    auto user = UserData::Instance();
    const QuestSetting& usual = *user->InitSettingParameter->QuestSetting;
    // Without a record from the server the usual counts of the settings hold.
    user->TrainingQuestMaxCountGold = most ? most->GoldQuest : usual.ChallengeCountSpecialGold;
    user->TrainingQuestMaxCountExp = most ? most->ExpQuest : usual.ChallengeCountSpecialExp;
    user->TrainingQuestPackEndUnixTime = packEndTime;
}

void HomeIndexReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    ShopUtility::UpdateLimitedShopList(LimitedShop);
    if (UserClan) {
        user->InitQuestInfo(QuestList, TrainingQuestCount);
        // An empty quest list also holds back the dungeon's part, even if that was sent.
        if (!QuestList.IsEmpty() && DungeonInfo)
            parseDungeonInfo(*DungeonInfo);
    }
    // The flag follows each answer, but the request itself keeps its last value when nothing new
    // came.
    temp->NotReceivedEquipDonation = bool(NewEquipDonation);
    if (NewEquipDonation)
        temp->SelfEquipRequests = NewEquipDonation;
    if (!Missions.IsEmpty())
        TaskImplUtility::CommonMissionIndexTask({Missions, DailyResetTime, SeasonPack});
    // Recover changes what the save knows of purchases, so Save has to follow it.
    GoldShopHistory::Recover({AlchemyRewardTime, PaidJewel, FreeJewel, Gold, AlchemyRewardList});
    SaveDataManager::Instance()->Save();
    user->DailyJewelAlert = std::max(0, SeasonPackAlert);
    user->DailyJewelPackExpiredUnixTime = SeasonPackAlert >= 1 ? SeasonPackEndTime : 0;
    // A maximum of 0 means that nothing was filled in yet. Otherwise an answer without maxima
    // leaves the counts and the pack's end as they are.
    if (user->TrainingQuestMaxCountExp == 0 || TrainingQuestMaxCount)
        parseTrainingInfo(TrainingQuestMaxCount, TrainingQuestPackEndTime);
}
