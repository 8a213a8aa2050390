#include "modes/quest/QuestStart.h"

#include "data/QuestDefine.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "modes/battle/ViewBattle.h"
#include "modes/battle/voices/BattleVoiceUtility.h"
#include "modes/quest/QuestBattleProcessor.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/QuestResult.h"
#include "modes/quest/TrainingRequests.h"
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "network/ApiManager.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/PartyEditDefine.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"
#include "rules/QuestUtility.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

int QuestStart::StaminaFor(int questId)
{
    auto master = MasterDataManager::Instance();
    auto ofEvent = master->masterRizuzuzQuest->Get(questId);
    int stamina = ofEvent ? ofEvent->stamina : master->masterQuestData->Get(questId)->stamina;
    auto campaign = UserData::Instance()->CampaignData->IsStaminaHalfCampaign(QuestUtility::getAreaType(questId));
    return campaign ? static_cast<int>(CampaignData::CalcCampaignValue(stamina, campaign)) : stamina;
}

// Events have a party of their own.
static bool IsForEvent() { return QuestUtility::IsEventQuest(TempData::Instance()->SelectedQuestId); }
static ePartyType PartyType() { return IsForEvent() ? ePartyType::RIZUZUZ : ePartyType::QUEST; }

void QuestStart::ChooseParty(Action<> onAgreed)
{
    auto views = ViewManager::Instance();
    Dialogs::OpenPartyEditQuest(IsForEvent() ? ePartyEditQuest::RIZUZUZ : ePartyEditQuest::QUEST,
                                Bind(views, [onAgreed] { Ask(onAgreed); }), nullptr);
}

void QuestStart::Ask(Action<> onAgreed)
{
    auto api = ApiManager::Instance();
    if (TutorialState::IsStartTutorial()) {   // which has brought the answer already
        TutorialManager::Instance()->SetTutorialApiTask(TutorialDefine::eApiTask::QUEST_START, true);
        return onAgreed();
    }
    QuestUtility::CreateQuestStartToken();
    auto temp = TempData::Instance();
    if (IsForEvent())
        api->AddRizuzuzQuestStartPostParam({.eventId = temp->RizuzuzTemp.SelectedEventId,
                                            .questId = temp->SelectedQuestId,
                                            .token = temp->QuestStartToken});
    else if (QuestUtility::IsMainQuest(temp->SelectedQuestId))
        api->AddQuestStartPostParam({.questId = temp->SelectedQuestId,
                                     .token = temp->QuestStartToken,
                                     .disableSkin = SaveDataManager::Instance()->ApplySkinSettingsFromOtherUsers()});
    else
        api->AddTrainingQuestStartPostParam({.questId = temp->SelectedQuestId, .token = temp->QuestStartToken});
    api->Exec(onAgreed);
}

// Stories and the rewards of a first time come once.
static void RememberClear(int questId)
{
    auto temp = TempData::Instance();
    const UserQuestInfo* record = QuestUtility::RecordOf(questId);
    temp->IsAlreadyCleared = record && record->ClearFlg > 0;
    temp->IsClearThreeStar = record && record->ClearFlg == QuestDefine::CLEAR_STAR_MAX;
}

void QuestStart::OpenBattle()
{
    Leave();
    EnterBattle();
}

void QuestStart::Leave() { Leave(PartyType()); }

void QuestStart::Leave(ePartyType type)
{
    List<int> party = UserData::Instance()->FindPartyUnitIdArray(type);
    party.RemoveAll([](int unitId) { return unitId == 0; });
    BattleVoiceUtility::PlayBattleStartVoice(party);
    DialogManager::Instance()->CloseOne();
    SoundManager::Instance()->StopFadeBgm();
}

void QuestStart::EnterBattle(bool isCoveredAtOnce)
{
    auto temp = TempData::Instance();
    RememberClear(temp->SelectedQuestId);
    temp->SelectedPartyType = static_cast<int>(PartyType());
    LoadingManager::Instance()->DisableTips();
    if (isCoveredAtOnce)
        ViewManager::Instance()->DisableFadeOut();
    ViewBattle::Open(OpenQuestBattle(), ShowQuestResult);
}
