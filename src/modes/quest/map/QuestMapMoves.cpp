// The ways from the quest map's area to others: arrows to those beside it, and tabs for normal and hard quests.
#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/map/PartsQuestMapUI.h"
#include "modes/quest/map/PartsWorldMap.h"
#include "modes/quest/map/QuestMapWays.h"
#include "modes/quest/map/ViewQuestMap.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/QuestUtility.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"

// Numbers may be missing between two of them.
int ViewQuestMap::AreaBeside(int areaId, int step) const
{
    // The list holds normal areas, so a hard one is looked up by its normal counterpart and the
    // result turned back. With 11001, 11002 and 11004 in the list, a step of 1 from 11002 gives
    // 11004. An unknown area, or a step past either end, gives -1.
    const List<int>& areas = masterDataMgr->masterQuestAreaData->QuestAreaList;
    int place = areas.IndexOf(QuestMapUtility::GetNormalAreaId(areaId));
    if (place == -1 || place + step < 0 || place + step >= areas.Count())
        return -1;
    int beside = areas[place + step];
    return QuestDefine::IsHardArea(areaId) ? QuestMapUtility::GetHardAreaId(beside) : beside;
}

// The next area shows its arrow as soon as this one is finished: the player may still lack the level for it.
bool ViewQuestMap::isShowNextArrowButton(int areaId) const
{
    // The list check keeps this to areas that aren't open yet. Completion is judged by the normal
    // quests, also while the hard tab is chosen.
    return !nowSelectedAreaList().Contains(areaId) &&
           PartsQuestMap::IsAreaQuestAllClear(QuestMapUtility::GetNormalAreaId(selectedAreaId)) &&
           QuestMapUtility::IsMasterExistQuest(areaId);
}

// A hard area that is still closed can be looked at, but leads only back.
bool ViewQuestMap::isShowOnlyLeftArrowButton(int areaId) const
{
    return selectedAreaType == AreaType::HARD && !hardAreaList.Contains(areaId) &&
           QuestMapUtility::IsMasterExistQuest(AreaBeside(areaId, -1));
}

void ViewQuestMap::setEnableIcon(bool enabled)
{
    partsUI->SetButtonCollider(enabled);
    // On the whole world's map, and while the icons are disabled, both arrows are off, whatever
    // lies beside the area.
    if (!enabled || partsUI->IsSelectWorldMap())
        return partsUI->SetArrowButtonCollider(false, false);
    const List<int>& areas = nowSelectedAreaList();
    // place is -1 if the selected area isn't among the open ones. With two open areas and the
    // second selected, place is 1: the left arrow works, and the right one depends on
    // isShowNextArrowButton.
    int place = areas.IndexOf(selectedAreaId), next = AreaBeside(selectedAreaId, 1);
    if (isShowOnlyLeftArrowButton(selectedAreaId))
        partsUI->SetArrowButtonCollider(true, normalAreaList.Contains(QuestMapUtility::GetNormalAreaId(next)));
    else
        partsUI->SetArrowButtonCollider(place > 0,
                                        (place != -1 && place < areas.Count() - 1) || isShowNextArrowButton(next));
}

bool ViewQuestMap::isArrowButtonEnable() const
{
    // partsWorldMap may be missing; then just the block layer decides.
    bool isWorldSeen = partsWorldMap && partsWorldMap->Type() == eWorldMapDataType::WORLD;
    return !isWorldSeen && !blockLayerMgr->IsColliderEnabled();
}

// From the ends the ways go around, but for the one behind the last hard area.
void ViewQuestMap::onLeftArrowButton()
{
    const List<int>& areas = nowSelectedAreaList();
    // With areas A, B and C open, B leads to A, and A around to C. A closed area has place -1 and
    // takes its neighbour from the master data instead.
    int place = areas.IndexOf(selectedAreaId);
    if (isArrowButtonEnable())
        onArrowButton(place > 0 ? areas[place - 1] : place == 0 ? areas.Last() : AreaBeside(selectedAreaId, -1));
}

