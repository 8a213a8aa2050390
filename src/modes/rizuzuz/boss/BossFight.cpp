/*
 * Carries the player from a chosen boss into the battle with him. Ask sends the start request with
 * the ticket count known here, and its callback leads on to EnterBossBattle, which opens the
 * battle; choosing a party first puts the edit screen before that request. Boss, event and mode
 * are not handed along but read from SelectedEvent() on the way, so the selection must stand
 * before the request and stay the same until the battle opens. The dialogs at the end show the
 * boss's panel, ask before a retry and announce the skip.
 */
#include "modes/rizuzuz/boss/BossFight.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eBattleCategory.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/DialogRizuzuzBossResult.h"
#include "modes/rizuzuz/boss/RizuzuzBossBattleProcessor.h"
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "network/ApiManager.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/PartyEditDefine.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;

int RizuzuzUtility::BossTickets()
{
    Shared<RizuzuzTopReceiveParam> top = SelectedEvent().TopReceiveParam;
    // Counts as none while the event's top data or its ticket entry is missing, so callers can
    // compare with a price without a check of their own.
    return top && top->BossTicketInfo ? top->BossTicketInfo->Stock : 0;
}

static std::unique_ptr<BaseBattleProcessor> CreateProcessor(BattleManager& battle)
{
    return std::make_unique<RizuzuzBossBattleProcessor>(battle);
}

void RizuzuzUtility::EnterBossBattle()
{
    RizuzuzTempData& event = SelectedEvent();
    auto temp = TempData::Instance();
    DialogManager::Instance()->CloseAll();
    SoundManager::Instance()->StopFadeBgm();
    LoadingManager::Instance()->DisableTips();
    temp->IsFromMainQuest = false;
    // Both flags follow from the same count of earlier victories: 0 kills leave them false, 1 or
    // more set them. Read here because the coming fight may change the count.
    temp->IsAlreadyCleared = temp->IsClearThreeStar = GetEventBossStatusInfo(event.SelectedBossId)->KillNum > 0;
    auto boss = GetRizuzuzBossInfo(event.SelectedBossId);
    // The special boss needs the mode of his round and a time limit. The mode must already be in
    // the event data; his detail panel puts it there.
    if (boss->difficulty == static_cast<int>(eRizuzuzBossDifficulity::SPECIAL))
        return StartRizuzuzSpecialBattle(event.CurrentSpecialBattleMode, static_cast<float>(boss->limit_time));
    ViewBattle::Open({.stage = temp->BattleStageData, .party = PartyOfBattle(), .createProcessor = CreateProcessor},
                     Dialogs::OpenRizuzuzBossResult);
}

static void Ask(const Action<>& onAgreed)
{
    const RizuzuzTempData& event = SelectedEvent();
    auto requests = ApiManager::Instance();
    // The two kinds of boss have requests of their own, and only the special one also tells the
    // mode. The battle itself waits for onAgreed.
    if (GetCurrentEventBossDifficulity(event.SelectedBossId) == eRizuzuzBossDifficulity::SPECIAL)
        requests->AddRizuzuzSpecialBattleStartPostParam(
            {event.SelectedBossId, event.SelectedEventId, BossTickets(), event.CurrentSpecialBattleMode});
    else
        requests->AddRizuzuzBossBattleStartPostParam({event.SelectedEventId, event.SelectedBossId, BossTickets()});
    requests->Exec(onAgreed);
}

void RizuzuzUtility::ChooseBossParty(Action<> onAgreed)
{
    Dialogs::OpenPartyEditQuest(ePartyEditQuest::RIZUZUZ,
                                Bind(ViewManager::Instance(), [onAgreed] { Ask(onAgreed); }), nullptr);
}

void RizuzuzUtility::OpenBossBattleParthEditDialog() { ChooseBossParty(&EnterBossBattle); }
void RizuzuzUtility::StartBossBattle() { Ask(&EnterBossBattle); }

void Dialogs::OpenEventBossQuestDetail(int bossId, Action<> editCallback, Action<> skipCallback)
{
    OpenQuestDetail(eBattleCategory::RIZUZUZ_BOSS_BATTLE, {}, bossId,
                    {.edit = std::move(editCallback), .skip = std::move(skipCallback)});
}

void Dialogs::OpenRizuzuzBossRetryConfirm(Action<> setCallback)
{
    int price = GetUseBossTicketNum(SelectedEvent().SelectedBossId), held = BossTickets();
    // Measured against the price, not against zero: with 2 tickets and a price of 3 the notice
    // comes and setCallback is dropped.
    if (held < price)
        return ViewManager::Instance()->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_ALERT);
    auto param = MakeShared<ParamDialogListing>();
    param->SetTitle(eTextId::DIALOG_QUEST_RETRY_TITLE);
    param->MainText = ConstText::Format(eTextId::RIZUZUZ_DIALOG_BOSS_RETRY_MAIN, price);
    // Tickets before and after: 40 held at a price of 3 give 40 and 37. The check above keeps the
    // second number from falling below zero.
    param->AddItem(eTextId::RIZUZUZ_BOSS_TICKETNUM, held, held - price, false);
    param->FooterText = ConstText::Name(eTextId::IS_IT_OK);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(setCallback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_ITEMLISTING, param);
}

void Dialogs::OpenRizuzuzBossSkipRelease(Action<> callback)
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    param->SetTitle(eTextId::RIZUZUZ_BOSS_SKIP_OPEN_TITLE);
    param->MainText = ConstText::Name(eTextId::RIZUZUZ_BOSS_SKIP_OPEN);
    param->SetOneButtonParam(eTextId::OK, true, std::move(callback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_TEXT, param);
}
