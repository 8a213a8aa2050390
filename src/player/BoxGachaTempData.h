// The boxes of prizes of a story event: what is left in the player's, what each of them holds when it is full, and what
// the last draw has brought. The device keeps the first two.
#pragma once

#include "data/EventBoxGacha.h"
#include "data/GachaResult.h"

namespace Master {
struct EventGachaData;
}

struct BoxGachaTempData {
    // The player's box, as the server told it last
    EventBoxGachaData BoxGachaData;
    int NowGachaStepCount = 0;         // its number, from 1
    bool IsGachaIndexAccess = false;   // it was told today
    void SetNowBoxGachaData(const Master::EventGachaData& gacha, const EventGachaInfo& info);
    void SaveNowBoxData();

    // False: the server has to be asked. With the check it is asked once a day at least, and after every start.
    bool CheckAndLoadBoxGachaData(const Master::EventGachaData& gacha, bool isFirstAccessCheck);
    EventBoxGachaStepData* SearchBoxGachaStepData(int step) { return BoxGachaData.Find(step); }   // null: unknown

    // All boxes. False: the server has to be asked, once in a run.
    EventBoxGachaData BoxGachaLineupData;
    bool IsGachaLineupAccess = false;
    bool IsBoxGacahLineupDataEnable(const Master::EventGachaData& gacha);
    void SetBoxGachaLineupData(const Master::EventGachaData& gacha, const List<EventBoxGachaSet>& lineup);
    EventBoxGachaStepData* SearchBoxGachaLineupStepData(int step) { return BoxGachaLineupData.Find(step); }

    // A draw. First what it brought, then what that leaves in the box.
    int GachaPullCount = 0;
    bool GachaTreasureBoxEffectEnable = true;   // the box is seen to open
    bool GachaResultListMode = false;           // too many for icons: a list, each kind once
    List<GachaRewardInfo> GachaRewardInfos;     // in the order in which they show
    List<EventBoxGachaHitRewardInfo> GachaDrawResult;
    List<InventoryInfo> GachaRandomRewardInfos;   // what the random ones have turned into
    void SetBoxGachaRewardData(List<EventBoxGachaHitRewardInfo> hits, const List<InventoryInfo>& randomRewards);
    void SetBoxGachaDrawResultData(const List<EventBoxGachaHitRewardInfo>& hits);

    // Higher ones come first: rare prizes, memories, jewels, star chips, equipment by its grade, the others. Within a
    // kind they stay as they are.
    static int CalcBoxGachaRewardSortOrder(eInventoryType type, int id, bool isRareReward, int listIndex);

private:
    void AddShown(List<GachaRewardInfo>& shown, const InventoryInfo& reward, bool isRare, int order) const;
};
