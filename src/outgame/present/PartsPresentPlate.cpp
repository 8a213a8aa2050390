/*
 * Fills one plate of a scrolling list in either of two looks, for a waiting or a received present.
 * ShowItem does what both share and writes into the labels that its caller picks. A plate can be
 * filled again for another present, so each Show method sets both halves and overwrites its own
 * texts.
 */
#include "outgame/present/PartsPresentPlate.h"

#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/popup/PopUpDialogs.h"
#include "outgame/present/GiftMessage.h"
#include "rules/PresentInfo.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPresentPlate, presentReceiveObject, presentHistoryObject, itemImg, itemButton, receiveItemNameLabel,
       receiveItemDescriptionLabel, acquiredTimeLabel, receiveLimitTimeLabel, buttonReceive, historyItemNameLabel,
       historyItemInfoLabel, historyReceiveTimeLabel)

void PartsPresentPlate::ShowItem(const PresentHistoryInfo& present, CustomUILabel& name, CustomUILabel& description)
{
    itemImg->SetMainTexture(ResourceDefine::GetRewardIconTexture(present.RewardId, present.RewardType));
    // Holding the icon tells about the reward, apart from the button that takes it.
    Dialogs::TellWhenHeld(*itemButton, present.RewardId, present.RewardType);
    name.SetText(eTextId::REWARD_TEXT, RewardUtility::GetRewardName(present.RewardId, present.RewardType),
                 present.RewardCount);
    // The message is put together from its id and four values, which are passed on whatever the
    // message uses.
    description.SetText(
        GiftMessage::MakeMassage(present.MessageId, {present.MessageParamValue1, present.MessageParamValue2,
                                                     present.MessageParamValue3, present.MessageParamValue4}));
}

void PartsPresentPlate::ShowWaiting(const PresentParameter& present, Action<> onReceive)
{
    // Both halves are switched, since the plate may have shown a received present before.
    presentReceiveObject->SetActive(true);
    presentHistoryObject->SetActive(false);
    ShowItem(present, *receiveItemNameLabel, *receiveItemDescriptionLabel);
    acquiredTimeLabel->SetText(DateTimeUtils::ToStringFormatDateTime(DateTime(present.CreateTime), true));
    // RewardLimitTime is read only for presents that expire; the others get a fixed text.
    if (present.RewardLimitFlag == eRewardLimitType::NO_LIMIT)
        receiveLimitTimeLabel->SetText(eTextId::NO_LIMIT);
    else
        receiveLimitTimeLabel->SetText(DateTimeUtils::ToStringFormatDateTime(DateTime(present.RewardLimitTime), true));
    // Assigned, not added: a reused plate must not also take the present that it showed before.
    buttonReceive->onClick = {std::move(onReceive)};
}

void PartsPresentPlate::ShowReceived(const PresentHistoryInfo& present)
{
    presentReceiveObject->SetActive(false);
    presentHistoryObject->SetActive(true);
    ShowItem(present, *historyItemNameLabel, *historyItemInfoLabel);
    // For a received present, CreateTime goes into the label for the time of receipt.
    historyReceiveTimeLabel->SetText(DateTimeUtils::ToStringFormatDateTime(DateTime(present.CreateTime), true));
}
