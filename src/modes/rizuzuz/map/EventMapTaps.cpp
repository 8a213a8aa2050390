// What can be tapped on the map of a story event: quests, of which each leads over its details and a party into battle,
// and bosses.
#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "data/master/event/MasterEventTopAdv.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "modes/quest/QuestStart.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzMapUI.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "modes/rizuzuz/quest/RizuzuzQuestDetail.h"
#include "player/TempData.h"
#include "rules/RizuzuzReserves.h"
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
    Action<> refresh = Bind(this, [this] {   // tries were skipped or bought back
        partsQuestMap->UpdateQuestChallengeCount(SelectedEvent().SelectedQuestId);
        partsUI->UpdateTickets();
    });
    Dialogs::OpenEventQuestDetail(
        partsQuestMap->CurValidQuestIndexList(), questId, Bind(this, &ViewRizuzuzMap::CharacterPositionUpdate), refresh,
        Bind(this, [this] { QuestStart::ChooseParty(Bind(this, &ViewRizuzuzMap::startQuestSetting)); }), refresh);
}

// The server agrees: the map closes around the quest.
void ViewRizuzuzMap::startQuestSetting()
{
    QuestStart::Leave();
    CloseAround(partsQuestMap->GetQuestStartEffectPos(), [] { QuestStart::EnterBattle(); });
}

void ViewRizuzuzMap::startBossSetting()
{
    QuestStart::Leave(ePartyType::RIZUZUZ);
    CloseAround(partsQuestMap->GetQuestStartEffectEnemyPos(SelectedEvent().SelectedBossId), &EnterBossBattle);
}

// Later the map opens here again, or, after the newest quest, at the one that is the newest then.
void ViewRizuzuzMap::CloseAround(Vector3 place, Action<> enterBattle)
{
    SetScrollEnable(false);
    partsUI->StartVignettingEffect(true, place, Bind(this, [this, enterBattle] {
                                       int questId = SelectedEvent().SelectedQuestId;
                                       SelectedEvent().ViewRizuzuzMapStartId = questId == newQuestId ? -1 : questId;
                                       viewMgr->DisableFadeOut();
                                       enterBattle();
                                   }));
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
    if (IsBossDailyLimit(bossId))   // since the map was opened: his battles were skipped
        return onDisablePartsBossQuestPoint(bossId);
    SelectedEvent().SetSelectedBoss(bossId);
    partsQuestMap->UpdateBossSelectedArrow();
    newQuestId = GetNewQuestId(questDiffcultState);
    Dialogs::OpenEventBossQuestDetail(
        bossId, Bind(this, [this] { ChooseBossParty(Bind(this, &ViewRizuzuzMap::startBossSetting)); }),
        Bind(this, &ViewRizuzuzMap::OnBossesSkipped));
}

// So many victories may have been due to a scene, which the event's first screen plays.
void ViewRizuzuzMap::OnBossesSkipped()
{
    partsUI->UpdateTickets();
    SelectedEvent().SetSelectedBoss(SelectedEvent().SelectedBossId);   // who was defeated more often now
    if (GetNextEventTopAdv())
        viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
}

void ViewRizuzuzMap::onDisablePartsBossQuestPoint(int bossId)
{
    if (IsBossDailyLimit(bossId))
        return viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_BATTLE_CHARANGE_NUM_OVER);
    std::string conditions = GetQuestConditionText(bossId, true, eTextId::QUEST_RELEASE_QUEST_CLEAR);
    if (!conditions.empty())
        viewMgr->OpenNoticeWindow(conditions);
}
