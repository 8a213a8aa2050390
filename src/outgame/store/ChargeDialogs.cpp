/*
 * Spends jewels on stamina, on more tries at a quest and on room storage. Stamina and tries share
 * one path: the day's limit is checked, OpenConfirm sets the price against the jewels held, the
 * request goes out on OK, and OpenResult tells what was paid and gained. Prices and gains are
 * fixed before the request, while jewels and the day's count are read again after the answer.
 * Storage builds its own confirmation, because its caller also wants to hear of a cancel.
 */
#include "outgame/store/StoreDialogs.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/CurrencyRecords.h"
#include "data/QuestRecords.h"
#include "data/RoomRecords.h"
#include "data/ShopRecords.h"
#include "modes/quest/QuestRequests.h"
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"
#include "modes/room/data/RoomRequests.h"
#include "network/ApiManager.h"
#include "outgame/shop/ShopRequests.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/QuestUtility.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/screen/ViewManager.h"

using Confirm = ParamDialogBulkConfirm;

namespace {

// So many are left today, of so many. Without a limit nothing is said of it.
struct PurchasesToday {
    // A limit of 0 means there is none and gives an empty text. With 2 made of 5, the text gets 3
    // and 5.
    std::string Text() const
    {
        return most == 0 ? ""
                         : ConstText::Format(eTextId::DIALOG_CHARGE_CONTENTS_ENABLE_COUNT_STAMINA, most - made, most);
    }
    // Without a limit it is never over. With a limit of 5 it is over from the fifth purchase on.
    bool IsOver() const { return most != 0 && made >= most; }

    // The order matters: StaminaToday and TriesToday fill these by position, the purchases made
    // first and the limit second.
    int made, most;
};

}

// The caller has already set the title and the row for what is bought; this adds the price, the
// plate and the buttons, and opens the dialog. onOk is attached only if the jewels suffice, so it
// needn't check them again.
static void OpenConfirm(const Shared<Confirm>& param, int price, const PurchasesToday& today, Action<> onOk)
{
    int64_t jewels = UserData::Instance()->TotalJewelNum();
    param->SetCommonParam(PartsDialogCommonItems::USE_JEWEL, price, jewels);
    param->SetAlertPlate(today.Text());
    // Having exactly the price is enough. When jewels are short, the shortage goes on the plate
    // after the day's count, and the second button leads to buying jewels.
    if (jewels < price) {
        param->SetAlertPlate(eTextId::JEWEL_SHORTAGE);
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUY_JEWEL,
                                 [] { Dialogs::OpenChargesJewel(); });
    } else {
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOk));
    }
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// Call it once the user data shows the payment, because the jewels held before are worked out
// backwards from those held now.
static void OpenResult(eTextId title, eTextId what, int price, int count, const PurchasesToday& today,
                       const std::function<void(ParamDialogListing&)>& addGain, Action<> onClosed)
{
    int64_t jewels = UserData::Instance()->TotalJewelNum();
    auto param = MakeShared<ParamDialogListing>();
    param->SetTitle(title);
    param->MainText = ConstText::Format(eTextId::DIALOG_CHARGE_CONTENTS_RESULT_HEAL, ConstText::Name(eTextId::JEWEL),
                                        price, ConstText::Name(what), count);
    param->FooterText = today.Text();
    // With 70 jewels now and a price of 30, the row goes from 100 to 70.
    param->AddItem(eTextId::POSSESSION_JEWEL, jewels + price, jewels, true);
    // Runs within this call, which is why the callers' lambdas may capture by reference.
    addGain(*param);
    param->SetOneButtonParam(eTextId::OK, false, std::move(onClosed));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_ITEMLISTING, param);
}

// The server may take its offer back.
static PurchasesToday StaminaToday()
{
    int most = UserUtil::GetCurrentMaxRecoverStaminaCount();
    const Shared<RecoverStamina>& offer = UserData::Instance()->Shop->RecoverStamina;
    // Without an offer the limit stands in for the purchases made, so 3 of 3 reads as used up and
    // nothing can be bought.
    return {offer ? offer->ExecCount : most, most};
}

