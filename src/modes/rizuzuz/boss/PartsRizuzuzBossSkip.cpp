/*
 * Lets the player choose how many battles against one boss to skip, and sends that choice to the
 * server. Settings takes a snapshot of kills, tickets, prices and life and stores the callbacks,
 * so it must come before the count can change. ConditionFor judges the snapshot: its answer hides
 * the part, enables the buttons and picks the notice for a click on a disabled one. A new count
 * passes through updateSkipTicketParam, which redraws the labels and tells the owner.
 */
#include "modes/rizuzuz/boss/PartsRizuzuzBossSkip.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/QuestDefine.h"
#include "data/RizuzuzRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "modes/quest/skip/SkipTicketDialogs.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRizuzuzBossSkip, prevSkipTicketNumLabel, afterSkipTicketNumLabel, useMultiTicketLabel,
       skipTicketButtonMulti, skipTicketPlusButton, skipTicketMinusButton)

using namespace RizuzuzUtility;

// The first obstacle found wins, so the order of the tests decides which notice the player gets.
BossSkipCondition BossSkipState::ConditionFor(int count) const
{
    using enum BossSkipCondition;
    // A default state, all zeros, ends here. StateOf relies on this when it returns an empty one.
    if (killsNeeded < 1 || skipTicketPrice < 1)
        return Disable;
    if (kills < killsNeeded)
        return DisableCondition;
    // With 3 skip tickets at price 1 and 5 boss tickets at price 2, a count of 3 needs 3 and 6:
    // only the boss tickets fall short.
    bool lacksSkip = skipTickets < count * skipTicketPrice, lacksBoss = bossTickets < count * bossTicketPrice;
    if (lacksSkip || lacksBoss)
        return lacksSkip && lacksBoss ? ShortageAllTicket : lacksSkip ? ShortageSkipTicket : ShortageBossTicket;
    // Lost life or a counted attack both mean that a fight with him has already begun.
    return hp < fullHp ? NotBossHpFull : attackNum > 0 ? AttackNumNotZero : Enable;
}

static BossSkipState StateOf(int bossId)
{
    auto boss = GetRizuzuzBossInfo(bossId);
    auto status = GetEventBossStatusInfo(bossId);
    // Full life comes from the enemy's master data, as the status holds only what is left.
    auto enemy = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(GetEnemyIdFromBossId(bossId, 0));
    if (!boss || !status || !enemy || UserData::Instance()->MaxBossBattleSkipNum < 1)
        return {};
    return {.killsNeeded = boss->oneblow_count_of_skip_condition,
            .skipTicketPrice = boss->required_skip_ticket_count,
            .kills = status->OneblowKillCount,
            .skipTickets = UserData::Instance()->SearchPossession(eInventoryType::Item, QuestDefine::SKIP_TICKET_ID),
            .bossTickets = BossTickets(),
            .bossTicketPrice = GetUseBossTicketNum(bossId),
            .hp = status->Hp,
            .fullHp = static_cast<int>(enemy->hp),
            .attackNum = status->AttackNum};
}

void PartsRizuzuzBossSkip::Wake()
{
    FindManagers();
    skipTicketButtonMulti->onClick = {Bind(this, &PartsRizuzuzBossSkip::onSkipTicketClick)};
    skipTicketButtonMulti->onDisabledClick = {Bind(this, &PartsRizuzuzBossSkip::onClickDisabledSkipDisable)};
    for (auto [button, step] : {std::pair(skipTicketPlusButton, 1), std::pair(skipTicketMinusButton, -1)}) {
        // The click drops the answer of ChangeCount, while the long press below is bound to it
        // directly and receives it.
        button->onClick = {Bind(this, [this, step] { ChangeCount(step); })};
        button->onLongPressBarrage = Bind(this, &PartsRizuzuzBossSkip::ChangeCount, step);
    }
}

void PartsRizuzuzBossSkip::Settings(int bossId, Action<int> onChange, Action<> onSkip)
{
    selectBossId = bossId;
    onChangeCallback = std::move(onChange);
    onSkipCallback = std::move(onSkip);
    execSkipCount = 1;
    state = StateOf(bossId);
    // Disable doesn't depend on the count, so asking for 1 is enough. Under the other obstacles
    // the part stays visible, and a click on its disabled button explains them.
    SetActive(state.ConditionFor(1) != BossSkipCondition::Disable);
    updateSkipTicketParam();
}

