// The card that a clan's leader makes of it. All of its members see it.
#include "data/UnitData.h"
#include "engine/base/Json.h"
#include "engine/text/Unicode.h"
#include "outgame/profilecard/ClanCardRequests.h"
#include "server/ClanBattle.h"
#include "server/ClanRivals.h"
#include "server/Clans.h"

namespace {

// The part of the player's data that Store reads to learn which characters he has.
struct CardMaker {
    void Fields(FieldList& list);

    List<Shared<UnitData>> unitList;
};

// One visitor's way to the card of his own clan. The clan comes from the role check in the
// constructor and not from a request, so Stored, Store and Describe can rely on a clan id that
// Require has answered for this visitor.
class ClanCard : ServerTables {
public:
    ClanCard(Visit& visit, eClanRole least);

    Shared<ClanProfileCardSetting> Stored();   // empty before there is one
    void Store(const ClanProfileCardSetting& card);
    Shared<ClanProfileCardClanInfo> Describe();

private:
    void AddRecord(ClanProfileCardClanInfo& info);

    Visit& visit;
    MasterBook book;
    Clans clans;
    // Must stay below clans: members are set up in the order of their declaration, and this one is
    // the answer of clans.Require.
    const int clanId;
};

}

FIELDS(CardMaker, unitList)

ClanCard::ClanCard(Visit& visit, eClanRole least)
    : ServerTables(visit.players.database), visit(visit), clans(visit), clanId(clans.Require(least))
{
}

Shared<ClanProfileCardSetting> ClanCard::Stored()
{
    PreparedQuery row = Ask("SELECT card FROM clan_card WHERE clan_id = ?", {clanId});
    auto card = MakeShared<ClanProfileCardSetting>();
    // Without a row, && stops before GetText is called. A text that FromJson can't read counts as
    // no card too, and the caller gets null in both cases.
    return row.Step() && FromJson(row.GetText(0), *card) ? card : nullptr;
}

// A leader may keep the character that the one before him has chosen.
void ClanCard::Store(const ClanProfileCardSetting& card)
{
    constexpr int LONGEST_COMMENT = 25, LONGEST_REQUIREMENT = 150;
    if (!card.dispStatus)
        throw Refusal("This is no card.");
    if (!book.NumberOf("SELECT count(*) FROM profile_card_design WHERE id = ", card.background))
        throw Refusal("There is no such design.");
    Shared<ClanProfileCardSetting> old = Stored();
    // The stored card has to be read before the new one replaces it. A character that is on it
    // passes here even if the loop below doesn't find it among the visitor's own.
    bool isKnown = old && old->unitId == card.unitId;
    for (const Shared<UnitData>& unit : visit.player.Read<CardMaker>().unitList)
        isKnown |= unit->Id == card.unitId;
    if (!isKnown)
        throw Refusal("You don't know this character yet.");
    // With 25 as the limit, a comment of 25 letters passes and one of 26 is refused.
    if (Utf16Length(card.comment) > LONGEST_COMMENT || Utf16Length(card.inviteComment) > LONGEST_REQUIREMENT)
        throw Refusal("These are too many words for a card.");
    Clans::RequirePlainText(card.comment);
    Clans::RequirePlainText(card.inviteComment);
    // Reached only when no check above has thrown, so a refused card leaves the stored one as it
    // was.
    Do("INSERT OR REPLACE INTO clan_card VALUES (?, ?)", {clanId, ToJson(card)});
}

Shared<ClanProfileCardClanInfo> ClanCard::Describe()
{
    Shared<ClanInfo> clan = clans.Describe(clanId);
    // This has to come before the copying below, since the ranks are written into the same shared
    // object.
    ClanBattle(visit).AddRanks({clan});
    auto info = MakeShared<ClanProfileCardClanInfo>();
    info->ClanName = clan->ClanName;
    info->GradeRank = clan->GradeRank;
    info->MemberNum = clan->MemberNum;
    info->JoinCondition = static_cast<int>(clan->JoinCondition);
    info->Activity = static_cast<int>(clan->Activity);
    // Level first gathers the sum over the members and then becomes their average. The max below
    // keeps a member count of 0 from being a divisor.
    for (int viewerId : clans.MembersOf(clanId))
        info->Level += clans.Describe(viewerId, eClanRole::MEMBER).Level;
    info->Level /= std::max(1, clan->MemberNum);
    AddRecord(*info);
    return info;
}

// The last period that is over and in which it has fought
void ClanCard::AddRecord(ClanProfileCardClanInfo& info)
{
    // Newest first, so the loop below meets the latest period first. One that is still running has
    // its end ahead and is left out.
    Query periods = book.master.Query("SELECT clan_battle_id, period FROM clan_battle_period WHERE end_time < " +
                                      MasterBook::Date(visit.time) + " ORDER BY end_time DESC");
    int fights = NumberOf("SELECT COUNT(*) FROM clan_battle_fight WHERE clan_id = ?", {clanId});
    // Ends at the first period that gives a rank. A clan that has never fought doesn't look at a
    // single period and keeps rank 0.
    while (fights > 0 && info.Rank == 0 && periods.Step()) {
        int battle = periods.GetInt(0), period = periods.GetInt(1);
        // Without fights in this period the SUM is NULL, and with nothing but zero scores the
        // comparison gives 0. Both are passed over.
        if (!NumberOf("SELECT SUM(score) > 0 FROM clan_battle_fight WHERE clan_id = ? AND battle_id = ? AND period = ?",
                      {clanId, battle, period}))
            continue;
        info.ClanBattleId = battle;
        info.Period = period;
        // If the standing doesn't list the clan, Rank stays 0 and the loop goes on to an older
        // period.
        for (const ClanScore& clan : ClanRivals::Standing(visit.players.database, book, battle, period, visit.time, clanId))
            if (clan.clanId == clanId)
                info.Rank = clan.rank;
    }
}

static ProfileMakerGetClanProfileReceiveParam GetClanProfile(Visit& visit, const ProfileMakerGetClanProfilePostParam&)
{
    ClanCard card(visit, eClanRole::MEMBER);
    ProfileMakerGetClanProfileReceiveParam answer;
    answer.Profile = card.Stored();
    answer.Clan = card.Describe();
    return answer;
}

// The profile may be missing from the request, so it is checked before it is dereferenced. The
// temporary ClanCard asks for the leader's role in its constructor, before Store runs.
static void SetClanProfile(Visit& visit, const ProfileMakerSetClanProfilePostParam& request)
{
    if (!request.profile)
        throw Refusal("This is no card.");
    ClanCard(visit, eClanRole::LEADER).Store(*request.profile);
}

void AddClanCardAnswers(Api& api)
{
    api.Add("profile_maker/get_clan_profile", GetClanProfile);
    api.Add("profile_maker/set_clan_profile", SetClanProfile);
}
