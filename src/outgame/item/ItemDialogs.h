// Asking the clan for items, selling them, and getting some back.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "ui/dialog/DialogDefine.h"

enum class eCurrencyId : int;
enum class eUnitBattlePos : int;
struct InventoryInfo;
struct ItemDetailInfo;

namespace ItemListSort {
enum class eSortType : int;
}
namespace UnitSort {
enum class eSortType : int;
}

namespace Dialogs {

void OpenItemRequest(eDialogId id, Action<int> onClick, eDialogDepthLevel level = eDialogDepthLevel::MIN);
void OpenItemRequestSort(Action<ItemListSort::eSortType> setCallback, ItemListSort::eSortType firstSortType,
                         const List<ItemListSort::eSortType>& sortTypes);
void OpenMemoryPieceSort(eUnitBattlePos position, UnitSort::eSortType type,
                         Action<eUnitBattlePos, UnitSort::eSortType> updateSortAction);   // of a shop that has them
void OpenItemSell(const ItemDetailInfo& item, Action<> onFinishSell);   // it must have a price
void OpenItemSellComplete(const std::string& itemName, int beforeItemNum, int afterItemNum, eCurrencyId currencyId,
                          int64_t beforeCurrencyNum, int64_t afterCurrencyNum);
void OpenReturnItem(const List<InventoryInfo>& items, bool isAlert);   // with a word about those among the presents

}
