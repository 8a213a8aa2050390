// The box of prizes of the chosen event: how much can be drawn from the player's, when he may go on to the next one, and
// what its lists show.
#pragma once

#include "data/EventBoxGacha.h"
#include "engine/base/Callback.h"

namespace Master {
struct EventGachaData;
struct OddsNameData;
}

// A line in the lists of prizes: a heading, or a prize
struct BoxRewardItemData {
    enum class ItemViewType { PickUpTitle, NormalTitle, Item };
    enum class BoxCountViewType { None, Remain, Max };   // of a heading: what is left of all, or only all

    static BoxRewardItemData Title(ItemViewType type, BoxCountViewType counts, int remain, int max)
    {
        return {.itemViewType = type, .boxCountViewType = counts, .RemainCount = remain, .MaxCount = max};
    }
    static BoxRewardItemData Item(const EventBoxGachaRewardData& reward, int remain, int max)
    {
        return {.rewardData = reward, .RemainCount = remain, .MaxCount = max};
    }

    ItemViewType itemViewType = ItemViewType::Item;
    BoxCountViewType boxCountViewType = BoxCountViewType::None;
    EventBoxGachaRewardData rewardData = {};   // of an item
    bool BottomLineDisable = false;
    int RemainCount = 0, MaxCount = 0;
};

namespace RizuzuzUtility {

constexpr int GachaPullCounts[] = {10, 50, 100};   // what several at once may mean
int GetGachaPullCountIndex(int pullCount);         // 0 for any other number
int GetGachaPullCount(int pullCount);

Ref<const Master::EventGachaData> GetEventGachaData(int eventId);   // null: the event has no boxes
Ref<const Master::OddsNameData> GetBoxGachaOddsViewData(const std::string& oddsFileName);
int GetGachaTicketCount(int eventId);

// The player's box. One that nobody knows yet has no end.
int CalcMaxGachaPullCount(int eventId);      // for which he has the tickets
int CalcBoxGachaRemainCount(int step);
int CalcMultiPullCount();
bool IsMaxPullEnable(int& pullCount);        // all that is left, at once
bool IsResetTargetEnable(const EventBoxGachaStepData& box);   // it has rare prizes
bool IsBoxGachaResetEnable();                // he may go on to the next box

List<BoxRewardItemData> CreateBoxGachaStepItemList(const EventBoxGachaStepData& box, bool isRemainCountView);

// Each asks the server. Once it has answered, what a draw has brought is shown.
void ExecBoxGacha(int gachaId, int pullCount, int ticketCount);
void ExecBoxGachaReset(int gachaId, Action<> onEnd);

// Whoever has his first tickets is led here, once.
bool IsGachaTutorialPossible();
void ResetGachaTutotial();

}