void Dialogs::OpenChargesStamina(Action<> execChargeStaminaCallback)
{
    PurchasesToday today = StaminaToday();
    // Compared directly and not through IsOver, which takes a limit of 0 as no limit; here 0 of 0
    // is closed. A missing offer also ends here, so the pointer below is only followed when there
    // is one.
    if (today.made >= today.most)
        return ViewManager::Instance()->OpenNoticeWindow(eTextId::DIALOG_CHARGE_CONTENTS_MAX_BUY_STAMINA);
    // A copy, because the answer may change or remove the offer while the callbacks still need its
    // cost and recovery.
    const RecoverStamina offer = *UserData::Instance()->Shop->RecoverStamina;
    // Checked before anything is confirmed, so no jewels are spent on stamina that would go over
    // the limit.
    if (UserUtil::IsStaminaOverLimit(offer.Recovery))
        return ViewManager::Instance()->OpenNoticeWindow(eTextId::EXPLAIN_LIMITED_STAMINA_MAX);

    auto param = MakeShared<Confirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_CHARGE_CONTENTS_TITLE_STAMINA);
    param->SetText(ConstText::Format(eTextId::CONFIRM_HEAL_TEXT, ConstText::Name(eTextId::STAMINA)));
    param->SetBlank(Confirm::SMALL);
    param->SetCommonParam(PartsDialogCommonItems::CHARGE_STAMINA, offer.Recovery);
    auto api = ApiManager::Instance();
    OpenConfirm(param, offer.Cost, today, Bind(api, [api, offer, execChargeStaminaCallback] {
        auto user = UserData::Instance();
        // Taken before the request, so the result can count up from it: 20 with a recovery of 50
        // shows 20 and 70.
        int before = user->UserInfo->UserStamina;
        api->AddShopRecoverStaminaPostParam({.currentCurrencyNum = static_cast<int>(user->TotalJewelNum())});
        api->Exec(Bind(api, [offer, before, execChargeStaminaCallback] {
            auto addStamina = [&](ParamDialogListing& param) {
                param.AddItem(eTextId::STAMINA, before, before + offer.Recovery, false);
            };
            // The day's count is read again here, so the footer includes this purchase.
            OpenResult(eTextId::DIALOG_CHARGE_CONTENTS_TITLE_STAMINA, eTextId::STAMINA, offer.Cost, offer.Recovery,
                       StaminaToday(), addStamina, execChargeStaminaCallback);
            SoundManager::Instance()->PlaySe(eSE::SYS_RECOVER_STAMINA);
        }));
    }));
}

// The purchases made come from the player's record of the quest, the limit from the quest's
// recovery settings, where 0 means no limit.
static PurchasesToday TriesToday(int questId)
{
    return {QuestUtility::RecordOf(questId)->DailyRecoveryCount, QuestUtility::RecoveryOf(questId).RecoveryMaxCount};
}

// Only prepares the request; the caller has to send it with Exec. An event quest has a request of
// its own, which also names the selected event.
static void AskForTries(int questId)
{
    auto api = ApiManager::Instance();
    int jewels = static_cast<int>(UserData::Instance()->TotalJewelNum());
    if (QuestUtility::IsEventQuest(questId))
        api->AddRizuzuzRecoverChallengePostParam(
            {.questId = questId,
             .currentCurrencyNum = jewels,
             .eventId = TempData::Instance()->RizuzuzTemp.SelectedEventId});
    else
        api->AddQuestRecoverChallengePostParam({.questId = questId, .currentCurrencyNum = jewels});
}

