// How the player's request for equipment stands: what has come, and who has given it.
#pragma once

#include "outgame/clan/donation/DonationRules.h"
#include "player/Notification.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class ItemIcon;
class UIProgressBar;

class DonationConditionListContentObject final : public CustomUIScrollContentObject {
public:
    void Initialize(const EquipDonate& gift);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> userNameLabel, donationNumLabel;
};

class DonationConditionListController final : public CustomUIScrollContentController {
public:
    void Initialize(const List<EquipDonate>& gifts);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<EquipDonate> itemParamList;
};

class ParamDialogDonationCondition final : public ParamDialogCommonAbstract {
public:
    ParamDialogDonationCondition();

    std::string ItemName;
    int ItemId = 0;
    int NowDonationNum = 0, DonationNum = 0;   // so many have come, of so many
    List<EquipDonate> History;
    int AddPresentCount = 0, ReceiveDonationSum = 0;   // that wait as presents, and that he has got now
};

class PartsDialogDonationCondition final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override { listController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

    static std::string getConditionText(ClanDefine::eEquipRequestState state, int receiveDonationSum);

private:
    Ref<CustomUILabel> topConfirmText, itemName, nowDonationNum, remainingTimeLabel;
    Ref<ItemIcon> itemIcon;
    Ref<UIProgressBar> donationProgress;
    Ref<SceneObject> alertNoInfoLabel, alertParent;   // nobody has given anything; some went to his presents
    Ref<DonationConditionListController> listController;
};
