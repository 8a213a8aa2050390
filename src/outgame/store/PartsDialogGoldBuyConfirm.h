// Asks whether gold is to be bought: what it takes, what is left of the jewels, and what it brings at least.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/store/GoldPlan.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;

class ParamDialogGoldBuyConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogGoldBuyConfirm(const Master::GoldsetData& topGoldsetData, AlchemyRewardData::JewelType useJewelType,
                              int buyCount);

    const AlchemyRewardData::JewelType UseJewelType;
    const int BuyCount, Price, Held, GetLowerGold;   // Price: of all together

    bool IsShortageJewel() const { return Held < Price; }
};

class PartsDialogGoldBuyConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> useJewelInfoLabel, buySetInfoLabel, jewelTypeNameLabel, nowJewelInfoLabel, afterJewelInfoLabel,
        getLowerManaLabel;
    Ref<SceneObject> jewelShortageObject;
};

namespace Dialogs {

// Who hasn't got enough jewels is led to some instead.
void OpenGoldBuyConfirmDialog(const Master::GoldsetData& topGoldsetData, AlchemyRewardData::JewelType useJewelType,
                              int buyCount, Action<> dialogOnOkCallback, Action<> buyJewelCallback);

}