void Dialogs::OpenChargesBattleLimit(int targetQuestId, Action<> execChargeBattleLimitCallback)
{
    const RecoverChallengeCountSetting& offer = QuestUtility::RecoveryOf(targetQuestId);
    PurchasesToday today = TriesToday(targetQuestId);
    if (today.IsOver())
        return ViewManager::Instance()->OpenNoticeWindow(eTextId::DIALOG_CHARGE_CONTENTS_MAX_BUY_STAMINA);
    // Depends on how many purchases were made today, so it is fixed before this one is counted.
    // The confirmation and the result then name the same price.
    int price = offer.CostOf(today.made);
    // A recovery of 0 stands for the quest's full number of tries: with a maximum of 3, a setting
    // of 0 gives 3 and a setting of 2 gives 2.
    int tries = offer.Recovery != 0 ? offer.Recovery : QuestUtility::GetHardChallengableMaxNum(targetQuestId);

    auto param = MakeShared<Confirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_CHARGE_CONTENTS_TITTLE_BATTLE_LIMIT);
    param->SetHeaderText(eTextId::CHALLENGE_NUM_RECOVERY_TEXT);
    param->SetCommonParam(PartsDialogCommonItems::BATTLE_LIMIT, tries);
    auto api = ApiManager::Instance();
    OpenConfirm(param, price, today, Bind(api, [=] {
        AskForTries(targetQuestId);
        api->Exec(Bind(api, [=] {
            auto addTries = [&](ParamDialogListing& param) { param.AddItem(eTextId::CHALLENGE_NUM, 0, tries, false); };
            OpenResult(eTextId::DIALOG_CHARGE_CONTENTS_TITTLE_BATTLE_LIMIT, eTextId::REMAINING_TRY_TIMES, price, tries,
                       TriesToday(targetQuestId), addTries, execChargeBattleLimitCallback);
        }));
    }));
}

static void OpenRoomWarehouseExtensionResult(Action<> callbackResetForClose)
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_RESULT_TITLE),
                                          ConstText::Name(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_RESULT_MESSAGE),
                                          {.label = DialogSubmit::eButtonLabel::CLOSE,
                                           .onClose = std::move(callbackResetForClose),
                                           .openSe = eDialogOpenSe::RECIEVE_GIFT});
}

// callbackExtensionSuccess runs as soon as the answer has come. callbackResetForClose runs when
// the matter ends: on cancel, on closing the result, or before going on to buy jewels.
void Dialogs::OpenRoomWarehouseExtension(Action<> callbackExtensionSuccess, Action<> callbackResetForClose)
{
    auto user = UserData::Instance();
    const RoomSetting& room = *user->InitSettingParameter->RoomSetting;
    int64_t jewels = user->TotalJewelNum();
    auto param = MakeShared<Confirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_TITLE);
    param->SetText(eTextId::ROOM_STORAGE_EXTENSION_CONFIRM);
    param->SetBlank(Confirm::MINIMUM);
    param->SetCommonParam(PartsDialogCommonItems::ROOM_STORAGE_MAX, user->MaxStorageNum);
    // The new size is cut off at the highest allowed: 195 places and an extension of 10 show 200
    // if that is the maximum.
    param->SetCommonParam(PartsDialogCommonItems::EXTENSION,
                          std::min(room.MaxRoomStorageNum, user->MaxStorageNum + room.ExtensionRoomStorageNum));
    param->SetCommonParam(PartsDialogCommonItems::USE_JEWEL, room.ExtensionRoomStorageCost, jewels);
    auto api = ApiManager::Instance();
    if (jewels < room.ExtensionRoomStorageCost) {
        param->SetAlertPlate(eTextId::JEWEL_SHORTAGE);
        param->SetTwoButtonParam(eTextId::CANCEL, callbackResetForClose, eTextId::BUY_JEWEL,
                                 Bind(api, [callbackResetForClose] {
                                     // The jewel dialog comes last, since CloseAll after it would
                                     // close it too.
                                     DialogManager::Instance()->CloseAll();
                                     callbackResetForClose();
                                     OpenChargesJewel();
                                 }));
    } else {
        param->SetTwoButtonParam(
            eTextId::CANCEL, callbackResetForClose, eTextId::OK,
            Bind(api, [api, callbackExtensionSuccess, callbackResetForClose] {
                // Sends the size before the extension, not the one hoped for.
                api->AddRoomExtendStoragePostParam({.storageNum = UserData::Instance()->MaxStorageNum});
                api->Exec(Bind(api, [callbackExtensionSuccess, callbackResetForClose] {
                    // The caller learns of the new size before the result opens; its reset waits
                    // until the player closes that.
                    callbackExtensionSuccess();
                    OpenRoomWarehouseExtensionResult(callbackResetForClose);
                }));
            }));
    }
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}
