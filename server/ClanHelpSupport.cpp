/*
 * Keeps the characters that a player has lent and works out the gold they earn. A LentUnits loads
 * his books, units and settings when it is made, and brings uses and bonuses up to date at once if
 * anything is lent. Lend, TakeBack and ReturnAll then change these lists in memory and write them
 * with Save. CountUse runs in another player's visit: it only adds an id to the owner's books,
 * which counts when his next LentUnits is made.
 */
#include "server/ClanHelpSupport.h"

#include "core/time/TimeUtil.h"
#include "data/ClanBattleRecords.h"
#include "data/DungeonRecords.h"
#include "data/UnitData.h"
#include "player/InitSettingParameter.h"
#include "rules/SupportGold.h"
#include "server/Presents.h"

namespace {

// Only read here, never written back.
struct Lender {
    void Fields(FieldList& list);

    List<Shared<UnitData>> unitList;
    List<int> readStoryIds;
    InitSettingParameter iniSetting;
};
// Both lists are written together by Save, so a change to one must start from the current state of
// the other.
struct LentBooks {
    void Fields(FieldList& list);
    List<Shared<UnitDataForClanMember>> dispatchUnits;
    List<int> dispatchUses;   // each time that another player has paid for one of them, its id
};

}

FIELDS(Lender, unitList, readStoryIds, iniSetting)
FIELDS(LentBooks, Optional(dispatchUnits), Optional(dispatchUses))

static constexpr int PLACES = 4;

void ClanSupport::CountUse(Visit& visit, int ownerId, int unitId)
{
    std::optional<Player> owner = visit.players.FindByViewerId(ownerId);
    // An owner who isn't found is passed over silently, and the visitor's own action goes on.
    if (!owner)
        return;
    auto books = owner->Read<LentBooks>();
    books.dispatchUses.Add(unitId);
    owner->Write(books);
}

static bool IsForBattles(int position)
{
    return position >= static_cast<int>(ClanDefine::eClanSupportMemberType::CLAN_BATTLE_SUPPORT_UNIT_1);
}

LentUnits::LentUnits(Visit& visit)
    : ServerTables(visit.players.database), visit(visit)
{
    auto books = visit.player.Read<LentBooks>();
    lent = books.dispatchUnits;
    uses = books.dispatchUses;
    auto lender = visit.player.Read<Lender>();
    units = lender.unitList;
    readStories = lender.readStoryIds;
    setting = *lender.iniSetting.ClanSetting;
    levelForDungeons = lender.iniSetting.DungeonSetting->BorderUnitLevel;
    levelForBattles = lender.iniSetting.ClanBattleSetting->BorderUnitLevel;
    // Comes last, because CatchUp needs everything loaded above. With nothing lent, there is no
    // need to write either.
    if (!lent.IsEmpty())
        CatchUp();
}

// The pointer leads into units, so it holds only as long as that list isn't changed.
const Shared<UnitData>* LentUnits::Owned(int unitId) const
{
    for (int i = 0; i < units.Count(); i++)
        if (units[i]->Id == unitId)
            return &units[i];
    return nullptr;
}

static void ShowAsItIs(UnitDataForClanMember& lent, const UnitData& unit)
{
    lent.Evolution = unit.UnitRarity;
    lent.Level = unit.UnitLevel;
    lent.PromotionLevel = unit.PromotionLevel;
    lent.SkinData = unit.SkinData;
    // Emptied first, since this runs again at each CatchUp and the slots would pile up.
    lent.UniqueEquippedList.Clear();
    for (const EquipSlot& slot : unit.UniqueEquipSlot)
        lent.UniqueEquippedList.Add(slot.IsSlot);
}

// Somebody takes it along soon, and then a few times a day.
static int UsesWithin(int64_t seconds)
{
    constexpr int64_t FIRST = 20 * 60, BETWEEN = 5 * 3600;
    // Nothing before 20 minutes, 1 use from then on, 2 from 5 hours and 20 minutes.
    return seconds < FIRST ? 0 : static_cast<int>(1 + (seconds - FIRST) / BETWEEN);
}

void LentUnits::CatchUp()
{
    // Ids below FIRST_VIEWER_ID are the others of his clan. Without any of them, only uses by real
    // players count.
    bool hasOthers = NumberOf("SELECT COUNT(*) FROM clan_member WHERE viewer_id < ? AND clan_id ="
                              " (SELECT clan_id FROM clan_member WHERE viewer_id = ?)",
                              {Players::FIRST_VIEWER_ID, visit.player.viewerId});
    for (const Shared<UnitDataForClanMember>& one : lent) {
        // A character he no longer has keeps its last look, and EarnedBy gives 0 for it.
        if (const Shared<UnitData>* unit = Owned(one->UnitId))
            ShowAsItIs(*one, **unit);
        int count = hasOthers ? UsesWithin(SecondsOf(*one)) : 0;
        for (int used : uses)
            count += used == one->UnitId;
        // The count doesn't fall, even when the others have left: 2 reckoned and 1 real use make
        // 3, but a stored 4 stays 4. It must be set before EarnedBy, which reads it.
        one->DispatchCount = std::max(one->DispatchCount, count);
        Earnings earned = EarnedBy(*one);
        one->CurrentDispatchBonus = earned.byTime + earned.byUse;
    }
    Save();
}

