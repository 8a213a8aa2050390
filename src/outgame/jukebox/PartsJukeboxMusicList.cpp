/*
 * Runs the list of songs in two modes, one to buy a song and one to choose it for a place. Init
 * restores the saved sort and ends in onChangeTab, which is called again after a purchase, a
 * change or a reset. A song confirmed in the list comes back to onFinishCallback and is sent to
 * the server by Buy or Change; the answer opens a result dialog and fills the list again. Each
 * mode keeps its sort and order in save entries of its own.
 */
#include "outgame/jukebox/PartsJukeboxMusicList.h"

#include "core/text/ConstText.h"
#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/jukebox/MasterMusicContent.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/jukebox/JukeboxShop.h"
#include "outgame/jukebox/PartsJukeboxMusicListController.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/RoomUtil.h"
#include "sound/JukeboxUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogCommonRadio.h"
#include "ui/header/FooterController.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsJukeboxMusicList, tabNode, coinNode, tabObject, roomCoinLabel, sortLabel, emptyLabel, sortButton,
       resetButton, orderButton, musicList)

using namespace JukeboxDefine;

// Indexed by eJukeboxSortFilterType, so the names must keep its order: NAME 0, RELEASE 1, PURCHASE
// 2.
static constexpr eTextId SORTS[] = {eTextId::JUKEBOX_SORT_NAME, eTextId::JUKEBOX_SORT_RELEASE,
                                    eTextId::JUKEBOX_SORT_DATA};
static constexpr int NOT_SAVED = -1;

void PartsJukeboxMusicList::Init(eJukeboxListType type)
{
    listType = type;
    auto save = SaveDataManager::Instance();
    int sort = IsPurchase() ? save->JukeboxPurchaseListSortFilter() : save->JukeboxChangeListSortFilter();
    int order = IsPurchase() ? save->JukeboxPurchaseListSortButton() : save->JukeboxChangeListSortButton();
    if (sort != NOT_SAVED)
        sortFilterState = eJukeboxSortFilterType(sort);
    // If DESC is shown and the player turns it, DESC is saved while ASC is shown; the next Init
    // reads DESC and takes its opposite, ASC again.
    if (order != NOT_SAVED)   // saved is the one that a turn would bring
        sortOrderState = UnitSort::Opposite(UnitSort::eSortOrderType(order));

    sortButton->onClick = {Bind(this, &PartsJukeboxMusicList::OpenSort)};
    orderButton->Button()->onClick = {Bind(this, &PartsJukeboxMusicList::TurnOrder)};
    resetButton->onClick = {Bind(this, &PartsJukeboxMusicList::AskToReset)};
    resetButton->SetActive(!IsPurchase());
    coinNode->SetActive(IsPurchase());
    tabNode->SetActive(!IsPurchase());
    if (!IsPurchase())
        BindTabs();
    // Called directly because the purchase list has no tabs; it comes after the saved sort is
    // restored, which it uses.
    onChangeTab(0);
}

// The upper floors have music as soon as the server says so.
void PartsJukeboxMusicList::BindTabs()
{
    tabObject->SetTabButtonCallback(Bind(this, &PartsJukeboxMusicList::onChangeTab),
                                    [](int tab) { UserUtil::NoticeUnreleaseContentsText(TABS[tab].feature); });
    // The buttons are matched to TABS by index, so there may be at most four, in the same order.
    for (int tab = 0; tab < tabObject->Buttons().Count(); tab++)
        tabObject->SetTabLabel(tab, TABS[tab].name);
    // Home and the first floor, at 0 and 1, are not disabled here.
    for (int tab = GUILD_HOUSE_2F_INDEX; tab < tabObject->Buttons().Count(); tab++)
        if (!JukeboxUtil::IsReleaseFromServer(TABS[tab].key))
            tabObject->SetForceDisableButton(tab);
    // The last button is taken for the third floor; it is hidden, not merely disabled.
    if (!RoomUtil::IsRoom3FContentReleased(UserData::Instance()->NowUnixTime()))
        tabObject->Buttons()[tabObject->Buttons().Count() - 1].button->SetActive(false);
    tabObject->SetSelectedTab(0);
}

// Also serves as the refresh after a purchase or a change, called with the present tab, so that
// coins, songs and marks are read anew.
void PartsJukeboxMusicList::onChangeTab(int tab)
{
    nowTab = tab;
    roomCoinLabel->SetText(ToStringCurrency(UserData::Instance()->RoomCoin()));
    musicList->Init(nowTab, listType, Bind(this, &PartsJukeboxMusicList::onFinishCallback));
    // Init of the list only gathers the songs; the plates are created through SetSort, which
    // ShowSort calls.
    ShowSort();
    emptyLabel->SetActive(musicList->Count() == 0);
}

void PartsJukeboxMusicList::ShowSort()
{
    int sort = static_cast<int>(sortFilterState);
    // The number may come from the save data; one outside 0 to 2 takes NONE instead of reading
    // past SORTS.
    sortLabel->SetText(sort >= 0 && sort < int(std::size(SORTS)) ? SORTS[sort] : eTextId::NONE);
    orderButton->ChangeObject(sortOrderState);
    musicList->SetSort(sortFilterState, sortOrderState);
}

