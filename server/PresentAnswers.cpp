// The box of presents: what waits in it, and what was taken out.
#include "core/time/TimeUtil.h"
#include "data/CurrencyRecords.h"
#include "outgame/present/PartsDialogPresentFilter.h"
#include "outgame/present/PresentRequests.h"
#include "server/House.h"
#include "server/Presents.h"
#include "server/Rewards.h"

#include <algorithm>

namespace {

// The whole box as it is stored. Changes go from OpenBox to CloseBox, and until then they exist in
// memory alone.
struct PresentBox {
    void Fields(FieldList& list);

    List<PresentParameter> presentBox;          // the oldest first
    List<PresentHistoryInfo> presentReceived;   // the newest first
    int presentCount = 0;
};

}

FIELDS(PresentBox, presentBox, presentReceived, presentCount)

// The sample player's presents came when he first looked, and those that expire still wait for a month.
static PresentBox OpenBox(Visit& visit)
{
    // A time of 0 marks what the sample left open. The times set here last only if CloseBox
    // follows; otherwise the next look would set them anew and the month would start over.
    auto box = visit.player.Read<PresentBox>();
    for (PresentParameter& present : box.presentBox) {
        if (present.CreateTime == 0)
            present.CreateTime = visit.time;
        if (present.RewardLimitFlag == eRewardLimitType::HAS_LIMIT && present.RewardLimitTime == 0)
            present.RewardLimitTime = visit.time + 30 * TimeUtil::DAY_SECOND;
    }
    return box;
}

static void CloseBox(Visit& visit, PresentBox& box)
{
    // The count is a piece of its own, so it is taken from the list at each write and can't drift
    // from it.
    box.presentCount = box.presentBox.Count();
    visit.player.Write(box);
}

void Presents::Add(Visit& visit, const InventoryInfo& reward, int messageId, int named)
{
    PresentBox box = OpenBox(visit);
    PresentParameter present;
    // The new ID is one above the highest in the box and the history: with 3 and 7 waiting and 9
    // received it is 10. So it can't be confused with a present that is still listed in either.
    for (const PresentParameter& other : box.presentBox)
        present.PresentId = std::max(present.PresentId, other.PresentId);
    for (const PresentHistoryInfo& other : box.presentReceived)
        present.PresentId = std::max(present.PresentId, other.PresentId);
    present.PresentId++;
    present.RewardType = reward.Type;
    present.RewardId = reward.Id;
    present.RewardCount = reward.Count;
    present.MessageId = messageId;
    present.MessageParamValue1 = named;
    present.CreateTime = visit.time;
    present.RewardLimitFlag = eRewardLimitType::NO_LIMIT;
    // Added at the end, which keeps the oldest first.
    box.presentBox.Add(present);
    CloseBox(visit, box);
}

// Of 8 with 5 taken, 5 are given and 3 wait, and the answer is 1; with all 8 taken it is 0. What
// Rewards::Give answers isn't looked at, so taken must be an amount he has room for.
int Presents::Share(Visit& visit, const InventoryInfo& reward, int taken)
{
    constexpr int REWARD_LEFT_BEHIND = 5;
    InventoryInfo now = reward, later = reward;
    now.Count = taken;
    later.Count -= taken;
    Rewards::Give(visit.player, now);
    if (later.Count > 0)
        Add(visit, later, REWARD_LEFT_BEHIND);
    return later.Count > 0;
}

int Presents::Give(Visit& visit, const List<InventoryInfo>& rewards)
{
    int presents = 0;
    for (const InventoryInfo& reward : rewards) {
        // Furniture goes to the house and doesn't count as a present.
        if (reward.Type == eInventoryType::RoomItem) {
            House house(visit);
            house.Receive(reward.Id, reward.Count);
            house.Save();
            continue;
        }
        bool isMoney = reward.Type == eInventoryType::Gold || reward.Type == eInventoryType::Jewel;
        // Asked anew for each reward, after the earlier ones were given, as two of them may need
        // the same room.
        int room = Rewards::RoomFor(visit.player, reward);
        // With room for 30 of 50, an item is split into 30 now and 20 in the box, while money
        // waits with all 50.
        presents += Share(visit, reward, room >= reward.Count ? reward.Count : isMoney ? 0 : room);
    }
    return presents;
}

static ePresentFilterType KindOf(const PresentParameter& present)
{
    int id = present.RewardId;
    switch (present.RewardType) {
    case eInventoryType::Jewel:
        return ePresentFilterType::JEWEL;
    case eInventoryType::Gold:
        return ePresentFilterType::GOLD;
    case eInventoryType::Equip:
    case eInventoryType::Design:
    case eInventoryType::Piece:
        return ePresentFilterType::EQUIP;
    case eInventoryType::Item:
        // The order matters: 90005 lies within the range of COIN and must be tested before it.
        // Items outside these ranges, such as 21000, are plain ITEM.
        return id >= 30000 && id < 40000   ? ePresentFilterType::MATELIAL
               : id >= 20000 && id < 21000 ? ePresentFilterType::EXP_ITEM
               : id == 90005               ? ePresentFilterType::EXTRA_COIN
               : id >= 90000 && id < 91000 ? ePresentFilterType::COIN
                                           : ePresentFilterType::ITEM;
    default:
        return ePresentFilterType::ETC;
    }
}

