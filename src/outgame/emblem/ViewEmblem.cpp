/*
 * Runs the emblem screen, where the player looks through emblems and changes the one he wears.
 * StartView sets up the buttons and asks the server; Begin takes the answer, fills the shared
 * tempData and shows the worn emblem, the selected one and the list. Taps in the list change just
 * the selection. Wearing it takes a second request, after which OnChanged makes the selection
 * current and rebuilds the list.
 */
#include "outgame/emblem/ViewEmblem.h"

#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "network/ApiManager.h"
#include "outgame/emblem/EmblemRequests.h"
#include "outgame/emblem/EmblemRules.h"
#include "outgame/emblem/EmblemTempData.h"
#include "outgame/emblem/PartsEmblemListScrollController.h"
#include "outgame/emblem/PartsEmblemSortButton.h"
#include "outgame/emblem/SortUtility.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewEmblem, emblemList, achievementLabel, filterButton, orderButton, currentEmblemTexture,
          selectedEmblemTexture, currentEmblemName, selectedEmblemName, howToGetLabel, changeButton)

using SortDefine::eSortFilterType, SortDefine::eSortOrder;

void ViewEmblem::StartView()
{
    tempData = CreateSingletonTree<ViewEmblem>().Get<EmblemTempData>();
    SetUpButtons();
    // Opening this screen is what puts out the footer's new mark; it is saved before the footer
    // redraws.
    if (saveDataMgr->IsAppearFooterMenuNewIcon()) {
        saveDataMgr->SetIsAppearFooterMenuNewIcon(false);
        saveDataMgr->Save();
        viewMgr->Footer()->UpdateNewIcon();
    }
    apiMgr->AddEmblemTopPostParam({}, Bind(this, &ViewEmblem::Begin));
    apiMgr->Exec(nullptr, Bind(this, [this](int) { dialogMgr->CloseAll(); }));
}

void ViewEmblem::SetUpButtons()
{
    orderButton->ChangeObject(eSortOrder(saveDataMgr->EmblemListSortOrder()));
    orderButton->Button()->onClick = {Bind(this, [this] {
        emblemList->SwitchSortOrder(Bind(this, [this](eSortOrder order) { orderButton->ChangeObject(order); }));
    })};
    auto filter = eSortFilterType(saveDataMgr->EmblemListSortFilterType());
    // This runs before Begin has filled MyEmblemList. While that is empty, the filters offered are
    // those of the visible missions.
    bool isOffered = SortUtility::GetSortFilterDic(tempData->MyEmblemList, false).ContainsKey(filter);
    filterButton->ChangeObject(isOffered ? filter : eSortFilterType::NONE);
    filterButton->Button()->onClick = {Bind(this, [this] {
        emblemList->OpenSortFilterDialog(Bind(this, [this](eSortFilterType chosen) {
            // The list controller saves the order itself but not the filter, so it is saved here.
            saveDataMgr->SetEmblemListSortFilterType(static_cast<int>(chosen));
            filterButton->ChangeObject(chosen);
        }));
    })};
    changeButton->onClick = {Bind(this, &ViewEmblem::onClickChange)};
    changeButton->onDisabledClick = {Bind(this, &ViewEmblem::onClickChangeDisabled)};
    // Stays off until Begin selects an emblem; ShowSelectedEmblem then decides.
    changeButton->SetEnabled(false);
}

void ViewEmblem::Begin(const EmblemTopReceiveParam& answer)
{
    List<int>& owned = tempData->MyEmblemList;
    owned.Clear();
    for (const UserEmblem& emblem : answer.UserEmblemList)
        owned.Add(emblem.EmblemId);
    // Adds emblems noted as obtained that the answer lacks, without counting any twice. It has to
    // happen before VisibleEmblems and the progress label, which both use the owned list.
    owned.AddRangeIfNoContains(tempData->ObtainEmblemIdList);
    auto user = UserData::Instance();
    allEmblemList = EmblemRules::VisibleEmblems(user->NowUnixTime(), owned);
    achievementLabel->SetText(eTextId::PROGRESS_PARAM, owned.Count(), allEmblemList.Count());

    int worn = user->UserInfo->Emblem ? user->UserInfo->Emblem->EmblemId : 0;
    // The current emblem goes first, because ShowSelectedEmblem compares with currentEmblemId. The
    // other way round, a worn emblem 7 would be compared with the initial 0 and could be offered
    // for change. ShowList needs both ids.
    ShowCurrentEmblem(worn);
    ShowSelectedEmblem(worn);
    ShowList();
    callbackStartView();
}