void PartsJukeboxMusicList::OpenSort()
{
    auto param = MakeShared<ParamsDialogCommonRadio>();
    param->SetTitle(eTextId::SORT);
    param->DescriptionLabel = ConstText::Name(eTextId::DISP_ORDER);
    param->SelectedNumber = static_cast<int>(sortFilterState);
    param->SetLabels(ConstText::Name(SORTS[0]), ConstText::Name(SORTS[1]),
                     IsPurchase() ? "" : ConstText::Name(SORTS[2]));   // when he bought what he hasn't bought
    // The parameter holds this callback, so it is captured as a plain pointer; a shared one would
    // make it own itself and never be freed. The sort doesn't change until OK.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(this, [this, param = param.Get()] {
                                 sortFilterState = eJukeboxSortFilterType(param->SelectedNumber);
                                 auto save = SaveDataManager::Instance();
                                 if (IsPurchase())
                                     save->SetJukeboxPurchaseListSortFilter(param->SelectedNumber);
                                 else
                                     save->SetJukeboxChangeListSortFilter(param->SelectedNumber);
                                 save->Save();
                                 ShowSort();
                             }));
    DialogManager::Instance()->OpenRadioDialog(eDialogId::COMMON_RADIO_BUTTON, param, eDialogDepthLevel::FRONT);
}

void PartsJukeboxMusicList::TurnOrder()
{
    auto save = SaveDataManager::Instance();
    // Saved is the order before the turn, since Init reverses what it reads.
    int before = static_cast<int>(sortOrderState);
    sortOrderState = UnitSort::Opposite(sortOrderState);
    if (IsPurchase())
        save->SetJukeboxPurchaseListSortButton(before);
    else
        save->SetJukeboxChangeListSortButton(before);
    save->Save();
    ShowSort();
}

void PartsJukeboxMusicList::onFinishCallback(int musicId)
{
    if (IsPurchase())
        Buy(musicId);
    else
        Change(musicId);
}

// Comes without buttons, which each caller adds before Open.
static Shared<ParamDialogBulkConfirm> TellOf(eTextId title, const std::string& text)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(title);
    param->SetText(text, ParamDialogBulkConfirm::TablePos::CENTER);
    return param;
}

static void Open(Shared<ParamDialogBulkConfirm> param)
{
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

static std::string NameOf(int musicId)
{
    return TextUtil::ReplaceNewLine(MasterDataManager::Instance()->masterMusicContent->Get(musicId)->name);
}

// The result dialog, the refill and the new icon sit in the callback, so nothing is shown as
// bought before the request is done.
void PartsJukeboxMusicList::Buy(int musicId)
{
    JukeboxUtil::GetBuy(musicId, Bind(this, [this, musicId] {
        auto param = TellOf(eTextId::SHOP_BUY_COMPLETE_DIALOG_TITLE,
                            ConstText::Format(eTextId::DIALOG_PAYMENT_SUCCESS, NameOf(musicId)));
        param->SetTwoButtonParam(eTextId::CLOSE, nullptr, eTextId::GO_TO_JUKEBOX_SELECT,
                                 [] { ViewUtil::ChangeToJukeboxChangeList(); });
        param->OpenSe = eDialogOpenSe::BUY;
        Open(param);
        onChangeTab(nowTab);
        ViewManager::Instance()->Footer()->UpdateNewIcon();
    }));
}

void PartsJukeboxMusicList::Change(int musicId)
{
    JukeboxUtil::PostSetList(nowTab, musicId, Bind(this, [this, musicId] {
        auto param = TellOf(eTextId::DIALOG_JUKEBOX_CHANGE_RESULT_TITLE,
                            ConstText::Format(eTextId::DIALOG_JUKEBOX_CHANGE_RESULT_MESSAGE,
                                              ConstText::Name(TABS[nowTab].name), NameOf(musicId)));
        param->SetOneButtonParam(eTextId::CLOSE, false);
        Open(param);
        // PostSetList has stored the choice by now, so the refilled plates mark the new song and
        // no longer the old one.
        onChangeTab(nowTab);
    }));
}

void PartsJukeboxMusicList::AskToReset()
{
    // Taken once, so that the question and the result name the same place.
    std::string place = ConstText::Name(TABS[nowTab].name);
    auto reset = Bind(this, [this, place] {
        // The 0 is stored as the choice in place of a song id; the plates compare it with their
        // own ids, so the old song loses its mark.
        JukeboxUtil::PostSetList(nowTab, 0, Bind(this, [this, place] {
            auto param = TellOf(eTextId::DIALOG_JUKEBOX_CHANGE_RESULT_TITLE,
                                ConstText::Format(eTextId::DIALOG_JUKE_BOX_RESET_RESULT_MESSAGE, place));
            // Unlike Change, this fills the list again from the button of the result dialog, not
            // when the answer arrives.
            param->SetOneButtonParam(eTextId::OK, true, Bind(this, [this] { onChangeTab(nowTab); }));
            Open(param);
        }));
    });
    auto param = TellOf(eTextId::DIALOG_JUKEBOX_CONFIRM_TITLE,
                        ConstText::Format(eTextId::DIALOG_JUKEBOX_RESET_MESSAGE, place));
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, reset);
    Open(param);
}
