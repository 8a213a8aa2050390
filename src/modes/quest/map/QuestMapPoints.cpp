// What can be tapped on the quest map: quests, of which each leads over its details and a party into battle, and the ways
// to other kinds of quests.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestConditionData.h"
#include "data/master/quest/MasterQuestData.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "modes/quest/QuestStart.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/map/PartsQuestMapUI.h"
#include "modes/quest/map/PartsWorldMap.h"
#include "modes/quest/map/QuestMapBGMController.h"
#include "modes/quest/map/ViewQuestMap.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestMapUtility.h"
#include "rules/QuestUtility.h"
#include "ui/screen/ViewManager.h"

void ViewQuestMap::onPartsQuestPoint(int questId)
{
    // Both start at the tapped quest. If the side arrows then lead from 11001001 to 11001002,
    // shownQuestId follows and tappedQuestId stays.
    tappedQuestId = shownQuestId = questId;
    // OnDetailClosed compares with this level to see whether the map has to be brought up to date.
    levelBeforeDetail = UserData::Instance()->UserInfo->TeamLevel;
    CharacterPositionUpdate(questId);
    // The details lead on through callbacks: choosing a party comes before startQuestSetting, and
    // the challenge count is renewed on the map behind the dialog.
    Dialogs::OpenQuestDetail(QuestMapUtility::GetPlayableQuestIdList(selectedAreaType), questId,
                             Bind(this, &ViewQuestMap::onSideArrow), Bind(this, &ViewQuestMap::OnDetailClosed),
                             Bind(this, [this] { QuestStart::ChooseParty(Bind(this, &ViewQuestMap::startQuestSetting)); }),
                             Bind(this, &ViewQuestMap::UpdateChallengeCount), nullptr,
                             Bind(this, &ViewQuestMap::UpdateChallengeCount));
}

void ViewQuestMap::CharacterPositionUpdate(int questId)
{
    // TempData, the map and the figure change together, so they agree on the quest whether it was
    // tapped or reached by a side arrow.
    TempData::Instance()->SelectedQuestId = questId;
    partsQuestMap->SetQuestId(questId);
    partsQuestMap->SetCharaPosQuest(questId);
}

// The map stays where it is, also while the details lead on into other areas.
void ViewQuestMap::onSideArrow(int questId)
{
    shownQuestId = questId;
    // The start stays with the tapped quest, in keeping with a map that doesn't move; EnterBattle
    // replaces it if he goes on to fight.
    TempData::Instance()->ViewQuestMapStartId = tappedQuestId;
    CharacterPositionUpdate(questId);
}

void ViewQuestMap::OnDetailClosed()
{
    // Areas can depend on the team level, so a changed level may open some. The lists are renewed
    // first, because the arrows and the world map's points are set from them.
    if (UserData::Instance()->UserInfo->TeamLevel == levelBeforeDetail)
        return;
    updateAreaList();
    updateParam();
    setEnableIcon(true);
    if (partsWorldMap)
        partsWorldMap->UpdateAreaList(normalAreaList, Bind(this, &ViewQuestMap::onClickWorldMapPoint));
}

// The quest shown last counts here, which may be another than the one tapped.
void ViewQuestMap::UpdateChallengeCount() { partsQuestMap->UpdateQuestChallengeCount(shownQuestId); }

// The server agrees: the map closes around the quest. One of another area is not to be seen here.
void ViewQuestMap::startQuestSetting()
{
    QuestStart::Leave();
    setScrollEnable(false);
    if (QuestUtility::GetAreaId(shownQuestId) != selectedAreaId)
        return EnterBattle();
    // The battle begins when the effect calls back; calling EnterBattle beside it would cut the
    // effect short.
    partsUI->StartVignettingEffect(true, partsQuestMap->GetQuestStartEffectPos(), Bind(this, &ViewQuestMap::EnterBattle));
}

// Later the map opens here again; after the first clear of the newest quest, at the next one.
void ViewQuestMap::EnterBattle()
{
    auto temp = TempData::Instance();
    bool isNewest = shownQuestId == QuestUtility::GetNewQuestId(selectedAreaType);
    // This is decided before the battle. If the newest quest is still uncleared, -1 is stored; if
    // it was cleared before, or an older quest is chosen, the map returns to that quest's own id.
    temp->ViewQuestMapStartId =
        isNewest && !UserData::Instance()->IsConditionQuestCleared(shownQuestId) ? -1 : shownQuestId;
    temp->IsFromMainQuest = true;
    // The side arrows may have led into another area, so the selection follows the quest that is
    // really fought.
    setSelectAreaId(QuestUtility::GetAreaId(shownQuestId));
    bgmController->DisableSoundListener();
    QuestStart::EnterBattle(true);
}

void ViewQuestMap::onDisablePartsQuestPoint(int questId)
{
    auto quest = masterDataMgr->masterQuestData->Get(questId);
    if (!quest)
        return;
    std::string text, quests;
    // The notice gathers what is still lacking. With the level too low and two quests uncleared,
    // it has the level on its first line and both quest names, joined by a comma, on the second.
    // What is already met is left out, and if nothing is lacking, no notice opens.
    if (UserData::Instance()->UserInfo->TeamLevel < quest->limit_team_level)
        text = ConstText::Format(eTextId::QUEST_RELEASE_PLAYER_LEVEL, quest->limit_team_level);
    // A quest may have no condition entry; then the level alone can hold it back.
    if (auto condition = masterDataMgr->masterQuestConditionData->Get(questId))
        for (int id : condition->condition_quest_id)
            if (!UserData::Instance()->IsConditionQuestCleared(id))
                quests += (quests.empty() ? "" : ConstText::Name(eTextId::COMMA)) + QuestUtility::CreateQuestName(id);
    if (!quests.empty())
        text += (text.empty() ? "" : "\n") + ConstText::Format(eTextId::QUEST_RELEASE_QUEST_CLEAR, quests);
    if (!text.empty())
        viewMgr->OpenNoticeWindow(text);
}

void ViewQuestMap::onClickContentPointButton(int systemId)
{
    // Other systems have no way from here, and a tap on them does nothing.
    if (eSystemId(systemId) == eSystemId::UNIQUE_EQUIPMENT)
        viewMgr->ChangeView(eViewId::QUEST_UNIQUE_EQUIP);
}

void ViewQuestMap::onDisiableClickContentPointButton(int questId)
{
    // The id is that of the quest to be cleared first; an unknown one opens no notice.
    if (masterDataMgr->masterQuestData->Get(questId))
        viewMgr->OpenNoticeWindow(eTextId::QUEST_RELEASE_QUEST_CLEAR, QuestUtility::CreateQuestName(questId));
}