void PartsRizuzuzBossSkip::updateSkipTicketParam()
{
    // ChangeCount admits only counts that can be paid, so a shortage can lock the buttons only at
    // the starting count of 1.
    bool isPossible = state.ConditionFor(execSkipCount) == BossSkipCondition::Enable;
    for (const Ref<CustomUIButton>& button : {skipTicketButtonMulti, skipTicketPlusButton, skipTicketMinusButton})
        button->SetEnabled(isPossible);
    useMultiTicketLabel->SetText(eTextId::RIZUZUZ_BOSS_SKIP_COUNT, execSkipCount);
    prevSkipTicketNumLabel->SetText(eTextId::NUM, state.skipTickets);
    // With 10 tickets, a count of 3 and a price of 2, 4 are left and shown. With 6 tickets nothing
    // is left, and the alert text stands in place of a number, as it does below zero.
    int left = state.skipTickets - execSkipCount * state.skipTicketPrice;
    afterSkipTicketNumLabel->SetText(
        left < 1 ? ColorUtil::EnchantCode(eColorGradation::Alert, ConstText::Name(eTextId::UNSET_LABEL))
                 : ColorUtil::EnchantCode(eColorGradation::Decrement, std::to_string(left)));
    onChangeCallback(execSkipCount);
}

// False at an end: then the button is silent.
bool PartsRizuzuzBossSkip::ChangeCount(int step)
{
    int wanted = execSkipCount + step;
    // Tested before the count is stored, so a refused step changes nothing. Both kinds of ticket
    // must cover the wanted count.
    if (wanted < 1 || wanted > UserData::Instance()->MaxBossBattleSkipNum || !state.CanPay(wanted))
        return false;
    execSkipCount = wanted;
    updateSkipTicketParam();
    return true;
}

void PartsRizuzuzBossSkip::AskForReset()
{
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::RESET_SKIP_TICKET_TITLE),
                           ConstText::Format(eTextId::RIZUZUZ_BOSS_WITHOUT_TICKET_NOTIFICATION, execSkipCount),
                           Bind(this, [this] {
                               // Runs from the dialog's callback; until then the chosen count
                               // stays.
                               execSkipCount = 1;
                               updateSkipTicketParam();
                           }),
                           {.okText = ConstText::Format(eTextId::RIZUZUZ_BOSS_RESET_TICEKT_TO_DEFAULT, 1)});
}

void PartsRizuzuzBossSkip::onClickDisabledSkipDisable()
{
    using enum BossSkipCondition;
    switch (state.ConditionFor(execSkipCount)) {
    case DisableCondition:
        // With 5 kills needed and 3 done, the notice names 2.
        return viewMgr->OpenNoticeWindow(
            ConstText::Format(eTextId::RIZUZUZ_BOSS_SKIP_CLOSE_NOTICE, state.killsNeeded - state.kills));
    case ShortageAllTicket:
        return viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_SKIP_NO_BOTH_TICKET_NOTICE);
    case ShortageSkipTicket:
        return viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_SKIP_NO_SKIP_TICKET_NOTICE);
    case ShortageBossTicket:
        return viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_SKIP_NO_BOSS_TICKET_NOTICE);
    case NotBossHpFull:
    case AttackNumNotZero:
        return viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_SKIP_MIDDLE_NOTICE);
    default:
        return;
    }
}

void PartsRizuzuzBossSkip::onSkipTicketClick()
{
    // Each pair is the total cost and what the player holds. Skip is only handed over here, for
    // the dialog to call.
    Dialogs::OpenVizevereBossSkipTicketConfirm(
        execSkipCount, {state.bossTicketPrice * execSkipCount, state.bossTickets},
        {state.skipTicketPrice * execSkipCount, state.skipTickets}, Bind(this, &PartsRizuzuzBossSkip::Skip));
}

void PartsRizuzuzBossSkip::Skip()
{
    auto results = SkipTicketTempData::CreateInstance();
    // Results of an earlier skip must be gone before this one's arrive.
    results->Clear();
    // Read before the request goes out, so that it is the level from before the skipped battles.
    results->BeforeLevel = UserData::Instance()->UserInfo->TeamLevel;
    SelectedEvent().SelectedBossSkipCount = execSkipCount;
    apiMgr->AddRizuzuzBossBattleSkipPostParam(
        {SelectedEvent().SelectedEventId, selectBossId, execSkipCount, state.skipTickets, state.bossTickets});
    // The owner hears of the skip through the result dialog's callback, not as soon as the server
    // answers.
    apiMgr->Exec(Bind(this, [this] {
        Dialogs::OpenBossSkipTicketResultDialog(selectBossId, Bind(this, [this] { onSkipCallback(); }));
    }));
}
