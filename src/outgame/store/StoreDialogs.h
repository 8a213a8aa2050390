// Where jewels come from, and what they buy: gold, stamina, and the tries of a day.
#pragma once

#include "engine/base/Callback.h"

enum class eTextId : int;

namespace Dialogs {

// The store of the device. Whoever comes for the first time tells his age before.
void OpenChargesJewel(Action<> onBought = nullptr);
void OpenJewelStore(Action<> onClosed);              // for whoever must go on afterwards, whatever was bought
void OpenChargesGold(Action<> onBought = nullptr);   // once the gold shop closes

// These ask for confirmation, tell what it brought, and then call back.
void OpenChargesStamina(Action<> execChargeStaminaCallback = nullptr);
void OpenChargesBattleLimit(int targetQuestId, Action<> execChargeBattleLimitCallback);

// More room for furniture that isn't put up. The second callback follows when nothing more is to come.
void OpenRoomWarehouseExtension(Action<> callbackExtensionSuccess, Action<> callbackResetForClose = nullptr);

// Before anything else that takes jewels or gold. Who hasn't got enough can buy some there.
void OpenJewelConsumeConfirm(eTextId titleTextId, eTextId confirmTextId, int consumedJewel, Action<> onClickOkButton);
void OpenBuyGoldConfirm(Action<> onBought);

// What he has, paid and free
void OpenJewelOwnConfirm(Action<> setCallback = nullptr);
void OpenGoldOwnConfirm(Action<> setCallback = nullptr);
void OpenBulkShopJewelOwn();

// A minor is asked whether he may buy, or told that his parents decide.
enum class eMinorsDispType : int { PAYMENT, PARENTS };
void OpenMinorsPurchaseConfirmation(eMinorsDispType type, Action<> callbackOk, Action<> callbackCancel);

}
