/*
 * Defines the requests for an event's quests and brings their answers into the player's data. A
 * start answer becomes the stage of the battle. Finish and skip answers are credited through the
 * code shared with the main story, with the fields that concern only the event held back, and then
 * applied to the event's own records. A first clear also leaves marks and reserved scenes for the
 * map, which picks them up when it next opens. The quest meant by a finish or skip is the one
 * selected in SelectedEvent(), so the selection must not change before the answer.
 */
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/BattleStage.h"
#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "engine/base/Format.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzResults.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/scene/RizuzuzMapEvents.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "rules/RizuzuzReserves.h"

using namespace RizuzuzUtility;
using RizuzuzDefine::eEventTutorialId;
using RizuzuzDefine::eMapAdditionalEffectCondition;

FIELDS(RizuzuzQuestStartPostParam, eventId, questId, token)
FIELDS(RizuzuzQuestStartReceiveParam, QuestWaveInfo, Optional(UserInfo), QuestId, EnemyList, BattleLogId, Seed)
FIELDS(RizuzuzQuestFinishPostParam, eventId, questId, remainTime, unitHpList)
OPTIONAL_FIELDS(RizuzuzQuestFinishReceiveParam, LevelInfo, UserInfo, FlagExchangeTeamExp, UnlockQuestList, UnlockBosses,
                UnlockStoryId, QuestId, ClearFlag, ResultType, QuestRewards, ExtraRewards, AddPresentCount,
                UpperLimitFlag, DailyClearCount, LimitedShopList, HasDrop, ClanPoint, DropRewards, EventPresentList,
                UnlockQuiz)
FIELDS(RizuzuzQuestRetirePostParam, eventId, questId)
FIELDS(RizuzuzQuestSkipPostParam, eventId, questId, useTicketNum, currentTicketNum)
FIELDS(RizuzuzQuestSkipReceiveParam, LevelInfo, UserInfo, FlagExchangeTeamExp, QuestResultList,
       Optional(BonusRewardList), Optional(UserGold), Optional(AddPresentCount), Optional(UpperLimitFlag), ItemList,
       Optional(DailyClearCount), Optional(LimitedShopList), Optional(ClanPoint))
FIELDS(RizuzuzRecoverChallengePostParam, questId, currentCurrencyNum, eventId)

DEFINE_API(RizuzuzQuestStart)
DEFINE_API(RizuzuzQuestFinish)
DEFINE_API(RizuzuzQuestRetire)
DEFINE_API(RizuzuzQuestSkip)
DEFINE_API(RizuzuzRecoverChallenge)

static Shared<BattleStage> StageOf(const Master::RizuzuzQuest& quest)
{
    // The side decides the name of the difficulty; whatever isn't hard is called normal.
    bool isHard = quest.Area_type() == AreaType::RIZUZUZ_HARD;
    auto stage = MakeShared<BattleStage>();
    stage->CurrentBattleCategory = eBattleCategory::RIZUZUZ_BATTLE;
    stage->CurrentBattleId = quest.quest_id;
    stage->CurrentBattleBackgrounds = GetChangeBattleBgIds(quest.Background);
    stage->CurrentBattleBGM = quest.Bgm;
    stage->CurrentBattleBGMSheet = quest.BgmSheetName;
    stage->BattleName = quest.quest_name;
    stage->BattleLevel = ConstText::Name(isHard ? eTextId::QUEST_DIFFICULTY_HARD : eTextId::QUEST_DIFFICULTY_NORMAL);
    stage->BattleTimeLimit = static_cast<float>(quest.limit_time);
    return stage;
}

void RizuzuzQuestStartReceiveParam::Apply()
{
    // The id comes from the answer and is looked up among the quests of the selected event. There
    // is no stage to fall back on, so an unknown one throws before anything is set.
    auto quest = SelectedEvent().MasterRizuzuzQuestDic.Get(QuestId, nullptr);
    if (!quest)
        throw std::runtime_error(Format("the event {0} has no quest {1}, which begins", SelectedEvent().SelectedEventId, QuestId));
    SetStage(StageOf(*quest));
    // RizuzuzBattleProcessor takes its system id from this, so it has to match the quest that
    // really begins.
    SelectedEvent().SelectedAreaType = quest->Area_type();
}

// The map reads it where it is told how all quests stand; the details read it where he is.
static void UpdateDailyClearCount(int questId, int count)
{
    // A count below 1 carries no news and leaves the stored ones as they are.
    if (count < 1)
        return;
    if (Shared<RizuzuzUserEventQuest> quest = GetUserEventQuestInfo(questId))
        quest->DailyClearCount = count;
    if (UserQuestInfo* record = QuestUtility::RecordOf(questId))
        record->DailyClearCount = count;
}

List<InventoryInfo> RizuzuzQuestFinishReceiveParam::Drops() const
{
    // Drops count only when the answer says so with 1, even if it lists some.
    if (HasDrop != 1)
        return {};
    auto quest = MasterDataManager::Instance()->masterRizuzuzQuest->Get(QuestId);
    List<InventoryInfo> drops = DropRewards;
    // An answer that reports a drop but lists none means the quest's own drop reward, taken from
    // the master row. Entries without an id or with a count below 1 are removed afterwards, so a
    // quest with no such reward yields an empty list.
    if (drops.IsEmpty() && quest)
        drops.Add({.Id = quest->drop_reward_id,
                   .Type = eInventoryType(quest->drop_reward_type),
                   .Count = quest->drop_reward_num,
                   .Received = quest->drop_reward_num});
    drops.RemoveAll([](const InventoryInfo& drop) { return drop.Id == 0 || drop.Count < 1; });
    return drops;
}

