/*
 * Keeps the number of runs to skip within what the player can pay for, and carries the skip from
 * the button through confirmation and request to the result. Changes of the number end in Refresh,
 * which clamps it, redraws the labels, enables or disables the buttons and tells the owner.
 * Tickets, stamina and tries are read from the player's data whenever they are needed, so after a
 * purchase or a skip another Refresh is enough. Settings must come first, because it supplies the
 * callbacks that Refresh and the result dialog call.
 */
#include "modes/quest/detail/PartsQuestSkip.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "modes/quest/detail/QuestShortage.h"
#include "modes/quest/skip/SkipRequests.h"
#include "modes/quest/skip/SkipTicketDialogs.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"
#include "rules/QuestUtility.h"
#include "rules/eCampaignCategory.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestSkip, skipTicketNumLabel, useMultiTicketLabel, skipTicketButtonMulti, skipTicketPlusButton,
       skipTicketMinusButton)

static int TicketNum()
{
    return UserData::Instance()->SearchPossession(eInventoryType::Item, QuestDefine::SKIP_TICKET_ID);
}

void PartsQuestSkip::Wake()
{
    FindManagers();
    skipTicketButtonMulti->onClick = {Bind(this, &PartsQuestSkip::openSkipTicketConfirmDialog)};
    skipTicketButtonMulti->onDisabledClick = {Bind(this, &PartsQuestSkip::onClickDisabledSkip)};
    // Both buttons share one handler that differs only in the step; a click drops its result,
    // while the long press gets the bool.
    for (auto [button, step] : {std::pair(skipTicketPlusButton, 1), std::pair(skipTicketMinusButton, -1)}) {
        button->onClick = {Bind(this, [this, step] { ChangeTicketNum(step); })};
        button->onLongPressBarrage = Bind(this, &PartsQuestSkip::ChangeTicketNum, step);
    }
}

void PartsQuestSkip::Settings(const QuestDetailInfo& given, int stars, Action<> onChange, Action<> onSkip)
{
    quest = given;
    clearFlag = stars;
    onChangeCallback = std::move(onChange);
    onSkipCallback = std::move(onSkip);
    // Last, because Reset leads to onChangeCallback at once, and the owner may then ask for the
    // new number.
    Reset();
}

void PartsQuestSkip::Reset()
{
    useTicketNum = 1;
    Refresh();
}

void PartsQuestSkip::Refresh()
{
    // The inner max keeps the upper bound from falling below 1, which std::clamp does not allow.
    // So the number stays 1 even when no run is possible, and the buttons show that instead.
    useTicketNum = std::clamp(useTicketNum, 1, std::max(1, getUseTicketMax()));
    skipTicketNumLabel->SetText(eTextId::MULTIPLICATION_NUM, TicketNum());
    useMultiTicketLabel->SetTextNum(useTicketNum);
    // Stamina is tested for a single run, since the clamp above already fits the number to it. The
    // tries are asked through CanChallengeAnyMore and not through Tries, so
    // openSkipTicketConfirmDialog checks those itself.
    bool isPossible = TicketNum() > 0 && clearFlag == QuestDefine::CLEAR_STAR_MAX &&
                      QuestUtility::CanChallengeAnyMore(quest.questId) &&
                      UserData::Instance()->UserInfo->UserStamina >= quest.stamina;
    for (const Ref<CustomUIButton>& button : {skipTicketButtonMulti, skipTicketPlusButton, skipTicketMinusButton})
        button->SetEnabled(isPossible);
    onChangeCallback();
}

int PartsQuestSkip::getUseTicketMax() const
{
    // The smallest limit wins. With 10 tickets, 50 stamina at 12 a run and 3 tries left, the
    // stamina allows 4 and the tries cut that to 3.
    int most = TicketNum();
    // A quest without a price is not limited by stamina, and dividing by 0 must be avoided.
    if (quest.stamina > 0)
        most = std::min(most, UserData::Instance()->UserInfo->UserStamina / quest.stamina);
    QuestDetailInfo::DailyTries tries = quest.Tries();
    return tries.isLimited ? std::min(most, tries.left) : most;
}

// False at an end: then the button is silent.
bool PartsQuestSkip::ChangeTicketNum(int step)
{
    int before = useTicketNum;
    useTicketNum += step;
    // Refresh does the clamping, so comparing afterwards shows whether the step had an effect: at
    // 3 of at most 3, a step of 1 goes to 4, comes back to 3 and returns false.
    Refresh();
    return useTicketNum != before;
}

