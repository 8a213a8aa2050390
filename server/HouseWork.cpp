// What furniture makes while time passes, and how it is raised to higher levels. Meanwhile it rests.
#include "modes/room/data/RoomConstants.h"
#include "server/House.h"
#include "server/Missions.h"
#include "server/Presents.h"
#include "server/Rewards.h"

// Ends open, for AtLevel to add the id and the level. Plain joins leave out furniture that has no
// effect or no reward, so CountMade finds no row and answers 0.
static constexpr const char* REWARD = " FROM room_item JOIN room_effect ON room_effect.id = effect_id_1"
                                      " JOIN room_effect_reward_get AS made ON made.id = reward_get"
                                      " WHERE room_item.id = ";

static std::string AtLevel(const RoomUserItem& item, const char* column)
{
    return std::to_string(item.RoomItemId) + " AND " + column + " = " + std::to_string(item.RoomItemLevel);
}

// A clock that was set back makes nothing less.
int House::CountMade(const RoomUserItem& item, int64_t* since)
{
    // With 2 made every 60 seconds, 3 held and 150 seconds passed, it is 3 + 2 * 2 = 7, and the
    // next round began 30 seconds ago.
    Query row = book.master.Query(std::string("SELECT max_count, inc_step, interval_second") + REWARD +
                                  AtLevel(item, "made.level"));
    if (!row.Step() || row.GetInt(2) < 1)
        return 0;
    int64_t passed = item.ItemBaseTime == 0 ? 0 : std::max<int64_t>(0, visit.time - item.ItemBaseTime);
    int64_t count = item.ItemCount + passed / row.GetInt(2) * row.GetInt(1);
    // The part of a round that has begun is kept for the next collection. Once the piece is full,
    // the time since then is lost and a new round starts now.
    if (since)
        *since = count < row.GetInt(0) ? visit.time - passed % row.GetInt(2) : visit.time;
    return static_cast<int>(std::min<int64_t>(count, row.GetInt(0)));
}

// A running clock is the sign: what is in store or being raised has none.
List<int> House::Makers() const
{
    List<int> makers;
    for (const RoomUserItem& item : books.userRoomItemList)
        if (item.ItemBaseTime != 0)
            makers.Add(item.SerialId);
    return makers;
}

List<RoomUserItem> House::Collect(const List<int>& serialIds, Harvest& harvest)
{
    List<RoomUserItem> emptied;
    for (int serialId : serialIds) {
        RoomUserItem& item = ItemOf(serialId);
        int64_t since = 0;
        // Without a clock nothing is given, though a resting piece may hold something. It can be
        // collected when its clock runs again.
        int count = item.ItemBaseTime == 0 ? 0 : CountMade(item, &since);
        if (count == 0)
            continue;
        Query row = book.master.Query(std::string("SELECT reward_type, reward_id") + REWARD +
                                      AtLevel(item, "made.level"));
        // This finds a row, since CountMade found one by the same joins and level, or the count
        // would be 0.
        row.Step();
        InventoryInfo reward{.Id = row.GetInt(1), .Type = eInventoryType(row.GetInt(0)), .Count = count};
        int taken = std::min(count, Rewards::RoomFor(visit.player, reward));
        harvest.presents += Presents::Share(visit, reward, taken);
        reward.Count = reward.Received = taken;
        if (taken > 0)
            harvest.rewards.Add(reward);
        // Emptied even if he couldn't carry all, as the others went into presents. A serial id
        // that is named twice then finds nothing.
        item.ItemCount = 0;
        item.ItemBaseTime = since;
        emptied.Add(item);
    }
    if (emptied.IsEmpty())
        throw Refusal("There is nothing to collect yet.");
    return emptied;
}

RoomUserItem House::StartLevelUp(int serialId)
{
    for (const RoomUserItem& other : books.userRoomItemList)
        if (other.LevelUpEndTime != 0)
            throw Refusal("Something else is being raised.");
    RoomUserItem& item = ItemOf(serialId);
    // A step whose lvup_item1_type is 0 isn't found, so the piece can't be raised from that level.
    Query step = book.master.Query("SELECT lvup_trigger_value, lvup_item1_num, lvup_time, lvup_trigger_type,"
                                   " lvup_trigger_id, lvup_trigger_type_2, lvup_trigger_id_2 FROM room_item_detail"
                                   " WHERE lvup_item1_type != 0 AND room_item_id = " +
                                   AtLevel(item, "level"));
    if (!IsInUse(serialId) || !step.Step())
        throw Refusal("This can't be raised.");
    if (visit.player.Read<Profile>().userInfo.TeamLevel < step.GetInt(0))
        throw Refusal("Your level is too low for this.");
    // The columns of the two trigger types; the id of each stands in the column after it.
    for (int trigger : {3, 5})
        if (step.GetInt(trigger) == RoomDefine::BY_MISSION_ID &&
            !Missions::IsReceived(visit, step.GetInt(trigger + 1)))
            throw Refusal("There is a mission to be done first.");
    InventoryInfo price = Purse()[0];
    price.Count = step.GetInt(1);
    if (!Rewards::Take(visit.player, price))
        throw Refusal("You can't afford this.");
    // What was made so far is counted while the clock still tells it, and is kept through the
    // rest.
    item.ItemCount = CountMade(item);
    item.ItemBaseTime = 0;
    item.LevelUpEndTime = visit.time + step.GetInt(2);
    return item;
}

int64_t House::TimeToLevel(int serialId)
{
    // Also refused when the time has come but EndLevelUp wasn't called, so a finished step can't
    // be stopped for coins.
    int64_t seconds = ItemOf(serialId).LevelUpEndTime - visit.time;
    if (seconds <= 0)
        throw Refusal("It isn't being raised any more.");
    return seconds;
}

RoomUserItem House::StopLevelUp(int serialId, int& presents)
{
    TimeToLevel(serialId);
    RoomUserItem& item = ItemOf(serialId);
    Query step = book.master.Query("SELECT lvup_item1_num FROM room_item_detail WHERE room_item_id = " +
                                   AtLevel(item, "level"));
    step.Step();
    InventoryInfo coins = Purse()[0];
    // The level hasn't changed yet, so this row has the price that was paid. An odd one is rounded
    // down: 25 gives 12 back.
    coins.Count = step.GetInt(0) / 2;
    presents = Presents::Share(visit, coins, std::min(coins.Count, Rewards::RoomFor(visit.player, coins)));
    item.LevelUpEndTime = 0;
    item.ItemBaseTime = KindOf(item).makesSomething ? visit.time : 0;
    return item;
}

RoomUserItem House::EndLevelUp(int serialId, bool isPaid)
{
    RoomUserItem& item = ItemOf(serialId);
    if (item.LevelUpEndTime == 0 || (item.LevelUpEndTime > visit.time && !isPaid))
        throw Refusal("It isn't ready yet.");
    item.RoomItemLevel++;
    item.LevelUpEndTime = 0;
    // Work starts again from this request, not from the end of the raising, at the pace of the new
    // level.
    item.ItemBaseTime = KindOf(item).makesSomething ? visit.time : 0;
    return item;
}
