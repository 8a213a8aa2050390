// What can be tapped on the map of a story event: quests, of which each leads over its details and a party into battle,
// and bosses.
#include "core/text/TextId.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "modes/quest/QuestStart.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzMapUI.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "modes/rizuzuz/quest/RizuzuzQuestDetail.h"
#include "modes/rizuzuz/top/PartsEventTopBosses.h"
#include "player/TempData.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;

void ViewRizuzuzMap::CharacterPositionUpdate(int questId)
{
    SelectedEvent().SetSelectedBoss(-1);
    partsQuestMap->UpdateBossSelectedArrow();
    setCurrentQuest(questId);
    partsQuestMap->SetCharaPosQuest(questId);
}

void ViewRizuzuzMap::onPartsQuestPoint(int questId)
{
    if (isButtonLock)
        return;
    CharacterPositionUpdate(questId);
    newQuestId = GetNewQuestId(questDiffcultState);
    Dialogs::OpenEventQuestDetail(
        partsQuestMap->CurValidQuestIndexList(), questId, Bind(this, &ViewRizuzuzMap::CharacterPositionUpdate), nullptr,
        Bind(this, [this] { QuestStart::ChooseParty(Bind(this, &ViewRizuzuzMap::startQuestSetting)); }),
        Bind(this, [this] {
            partsQuestMap->UpdateQuestChallengeCount(SelectedEvent().SelectedQuestId);
            partsUI->UpdateTickets();
        }));
}

// The server agrees: the map closes around the quest.
void ViewRizuzuzMap::startQuestSetting()
{
    QuestStart::Leave();
    SetScrollEnable(false);
    partsUI->StartVignettingEffect(true, partsQuestMap->GetQuestStartEffectPos(),
                                   Bind(this, &ViewRizuzuzMap::EnterBattle));
}

// Later the map opens here again, or, after the newest quest, at the one that is the newest then.
void ViewRizuzuzMap::EnterBattle()
{
    int questId = SelectedEvent().SelectedQuestId;
    SelectedEvent().ViewRizuzuzMapStartId = questId == newQuestId ? -1 : questId;
    QuestStart::EnterBattle(true);
}

void ViewRizuzuzMap::onDisablePartsQuestPoint(int questId)
{
    std::string conditions = GetQuestConditionText(questId, false, eTextId::QUEST_RELEASE_QUEST_CLEAR);
    if (!isButtonLock && !conditions.empty())
        viewMgr->OpenNoticeWindow(conditions);
}

void ViewRizuzuzMap::onPartsBossQuestPoint(int bossId)
{
    if (isButtonLock)
        return;
    SelectedEvent().SetSelectedBoss(bossId);
    partsQuestMap->UpdateBossSelectedArrow();
    PartsEventTopBosses::OpenDetail(GetCurrentEventBossDifficulity(bossId),
                                    Bind(partsUI, &PartsRizuzuzMapUI::UpdateTickets));
}

void ViewRizuzuzMap::onDisablePartsBossQuestPoint(int bossId)
{
    if (IsBossDailyLimit(bossId))
        return viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_BATTLE_CHARANGE_NUM_OVER);
    std::string conditions = GetQuestConditionText(bossId, true, eTextId::QUEST_RELEASE_QUEST_CLEAR);
    if (!conditions.empty())
        viewMgr->OpenNoticeWindow(conditions);
}
