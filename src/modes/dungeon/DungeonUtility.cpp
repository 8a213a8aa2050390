/*
 * Answers questions about the dungeon from the shared DungeonTempData and the master data, and
 * leads the player from the party's choice over the area's map and story into battle. Ways that
 * need the server queue a request, run it and go on in a callback, so what follows them in the
 * code runs before the answer is there. Lent units stand in the party as DISPATCH_UNIT_ID, while
 * the shared data knows whose unit is meant. SetQuests and KeepState write the state that the
 * questions read.
 */
#include "modes/dungeon/DungeonUtility.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/DungeonTempData.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/dungeon/MasterDungeonQuestData.h"
#include "modes/dungeon/DungeonRequests.h"
#include "modes/dungeon/battle/DungeonBattle.h"
#include "modes/dungeon/battle/DungeonBattleRequests.h"
#include "network/ApiManager.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/UnitParty.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"
#include "rules/StoryUtility.h"
#include "rules/UnitGrowth.h"
#include "rules/eCampaignCategory.h"
#include "sound/SoundManager.h"
#include "story/StoryReading.h"
#include "ui/screen/ViewManager.h"

using UnitDefine::DISPATCH_UNIT_ID;

// Searches the area lists of each type, so an area that none of them names has no type.
eDungeonType DungeonUtility::GetDungeonType(int areaId)
{
    for (const auto& [type, areas] : DungeonTempData::CreateInstance()->AreaInfoDic)
        if (areas.DungeonAreaIds.Contains(areaId))
            return type;
    return eDungeonType::INVALID_VALUE;
}

eTextId DungeonUtility::GetDungeonDifficultyTextId(int difficulty)
{
    using enum eTextId;
    constexpr eTextId TEXTS[] = {NONE,           DIFFICULTY_NORMAL,  DIFFICULTY_HARD, DIFFICULTY_VERY_HARD,
                                 DIFFICULTY_EXTREME, DIFFICULTY_EXTREME_2};
    // The difficulty is the index, and 0 as well as values beyond the table give NONE.
    return difficulty >= 0 && difficulty < static_cast<int>(std::size(TEXTS)) ? TEXTS[difficulty] : NONE;
}

std::string DungeonUtility::GetRestChallengeText(eDungeonType type)
{
    auto user = UserData::Instance();
    auto dungeon = DungeonTempData::CreateInstance();
    // An open campaign only changes the text around the numbers; the numbers themselves come from
    // the shared data.
    bool hasMore = user->CampaignData->IsOpenCampaign(eCampaignCategory::CHALLENGE_NUM_DUNGEON);
    RestChallengeInfo tries = dungeon->ChallengeCountInfoDic.Get(type, {});
    return ConstText::Format(hasMore ? eTextId::CAMPAIGN_PROGRESS_PARAM : eTextId::PROGRESS_PARAM, tries.Count,
                             tries.MaxCount);
}

std::string DungeonUtility::GetFloorText(int questId)
{
    auto master = MasterDataManager::Instance();
    auto quest = master->masterDungeonQuestData->Get(questId);
    // Either record may be missing, and then the text is empty.
    auto area = quest ? master->masterDungeonAreaData->Get(quest->DungeonAreaId) : nullptr;
    return area ? ConstText::Format(eTextId::DUNGEON_DETAIL_LABEL_PROGRESS_FLOOR, quest->FloorNum, area->FloorNum()) : "";
}

bool DungeonUtility::IsCleardArea(int areaId)
{
    return DungeonTempData::CreateInstance()->DungeonClearedAreaIdList.Contains(areaId);
}

bool DungeonUtility::IsCleardQuest(int questId)
{
    auto dungeon = DungeonTempData::CreateInstance();
    // Relies on ids that rise with the floors. If 31001002 is the current one, 31001001 is cleared
    // and 31001002 isn't, until the whole area is completed and every id counts as cleared.
    return dungeon->IsCompleted || questId < dungeon->CurrentQuestId;
}

bool DungeonUtility::IsLastFloor(int questId)
{
    // Again by rising ids: with floors 31001001 to 31001005 only the last has none above it. When
    // no floors are stored, any id passes as the last.
    for (const auto& [id, floor] : DungeonTempData::CreateInstance()->QuestDic)
        if (id > questId)
            return false;
    return true;
}

Shared<ClanDispatchUnit> DungeonUtility::GetDispatchUnit(int unitId, int ownerId)
{
    for (const Shared<ClanDispatchUnit>& lent : DungeonTempData::CreateInstance()->DispatchUnitList)
        if (lent->UnitData->Id == unitId && lent->OwnerViewerId == ownerId)
            return lent;
    // Callers can write to this one without a check for null, but nothing of it is kept in the
    // list.
    return MakeShared<ClanDispatchUnit>();
}

