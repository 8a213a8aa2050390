/*
 * Works out what a player brings to co-op quests and what he has left for the day, from what was
 * read of him. Only CountWin changes anything: it updates coopRecord and writes it back to the
 * player. It and ChallengesLeft must agree on what a day is, so both go by DayOf.
 */
#include "server/CoopPlayer.h"

#include "data/CoopRecords.h"
#include "server/Days.h"
#include "server/UnitBook.h"

namespace {

// Holds just the one field to write, so a win doesn't write back units or items that were read
// earlier.
struct Memory {
    void Fields(FieldList& list);

    CoopPlayer::Record coopRecord;
};

}

FIELDS(Memory, coopRecord)
FIELDS(CoopPlayer::Record, cleared, day, wins)
FIELDS(CoopPlayer, userInfo, unitList, deckList, readStoryIds, questList, itemList, iniSetting, Optional(coopRecord))

CoopMemberUnit CoopPlayer::Party() const
{
    CoopMemberUnit party{viewerId, {}};
    UnitBook book;
    for (const DeckData& deck : deckList) {
        if (deck.DeckNumber != ePartyType::COOP)
            continue;
        for (int unitId : deck.UnitIds())
            for (const Shared<UnitData>& unit : unitList)
                if (unit->Id == unitId) {
                    // The bonus is set on the copy in the party; the unit in unitList stays as it
                    // was.
                    party.UnitList.Add(*unit);
                    party.UnitList.Last().BonusParam = book.BonusOf(unitId, readStoryIds);
                }
    }
    return party;
}

int CoopPlayer::Tickets() const
{
    for (const InventoryInfo& item : itemList)
        if (item.Id == TICKET)
            return item.Stock;
    return 0;
}

int CoopPlayer::ChallengesLeft(int64_t now) const
{
    // Wins of another day don't count. With a limit of 3 and 2 wins today 1 is left, and tomorrow
    // it is 3 again without anything being reset.
    int wins = coopRecord.day == DayOf(now) ? coopRecord.wins : 0;
    return std::max(0, iniSetting.CoopSetting->ChallengeCountLimit - wins);
}

void CoopPlayer::CountWin(Player& player, int questId, int64_t now)
{
    // The day must be compared before it is overwritten below, or old wins would count on.
    coopRecord.wins = coopRecord.day == DayOf(now) ? coopRecord.wins + 1 : 1;
    coopRecord.day = DayOf(now);
    coopRecord.cleared.AddIfNoContains(questId);
    player.Write(Memory{coopRecord});
}