// Those for battles earn only while there are any.
int64_t LentUnits::SecondsOf(const UnitDataForClanMember& unit)
{
    int64_t start = unit.DispatchStartTime;
    if (!IsForBattles(unit.Position))
        return visit.time - start;
    // Clan battles and the tower both count; only the time since lending that lies within these
    // spans earns.
    List<SupportGold::Span> spans;
    Query rows = book.master.Query("SELECT start_time, end_time FROM clan_battle_period UNION ALL"
                                   " SELECT start_time, end_time FROM tower_schedule");
    while (rows.Step())
        spans.Add({TimeUtil::ToUnixTime(rows.GetText(0)), TimeUtil::ToUnixTime(rows.GetText(1))});
    return SupportGold::SecondsWithin(spans, start, visit.time);
}

LentUnits::Earnings LentUnits::EarnedBy(const UnitDataForClanMember& one)
{
    constexpr int64_t MOST = 999'999'999;
    const Shared<UnitData>* unit = Owned(one.UnitId);
    if (!unit)
        return {0, 0};
    (*unit)->BonusParam = book.BonusOf(one.UnitId, readStories);
    int power = book.PowerOf(**unit);
    // Each call sets the other share to 0, so time and use come out apart. The power needs the
    // bonus from read stories, set just before.
    int64_t byTime = SupportGold::Earned(power, 0, SecondsOf(one), setting),
            byUse = SupportGold::Earned(power, one.DispatchCount, 0, setting);
    // Capped while still 64 bits wide, so the cast to int can't overflow.
    return {static_cast<int>(std::min(byTime, MOST)), static_cast<int>(std::min(byUse, MOST))};
}

void LentUnits::Lend(int unitId, int position)
{
    const Shared<UnitData>* unit = Owned(unitId);
    if (!unit || position < 1 || position > PLACES)
        throw Refusal("You don't have this character.");
    // A place for dungeons needs the higher of both levels: with 50 for dungeons and 30 for
    // battles, it asks for 50, a battle place for 30.
    int least = IsForBattles(position) ? levelForBattles : std::max(levelForDungeons, levelForBattles);
    if ((*unit)->UnitLevel < least)
        throw Refusal("This character must reach level " + std::to_string(least) + " first.");
    // A place holds one character, and a character stands in one place.
    for (const Shared<UnitDataForClanMember>& other : lent)
        if (other->Position == position || other->UnitId == unitId)
            throw Refusal("This is lent already.");
    auto one = MakeShared<UnitDataForClanMember>();
    one->UnitId = unitId;
    one->Position = position;
    one->DispatchStatus = static_cast<int>(eClanSupportUnitStatus::SUPPORT_ACTIVE);
    one->DispatchStartTime = static_cast<int>(visit.time);
    ShowAsItIs(*one, **unit);
    lent.Add(one);
    Save();
}

LentUnits::Earnings LentUnits::TakeBack(int unitId, int position)
{
    for (int i = 0; i < lent.Count(); i++) {
        if (lent[i]->UnitId != unitId || lent[i]->Position != position)
            continue;
        // The wait must be over by at least a second; at exactly the interval he is still refused.
        if (lent[i]->DispatchStartTime + setting.DispatchInterval >= visit.time)
            throw Refusal("This character can't come back yet.");
        // Reckoned before the entry goes, since it needs its start and count.
        Earnings earned = EarnedBy(*lent[i]);
        lent.RemoveAt(i);
        // Old uses go as well, or they would be paid again when the character is next lent.
        uses.RemoveAll([unitId](int used) { return used == unitId; });
        Save();
        return earned;
    }
    // The same request sent twice ends here, so the gold is paid once.
    throw Refusal("This character is back already.");
}

int LentUnits::ReturnAll()
{
    constexpr int FROM_THE_CLAN = 7, GOLD = 94002;
    int presents = 0;
    // Doesn't ask whether DispatchInterval is over, unlike TakeBack. The bonus is the one CatchUp
    // set when this object was made, and each character with earnings makes a present of its own.
    for (const Shared<UnitDataForClanMember>& one : lent)
        if (one->CurrentDispatchBonus > 0) {
            Presents::Add(visit, {.Id = GOLD, .Type = eInventoryType::Gold, .Count = one->CurrentDispatchBonus},
                          FROM_THE_CLAN);
            presents++;
        }
    // All come back, also those that have earned nothing.
    lent.Clear();
    uses.Clear();
    Save();
    return presents;
}

void LentUnits::Save() { visit.player.Write(LentBooks{lent, uses}); }
