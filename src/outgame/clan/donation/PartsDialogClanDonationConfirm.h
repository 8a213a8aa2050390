// Asks how many pieces the player gives to another member, within all limits.
#pragma once

#include "outgame/clan/chat/ClanChatData.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class ItemIcon;
class PartsDialogPlateObjectTransaction;
class UIProgressBar;

class ParamDialogClanDonationConfirm final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogClanDonationConfirm(const ClanChatData& row);

    const ClanChatData ChatData;
    std::string ItemName;
    const int Possession;   // when it opened
    int TransactionNum = 0;
};

class PartsDialogClanDonationConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    int updateCurrentValue(int number);
    int donationLimitNotice(int number);   // why it can't be more

    Ref<CustomUILabel> infoLabel, itemNameLabel, donationCountLabel, donationCountLimitLabel, possessionLabel,
        todayDonationLimitLabel;
    Ref<ItemIcon> equipIcon;
    Ref<UIProgressBar> donationCountGauge, donationAddedGauge;   // what is there, and with what he gives
    Ref<PartsDialogPlateObjectTransaction> transactionPlate;

    Shared<ParamDialogClanDonationConfirm> param;
};
