/*
 * Gathers the units that clan members have offered and takes payment for one that goes along. Of
 * goes through the other members, matches each one's offers with the units he owns, and builds a
 * record with owner, bonus and health for those that fit the purpose. Rent takes the gold from the
 * player who asks and then counts the use for the owner. The small records at the top name the
 * parts of a player's data that are read for this.
 */
#include "server/Lenders.h"

#include "data/UnitData.h"
#include "player/InitSettingParameter.h"
#include "rules/SupportGold.h"
#include "server/ClanHelpSupport.h"
#include "server/Clans.h"
#include "server/Household.h"
#include "server/People.h"
#include "server/UnitBook.h"

namespace {

struct Lender {
    void Fields(FieldList& list);

    List<Shared<UnitData>> unitList;
    List<int> readStoryIds;
};

// The list is optional, so a player whose data has no offers can be read as well.
struct Offers {
    void Fields(FieldList& list);

    List<Shared<UnitDataForClanMember>> dispatchUnits;
};

struct Terms {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    InitSettingParameter iniSetting;
};

}

FIELDS(Lender, unitList, readStoryIds)
FIELDS(Offers, Optional(dispatchUnits))
FIELDS(Terms, userInfo, iniSetting)

static bool IsFor(Lenders::Purpose purpose, int position)
{
    // Positions up to LAST belong to the dungeon and those above it to the battles. Comparing the
    // two answers serves both purposes with one line.
    constexpr auto LAST = static_cast<int>(ClanDefine::eClanSupportMemberType::DUNGEON_SUPPORT_UNIT_2);
    return (position <= LAST) == (purpose == Lenders::Purpose::DUNGEON);
}

List<Shared<ClanDispatchUnit>> Lenders::Of(Visit& visit, Purpose purpose)
{
    List<Shared<ClanDispatchUnit>> lent;
    Clans clans(visit);
    UnitBook book;
    for (int viewerId : clans.MembersOf(clans.ClanOf(visit.player.viewerId))) {
        if (viewerId == visit.player.viewerId)
            continue;
        Player owner = *visit.players.FindByViewerId(viewerId);
        auto lender = owner.Read<Lender>();
        // An offer names its unit only by id. If the owner's list has no such unit, the offer adds
        // nothing.
        for (const Shared<UnitDataForClanMember>& offer : owner.Read<Offers>().dispatchUnits)
            for (const Shared<UnitData>& unit : lender.unitList)
                if (unit->Id == offer->UnitId && IsFor(purpose, offer->Position)) {
                    auto one = MakeShared<ClanDispatchUnit>();
                    one->OwnerViewerId = viewerId;
                    one->OwnerName = owner.Read<Profile>().userInfo.UserName;
                    one->Enable = 1;
                    // The bonus comes from the stories that the owner has read, not the borrower.
                    // It is set before HpOf gets the unit.
                    unit->BonusParam = book.BonusOf(unit->Id, lender.readStoryIds);   // of his owner
                    one->Hp = book.HpOf(*unit);
                    one->UnitData = unit;
                    lent.Add(one);
                }
    }
    return lent;
}

void Lenders::Rent(Visit& visit, const ClanDispatchUnit& unit)
{
    // The price depends on the borrower's own team level and the clan settings in his data.
    auto terms = visit.player.Read<Terms>();
    Household home(visit);
    home.PayGold(SupportGold::RentalCost(terms.userInfo.TeamLevel, *terms.iniSetting.ClanSetting));
    home.Save();

    ClanSupport::CountUse(visit, unit.OwnerViewerId, unit.UnitData->Id);
}
