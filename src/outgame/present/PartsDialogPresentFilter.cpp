/*
 * Turns taps on two rows of buttons into a filter held in a param that the dialog shares with its
 * opener. A tap writes the Filter fields at once, while the Init fields are only read here, so
 * nothing chosen counts until the opener acts on the decision callback. Button, mark and table
 * entry are tied by position alone, so all three must be kept in the same order.
 */
#include "outgame/present/PartsDialogPresentFilter.h"

#include "core/text/TextId.h"
#include "outgame/present/PresentDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogPresentFilter, buttonArrayLimitType, buttonArrayRewardType, toggleArrayLimitType,
       toggleArrayRewardType)

// In the order of the buttons
static const List<ePresentFilterType> filterRewardTypeList = {
    ePresentFilterType::JEWEL, ePresentFilterType::MATELIAL,   ePresentFilterType::EXP_ITEM, ePresentFilterType::EQUIP,
    ePresentFilterType::COIN,  ePresentFilterType::EXTRA_COIN, ePresentFilterType::GOLD,     ePresentFilterType::ITEM,
    ePresentFilterType::ETC,   ePresentFilterType::ALL};
// The last entry, INVALID_VALUE, is the button for all presents.
static const List<eRewardLimitType> filterRewardLimitTypeList = {
    eRewardLimitType::HAS_LIMIT, eRewardLimitType::NO_LIMIT, eRewardLimitType::INVALID_VALUE};

ParamDialogPresentFilter::ParamDialogPresentFilter()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_PRESENT_FILTER)
{
}

// The callbacks carry no arguments: the opener finds the choice in the param that it passed in.
void Dialogs::OpenPresentFilter(Shared<ParamDialogPresentFilter> param, Action<> decisionCallback,
                                Action<> cancelCallback)
{
    param->SetTitle(eTextId::PRESENT_FILTER);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::OK, std::move(decisionCallback));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::PRESENT_FILTER, param);
}

void PartsDialogPresentFilter::InitOnAwake()
{
    for (int i = 0; i < buttonArrayLimitType.Count(); i++)
        buttonArrayLimitType[i]->onClick = {Bind(this, &PartsDialogPresentFilter::onClickLimitTypeButton, i)};
    for (int i = 0; i < buttonArrayRewardType.Count(); i++)
        buttonArrayRewardType[i]->onClick = {Bind(this, &PartsDialogPresentFilter::onClickRewardTypeButton, i)};
}

void PartsDialogPresentFilter::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    paramDialogPresentFilter = param.As<ParamDialogPresentFilter>();
    // Going through the tap handlers sets marks and Filter fields together and drops what an
    // earlier, cancelled opening left there. The Init values must be in the tables: EQUIP gives
    // position 3, but INVALID_TYPE has no place.
    onClickLimitTypeButton(filterRewardLimitTypeList.IndexOf(paramDialogPresentFilter->InitRewardLimitType));
    onClickRewardTypeButton(filterRewardTypeList.IndexOf(paramDialogPresentFilter->InitRewardType));
}

// Needs the param from InitializeParam. Position 1 stores NO_LIMIT and leaves only the second mark
// on.
void PartsDialogPresentFilter::onClickLimitTypeButton(int position)
{
    paramDialogPresentFilter->FilterRewardLimitType = filterRewardLimitTypeList[position];
    for (int i = 0; i < toggleArrayLimitType.Count(); i++)
        toggleArrayLimitType[i]->SetActive(i == position);
}

void PartsDialogPresentFilter::onClickRewardTypeButton(int position)
{
    paramDialogPresentFilter->FilterRewardType = filterRewardTypeList[position];
    for (int i = 0; i < toggleArrayRewardType.Count(); i++)
        toggleArrayRewardType[i]->SetActive(i == position);
}