// Gives a list of its own, so callers may change the box while they go through it.
static List<PresentParameter> Choose(const PresentBox& box, int timeFilter, int typeFilter, bool isDescending)
{
    List<PresentParameter> chosen;
    int count = box.presentBox.Count();
    for (int i = 0; i < count; i++) {
        const PresentParameter& present = box.presentBox[isDescending ? count - 1 - i : i];
        // A negative time filter lets everything through, while 0 is compared with the flag. The
        // type filter below differs: there 0 means everything too.
        bool isOfTime = timeFilter < 0 || static_cast<int>(present.RewardLimitFlag) == timeFilter;
        if (isOfTime && (typeFilter <= 0 || static_cast<int>(KindOf(present)) == typeFilter))
            chosen.Add(present);
    }
    return chosen;
}

static PresentIndexReceiveParam PresentIndex(Visit& visit, const PresentIndexPostParam& request)
{
    constexpr int PAGE = 30;
    PresentBox box = OpenBox(visit);
    List<PresentParameter> chosen = Choose(box, request.timeFilter, request.typeFilter, request.descFlag);
    PresentIndexReceiveParam answer;
    // The offset counts within the filtered list: 30 begins with the 31st match. A negative one
    // counts as 0, and one past the end gives an empty page.
    for (int i = std::max(request.offset, 0); i < chosen.Count() && answer.PresentInfoList.Count() < PAGE; i++)
        answer.PresentInfoList.Add(chosen[i]);
    // Written though nothing was taken, to keep the times that OpenBox set. It also refreshes the
    // count for the next line, which is that of the whole box and not of the filtered list.
    CloseBox(visit, box);
    answer.PresentCount = box.presentCount;
    return answer;
}

// Tells in the answer what became of it.
static void Receive(Visit& visit, PresentBox& box, const PresentParameter& present,
                    PresentReceiveSingleReceiveParam& answer)
{
    InventoryInfo reward{.Id = present.RewardId,
                         .Type = present.RewardType,
                         .Count = present.RewardCount,
                         .Received = present.RewardCount};
    // Expired from the very second of its limit. Such a present leaves the box without a reward
    // and without an entry in the history; one that he has no room for stays, and only the flag
    // tells of it.
    bool isExpired = present.RewardLimitFlag == eRewardLimitType::HAS_LIMIT && present.RewardLimitTime <= visit.time;
    if (isExpired)
        answer.FlagExpiration = 1;
    else if (!Rewards::Give(visit.player, reward)) {
        answer.FlagOverLimit = 1;
        return;
    } else
        answer.Rewards.Add(reward);

    // The present passed in must be a copy and not an element of this list, since it is still read
    // after the removal. Both callers see to that.
    box.presentBox.RemoveAll([&](const PresentParameter& other) { return other.PresentId == present.PresentId; });
    if (isExpired)
        return;
    PresentHistoryInfo received = present;
    // In the history this is the time when it was taken, no longer when it came.
    received.CreateTime = visit.time;
    box.presentReceived.Insert(0, received);
    // Read after the reward was given, so the answer has the new stamina.
    if (present.RewardType == eInventoryType::Stamina)
        answer.StaminaInfo = Rewards::StaminaOf(visit.player.Read<Profile>().userInfo);
}

static PresentReceiveSingleReceiveParam ReceivePresent(Visit& visit, const PresentReceiveSinglePostParam& request)
{
    PresentBox box = OpenBox(visit);
    PresentReceiveSingleReceiveParam answer;
    // Goes through a copy, because Receive removes from the box itself.
    for (const PresentParameter& present : List(box.presentBox))
        if (present.PresentId == request.presentId) {
            Receive(visit, box, present, answer);
            CloseBox(visit, box);
            return answer;
        }
    // Reached when no present has this ID, for example when it was taken before; nothing is
    // written then.
    throw Refusal("This present isn't in your box any more.");
}

static PresentReceiveAllReceiveParam ReceiveAllPresents(Visit& visit, const PresentReceiveAllPostParam& request)
{
    PresentBox box = OpenBox(visit);
    PresentReceiveAllReceiveParam answer;
    // One present without room doesn't stop the others, and a flag stays set once one of them
    // raised it. The order chosen by the request decides who gets the room that is left. The box
    // is written once, after the last.
    for (const PresentParameter& present : Choose(box, request.timeFilter, request.typeFilter, request.descFlag))
        Receive(visit, box, present, answer);
    CloseBox(visit, box);
    return answer;
}

static PresentHistoryReceiveParam TellReceivedPresents(Visit& visit, const PresentHistoryPostParam& request)
{
    constexpr int PAGE = 50;
    PresentHistoryReceiveParam answer;
    auto received = visit.player.Read<PresentBox>().presentReceived;
    // Pages count from 0. Of 120 entries page 2 shows the last 20; page 9 is held to 120 / 50 + 1
    // = 3, which begins at 150 and is empty. The limit also keeps a huge page number from
    // overflowing the product.
    int first = std::clamp(request.page, 0, received.Count() / PAGE + 1) * PAGE;
    for (int i = first; i < std::min(first + PAGE, received.Count()); i++)
        answer.PresentHistory.Add(received[i]);
    return answer;
}

void AddPresentAnswers(Api& api)
{
    api.Add("present/index", PresentIndex);
    api.Add("present/receive", ReceivePresent);
    api.Add("present/receive_all", ReceiveAllPresents);
    api.Add("present/history", TellReceivedPresents);
}
