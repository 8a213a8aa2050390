#include "server/TowerClears.h"

#include "core/util/Cryptographer.h"
#include "data/UnitRecords.h"
#include "engine/base/Json.h"
#include "server/Api.h"
#include "server/ServerTables.h"
#include "server/UnitBook.h"

FIELDS(TowerClears::Battle, seed, isAuto, party, states)

namespace {

struct Fought {
    void Fields(FieldList& list);

    List<TowerClears::Battle> battles;
};

class Archive : ServerTables {
public:
    explicit Archive(Visit& visit) : ServerTables(visit.players.database), viewerId(visit.player.viewerId)
    {
        Do("CREATE TABLE IF NOT EXISTS tower_clear (enc_key TEXT PRIMARY KEY, quest_id INTEGER, viewer_id INTEGER,"
           " team_level INTEGER, is_auto INTEGER, shown TEXT, fought TEXT, UNIQUE (quest_id, viewer_id))",
           {});
    }

    // Of each player the last clear of a floor, and of a floor only the newest ones
    void Add(int questId, const TowerReplaySummary& shown, bool isAuto, const Fought& fought)
    {
        constexpr int CLEARS_OF_A_FLOOR = 30;
        Do("INSERT OR REPLACE INTO tower_clear VALUES (?, ?, ?, ?, ?, ?, ?)",
           {shown.EncKey, questId, viewerId, shown.TeamLevel, isAuto, ToJson(shown), ToJson(fought)});
        Do("DELETE FROM tower_clear WHERE quest_id = ? AND rowid NOT IN"
           " (SELECT rowid FROM tower_clear WHERE quest_id = ? ORDER BY rowid DESC LIMIT ?)",
           {questId, questId, CLEARS_OF_A_FLOOR});
    }

private:
    int viewerId;
};

}

FIELDS(Fought, battles)

static TowerReplayPartyInfo Describe(const TowerClears::Battle& battle)
{
    TowerReplayPartyInfo party;
    UnitBook book;
    for (const Shared<UnitData>& unit : battle.party) {
        party.Power += book.PowerOf(*unit);
        party.UnitInfo.Add(MakeShared<ReplayUnitDataForView>(ReplayUnitDataForView{
            unit->Id, unit->UnitLevel, unit->UnitRarity, unit->PromotionLevel, unit->SkinData, unit->UniqueEquipSlot}));
    }
    return party;
}

void TowerClears::Keep(Visit& visit, int questId, const List<Battle>& battles)
{
    if (battles.IsEmpty() || battles.Count() > MOST_BATTLES)
        return;
    TowerReplaySummary shown{.TeamLevel = visit.player.Read<Profile>().userInfo.TeamLevel,
                             .WinParty = battles.Count(),
                             .EncKey = Cryptographer::generateGuid(),
                             .PartyList = {}};
    bool isAuto = true;
    for (const Battle& battle : battles) {
        shown.PartyList.Add(Describe(battle));
        isAuto &= battle.isAuto;
    }
    Archive(visit).Add(questId, shown, isAuto, {battles});
}
