// What the end of a quest changes: stars, rewards, levels and bonds, and all that has opened by it.
#include "data/CurrencyRecords.h"
#include "data/QuestDefine.h"
#include "data/UnitUtility.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterTrainingQuestData.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/TaskImplUtility.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "outgame/shop/ShopUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"
#include "rules/UnitEquipment.h"

namespace {

// What the player can reach now. Compared with how it was before, it shows what a result has opened.
struct OpenContents {
    // The other lists are filled by their initializers at the same moment, so an object is a
    // snapshot of the time when it was made.
    explicit OpenContents(const List<int>& charaIds) : stories(StoryUtility::GetReleaseStory(charaIds)) {}

    // Gives the ids that are new in now: {1, 2} before and {1, 2, 3} now give {3}. A list that
    // hasn't grown counts as having opened nothing, and its ids aren't compared.
    static List<int> OpenedSince(const List<int>& before, List<int> now)
    {
        if (before.Count() >= now.Count())
            return {};
        now.RemoveAll([&](int id) { return before.Contains(id); });
        return now;
    }

    // Takes a second snapshot and leaves the differences in TempData. It needs the same characters
    // as the first, or the stories of others would show up as new.
    void TellWhatOpened(const List<int>& charaIds) const
    {
        OpenContents now(charaIds);
        auto temp = TempData::Instance();
        temp->ReleaseQuestAreaID = OpenedSince(areas, now.areas);
        temp->FirstReleaseTrainingQuestId = OpenedSince(trainingQuests, now.trainingQuests);
        temp->FirstReleaseCoopQuestId = OpenedSince(coopQuests, now.coopQuests);
        temp->ReleaseUniqueEquipQuestId = OpenedSince(uniqueEquipQuests, now.uniqueEquipQuests);
        StoryUtility::CreateTemporaryReleaseStory(stories, now.stories);
    }

    List<int> areas = QuestUtility::CreateReleaseAreaIdList(false);
    List<int> trainingQuests = QuestUtility::CreatePossibleReleaseTrainingQuestList();
    List<int> coopQuests = QuestUtility::CreatePossibleReleaseCoopQuestList();
    List<int> uniqueEquipQuests = QuestUtility::CreatePossibleReleaseUniqueEquipQuestList();
    List<UserStory> stories;
};

}

// Null levels give an empty list.
static List<int> CharactersIn(const Shared<LevelInfo>& levels)
{
    List<int> characters;
    if (levels)
        for (const GaugeInfo& unit : levels->Unit)
            characters.Add(UnitUtility::GetCharaId(unit.UnitId));
    return characters;
}

// A result without exchange sets the skip flag back to false. The save is written only if the flag
// was set, so most calls that change nothing cost no write.
void UpdateTeamExpExchanged(bool isExchanged)
{
    TempData::Instance()->IsExchangeTeamExp = isExchanged;
    auto save = SaveDataManager::Instance();
    if (isExchanged || !save->IsSkipDispTeamExpWasted())
        return;
    save->SetIsSkipDispTeamExpWasted(false);
    save->Save();
}

void UpdateClanPoint(const Shared<ClanPoint>& point)
{
    if (!ClanBattleTempData::Instance())
        ClanBattleTempData::Init();
    ClanBattleTempData::Instance()->ClanPoint = point;
}

// The quest's own, by the master data. Training gives nothing for a first clear.
static List<InventoryInfo> RewardsForStars(int questId, int before, int now)
{
    List<InventoryInfo> rewards;
    auto master = MasterDataManager::Instance();
    auto quest = master->masterQuestData->Get(questId);
    auto ofEvent = master->masterRizuzuzQuest->Get(questId);
    auto training = master->masterTrainingQuestData->Get(questId);
    // The rank group is given on first reaching CLEAR_STAR_MAX, the clear group on the first star.
    // From 0 straight to the maximum gives both, from 1 to the maximum only the rank group, and
    // the maximum once more gives neither. The first table that knows the quest decides; if none
    // does, group 0 is asked for.
    if (now == QuestDefine::CLEAR_STAR_MAX && before != now)
        rewards.AddRange(QuestUtility::FetchQuestRewardDataList(quest      ? quest->rank_reward_group
                                                                : ofEvent  ? ofEvent->rank_reward_group
                                                                : training ? training->rank_reward_group
                                                                           : 0));
    if (now > 0 && before == 0)
        rewards.AddRange(QuestUtility::FetchQuestRewardDataList(quest     ? quest->clear_reward_group
                                                                : ofEvent ? ofEvent->clear_reward_group
                                                                          : 0));
    return rewards;
}