Shared<ClanDispatchUnit> DungeonUtility::GetCurrentDispatchUnit()
{
    // Null, unlike above, is an answer here: IsAlreadyUseSupportUnit rests on it.
    for (const Shared<ClanDispatchUnit>& lent : DungeonTempData::CreateInstance()->DispatchUnitList)
        if (lent->CurrentSupportUnit == 1)
            return lent;
    return nullptr;
}

bool DungeonUtility::IsAlreadyUseSupportUnit() { return bool(GetCurrentDispatchUnit()); }

// After the day's change the server has new tries, which the game doesn't know yet.
bool DungeonUtility::IsTryDungeonCount(eDungeonType type, bool isNoticed)
{
    auto user = UserData::Instance();
    int64_t rest = user->DailyResetTime - user->NowUnixTime();
    // The stored count is only as fresh as the last answer. Once the reset time is past, the
    // player is let through even with 0, and the server decides.
    if (DungeonTempData::CreateInstance()->ChallengeCountInfoDic.Get(type, {}).Count > 0 || rest < 0)
        return true;
    // With 7500 seconds to go the window says 2 hours and 5 minutes; seconds left over are
    // dropped.
    if (isNoticed)
        ViewManager::Instance()->OpenNoticeWindow(eTextId::DUNGEON_AREA_TIMER_ALERT, rest / TimeUtil::HOUR_SECOND,
                                                  rest % TimeUtil::HOUR_SECOND / TimeUtil::MINUTE_SECOND);
    return false;
}

static void Enter(int areaId, const Action<>& onEntered, const Action<>& onRefused)
{
    auto api = ApiManager::Instance();
    api->AddDungeonEnterAreaPostParam({.dungeonAreaId = areaId});
    // The callers' refusal takes no argument, so the code that comes with it is dropped here.
    api->Exec(onEntered, Bind(api, [onRefused](int) { onRefused(); }));
}

// Who is too weak by now only leaves when the party changes anyway.
void DungeonUtility::RemoveSupportAndEnter(int areaId, Action<> onEntered, Action<> onRefused)
{
    auto user = UserData::Instance();
    auto api = ApiManager::Instance();
    List<int> party = user->FindPartyUnitIdArray(ePartyType::DUNGEON);
    // Nothing to take out and the party is stored already, so the request to store it is spared.
    if (!party.Contains(DISPATCH_UNIT_ID) && user->IsPartyRegistered(ePartyType::DUNGEON))
        return Enter(areaId, onEntered, onRefused);
    int border = user->InitSettingParameter->DungeonSetting->BorderUnitLevel;
    // Ids without an own unit behind them go, and so do units below the border level.
    party.RemoveAll([&](int unitId) {
        const Shared<UnitParameter>* unit = user->UnitParameterDictionary.TryGet(unitId);
        return !unit || (*unit)->UniqueData->UnitLevel < border;
    });
    // StoreParty reads five fixed places, so the list needs its full length again.
    party.Resize(UnitDefine::PARTY_UNIT_NUM);
    // Entering waits until the party is stored. If that is refused, the area isn't entered.
    StoreParty(party, Bind(api, [=] { Enter(areaId, onEntered, onRefused); }),
               Bind(api, [onRefused](int) { onRefused(); }));
}

void DungeonUtility::StoreParty(const List<int>& party, Action<> onStored, Action<int> onRefused)
{
    auto api = ApiManager::Instance();
    // The list must have at least five entries, as none of these reads checks its length.
    api->AddDeckUpdatePostParam(
        {static_cast<int>(ePartyType::DUNGEON), party[0], party[1], party[2], party[3], party[4]});
    // The local party changes only when the server has taken the new one, so a refusal leaves both
    // as they were.
    api->Exec(Bind(api, [party, onStored] {
        UserData::Instance()->SetPartyUnitIdArray(ePartyType::DUNGEON, party);
        onStored();
    }), onRefused);
}

// As long as this area itself is there only for a while, nothing is said about the others.
void DungeonUtility::UpdateDungeonOpenStatus(int areaId)
{
    auto areas = MasterDataManager::Instance()->masterDungeonAreaData;
    auto current = areas->Get(areaId);
    if (!current ||
        TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), current->start_time, current->end_time))
        return;
    // Compared by the quest that opens them, which takes in this area itself and others with the
    // same quest.
    for (auto area : areas->dictionary())
        if (area->open_quest_id <= current->open_quest_id)
            SaveDataManager::Instance()->SetDungeonContentRelease(area->DungeonAreaId, true);
}

static bool IsNew(int storyId)
{
    // A story without a status isn't new, so outside the tutorial it is skipped.
    const UserStory* status = StoryUtility::StatusOfStory(storyId);
    return status && status->State == static_cast<int>(eStoryStatus::UNVIEWED);
}

