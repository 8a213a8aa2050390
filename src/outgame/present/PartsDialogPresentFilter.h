// Which of the presents the box shows: one kind of reward, and those that expire or don't.
#pragma once

#include "rules/PresentInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// As the server knows them: it decides what belongs to which.
NAMED_ENUM(ePresentFilterType, INVALID_TYPE = -1, ALL, JEWEL, MATELIAL, EXP_ITEM, EQUIP, ITEM, COIN, EXTRA_COIN, GOLD,
           ETC)

// Kept by whoever opens the box, from one opening to the next.
class ParamDialogPresentFilter final : public ParamDialogCommonAbstract {
public:
    ParamDialogPresentFilter();

    // What the player taps, until he decides or cancels
    eRewardLimitType FilterRewardLimitType = eRewardLimitType::INVALID_VALUE;   // all presents
    ePresentFilterType FilterRewardType = ePresentFilterType::ALL;

    // What counts now
    eRewardLimitType InitRewardLimitType = eRewardLimitType::INVALID_VALUE;
    ePresentFilterType InitRewardType = ePresentFilterType::ALL;
};

class PartsDialogPresentFilter final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void onClickLimitTypeButton(int position);
    void onClickRewardTypeButton(int position);

    List<Ref<CustomUIButton>> buttonArrayLimitType, buttonArrayRewardType;
    List<Ref<SceneObject>> toggleArrayLimitType, toggleArrayRewardType;   // the marks on them
    Shared<ParamDialogPresentFilter> paramDialogPresentFilter;
};
