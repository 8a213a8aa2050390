// The way from the quest map down into a dungeon. The server tells first how the player stands there.
#include "core/text/TextId.h"
#include "data/DungeonTempData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "modes/dungeon/DungeonDialogs.h"
#include "modes/dungeon/DungeonRequests.h"
#include "modes/dungeon/DungeonUtility.h"
#include "modes/quest/map/PartsQuestMapUI.h"
#include "modes/quest/map/ViewQuestMap.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "rules/QuestUtility.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"

void ViewQuestMap::onPartsDungeonQuestPoint(int areaId)
{
    // ChooseDungeon runs in the callback because it decides by the entered area, which has to be
    // up to date by then.
    apiMgr->AddDungeonInfoPostParam({});
    apiMgr->Exec(Bind(this, [this, areaId] {
        if (TutorialState::IsFirstDungeonTutorial())
            viewMgr->ChangeView(eViewId::DUNGEON_TOP);
        else
            ChooseDungeon(areaId);
    }));
}

// Whoever is in a dungeon goes on there, whatever he has tapped.
void ViewQuestMap::ChooseDungeon(int areaId)
{
    auto area = masterDataMgr->masterDungeonAreaData->Get(areaId);
    // 0 means that he is in no dungeon.
    int entered = DungeonTempData::CreateInstance()->EnterAreaId;
    if (!area)
        return;
    if (entered == areaId)
        return ResumeDungeon(areaId);
    // If he is in 3 and taps 5, the dialog asks about 3, and agreeing resumes 3; the tapped area
    // is dropped.
    if (entered != 0)
        return Dialogs::OpenQuestGotoDungeonConfirm(entered, Bind(this, &ViewQuestMap::ResumeDungeon, entered), nullptr);
    // With no dungeon entered, the count check has to pass before the confirmation opens;
    // otherwise the tap ends here.
    if (DungeonUtility::IsTryDungeonCount(eDungeonType::NORMAL, true))
        Dialogs::OpenDungeonAreaConfirm(area->DungeonName, Bind(this, &ViewQuestMap::EnterDungeon, areaId));
}

void ViewQuestMap::ResumeDungeon(int areaId)
{
    apiMgr->AddDungeonEnterAreaPostParam({.dungeonAreaId = areaId});
    apiMgr->Exec(Bind(this, [this, areaId] {
        // The entered area and its release mark are written once the request has come back and
        // before the view changes. The mark is what EnterDungeon asks for later, so a resumed
        // dungeon no longer counts as new.
        DungeonTempData::CreateInstance()->EnterAreaId = areaId;
        saveDataMgr->SetDungeonContentRelease(areaId, true);
        viewMgr->ChangeView(eViewId::DUNGEON_MAP);
    }));
}

// Of one that is new to him the dungeon's own screen tells first.
void ViewQuestMap::EnterDungeon(int areaId)
{
    if (!saveDataMgr->GetDungeonContentRelease(areaId))
        return viewMgr->ChangeView(eViewId::DUNGEON_TOP);
    // Input stays blocked through the vortex up to the change of view. The second callback lifts
    // the block again, since in that case the player remains on the map.
    blockLayerMgr->SetBlockCommon(true);
    DungeonUtility::RemoveSupportAndEnter(areaId, Bind(this, [this, areaId] {
        constexpr float FADE = 0.5f;
        soundMgr->StopFadeBgm(FADE);
        soundMgr->PlaySe(eSE::SYS_TRANSITION_WHIRLPOOL);
        // The view changes in the vortex's callback, not beside it, so the effect can play on this
        // screen first.
        partsUI->StartVortex(Bind(viewMgr, [areaId] { DungeonUtility::ChangeDungeonMapView(areaId); }));
    }), Bind(this, [this] { blockLayerMgr->SetBlockCommon(false); }));
}

void ViewQuestMap::onDisablePartsDungeonQuestPoint(int areaId)
{
    auto area = masterDataMgr->masterDungeonAreaData->Get(areaId);
    // An area with open_quest_id 0 has no quest to name, so no notice opens.
    if (area && area->open_quest_id != 0)
        viewMgr->OpenNoticeWindow(eTextId::QUEST_RELEASE_QUEST_CLEAR, QuestUtility::CreateQuestName(area->open_quest_id));
}
