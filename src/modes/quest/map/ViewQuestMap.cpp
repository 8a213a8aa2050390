#include "modes/quest/map/ViewQuestMap.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterQuestConditionData.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/quest/DialogQuestDetail.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/QuestStart.h"
#include "network/ApiManager.h"
#include "outgame/home/PartsHomeIcon.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/mission/MissionData.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/PartyEditDefine.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewQuestMap, partsQuestMap, mapPicture, areaName, normalButton, hardButton, normalSelected,
          hardSelected, hardLock, leftArrow, rightArrow, missionIcon)

void ViewQuestMap::StartView()
{
    normalButton->onClick = {Bind(this, &ViewQuestMap::onDifficultyButton, AreaType::NORMAL)};
    hardButton->onClick = {Bind(this, &ViewQuestMap::onDifficultyButton, AreaType::HARD)};
    leftArrow->onClick = {Bind(this, &ViewQuestMap::onArrowButton, -1)};
    rightArrow->onClick = {Bind(this, &ViewQuestMap::onArrowButton, 1)};
    missionIcon->Button()->onClick = {Bind(this, [] { ViewUtil::ChangeToMission(); })};
    tutorialMgr->SetTutorialButtonInfo({TutorialDefine::SceneID::MISSION_ICON, missionIcon->Button()});
    NotifyChangeMissionInfo();

    areaList = QuestUtility::CreateReleaseAreaIdList(true);
    partsQuestMap->EnablePartsQuestPoint = Bind(this, &ViewQuestMap::onPartsQuestPoint);
    partsQuestMap->DisablePartsQuestPoint = Bind(this, &ViewQuestMap::onDisablePartsQuestPoint);
    partsQuestMap->LoadSDChara(UserData::Instance()->UserInfo->FavoriteUnitId);
    setSelectAreaId(FindStartArea());
    callbackStartView();
}

// Where the player is sent to, where he was, or where his newest quest lies.
int ViewQuestMap::FindStartArea()
{
    auto temp = TempData::Instance();
    int startQuestId = std::exchange(temp->ViewQuestMapStartId, -1);
    if (startQuestId > 0) {
        partsQuestMap->StartQuestId = startQuestId;
        return QuestUtility::GetAreaId(startQuestId);
    }
    if (temp->SelectedAreaType != AreaType::HARD)
        temp->SelectedAreaType = AreaType::NORMAL;
    int newest = QuestUtility::GetNewQuestId(temp->SelectedAreaType);
    int newestArea = newest == -1 ? areaList.IsEmpty() ? SystemIdDefine::AREA_ID_DEFAULT_MIN : areaList[0]
                                  : QuestUtility::GetAreaId(newest);
    if (temp->SelectedAreaId != -1 && temp->SelectedAreaId != newestArea)
        return temp->SelectedAreaId;
    if (temp->SelectedQuestId == -1)
        partsQuestMap->StartQuestId = newest;
    return newestArea;
}

// Hard quests lie on the same maps.
static int NormalAreaOf(int areaId)
{
    return QuestDefine::IsHardArea(areaId) ? areaId - QuestDefine::AREA_ID_NORMAL_TO_HARD_OFFSET : areaId;
}

void ViewQuestMap::setSelectAreaId(int areaId)
{
    constexpr float BGM_CROSS_FADE_TIME = 1;
    auto temp = TempData::Instance();
    selectedAreaId = temp->SelectedAreaId = areaId;
    bool isHard = QuestDefine::IsHardArea(areaId);
    selectedAreaType = temp->SelectedAreaType = isHard ? AreaType::HARD : AreaType::NORMAL;

    if (auto area = masterDataMgr->masterQuestAreaData->Get(areaId)) {
        areaName->SetText(area->area_name);
        soundMgr->PlayBGMCrossFade(area->sheet_id, area->que_id, BGM_CROSS_FADE_TIME);
    }
    mapPicture->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG, NormalAreaOf(areaId)));
    normalSelected->SetActive(!isHard);
    hardSelected->SetActive(isHard);
    bool isHardOpen = UserUtil::CheckReleaseContents(eSystemId::HARD_QUEST);
    hardLock->SetActive(!isHardOpen);
    partsQuestMap->Initialize(areaId);
    UpdateArrows();
}

// The next area shows its arrow as soon as this one is finished: the player may still lack the level for it.
bool ViewQuestMap::isShowNextArrowButton(int areaId) const
{
    return areaList.Contains(areaId) || (masterDataMgr->masterQuestAreaData->Get(areaId) &&
                                         PartsQuestMap::IsAreaQuestAllClear(NormalAreaOf(selectedAreaId)));
}

