/*
 * Opens the dialog for a time reward and the four that sell a reset or the end of a wait for
 * jewels. Those four only choose a price and a request; OpenReset and OpenCancel put up the
 * question and hand over what is to happen on a yes. Until then nothing is sent.
 */
#include "modes/arena/ArenaDialogs.h"

#include "core/text/TextId.h"
#include "data/ArenaRecords.h"
#include "modes/arena/GrandArenaRequests.h"
#include "network/ApiManager.h"
#include "outgame/store/StoreDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonRewardGetSingle.h"

void Dialogs::OpenArenaGetTimeReward(const InventoryInfo& reward, bool isSendPresent)
{
    auto param = MakeShared<ParamDialogCommonRewardGetSingle>();
    param->SetTitle(eTextId::EARN_REWARD);
    param->HeaderTextID = eTextId::DIALOG_ALL_RECEIPT_RESULT_HEADER;
    param->RewardInfo = reward;
    param->IsPlayIconEffect = true;
    // The warning appears only if part of the reward went to the presents.
    if (isSendPresent)
        param->SetAlert(eTextId::ALERT_ITEM_MAX_OVER);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_REWARD_ITEM_GET_SINGLE, param);
}

// ask is a plain function pointer, so it takes only lambdas that capture nothing. The inner lambda
// copies its captures, because it can run after this function has returned.
static void OpenReset(int price, void (*ask)(ApiManager&), Action<> onReset, Action<int> onRefused)
{
    Dialogs::OpenJewelConsumeConfirm(eTextId::DIALOG_RECHALLENGE_RESET_TITLE, eTextId::DIALOG_RECHALLENGE_RESET_TEXT,
                                     price, Bind(ApiManager::Instance(), [ask, onReset, onRefused] {
                                         // ask must come first: it adds the request that Exec then
                                         // sends.
                                         ask(*ApiManager::Instance());
                                         ApiManager::Instance()->Exec(onReset, onRefused);
                                     }));
}

// Unlike OpenReset it takes no callback for a refusal, so the caller hears only of success.
static void OpenCancel(int price, void (*ask)(ApiManager&), Action<> onCancelled)
{
    Dialogs::OpenJewelConsumeConfirm(eTextId::DIALOG_INTERVAL_CANCEL_TITLE, eTextId::DIALOG_INTERVAL_CANCEL_TEXT, price,
                                     Bind(ApiManager::Instance(), [ask, onCancelled] {
                                         ask(*ApiManager::Instance());
                                         ApiManager::Instance()->Exec(onCancelled);
                                     }));
}

void Dialogs::OpenNormalArenaChallengeCountReset(Action<> onReset, Action<int> onRefused)
{
    OpenReset(
        UserData::Instance()->InitSettingParameter->Arena->CountResetCost,
        [](ApiManager& api) { api.AddArenaResetBattleNumberPostParam({}); }, onReset, onRefused);
}

void Dialogs::OpenNormalArenaIntervalCancel(Action<> onCancelled)
{
    OpenCancel(
        UserData::Instance()->InitSettingParameter->Arena->TimeResetCost,
        [](ApiManager& api) { api.AddArenaIntervalCancelPostParam({}); }, onCancelled);
}

// Price and request must name the same arena, or the player would agree to the cost of one and
// reset the other.
void Dialogs::OpenGrandArenaChallengeCountReset(Action<> onReset, Action<int> onRefused)
{
    OpenReset(
        UserData::Instance()->InitSettingParameter->GrandArena->CountResetCost,
        [](ApiManager& api) { api.AddGrandArenaResetBattleNumberPostParam({}); }, onReset, onRefused);
}

void Dialogs::OpenGrandArenaIntervalCancel(Action<> onCancelled)
{
    OpenCancel(
        UserData::Instance()->InitSettingParameter->GrandArena->TimeResetCost,
        [](ApiManager& api) { api.AddGrandArenaCancelIntervalPostParam({}); }, onCancelled);
}