// Brings the result of a quest into the player's data. What is needed for comparison (levels,
// stars, gold, what was open) is taken before the step that changes it, and what has opened is
// told after the rewards, levels and unlocked quests are in. TempData must still hold the stage of
// the battle, as its gold and drops are credited from there.
void QuestFinishReceiveParam::Credit(const List<InventoryInfo>& questDrops)
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    TaskImplUtility::RememberLevels();
    // From here on the value stays in range for the record and the rewards; -1 becomes 0, for
    // example.
    ClearFlag = std::clamp(ClearFlag, 0, QuestDefine::CLEAR_STAR_MAX);
    temp->LatestClearStarNum = ClearFlag;
    temp->CurrentAdditionalBattleReward = Rewards;
    // Emptied before the early return below, so that a result of type 0 doesn't show again what an
    // earlier quest opened.
    for (List<int>* opened : {&temp->ReleaseUserStory, &temp->ReleaseQuestAreaID, &temp->ReleaseDungeonID,
                              &temp->FirstReleaseTrainingQuestId, &temp->FirstReleaseCoopQuestId,
                              &temp->ReleaseUniqueEquipQuestId})
        opened->Clear();
    List<int> characters = CharactersIn(LevelInfo);
    // Has to be made before the record, the levels and the unlocked quests change, or
    // TellWhatOpened would find no difference.
    OpenContents before(characters);

    // Stays 0 if the quest has no record, and then any star counts as a first clear.
    int starsBefore = 0;
    if (UserQuestInfo* record = QuestUtility::RecordOf(QuestId)) {
        starsBefore = record->ClearFlg;
        // Stars are never lost: 2 before and 1 now leave 2. The daily count is only replaced by
        // one above 0.
        record->ClearFlg = std::max(starsBefore, ClearFlag);
        record->ResultType = ResultType;
        if (DailyClearCount > 0)
            record->DailyClearCount = DailyClearCount;
    }
    ShopUtility::UpdateLimitedShopList(LimitedShopList);
    user->UpdateReleaseContentData(ReleaseContents);
    // With ResultType 0 the record, the shops and the released contents are up to date, but no
    // rewards, levels or presents follow.
    if (ResultType == 0) {
        temp->NewFirstClearQuestId = 0;
        return;
    }

    bool isFirstClear = ClearFlag > 0 && starsBefore == 0;
    if (isFirstClear && QuestDefine::IsNormalQuest(QuestId))
        temp->NewFirstClearQuestId = QuestId;
    // The call is made with 0 too when this isn't a first clear.
    QuestUtility::CreateTemporaryReleaseDungeon(isFirstClear ? QuestId : 0);
    if (isFirstClear)
        RizuzuzUtility::CheckReserveTutorial(QuestId);

    // Read before the gold of this battle is added below, so it is the sum the player had until
    // now.
    temp->BeforeRupee = static_cast<int>(user->TotalGold());
    const BattleStage& stage = *temp->BattleStageData;
    InventoryInfo gold{.Id = static_cast<int>(eCurrencyId::GoldIdFree),
                       .Type = eInventoryType::Gold,
                       .Count = stage.CurrentBattleGold,
                       .Received = stage.CurrentBattleGold};
    user->UpdateCurrencyAndAddInventory(
        nullptr,
        {stage.CurrentBattleReward, {gold}, RewardsForStars(QuestId, starsBefore, ClearFlag), Rewards, questDrops});
    TaskImplUtility::UpdateLevelInfo(LevelInfo);
    if (UserInfo)
        user->UpdateStaminaInfo(UserInfo->UserStamina, UserInfo->StaminaFullRecoveryTime);

    // A quest that already has an entry keeps it, with its stars and counts; only a new one gets a
    // blank record.
    for (int questId : UnlockQuestList)
        if (!user->QuestMapParameterDictionary.ContainsKey(questId))
            user->QuestMapParameterDictionary.Add(questId, {.QuestId = questId});
    bool isTraining = QuestUtility::IsTrainingQuest(QuestId);
    if (!isTraining)
        temp->SelectedAreaId = -1;
    UnitUtility::UpdateAllUnitEquipmentSlot();
    temp->IsSendPresent = AddPresentCount > 0;
    user->PresentInfo->AddPresentCount(AddPresentCount);
    if (!isTraining)   // which doesn't say
        UpdateTeamExpExchanged(FlagExchangeTeamExp);

    // Comes after the changes above, since it takes the second snapshot from the current state.
    before.TellWhatOpened(characters);
    StoryUtility::UpdateAllStoryStatusDictionary();
    TaskImplUtility::UpdateReleaseContent();
    UpdateClanPoint(ClanPoint);
}