void PartsQuestSkip::AskForReset()
{
    // The number falls back to 1 only if the player confirms; until then it stays as chosen.
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::RESET_SKIP_TICKET_TITLE),
                           ConstText::Format(eTextId::WITHOUT_TICKET_NOTIFICATION, useTicketNum),
                           Bind(this, &PartsQuestSkip::Reset),
                           {.okText = ConstText::Name(eTextId::RESET_TICEKT_TO_DEFAULT)});
}

void PartsQuestSkip::onClickDisabledSkip()
{
    // Only the first obstacle is told, from the one that no purchase removes here to those for
    // which QuestShortage has an offer. Stamina is what remains when stars, tickets and tries are
    // not the reason, so a new condition in Refresh needs its own branch before it.
    if (clearFlag < QuestDefine::CLEAR_STAR_MAX)
        viewMgr->OpenNoticeWindow(eTextId::SKIP_USE_CONDITION_NOTIFICATION);
    else if (TicketNum() < 1)
        viewMgr->OpenNoticeWindow(eTextId::NO_SKIP_TICKET_NOTIFICATION);
    else if (quest.Tries().IsUsedUp())
        QuestShortage::OfferTries(quest.questId, Bind(this, &PartsQuestSkip::Reset));
    else
        QuestShortage::OfferStamina();
}

void PartsQuestSkip::openSkipTicketConfirmDialog()
{
    QuestDetailInfo::DailyTries tries = quest.Tries();
    if (tries.IsUsedUp())   // more of them can be bought
        return QuestShortage::OfferTries(quest.questId, Bind(this, &PartsQuestSkip::Reset));
    auto user = UserData::Instance();
    SkipCost tickets{useTicketNum, TicketNum()};
    // Training shows the price in tries of the day, other quests in stamina for all runs together:
    // 3 runs at 12 show 36. Both show the tickets as well.
    if (QuestUtility::IsTrainingQuest(quest.questId))
        Dialogs::OpenSkipTicketConfirmByChallengeNum(
            {useTicketNum, tries.left, user->CampaignData->IsOpenCampaign(eCampaignCategory::CHALLENGE_NUM_TRAINING)},
            tickets, Bind(this, &PartsQuestSkip::Skip));
    else
        Dialogs::OpenSkipTicketConfirm(
            {quest.stamina * useTicketNum, user->UserInfo->UserStamina, quest.isStaminaCampaign}, tickets,
            Bind(this, &PartsQuestSkip::Skip));
}

void PartsQuestSkip::Skip()
{
    auto skip = SkipTicketTempData::CreateInstance();
    // Level and material count are noted before the request goes out, as the state to compare the
    // result with.
    skip->BeforeLevel = UserData::Instance()->UserInfo->TeamLevel;
    if (skip->TargetMaterial != 0)
        skip->MaterialNumPossession = UserData::Instance()->SearchPossession(skip->MaterialInventoryType(), skip->TargetMaterial);
    QuestSkipPostParam request{
        .questId = quest.questId, .randomCount = useTicketNum, .currentTicketNum = TicketNum()};
    // An event quest needs its event's id too and so has its own request; training and the main
    // story share the same fields but go to different calls. Whichever is added, the Exec below
    // sends it and comes back to skipTicketCallback.
    if (QuestUtility::IsEventQuest(quest.questId))
        apiMgr->AddRizuzuzQuestSkipPostParam({.eventId = TempData::Instance()->RizuzuzTemp.SelectedEventId,
                                              .questId = quest.questId,
                                              .useTicketNum = useTicketNum,
                                              .currentTicketNum = TicketNum()});
    else if (QuestUtility::IsTrainingQuest(quest.questId))
        apiMgr->AddTrainingQuestSkipPostParam({request});
    else
        apiMgr->AddQuestSkipPostParam(request);
    apiMgr->Exec(Bind(this, &PartsQuestSkip::skipTicketCallback));
}

void PartsQuestSkip::skipTicketCallback()
{
    // Before the result opens, so that the number is clamped again and the owner has heard of the
    // change while the dialog is still up.
    Refresh();
    // There is nothing left to do here today.
    bool isTrainingOver = QuestUtility::IsTrainingQuest(quest.questId) && quest.Tries().IsUsedUp();
    // Whether training is over is settled now and captured by value, so closing the dialog acts on
    // the same answer that it was opened with. In that case the view changes and onSkipCallback is
    // not called.
    Dialogs::OpenSkipTicketResultDialog(quest.questId, isTrainingOver, Bind(this, [this, isTrainingOver] {
                                            if (isTrainingOver)
                                                viewMgr->ChangeViewReturnId(eViewId::QUEST_SPECIAL);
                                            else
                                                onSkipCallback();
                                        }));
}
