/*
 * Lets the player pick an emblem and reports it when he decides. The choice lives in the shared
 * parameter object: OpenSelectEmblem puts the worn emblem there, a tap in the list replaces it,
 * and the decision button passes on what it finds. Order and filter are kept apart from this, in
 * the save data, and a change to them stays even if the choice is cancelled.
 */
#include "outgame/emblem/PartsDialogSelectEmblem.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/PartsEmblemListScrollController.h"
#include "outgame/emblem/PartsEmblemSortButton.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogSelectEmblem::Shown, texture, name)
FIELDS(PartsDialogSelectEmblem, filterButton, orderButton, emblemList, current, selected)

using SortDefine::eSortFilterType, SortDefine::eSortOrder;

ParamDialogSelectEmblem::ParamDialogSelectEmblem() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SELECT_EMBLEM)
{
}

void Dialogs::OpenSelectEmblem(const List<int>& releaseEmblemList, int currentEmblemId, Action<int> onClickDecide)
{
    auto param = MakeShared<ParamDialogSelectEmblem>();
    param->CurrentId = currentEmblemId;
    param->ReleaseEmblemList = releaseEmblemList;
    param->ReleaseOnly = true;
    param->SetTitle(eTextId::CHANGE_EMBLEM);
    // CurrentId is read at the tap on the button, not here; without a choice the worn emblem is
    // reported again. The callback holds a plain pointer because the parameter object keeps the
    // callback: a Shared one would make the object own itself.
    param->SetTwoButtonParam(
        eTextId::CANCEL, nullptr, eTextId::DECISION,
        Bind(param.Get(), [param = param.Get(), onClickDecide] { onClickDecide(param->CurrentId); }));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::SELECT_EMBLEM, param);
}

void PartsDialogSelectEmblem::Shown::Show(int emblemId, bool isOwned)
{
    auto emblem = MasterDataManager::Instance()->masterEmblemData->Get(emblemId);
    // An id without a row, such as 0 where the table has none, gets the text for no emblem.
    name->SetText(emblem ? emblem->emblem_name : ConstText::Name(eTextId::EMBLEM_NONE));
    // Picture 0 serves both for an unknown emblem and for one the player lacks; the latter still
    // shows its name.
    texture->SetMainTexture(ResourceIcons::LoadEmblemImmediately(emblem && isOwned ? emblemId : 0));
}

void PartsDialogSelectEmblem::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogSelectEmblem>();
    if (!param)
        return;
    SetUpButtons();
    int worn = param->CurrentId;
    const List<int>& owned = param->ReleaseEmblemList;
    // Stays as it was at the opening, for comparison, while the one below follows the taps.
    current.Show(worn, owned.Contains(worn));
    selected.Show(worn, owned.Contains(worn));
    PartsEmblemListScrollController::Emblems listed;   // anew at each opening: he may have earned one since
    // With ReleaseOnly, the owned ids only select among the rows of the table: an owned id without
    // a row is not listed.
    for (auto emblem : MasterDataManager::Instance()->masterEmblemData->dictionary())
        if (!param->ReleaseOnly || owned.Contains(emblem->emblem_id))
            listed.Add(emblem);
    auto save = SaveDataManager::Instance();
    emblemList->InitEmblemList(listed, owned, worn, worn, eSortOrder(save->ProfileCardEmblemListSortOrder()),
                               eSortFilterType(save->ProfileCardEmblemListSortFilterType()),
                               Bind(this, &PartsDialogSelectEmblem::onClickEmblem));
}

void PartsDialogSelectEmblem::SetUpButtons()
{
    auto save = SaveDataManager::Instance();
    orderButton->ChangeObject(eSortOrder(save->ProfileCardEmblemListSortOrder()));
    // The list switches the order and tells the new one through the callback. Button and save data
    // take it from there, so the three agree.
    orderButton->Button()->onClick = {Bind(this, [this] {
        emblemList->SwitchSortOrder(Bind(this, [this](eSortOrder order) {
            orderButton->ChangeObject(order);
            SaveDataManager::Instance()->SetProfileCardEmblemListSortOrder(static_cast<int>(order));
            SaveDataManager::Instance()->Save();
        }));
    })};
    // The saved filter is put on the button here and given to the list in InitializeParam; both
    // must read the same setting.
    filterButton->ChangeObject(eSortFilterType(save->ProfileCardEmblemListSortFilterType()));
    filterButton->Button()->onClick = {Bind(this, [this] {
        emblemList->OpenSortFilterDialog(Bind(this, [this](eSortFilterType filter) {
            SaveDataManager::Instance()->SetProfileCardEmblemListSortFilterType(static_cast<int>(filter));
            filterButton->ChangeObject(filter);
        }));
    })};
}

void PartsDialogSelectEmblem::onClickEmblem(int emblemId)
{
    // Written to the parameter object, since the decision button reads it there. Changing just the
    // picture would report the old emblem.
    param->CurrentId = emblemId;
    selected.Show(emblemId, param->ReleaseEmblemList.Contains(emblemId));
}

// The list has a sort order of its own and must follow the dialog, one step above it: depth 10
// gives 11.
void PartsDialogSelectEmblem::SetDepth(int depth) { emblemList->SetSortOrder(depth + 1); }
