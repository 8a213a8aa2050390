// How rewards and currencies are called.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

class CustomUILabel;
class Texture;
enum class eCurrencyId : int;
enum class eInventoryType : int;
enum class eTextId : int;
struct InventoryInfo;

namespace RewardUtility {

// Empty for kinds without a name, such as units, and for what the master data doesn't know.
std::string GetRewardName(int rewardId, eInventoryType rewardType);
std::string GetUnitName(int rewardId, eInventoryType rewardType);   // the word after a number of them

using PerformCalculation = std::function<void(Ref<Texture> icon, const std::string& name, const std::string& unitName)>;
void GetRewardParam(int rewardId, eInventoryType rewardType, const PerformCalculation& callback);

// One entry for each id, with what was received of it altogether.
List<InventoryInfo> CreateRewardinfoListForDisplay(const List<InventoryInfo>& rewards);

std::string GetCurrencyName(eCurrencyId currencyId);
std::string GetCurrencyShortName(eCurrencyId currencyId);   // without saying which coins
eTextId getCurrencyNameTextId(eCurrencyId currencyId);
eTextId getCurrencyShortNameTextId(eCurrencyId currencyId);

std::string GetNotificationNumIconText(int num);   // badges have room for two digits

// What somebody has, and what he will have after a change
void SetCurrencyChangeLabel(CustomUILabel& beforeLabel, CustomUILabel& afterLabel, int64_t beforeValue, int64_t diff);

}