void ViewQuestMap::onRightArrowButton()
{
    const List<int>& areas = nowSelectedAreaList();
    int place = areas.IndexOf(selectedAreaId), next = AreaBeside(selectedAreaId, 1);
    // Inside the list the next open area counts. At its end a normal area goes around to the
    // first, unless the next one already shows its arrow; then next stays that closed area, and
    // onArrowButton tells which level it needs. A hard area at the end keeps its neighbour too.
    if (place != -1 && place < areas.Count() - 1)
        next = areas[place + 1];
    else if (place != -1 && selectedAreaType == AreaType::NORMAL && !isShowNextArrowButton(next))
        next = areas[0];
    if (isArrowButtonEnable())
        onArrowButton(next);
}

void ViewQuestMap::onArrowButton(int areaId)
{
    if (!QuestUtility::IsAreaOpen(areaId) && !QuestMapUtility::IsMasterExistQuest(areaId))
        return;   // its time has passed since the arrow came
    // If the area asks for level 30, a player at 29 gets the notice and stays where he is.
    int level = QuestUtility::GetNextAreaReleaseCondition(areaId);
    if (UserData::Instance()->UserInfo->TeamLevel < level)
        return viewMgr->OpenNoticeWindow(eTextId::DIALOG_QUEST_AREA_RELEASE_CONDITION_DETAIL, level);
    if (QuestMapUtility::IsChangeWorldMap(selectedAreaId, areaId)) {
        int questId =
            QuestMapUtility::GetNewQuestIdFromAreaId(areaId, selectedAreaType, eWorldMapQuestIdGetType::NONE);
        partsQuestMap->SetCharaActive(false);
        // Another world is entered by a quest, not by an area. If there is no new quest to go to,
        // the id is -1 and the area's first quest takes its place.
        return QuestMapUtility::ChangeWorld(questId != -1 ? questId : QuestMapUtility::GetFirstQuestId(areaId));
    }
    setSelectAreaId(areaId);
    StartRoutine(playChangeMove(true));
}

void ViewQuestMap::onNormalButton()
{
    if (selectedAreaType == AreaType::NORMAL)
        return;
    // The update goes first because the tab's quest is read from TempData right after it.
    partsQuestMap->UpdateNormalQuestId(nowSelectedAreaList().Contains(selectedAreaId));
    ChangeDifficulty(TempData::Instance()->CurrentNormalTabQuestId);
}

void ViewQuestMap::onHardButton()
{
    if (selectedAreaType == AreaType::HARD)
        return;
    partsQuestMap->UpdateHardQuestId();
    ChangeDifficulty(TempData::Instance()->CurrentHardTabQuestId);
}

void ViewQuestMap::ChangeDifficulty(int questId)
{
    // A tab without a quest to open gives -1, and the map stays as it is.
    int areaId = QuestUtility::GetAreaId(questId);
    if (areaId == -1)
        return;
    // Title, points and scroll width of the old difficulty are cleared before the ways part, so
    // none of them remains during a move.
    partsUI->HideAreaTitle();
    partsQuestMap->SetActiveQuestCount(0);
    partsQuestMap->SetActiveScrollWidth(0);
    if (QuestMapUtility::IsChangeWorldMap(selectedAreaId, areaId)) {
        partsQuestMap->SetCharaActive(false);
        return QuestMapUtility::ChangeWorld(questId);
    }
    setSelectAreaId(areaId);
    headerInstance->SetCampaignIcons();
    // The selection has changed by now, so the area he came from is found in selectedAreaIdBefore.
    // An area and its hard counterpart share one normal id and so count as the same place.
    bool isSamePlace = QuestMapUtility::GetNormalAreaId(areaId) == QuestMapUtility::GetNormalAreaId(selectedAreaIdBefore);
    if (!isSamePlace) {
        StartRoutine(playChangeMove(true));
        return;
    }
    // Here the camera has no way to fly: the points are exchanged on the spot. The figure stays
    // hidden if the area is closed, as a hard area may be looked at before it opens.
    partsQuestMap->HideQuestPoints();
    partsQuestMap->Initialize(areaId, true);
    partsQuestMap->SetCharaActive(QuestUtility::IsAreaOpen(areaId));
    partsQuestMap->CharaLanding();
    partsUI->PlayAreaTitleAnime();
    setEnableIcon(true);   // other areas lie beside it
    if (partsWorldMap)
        partsWorldMap->CameraControlTarget()->SetPosX(areaId, true, true);
}

void ViewQuestMap::onClickDisabledHardButton()
{
    viewMgr->OpenNoticeWindow(UserUtil::GetUnreleaseContentsText(eSystemId::HARD_QUEST));
}
