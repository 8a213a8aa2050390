/*
 * Decides at which quest the map opens next and which tutorial follows when something new is
 * released. The ways between worlds leave a quest id in TempData, which ViewQuestMap::ChooseArea
 * takes when it loads its items. The tutorials are first entered in TutorialManager and then
 * started with ExecTutorialCommand, except where the map's own callback does the work. The second
 * world's tutorial keeps its step in the save data, so it can go on from there.
 */
#include "modes/quest/map/QuestMapWays.h"

#include "data/QuestDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "ui/screen/ViewManager.h"

using eWorldMapQuestIdGetType::OVER, eWorldMapQuestIdGetType::UNDER;
using TutorialDefine::eCallPhaseType;

bool QuestMapUtility::IsStartAreaClearFX()
{
    // An id below 1 means that no quest was newly cleared.
    int cleared = TempData::Instance()->NewFirstClearQuestId, last = 0;
    auto resources = ResourceManager::Instance();
    // Without the animation the answer is no as well, so callers treat the area as if nothing
    // special had happened.
    if (cleared < 1 || !resources->LoadResourceImmediately(eResourceId::UI_ANIMATION_AREA_CLEAR, 0, false))
        return false;
    // The last match wins, so the dictionary's order decides. If an area's quests come as 11001001
    // to 11001008, only clearing 11001008 gives true.
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        if (quest->area_id == QuestDefine::QuestIdToAreaId(cleared))
            last = quest->quest_id;
    return last == cleared;
}

void QuestMapUtility::ChangeWorld(int questId)
{
    TempData::Instance()->ViewQuestMapStartId = questId;
    ViewManager::Instance()->ChangeView(eViewId::QUEST_MAP);
}

void QuestMapUtility::ChangeWorld1(AreaType type)
{
    TempData::Instance()->ViewQuestMapStartId =
        GetNewQuestIdFromAreaId(WorldMapDefine::WORLD_MAP_1_END_AREA_NUM, type, UNDER);
}

// Whoever has no hard quest there yet sees the hard area of his newest quest, with all of them closed.
void QuestMapUtility::ChangeWorld2(AreaType type)
{
    // -1 means that no quest was found from that area on.
    int start = WorldMapDefine::WORLD_MAP_2_START_AREA_NUM, questId = GetNewQuestIdFromAreaId(start, type, OVER);
    // Left at -1, the start quest would be no request at all, and ChooseArea would go by its other
    // rules. So the newest normal quest gives the area, that area its hard counterpart, and the
    // counterpart its first quest.
    if (questId == -1 && type == AreaType::HARD)
        questId = GetFirstQuestId(
            GetHardAreaId(QuestUtility::GetAreaId(GetNewQuestIdFromAreaId(start, AreaType::NORMAL, OVER))));
    TempData::Instance()->ViewQuestMapStartId = questId;
}

void QuestMapUtility::CheckAndStartContentReleaseTutorial(eSystemId systemId, Action<> onDungeon, Action<> onRoom1F,
                                                          Action<> onHardQuest, Action<> onWorldMap2)
{
    // The second world's tutorial goes before any other, whatever systemId says.
    if (IsStartWorldMap2Tutorial())
        return ExecWorldMap2TutorialEntry(onWorldMap2);
    constexpr auto START = TutorialDefine::CommonTutorialStep::START;
    auto save = SaveDataManager::Instance();
    auto tutorials = TutorialManager::Instance();
    switch (systemId) {
        using enum eSystemId;
    case HARD_QUEST:
        tutorials->HardQuestTutorialEntry(START, onHardQuest);
        break;
    case SPECIAL_QUEST:
        save->SetTutorialQuestSpecial(false);
        tutorials->TrainingQuestTutorialEntry(START);
        break;
    case EXPEDITION_QUEST:
        // Cases that return leave everything to the map's callback and skip the common start at
        // the end. The others must break to reach it.
        return onDungeon();
    case COOP_QUEST:
        save->SetTutorialCoop(false);
        tutorials->CoopReleaseTutorialEntry(TutorialDefine::CoopTutorialStep::START, nullptr);
        break;
    case LIMITED_SHOP:
        save->SetTutorialLimitedShopOpen(false);
        tutorials->LimitedShopReleaseTutorialEntry(START);
        break;
    case NORMAL_ARENA:
        save->SetTutorialNormalArena(false);
        tutorials->ArenaReleaseTutorialEntry(START);
        break;
    case GRAND_ARENA:
        save->SetTutorialGrandArena(false);
        tutorials->GrandArenaReleaseTutorialEntry(START);
        break;
    case ROOM_1F:
        return onRoom1F();
    case ROOM_2F:
        tutorials->RoomReleaseTutorialEntry(TutorialDefine::RoomTutorialStep::START_2F);
        break;
    case ROOM_3F:
        tutorials->RoomReleaseTutorialEntry(TutorialDefine::RoomTutorialStep::START_3F);
        break;
    case CLAN:
        save->SetTutorialClan(false);
        tutorials->ClanReleaseTutorialEntry(START);
        break;
    // A system without a tutorial starts nothing, and no callback runs.
    default:
        return;
    }
    tutorials->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
}

// Who has gone on there without it needs no tutorial any more.
void QuestMapUtility::ExecWorldMap2TutorialEntry(Action<> callback)
{
    using Step = TutorialDefine::WorldMap2TutorialStep;
    auto save = SaveDataManager::Instance();
    auto tutorials = TutorialManager::Instance();
    // Nothing happens here, not even the callback.
    if (!IsWorldMap2Released())
        return;
    if (IsWorldMap2TutorialFinished()) {
        if (TutorialState::IsWorldMap2Tutorial())
            tutorials->WorldMap2TutorialEntry(Step::NONE, callback);
        return;
    }
    // No step is saved yet, so the newest normal quest decides. Below WORLD_MAP_2_QUEST_NUM it is
    // too early, exactly at it the tutorial begins, and beyond it END is saved and the callback
    // runs at once.
    if (save->TutorialStepWorldMap2() == static_cast<int>(Step::NONE)) {
        int newest = QuestUtility::GetNewQuestId(AreaType::NORMAL, WorldMapDefine::WORLD_MAP_2_START_AREA_NUM);
        if (newest < WorldMapDefine::WORLD_MAP_2_QUEST_NUM)
            return;
        bool isNewThere = newest == WorldMapDefine::WORLD_MAP_2_QUEST_NUM;
        save->SetTutorialStepWorldMap2(static_cast<int>(isNewThere ? Step::START_ADV_01 : Step::END));
        if (!isNewThere)
            return callback();
    }
    tutorials->SetTutorialBlockObject(true);
    // The step is read from the save again: it is either the one just set or the one where an
    // earlier run stopped.
    tutorials->WorldMap2TutorialEntry(Step(save->TutorialStepWorldMap2()), callback);
    tutorials->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
}
