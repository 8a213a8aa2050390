/*
 * Asks whether a piece of furniture is to go up one level, and shows the price, the time and both
 * looks. The parameter takes a snapshot of the player's team level and coins together with the
 * master rows. Its two Enable methods are the one place where the conditions are tested: the
 * button, the notice and the alerts all go by them. The dialog fills everything in
 * InitializeParam, and the inherited StartShow then loads the two pictures.
 */
#include "modes/room/ui/PartsDialogRoomLvUpConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/ui/RoomDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomLvUpConfirm, itemName, curLvText, nextLvText, curLvItemThumb, nextLvItemThumb, lvUpConditionTxt,
       needLvUpTime, costCoinNum, currentCoin, AlertTopRoot, AlertBottomRoot, AlertTopLabel, AlertBottomLabel,
       bottomTable)

using Question = ParamDialogRoomLvUpConfirm;

// Team level and coins are read once, so the button and the alerts agree even if the player's data
// changes while the dialog is open. Detail is the row of the current level and is read without a
// check later, so a row for curLv must exist.
Question::ParamDialogRoomLvUpConfirm(int itemId, int curLv)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_LVUP_CONFIRM), ItemId(itemId), CurrentItemLv(curLv),
      CurrentTeamLv(UserData::Instance()->UserInfo->TeamLevel), CurrentCoinNum(UserData::Instance()->RoomCoin()),
      ItemMaster(RoomUtil::GetRoomItemConsiderationChangeItem(itemId)),
      Detail(masterDataMgr->masterRoomItemDetail->GetDataFromIdLevel(itemId, curLv))
{
}

// The exact sum is enough: at a cost of 500, a player with 500 coins passes and one with 499
// doesn't.
bool Question::EnableLvUpByCoin() const { return CurrentCoinNum >= Detail->levelUpItemNum1; }
bool Question::EnableLvUpByTeamLv() const { return CurrentTeamLv >= Detail->levelUpValue; }

void Dialogs::OpenRoomItemLvupConfirm(int itemId, int curLevel, Action<> onStart)
{
    auto param = MakeShared<Question>(itemId, curLevel);
    bool hasCoins = param->EnableLvUpByCoin();
    param->SetTitle(eTextId::ROOM_DIALOGTITLE_LVUPCONFIRM);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::ROOM_DO_ITEM_LVUP, std::move(onStart));
    // Both conditions must hold before the button starts anything; onStart itself tests nothing
    // here.
    param->right.isEnabled = hasCoins && param->EnableLvUpByTeamLv();
    // A tap on the grey button gives one reason only, and coins come first. If coins and team
    // level are both short, the notice speaks of the coins; the team level is named only when the
    // coins suffice.
    param->right.disabledCallback = Bind(ViewManager::Instance(), [hasCoins] {
        ViewManager::Instance()->OpenNoticeWindow(hasCoins ? eTextId::ROOM_NOTIFY_ALERT_LACK_TEAM_LV
                                                           : eTextId::ROOM_NOTIFY_ALERT_LACK_ROOM_COIN);
    });
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::ROOM_LVUP_CONFIRM, param);
}

void PartsDialogRoomLvUpConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto confirm = param.As<Question>();
    const Master::RoomItemDetail& detail = *confirm->Detail;
    int level = confirm->CurrentItemLv;
    itemName->SetText(confirm->ItemMaster->name);
    curLvText->SetText(eTextId::LEVEL, level);
    nextLvText->SetText(eTextId::LEVEL, level + 1);
    // Has to come before the loaders are set up and started, and is skipped while a load is
    // running.
    if (!resourceMgr->IsStartLoadExecuting())
        resourceMgr->UnloadResourceAllEqualResourceId(eResourceId::ROOM_ITEM_THUMBNAIL, true);
    // Makes the loaders for index 0, the present look, and index 1, the look one level up. At
    // level 3 they ask for the pictures of levels 3 and 4.
    thumbnailLoaderInitialize(2);
    getThumbnailLoader(0).Setup(eResourceId::ROOM_ITEM_THUMBNAIL, curLvItemThumb, confirm->ItemId, level, false, true);
    getThumbnailLoader(1).Setup(eResourceId::ROOM_ITEM_THUMBNAIL, nextLvItemThumb, confirm->ItemId, level + 1, false,
                                true);

    auto show = [](PartsDialogListingObject& line, eTextId title, const std::string& text) {
        line.UpdateText({.TitleText = ConstText::Name(title), .RightText = text});
    };
    // The coins stand here as part of the condition and again in the cost line below; both come
    // from levelUpItemNum1.
    show(*lvUpConditionTxt, eTextId::ROOM_LVUP_CONDITION,
         ConstText::Format(eTextId::ROOM_LVUP_CONDITION_DETAIL, detail.levelUpValue, detail.levelUpItemNum1));
    show(*needLvUpTime, eTextId::ROOM_LVUP_TIME,
         ColorUtil::EnchantCode(eColorGradation::EmphasisOrange, RoomUtil::ParseTime(detail.levelUpTime)));
    show(*costCoinNum, eTextId::BUY_VALUE, ToStringCurrency(detail.levelUpItemNum1));
    show(*currentCoin, eTextId::ROOM_COIN, ToStringCurrency(confirm->CurrentCoinNum));
    // Unlike the notice, the two alerts are independent, so both can be seen at once. Their labels
    // are filled even when hidden.
    AlertTopRoot->SetActive(!confirm->EnableLvUpByTeamLv());
    AlertTopLabel->SetText(eTextId::DIALOG_SHORTAGE_TEXT, ConstText::Name(eTextId::TEAM_LEVEL));
    AlertBottomRoot->SetActive(!confirm->EnableLvUpByCoin());
    AlertBottomLabel->SetText(eTextId::DIALOG_SHORTAGE_TEXT, ConstText::Name(eTextId::ROOM_COIN));
    // The alerts change what is active, so the layout is done after them.
    bottomTable->Reposition();
}