static void ReserveNewArea(const List<int>& questIds)
{
    for (int questId : questIds) {
        int areaId = GetAreaId(questId);
        auto area = SelectedEvent().MasterRizuzuzQuestAreaDic.Get(areaId, nullptr);
        // Only areas that have an opening scene and aren't unlocked yet get one reserved.
        if (area && area->open_tutorial_id > 0 && !SelectedEvent().IsAreaUnlock(areaId))
            SelectedEvent().SetTutorial(eEventTutorialId::OpenAreaFirst, std::to_string(areaId));
    }
}

// The map changes its face after the last quest of a side.
static void ReserveMapEffect(int questId)
{
    auto area = SelectedEvent().MasterRizuzuzQuestAreaDic.Get(GetAreaId(questId), nullptr);
    auto effect = area ? eMapAdditionalEffectCondition(area->additional_effect) : eMapAdditionalEffectCondition::None;
    // Two things must agree: the quest is the last of its side, and its area asks for the effect
    // of that side. The marks set here are read by ViewRizuzuzMap::ChooseSide, which picks the
    // start quest by them.
    if (questId == GetLastQuestId(AreaType::RIZUZUZ_NORMAL) && effect == eMapAdditionalEffectCondition::NormalQuestAllClear)
        SetRizuzuzSave(eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE);
    else if (questId == GetLastQuestId(AreaType::RIZUZUZ_HARD) &&
             effect == eMapAdditionalEffectCondition::HardQuestAllClear)
        SetRizuzuzSave(eSaveType::HARD_MAP_ADD_EFFECT_RESERVE);
}

static void OnFirstClear(int questId, const RizuzuzQuestFinishReceiveParam& answer)
{
    constexpr int QUEST_CLEARED = 2;   // what opens a minigame
    RizuzuzTempData& event = SelectedEvent();
    // Both are cleared, since a start quest or the area he came from would otherwise take
    // precedence over the newest quest in ViewRizuzuzMap::ChooseQuest.
    event.ViewRizuzuzMapStartId = event.SelectedAreaId = -1;   // it opens at what is new
    ReserveNewArea(answer.UnlockQuestList);
    // An id of 0 means that no scene belongs to this clear.
    if (int mapEvent = GetReserveMapEventId(questId, answer.UnlockQuiz, 0))
        event.SetTutorial(eEventTutorialId::MapEvent, std::to_string(mapEvent));
    ReserveMapEffect(questId);
    ReserveMinigameUnlock(event.SelectedEventId, QUEST_CLEARED, questId);
    for (int quizId : answer.UnlockQuiz)
        event.SetRizuzuzQuizInfo({.QuizId = quizId});
}

void RizuzuzQuestFinishReceiveParam::Apply()
{
    RizuzuzTempData& event = SelectedEvent();
    int questId = event.SelectedQuestId;
    const UserQuestInfo* record = QuestUtility::RecordOf(questId);
    // Settled before anything of the answer is applied. A stored flag of 0 and an answer of 3 make
    // a first clear; a stored 1 doesn't, nor does a quest without a record.
    bool isFirstClear = record && record->ClearFlg == 0 && ClearFlag > 0;

    // Credit must not see the opened quests, so the list is emptied for the time of the call and
    // put back after it.
    List<int> opened = std::exchange(UnlockQuestList, {});   // which are none of the main story's
    Rewards = ExtraRewards;
    Credit(Drops());
    UnlockQuestList = opened;
    // The copy is made after the list is back and the rewards are in, so whoever reads it later
    // finds both.
    event.QuestFinishReceiveParam = MakeShared<RizuzuzQuestFinishReceiveParam>(*this);
    TempData::Instance()->IsSendPresent = UpperLimitFlag;

    UpdateDailyClearCount(questId, DailyClearCount);
    UnlockQuests(UnlockQuestList);
    RizuzuzUtility::UnlockBosses(UnlockBosses);
    UnlockStory(UnlockStoryId);
    ReservePresents(EventPresentList);
    UpdateBossTickets();
    // Last, when quests, bosses and stories of the answer are already unlocked.
    if (isFirstClear)
        OnFirstClear(questId, *this);
}

void RizuzuzQuestSkipReceiveParam::Apply()
{
    // The base class would take the count for its own quest, so it finds 0 during its Apply. The
    // real count is then put back and goes to the event's records.
    int count = std::exchange(DailyClearCount, 0);   // of a quest that isn't the main story's
    QuestSkipReceiveParam::Apply();
    DailyClearCount = count;
    UpdateDailyClearCount(SelectedEvent().SelectedQuestId, count);
    TempData::Instance()->IsSendPresent = UpperLimitFlag;
    UpdateBossTickets();
}

void RizuzuzRecoverChallengeReceiveParam::Apply()
{
    UserData::Instance()->UpdateUserJewel(UserJewel);
    UserQuestInfo* record = QuestUtility::RecordOf(UserQuest.QuestId);
    if (!record)
        throw std::runtime_error(Format("nobody knows the quest {0}, whose tries come back", UserQuest.QuestId));
    // Only the number of recoveries is taken over; the count of clears stays untouched here.
    record->DailyRecoveryCount = UserQuest.DailyRecoveryCount;
}