void ViewQuestMap::UpdateArrows()
{
    leftArrow->SetActive(areaList.Contains(selectedAreaId - 1));
    rightArrow->SetActive(isShowNextArrowButton(selectedAreaId + 1));
}

void ViewQuestMap::FinishFadeIn()
{
    partsQuestMap->QuestPointsFall();
    partsQuestMap->CharaLanding();
    if (std::exchange(TempData::Instance()->IsQuestReplayEnd, false))
        onPartsQuestPoint(TempData::Instance()->SelectedQuestId);
}

void ViewQuestMap::FinishView() { callbackFinishView(); }

void ViewQuestMap::NotifyChangeMissionInfo()
{
    missionIcon->SetNumIconAndNoticeIcon(*UserData::Instance()->UsualMissionData);
}

void ViewQuestMap::ChangeArea(int areaId, float fromX)
{
    setSelectAreaId(areaId);
    headerInstance->SetCampaignIcons();
    partsQuestMap->QuestPointsFall();
    if (fromX == 0)
        partsQuestMap->CharaLanding();
    else
        partsQuestMap->CharaRunning(fromX);
}

void ViewQuestMap::onArrowButton(int step)
{
    int areaId = selectedAreaId + step, level = QuestUtility::GetNextAreaReleaseCondition(areaId);
    if (UserData::Instance()->UserInfo->TeamLevel < level)
        viewMgr->OpenNoticeWindow(eTextId::DIALOG_QUEST_AREA_RELEASE_CONDITION_DETAIL, level);
    else
        ChangeArea(areaId, -step * QuestDefine::QUEST_AREA_CHANGE_CHARA_MOVE);
}

// To the same area, or where the other difficulty's newest quest lies.
void ViewQuestMap::onDifficultyButton(AreaType type)
{
    if (type == selectedAreaType)
        return;
    int offset = QuestDefine::AREA_ID_NORMAL_TO_HARD_OFFSET;
    int sameArea = selectedAreaId + (type == AreaType::HARD ? offset : -offset);
    int newest = QuestUtility::GetNewQuestId(type);
    if (areaList.Contains(sameArea))
        ChangeArea(sameArea, 0);
    else if (newest != -1)
        ChangeArea(QuestUtility::GetAreaId(newest), 0);
    else
        viewMgr->OpenNoticeWindow(UserUtil::GetUnreleaseContentsText(eSystemId::HARD_QUEST));
}

void ViewQuestMap::CharacterPositionUpdate(int questId)
{
    TempData::Instance()->SelectedQuestId = questId;
    partsQuestMap->SetQuestId(questId);
    partsQuestMap->SetCharaPosQuest(questId);
}

void ViewQuestMap::onPartsQuestPoint(int questId)
{
    List<int> quests;
    for (auto quest : masterDataMgr->masterQuestData->dictionary())
        if (quest->area_type() == selectedAreaType && QuestUtility::IsReachable(*quest))
            quests.Add(quest->quest_id);
    CharacterPositionUpdate(questId);
    Dialogs::OpenQuestDetail(quests, questId, Bind(this, &ViewQuestMap::onSideArrow),
                             &QuestStart::ChooseParty);
}

void ViewQuestMap::onSideArrow(int questId)
{
    if (int areaId = QuestUtility::GetAreaId(questId); areaId != selectedAreaId)
        ChangeArea(areaId, 0);
    CharacterPositionUpdate(questId);
}

void ViewQuestMap::onDisablePartsQuestPoint(int questId)
{
    std::string text, quests;
    int level = masterDataMgr->masterQuestData->Get(questId)->limit_team_level;
    if (UserData::Instance()->UserInfo->TeamLevel < level)
        text = ConstText::Format(eTextId::QUEST_RELEASE_PLAYER_LEVEL, level);
    if (auto condition = masterDataMgr->masterQuestConditionData->Get(questId))
        for (int id : condition->condition_quest_id)
            if (!UserData::Instance()->IsConditionQuestCleared(id))
                quests +=
                    (quests.empty() ? "" : ConstText::Name(eTextId::COMMA)) + QuestUtility::CreateMainQuestName(id);
    if (!quests.empty())
        text += (text.empty() ? "" : "\n") + ConstText::Format(eTextId::QUEST_RELEASE_QUEST_CLEAR, quests);
    if (!text.empty())
        viewMgr->OpenNoticeWindow(text);
}
