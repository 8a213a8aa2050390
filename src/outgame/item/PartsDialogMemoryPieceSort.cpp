/*
 * Lets the player choose a position and a sort type together. Both choices live in the shared
 * param, where clicks change them through SelectPosition and SelectType. The decision button
 * passes the pair to UpdateSortAction, while cancel has no callback and so leaves the caller's
 * settings alone.
 */
#include "outgame/item/PartsDialogMemoryPieceSort.h"

#include "core/text/TextId.h"
#include "outgame/item/ItemDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogMemoryPieceSort, filterPosButtons, filterPosToggles, sortTypeButtons, sortTypesToggles, sortTypeLabels)

ParamDialogMemoryPieceSort::ParamDialogMemoryPieceSort()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MEMORYPIECE_SORT)
{
}

void Dialogs::OpenMemoryPieceSort(eUnitBattlePos position, UnitSort::eSortType type,
                                  Action<eUnitBattlePos, UnitSort::eSortType> updateSortAction)
{
    using enum UnitSort::eSortType;
    auto param = MakeShared<ParamDialogMemoryPieceSort>();
    param->FilterPositionType = position;
    param->UnitSortType = type;
    // Fixes the order of the sort buttons. There must be a type for each button and toggle of the
    // dialog, since both are matched to this list by index.
    param->UnitSortTypeList = {OBTAIN, JAPANESE_SYLLABARY, PRICE};
    param->UpdateSortAction = std::move(updateSortAction);
    param->SetTitle(eTextId::SORT);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DECISION,
                             Bind(param.Get(), &ParamDialogMemoryPieceSort::OnClickOkButton));
    DialogManager::Instance()->OpenWideCommon(eDialogId::SHOP_MEMORY_PIECE_SORT, param);
}

void PartsDialogMemoryPieceSort::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    unitSortParam = param.As<ParamDialogMemoryPieceSort>();
    // Position 0 is NONE and has no button, so button 0 stands for value 1, button 1 for value 2
    // and so on.
    for (int i = 0; i < filterPosButtons.Count(); i++)
        filterPosButtons[i]->onClick = {
            Bind(this, &PartsDialogMemoryPieceSort::SelectPosition, eUnitBattlePos(i + 1))};
    for (int i = 0; i < sortTypeButtons.Count(); i++) {
        UnitSort::eSortType type = unitSortParam->UnitSortTypeList[i];
        sortTypeLabels[i]->SetText(UnitSort::NameOfSortType(type));
        sortTypeButtons[i]->onClick = {Bind(this, &PartsDialogMemoryPieceSort::SelectType, type)};
    }
    // Shows the settings passed in by the same way as clicks. This needs unitSortParam, which is
    // why it is set first.
    SelectPosition(unitSortParam->FilterPositionType);
    SelectType(unitSortParam->UnitSortType);
}

void PartsDialogMemoryPieceSort::SelectPosition(eUnitBattlePos position)
{
    unitSortParam->FilterPositionType = position;
    // Uses the same shift by one as the buttons. With NONE no toggle matches, and none is lit.
    for (int i = 0; i < filterPosToggles.Count(); i++)
        filterPosToggles[i]->SetActive(eUnitBattlePos(i + 1) == position);
}

void PartsDialogMemoryPieceSort::SelectType(UnitSort::eSortType type)
{
    unitSortParam->UnitSortType = type;
    // Goes through the toggles and lights the one whose type matches, which puts out the former
    // choice in the same pass.
    for (int i = 0; i < sortTypesToggles.Count(); i++)
        sortTypesToggles[i]->SetActive(unitSortParam->UnitSortTypeList[i] == type);
}
