// The card that a player makes of himself.
#include "data/UnitData.h"
#include "engine/text/Unicode.h"
#include "outgame/profilecard/ProfileCardRequests.h"
#include "server/Api.h"
#include "server/Arena.h"
#include "server/ClanBattle.h"
#include "server/Tower.h"
#include "server/UnitBook.h"

namespace {

// What the handlers read of a player. It is never written back, so the bonuses that GetMyProfile
// puts on the units stay out of the stored record.
struct CardOwner {
    void Fields(FieldList& list);
    List<int> Emblems() const;
    List<int> Units() const;

    ::UserInfo userInfo;
    ::UserClan userClan;
    List<UserEmblem> userEmblemList;
    List<Shared<UnitData>> unitList;
    List<int> readStoryIds;
};

// Kept apart from CardOwner so that saving a card writes this field alone. It is optional: a
// player who hasn't saved a card yet has a null profileCard.
struct CardCase {
    void Fields(FieldList& list);

    Shared<MyProfileCardSetting> profileCard;
};

}

FIELDS(CardOwner, userInfo, userClan, Optional(userEmblemList), unitList, readStoryIds)
FIELDS(CardCase, Optional(profileCard))

List<int> CardOwner::Emblems() const
{
    List<int> ids;
    for (const UserEmblem& emblem : userEmblemList)
        ids.Add(emblem.EmblemId);
    return ids;
}

List<int> CardOwner::Units() const
{
    List<int> ids;
    for (const Shared<UnitData>& unit : unitList)
        ids.Add(unit->Id);
    return ids;
}

// 0 stands for none, which is no mistake.
static bool Has(const List<int>& ids, int id) { return id == 0 || ids.Contains(id); }

// A count gives 0 for an unknown id, so a missing row needs no case of its own.
static bool IsDesign(MasterBook& book, int id)
{
    return book.NumberOf("SELECT count(*) FROM profile_card_design WHERE id = ", id) > 0;
}

// What has gone since he chose it isn't on the card any more.
static ProfileMakerGetMyProfileReceiveParam GetMyProfile(Visit& visit, const ProfileMakerGetMyProfilePostParam&)
{
    UnitBook book;
    auto owner = visit.player.Read<CardOwner>();
    ProfileMakerGetMyProfileReceiveParam answer;
    answer.Profile = visit.player.Read<CardCase>().profileCard;
    // A lost design falls back to 1 and not to 0, since a card needs a background, while 0 is a
    // valid choice for the emblem. Neither change is written back here.
    if (answer.Profile && !IsDesign(book, answer.Profile->Background))
        answer.Profile->Background = 1;
    if (answer.Profile && !Has(owner.Emblems(), answer.Profile->EmblemId))
        answer.Profile->EmblemId = 0;

    // The score is filled in for players without a card, too; only Profile may be null in the
    // answer.
    answer.Score = MakeShared<MyProfileCardScore>();
    DBProxy& database = visit.players.database;
    answer.Score->ArenaRank = Arena::RankOf(database, eArena::NORMAL, visit.player.viewerId);
    answer.Score->GrandArenaRank = Arena::RankOf(database, eArena::GRAND, visit.player.viewerId);
    std::tie(answer.Score->ClanBattleId, answer.Score->ClanBattleScore) = ClanBattle::RecordOf(visit);
    Tower::Record climb = Tower::RecordOf(visit, visit.player);
    answer.Score->TowerClearedFloorNum = climb.clearedFloor;
    answer.Score->TowerClearedExQuestCount = climb.exQuests;
    answer.Score->ClanId = owner.userClan.ClanId;
    answer.Score->EmblemIdList = owner.Emblems();
    // The bonus depends on the stories read and is set before PowerOf gets the unit, so that the
    // total agrees with the sum that the game shows.
    for (const Shared<UnitData>& unit : owner.unitList) {
        unit->BonusParam = book.BonusOf(unit->Id, owner.readStoryIds);
        answer.Score->TotalPower += book.PowerOf(*unit);
    }
    return answer;
}

static void SetMyProfile(Visit& visit, const ProfileMakerSetMyProfilePostParam& request)
{
    // Counted in UTF-16 units, not bytes: an accented letter such as é in one code point counts 1,
    // an emoji beyond the basic plane counts 2.
    constexpr int LONGEST_COMMENT = 75;
    MasterBook book;
    auto owner = visit.player.Read<CardOwner>();
    // Both pointers are checked before the card is used. A card without DispStatus is refused, so
    // none is stored that way.
    if (!request.profile || !request.profile->DispStatus)
        throw Refusal("This is no card.");
    const MyProfileCardSetting& card = *request.profile;
    if (!IsDesign(book, card.Background))
        throw Refusal("There is no such design.");
    // Has lets 0 pass, so a card may name no character and no emblem.
    if (!Has(owner.Units(), card.UnitId))
        throw Refusal("You don't know this character yet.");
    if (!Has(owner.Emblems(), card.EmblemId))
        throw Refusal("You haven't earned this emblem.");
    if (Utf16Length(card.Comment) > LONGEST_COMMENT)
        throw Refusal("These are too many words for a card.");
    // Comes after all the checks: a Refusal thrown above leaves the earlier card as it was. The
    // new card replaces the old one whole; nothing is merged.
    visit.player.Write(CardCase{request.profile});
}

void AddProfileCardAnswers(Api& api)
{
    api.Add("profile_maker/get_my_profile", GetMyProfile);
    api.Add("profile_maker/set_my_profile", SetMyProfile);
}
