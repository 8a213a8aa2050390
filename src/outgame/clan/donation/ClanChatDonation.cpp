/*
 * Shows a request for equipment as a bubble, either open with progress, time left and a button, or
 * finished and lower. Show keeps a copy of the row, which the button and the countdown work from
 * later. When the time is up or something was given, the list is told to measure its rows again,
 * and HeightOf then answers by the same test as Show.
 */
#include "outgame/clan/donation/ClanChatDonation.h"

#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "outgame/clan/donation/ClanDonation.h"
#include "outgame/clan/donation/DonationRules.h"
#include "outgame/item/ItemIcon.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanChatDonation, ownerBg, otherBg, openPart, finishedPart, itemIcon, itemNameLabel, nowDonationCountLabel,
       donationLimitText, donationButtonText, progressBar, donationButton)

int ClanChatDonation::HeightOf(const ClanChatData& row)
{
    // Heights of the whole row; those in Show are of the bubble alone.
    constexpr int OPEN = 176, FINISHED = 108;
    return ClanUtility::JudgeFinishRequest(row) ? FINISHED : OPEN;
}

void ClanChatDonation::Show(const ClanChatData& row)
{
    constexpr int OPEN = 134, FINISHED = 58;
    constexpr float BESIDE_TIP = 24;   // a bubble's tip points at its sender
    bool isOpen = !ClanUtility::JudgeFinishRequest(row);
    chatData = row;
    ownerBg->SetActive(IsOwn(row));
    otherBg->SetActive(!IsOwn(row));
    (IsOwn(row) ? ownerBg : otherBg)->SetHeight(isOpen ? OPEN : FINISHED);
    float side = IsOwn(row) ? BESIDE_TIP : 0;
    openPart->SetLocalPosX(side);
    finishedPart->SetLocalPosX(side);
    openPart->SetActive(isOpen);
    finishedPart->SetActive(!isOpen);
    // The cell may have shown another request before, whose countdown would go on writing into
    // this one. It has to stop for a finished request too, which starts none of its own.
    StopRoutine(countdown);
    if (isOpen)
        ShowOpen();
}

void ClanChatDonation::ShowOpen()
{
    itemIcon->SetId(chatData.ItemId, eInventoryType::Equip);
    itemIcon->SetMode(ItemIcon::Mode::NONE);
    itemNameLabel->SetText(RewardUtility::GetRewardName(chatData.ItemId, eInventoryType::Equip));
    nowDonationCountLabel->SetText(eTextId::PROGRESS_PARAM, chatData.DonationNum, chatData.RequestNum);
    // The division relies on RequestNum being above 0, which ClanChatRows::Make demands of a
    // request. 3 of 10 fills the bar to 0.3.
    progressBar->SetValue(static_cast<float>(chatData.DonationNum) / static_cast<float>(chatData.RequestNum));
    ShowButton();
    // It is over a second after its end: then the list is asked for its new height.
    auto tick = [this](TimeUtil::TimeLeftParam left) {
        donationLimitText->SetText(ClanUtility::GetLimitString(left));
        if (left.isEnd)
            list->updateItemSize();
    };
    // Kept in countdown so that the next Show can stop it.
    countdown = UserData::Instance()->TimeData.StartTimeLeft(this, ClanUtility::EndOfRequest(chatData.Time) + 1,
                                                             Bind(this, tick));
}

// The player's own request can always be pressed and leads to its state. For another's the rules
// decide, and a press on the disabled button tells the reason.
void ClanChatDonation::ShowButton()
{
    bool isOwn = IsOwn(chatData);
    donationButtonText->SetText(isOwn ? eTextId::DO_CONFIRM : eTextId::DO_DONATE);
    donationButton->onClick = {Bind(this, &ClanChatDonation::onClickDonation)};
    donationButton->onDisabledClick = {Bind(this, &ClanChatDonation::NotifyWhyNot)};
    donationButton->SetEnabled(
        isOwn || ClanUtility::CanDonate(chatData.ViewerId, chatData.ItemId, chatData.UserDonationNum));
}

void ClanChatDonation::onClickDonation()
{
    if (IsOwn(chatData))
        return ClanDonation::ShowResult(chatData.MessageId, nullptr, nullptr);
    // The answer comes later, when this cell may show another row. So the list and the message id
    // are captured, not the cell, and the list finds the row by its id.
    ClanDonation::Give(chatData, Bind(list, [list = list, id = chatData.MessageId](int count) {
                           list->AddDonation(id, count);
                           list->updateItemSize();
                       }));
}

// Finds the first reason that applies, in this order: he has none of the item, he has reached the
// limit of the day, he has reached that of this request. If he has none and the day's limit is
// reached as well, he hears only of the missing item. What remains is MAX_DONATION_NUM.
void ClanChatDonation::NotifyWhyNot()
{
    auto user = UserData::Instance();
    auto limits = user->EquipmentDonation();
    eTextId reason = eTextId::MAX_DONATION_NUM;
    // Without limits the next branch is taken, so the one after it can rely on them.
    if (user->SearchPossession(eInventoryType::Equip, chatData.ItemId) < 1)
        reason = eTextId::NO_EQUIPMENT_FOR_DONATION;
    else if (!limits || user->UserClan->DonationNum >= limits->DonationNumDaily)
        reason = eTextId::MAX_DONATION_NUM_PAR_DAY;
    else if (chatData.UserDonationNum >= limits->DonationNumOnce)
        return ViewManager::Instance()->OpenNoticeWindow(eTextId::MAX_DONATION_NUM_PAR_REQUEST,
                                                         limits->DonationNumOnce);
    ViewManager::Instance()->OpenNoticeWindow(reason);
}