void DungeonUtility::ChangeDungeonMapView(int areaId, bool isTutorial)
{
    // Set before the view changes, also on the way through the story, whose next view is the map.
    DungeonTempData::CreateInstance()->EnterAreaId = areaId;
    auto area = MasterDataManager::Instance()->masterDungeonAreaData->Get(areaId);
    int storyId = area ? area->ContentReleaseStoryId : 0;
    // The tutorial tells the story even if it has been read. An unknown area or one without a
    // story leads straight to the map.
    if (storyId > 0 && (isTutorial || IsNew(storyId)))
        return TellStory(storyId, eViewId::DUNGEON_MAP);
    ViewManager::Instance()->ChangeView(eViewId::DUNGEON_MAP);
}

// Without the server's word for it nothing is told, and he goes on.
void DungeonUtility::TellStory(int storyId, eViewId next)
{
    auto views = ViewManager::Instance();
    auto tell = [storyId, next] {
        auto temp = TempData::Instance();
        // The story has to know its view to go on to before it is started.
        temp->StoryTemp.SetupStoryData(storyId, next, false);
        temp->SelectStoryID = storyId;
        StoryUtility::GoToStory();
    };
    StoryUtility::RequestStoryViewing(storyId, Bind(views, tell),
                                      Bind(views, [next](int) { ViewManager::Instance()->ChangeView(next); }));
}

// Lets the player edit the party, and goes on at once if nobody is lent or the lent unit is used
// already. Otherwise he confirms first, and the dialog's other action takes the lent unit out of
// the party.
void DungeonUtility::OpenPartyEdit(Action<> onDecided)
{
    auto dungeon = DungeonTempData::CreateInstance();
    Dialogs::OpenPartyEditDungeon(dungeon->EnterAreaId, Bind(ViewManager::Instance(), [dungeon, onDecided] {
        SoundManager::Instance()->StopVoice();
        if (dungeon->DispatchUnitId == 0 || IsAlreadyUseSupportUnit())
            return onDecided();
        Dialogs::OpenDungeonSupportUnitConfirmDialog(
            onDecided, [] { UnitUtility::RemoveSupportUnitFromParty(ePartyType::DUNGEON); });
    }), nullptr);
}

// Turns the party into pairs of owner and unit, and opens the battle when the server has answered.
void DungeonUtility::StartBattle()
{
    auto api = ApiManager::Instance();
    auto dungeon = DungeonTempData::CreateInstance();
    auto user = UserData::Instance();
    List<int> party = user->FindPartyUnitIdArray(ePartyType::DUNGEON);
    if (!party.Contains(DISPATCH_UNIT_ID))   // or his own one would fight in the place of whom he has only looked at
        dungeon->DispatchUnitId = dungeon->DispatchOwnerId = 0;
    List<DungeonBattleStartUnit> places;
    // If viewer 7 has 100101 and a lent 100201 of viewer 8 in his party, this gives {7, 100101}
    // and {8, 100201}. Empty places go along as well, so that the others keep their position.
    for (int unitId : party)
        places.Add(unitId == DISPATCH_UNIT_ID
                       ? DungeonBattleStartUnit{dungeon->DispatchOwnerId, dungeon->DispatchUnitId}
                       : DungeonBattleStartUnit{user->UserInfo->ViewerId, unitId});
    api->AddDungeonBattleStartPostParam({dungeon->CurrentQuestId, places});
    api->Exec(&DungeonBattle::Open);
}

void DungeonUtility::SetQuests(const List<Shared<DungeonQuest>>& floors)
{
    auto dungeon = DungeonTempData::CreateInstance();
    // Floors of an area entered before would otherwise mislead IsLastFloor, which goes through all
    // ids.
    dungeon->QuestDic.Clear();
    for (const Shared<DungeonQuest>& floor : floors) {
        // Sorts the floor's own list, so whoever shares the floor sees the new order.
        UnitUtility::SortPartyByPosition(floor->VersusUnitList);
        dungeon->QuestDic.Set(floor->QuestId, floor);
    }
}

void DungeonUtility::KeepState(const List<DungeonQueryUnit>& units)
{
    auto dungeon = DungeonTempData::CreateInstance();
    for (const DungeonQueryUnit& left : units)
        if (left.ownerViewerId != UserData::Instance()->UserInfo->ViewerId) {
            auto lent = GetDispatchUnit(left.unitId, left.ownerViewerId);
            lent->Hp = left.hp;
            lent->Energy = left.energy;
        } else if (auto own = dungeon->UnitsDic.Get(left.unitId, nullptr)) {
            own->Hp = left.hp;
            own->Energy = left.energy;
            UnitUtility::UpdateSkillLimitCount(own->SkillLimitCounter, left.skillLimitCounter);
        }
}