void ViewEmblem::ShowList()
{
    emblemList->InitEmblemList(allEmblemList, tempData->MyEmblemList, currentEmblemId, selectedEmblemId,
                               eSortOrder(saveDataMgr->EmblemListSortOrder()),
                               eSortFilterType(saveDataMgr->EmblemListSortFilterType()),
                               Bind(this, &ViewEmblem::onClickEmblem));
}

// Somebody may wear one that there isn't any more.
static std::string NameOf(int emblemId)
{
    auto emblem = MasterDataManager::Instance()->masterEmblemData->Get(emblemId);
    return emblem ? emblem->emblem_name : ConstText::Name(eTextId::EMBLEM_NONE);
}

void ViewEmblem::ShowCurrentEmblem(int emblemId)
{
    currentEmblemId = emblemId;
    currentEmblemName->SetText(NameOf(emblemId));
    currentEmblemTexture->SetMainTexture(ResourceIcons::LoadEmblemImmediately(emblemId));
    // Keeps the player's data in step with the screen, on opening as well as after a change.
    UserData::Instance()->UpdateCurrentEmblmeData(emblemId, 0);
}

void ViewEmblem::ShowSelectedEmblem(int emblemId)
{
    selectedEmblemId = emblemId;
    bool isOwned = tempData->MyEmblemList.Contains(emblemId);
    auto emblem = masterDataMgr->masterEmblemData->Get(emblemId);
    selectedEmblemName->SetText(NameOf(emblemId));
    // An emblem that isn't owned gets the picture for id 0, while its name and the way to earn it
    // are still shown.
    selectedEmblemTexture->SetMainTexture(ResourceIcons::LoadEmblemImmediately(isOwned ? emblemId : 0));
    howToGetLabel->SetText(emblem ? EmblemRules::HowToGet(*emblem) : "");
    // With 7 worn, selecting an owned 9 enables the button; selecting 7 itself or an emblem not
    // owned disables it.
    changeButton->SetEnabled(isOwned && emblemId != currentEmblemId);
}

void ViewEmblem::onClickEmblem(int emblemId)
{
    if (emblemId != selectedEmblemId)
        ShowSelectedEmblem(emblemId);
}

void ViewEmblem::onClickChangeDisabled()
{
    // The button is off for one of two reasons: an owned emblem is already worn, any other has yet
    // to be earned.
    viewMgr->OpenNoticeWindow(tempData->MyEmblemList.Contains(selectedEmblemId) ? eTextId::SELECTED_EMBLEM_MESSAGE
                                                                                : eTextId::DO_NOT_OBTAIN_EMBLEM_MESSAGE);
}

void ViewEmblem::onClickChange()
{
    apiMgr->AddEmblemChangePostParam({selectedEmblemId});
    // The screen changes once the player closes the success dialog. On failure, OnChanged isn't
    // called and the worn emblem stays as it was.
    apiMgr->Exec(Bind(this, [this] {
                     dialogMgr->OpenSubmit(ConstText::Name(eTextId::EMBLEM_CHANGE_COMPLETE_DIALOG_TITLE_TEXT),
                                           ConstText::Name(eTextId::EMBLEM_CHANGE_COMPLETE_DIALOG_MAIN_TEXT),
                                           {.onClose = Bind(this, &ViewEmblem::OnChanged)});
                 }),
                 Bind(this, [this](int) { dialogMgr->CloseAll(); }));
}

void ViewEmblem::OnChanged()
{
    // ShowCurrentEmblem doesn't touch the button, so it is switched off separately; the list is
    // rebuilt to move the check mark.
    ShowCurrentEmblem(selectedEmblemId);
    changeButton->SetEnabled(false);
    ShowList();
}

void ViewEmblem::OnDestroy()
{
    // tempData is missing if the view is destroyed before StartView.
    if (tempData)
        tempData->MyEmblemList.Clear();
}
