/*
 * Answers for visits to other players' rooms and keeps the likes that pass between them. Making a
 * Guests moves the neighbours in and catches up on the likes they have given since the player last
 * asked; the public answers build on that. A neighbour's room is made up from his id and level,
 * while a player's comes from his House. Likes are rows in room_like whose coins are fixed when
 * the row is added. A row can be dated ahead, so what is told to the player is limited to the time
 * of the visit.
 */
#include "server/Guests.h"

#include "data/DeckRecords.h"
#include "data/UnitDataForView.h"
#include "engine/scene/Assets.h"
#include "modes/room/data/RoomConstants.h"
#include "server/Clans.h"
#include "server/Days.h"
#include "server/House.h"
#include "server/People.h"
#include "server/Rewards.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

// A room_like row holds both sides' coins; is_told stays 0 until the liked player has been told.
// In room_guest, visits counts the hosts chosen for a player, and neighbours_until is how far his
// neighbours' likes have been added.
static const char* const LIKE_TABLES = R"(
    CREATE TABLE IF NOT EXISTS room_like (
        viewer_id INTEGER, liked_id INTEGER, time INTEGER, given_coins INTEGER, liked_coins INTEGER, is_told INTEGER);
    CREATE INDEX IF NOT EXISTS likes_of_guest ON room_like (viewer_id, time);
    CREATE INDEX IF NOT EXISTS likes_of_host ON room_like (liked_id, time);
    CREATE TABLE IF NOT EXISTS room_guest (viewer_id INTEGER PRIMARY KEY, visits INTEGER, neighbours_until INTEGER);)";
static constexpr int COINS_OF_A_LIKE = 10, LIKES_WITH_COINS = 10;   // a day, each way

namespace {

// The part of a host's record that says who lives in his room.
struct Residents {
    void Fields(FieldList& list);

    List<DeckData> deckList;
    List<Shared<UnitData>> unitList;
};

}

FIELDS(Residents, deckList, unitList)

void Guests::MakeTables(DBProxy& database)
{
    if (!database.Exec(LIKE_TABLES))
        throw DatabaseError("can't keep likes: " + database.LastError());
}

Guests::Guests(Visit& visit) : visit(visit), self(visit.player.viewerId)
{
    // CatchUp picks its guests from the player table, so the neighbours have to be in there first.
    People::MoveIn(visit.players.database);
    CatchUp();
}

// As long as nobody has asked for other people there are none.
int Guests::CountNewLikes(Visit& visit)
{
    // Making a Guests would move the neighbours in. Without a row in room_guest this returns
    // before that, so a mere count doesn't bring them into being.
    if (!visit.players.database.Query("SELECT 1 FROM room_guest LIMIT 1").Step())
        return 0;
    Guests guests(visit);
    return guests.NumberOf("SELECT COUNT(*) FROM room_like WHERE liked_id = " + std::to_string(guests.self) +
                           " AND is_told = 0 AND time <= " + std::to_string(visit.time));
}

int Guests::NumberOf(const std::string& question) const
{
    Query row = visit.players.database.Query(question);
    // No row counts as 0, which ChooseHost and HostOf use as "nobody".
    return row.Step() ? row.GetInt(0) : 0;
}

std::string Guests::Today() const
{
    // Begins with AND, so it has to follow a condition. It ends at the visit's time, which leaves
    // out likes dated ahead.
    return " AND time BETWEEN " + std::to_string(BeginOfDay(visit.time)) + " AND " + std::to_string(visit.time);
}

bool Guests::HasLikedToday(int from, int to) const
{
    return NumberOf("SELECT COUNT(*) FROM room_like WHERE viewer_id = " + std::to_string(from) +
                    " AND liked_id = " + std::to_string(to) + Today()) > 0;
}

// The limit goes by the day of the like, not of the visit, as CatchUp adds past ones. Giver and
// host are counted apart and before the insertion: with 9 likes that day the next still brings 10
// coins, with 10 it brings none but is kept.
void Guests::AddLike(int from, int to, int64_t time)
{
    auto coins = [&](const std::string& column, int viewerId) {
        int before = NumberOf("SELECT COUNT(*) FROM room_like WHERE " + column + " = " + std::to_string(viewerId) +
                              " AND time >= " + std::to_string(BeginOfDay(time)));
        return std::to_string(before < LIKES_WITH_COINS ? COINS_OF_A_LIKE : 0);
    };
    visit.players.database.Exec("INSERT INTO room_like VALUES (" + std::to_string(from) + ", " + std::to_string(to) +
                                ", " + std::to_string(time) + ", " + coins("viewer_id", from) + ", " +
                                coins("liked_id", to) + ", 0);");
}

// Every few hours somebody of the neighbourhood looks in, and likes what he sees. Before the player first asks, these were
// the ones of the last day.
void Guests::CatchUp()
{
    constexpr int64_t OFTEN = 7 * TimeUtil::HOUR_SECOND;
    std::string row = std::to_string(self);
    DBProxy& database = visit.players.database;
    // A player who already has a row keeps it; a new one starts a day back.
    database.Exec("INSERT OR IGNORE INTO room_guest VALUES (" + row + ", 0, " +
                  std::to_string(visit.time - TimeUtil::DAY_SECOND) + ");");
    int64_t until = NumberOf("SELECT neighbours_until FROM room_guest WHERE viewer_id = " + row);
    // After a long absence a week is made up for at most, which is 168 hours / 7 = 24 likes.
    until = std::max(until, visit.time - 7 * TimeUtil::DAY_SECOND);
    // Likes fall on multiples of seven hours (25200 seconds), however often the player asks. The
    // first is the next multiple after until: 60000 gives (2 + 1) * 25200 = 75600, and 75600
    // itself gives 100800, so none is added twice.
    for (int64_t time = (until / OFTEN + 1) * OFTEN; time <= visit.time; time += OFTEN) {
        // The remainder shuffles the neighbours by id and period without chance, so a given period
        // has the same guest whenever it is worked out.
        Query neighbour = database.Query("SELECT viewer_id FROM player WHERE viewer_id BETWEEN 1 AND " +
                                         std::to_string(Players::FIRST_VIEWER_ID - 1) + " ORDER BY (viewer_id + " +
                                         std::to_string(time / OFTEN) + ") * 7919 % 1009 LIMIT 1");
        if (neighbour.Step())
            AddLike(neighbour.GetInt(0), self, time);
    }
    // Without this the next request would add the same likes again.
    database.Exec("UPDATE room_guest SET neighbours_until = " + std::to_string(visit.time) + " WHERE viewer_id = " + row +
                  ";");
}

// Everybody comes once before anybody comes again.
int Guests::ChooseHost()
{
    std::string others = " FROM player WHERE viewer_id > 0 AND viewer_id != " + std::to_string(self);
    int count = NumberOf("SELECT COUNT(*)" + others);
    // Read before it is raised, so the first visit has offset 0.
    int visits = NumberOf("SELECT visits FROM room_guest WHERE viewer_id = " + std::to_string(self));
    visit.players.database.Exec("UPDATE room_guest SET visits = visits + 1 WHERE viewer_id = " + std::to_string(self) +
                                ";");
    // Each player has a fixed order of hosts, with ties settled by id, and goes one further per
    // visit. With 12 others, visits 0 to 11 reach them all and 12 begins again. If there are none,
    // max avoids a division by zero and the result is 0, which HostOf refuses.
    return NumberOf("SELECT viewer_id" + others + " ORDER BY (viewer_id + " + std::to_string(self) +
                    ") * 7919 % 1009, viewer_id LIMIT 1 OFFSET " + std::to_string(visits % std::max(count, 1)));
}

// Also refuses the player himself, so callers that go through a list of ids must leave him out.
Player Guests::HostOf(int viewerId) const
{
    std::optional<Player> host = visit.players.FindByViewerId(viewerId);
    if (viewerId <= 0 || viewerId == self || !host)
        throw Refusal("Nobody lives there.");
    return *host;
}

RoomUserInfo Guests::Describe(const Player& player) const
{
    constexpr int OLD_FRIENDS = 3;   // for each level: who liked this room before the player came to this world
    People::Portrait portrait = People::PortraitOf(player);
    RoomUserInfo info;
    info.ViewerId = player.viewerId;
    info.Name = portrait.user.UserName;
    info.Comment = portrait.user.UserComment;
    info.TeamLevel = portrait.user.TeamLevel;
    info.TodayLikeFlag = HasLikedToday(self, player.viewerId);
    // Neighbours start with three likes per level: one of level 39 has 117 besides those in the
    // table.
    info.TotalLiked =
        NumberOf("SELECT COUNT(*) FROM room_like WHERE liked_id = " + std::to_string(player.viewerId) +
                 " AND time <= " + std::to_string(visit.time)) +
        (People::IsOneOfThem(player.viewerId) ? portrait.user.TeamLevel * OLD_FRIENDS : 0);
    // Without a favourite an empty view is sent, so the pointer is set either way.
    info.FavoriteUnit = portrait.favorite ? portrait.favorite : MakeShared<UnitDataForView>();
    info.Emblem = portrait.user.Emblem;
    return info;
}

// How the neighbours live is written in content/people/floors.json. They have added a floor now and then.
static void Furnish(const Player& player, RoomVisitReceiveParam& answer)
{
    constexpr int MOST_FLOORS = 3, LEVELS_OF_A_FLOOR = 20;
    // Level 39 gives 1 + 1 = 2 floors; level 60 would give 4 and is cut to 3.
    int floors = std::min(1 + answer.RoomUserInfo->TeamLevel / LEVELS_OF_A_FLOOR, MOST_FLOORS);
    // Read once, at the first visit to a neighbour, so later changes to the file need a restart.
    // The last two arguments make bad JSON throw and allow comments in it.
    static const json KINDS =
        json::parse(Assets::ReadFile(Assets::ContentFolder() + "/people/floors.json"), nullptr, true, true);
    int serialId = 0;
    // The layout refers to things by serial number, so whatever is placed must get its number here
    // to be in the list as well.
    auto have = [&](int itemId) {
        answer.UserRoomItemList.Add({.SerialId = ++serialId, .RoomItemId = itemId, .RoomItemLevel = 1});
        return serialId;
    };
    answer.RoomLayout = MakeShared<RoomWholeLayout>();
    answer.RoomLayout->backgroundTheme = have(static_cast<int>(eRoomItemDefaultThemeId::Bg));
    for (int i = 0; i < floors; i++) {
        // Follows from the id and the floor alone, so a neighbour's furniture is the same at every
        // visit.
        size_t number = player.viewerId + i * 4;
        const json& kind = KINDS[number % KINDS.size()];
        // Every other round through the kinds takes the colours of the next one. If there were
        // five, numbers 3 and 8 would share the furniture of kind 3, but 8 would have the colours
        // of (8 + 1) % 5 = 4.
        const json& colours = KINDS[(number + number / KINDS.size() % 2) % KINDS.size()];   // two have the same floor
        RoomFloorLayout floor;
        floor.theme = MakeShared<RoomTheme>();
        floor.theme->floorTheme = have(colours["floor"]);
        floor.theme->wallTheme = have(colours["wall"]);
        // An item is written as id, x, y and, if it is turned, a direction; without one it gets 0.
        for (const json& item : kind["items"])
            floor.floor.Add({have(item[0]), item.size() > 3 ? item[3].get<int>() : 0, item[1], item[2]});
        for (const json& picture : kind["pictures"]) {
            bool isLeft = picture[1] < RoomDefine::MAP_DATA_LENGTH;
            floor.wall.Add({have(picture[0]), isLeft, picture[1], picture[2]});
        }
        answer.RoomLayout->floorLayout.Add(floor);
    }
}

static Shared<DeckListDataForView> PartyOf(int floor, const List<Shared<UnitData>>& units)
{
    auto party = MakeShared<DeckListDataForView>();
    party->DeckNumber = static_cast<int>(ePartyType::ROOM_GROUND_FLOOR) + floor;
    for (const Shared<UnitData>& unit : units)
        party->DeckDataForView.Add(unit->CreateUnitDataForView());
    return party;
}

// Neighbours have few characters, which share the floors; players have said who lives where.
static List<Shared<UnitData>> LivingOn(int floor, int floors, const Residents& residents, bool isNeighbour)
{
    List<Shared<UnitData>> units;
    if (isNeighbour) {
        // Deals the characters out in turn: with two floors, the lower gets numbers 0, 2, 4 and
        // the upper 1, 3, 5.
        for (int i = floor; i < residents.unitList.Count(); i += floors)
            units.Add(residents.unitList[i]);
        return units;
    }
    // Keeps the order of the party. An id without a unit in the list is passed over.
    for (const DeckData& deck : residents.deckList)
        if (static_cast<int>(deck.DeckNumber) == static_cast<int>(ePartyType::ROOM_GROUND_FLOOR) + floor)
            for (int unitId : deck.UnitIds())
                for (const Shared<UnitData>& unit : residents.unitList)
                    if (unit->Id == unitId)
                        units.Add(unit);
    return units;
}

// His store is nobody's business.
static void ShowHouse(Visit there, RoomVisitReceiveParam& answer)
{
    // The visit passed in has the host as its player, so House shows his room and not the guest's.
    // Of his things only those in use are passed on.
    House house(there);
    RoomStartReceiveParam own = house.Show();
    answer.RoomLayout = own.RoomLayout;
    for (const RoomUserItem& item : own.UserRoomItemList)
        if (house.IsInUse(item.SerialId))
            answer.UserRoomItemList.Add(item);
}

RoomVisitReceiveParam Guests::Enter(int viewerId)
{
    Player host = HostOf(viewerId == 0 ? ChooseHost() : viewerId);
    bool isNeighbour = People::IsOneOfThem(host.viewerId);
    RoomVisitReceiveParam answer;
    // Has to come before Furnish, which takes the level from it to count the floors.
    answer.RoomUserInfo = MakeShared<RoomUserInfo>(Describe(host));
    if (isNeighbour)
        Furnish(host, answer);
    else
        ShowHouse({host, visit.players, visit.downloads, visit.store, visit.lobbies, visit.time}, answer);
    auto residents = host.Read<Residents>();
    int floors = answer.RoomLayout->floorLayout.Count();
    // A floor where nobody lives still gets its empty party, so parties and floors match by
    // position.
    for (int floor = 0; floor < floors; floor++)
        answer.DeckList.Add(PartyOf(floor, LivingOn(floor, floors, residents, isNeighbour)));
    answer.UnreadCount = CountNewLikes(visit);
    return answer;
}

InventoryInfo Guests::GiveCoins(int count)
{
    InventoryInfo coins = Rewards::Coins(eCurrencyId::RoomCoin);
    // Cut to what the player has room for. If that is nothing, nothing is given, but the entry
    // still goes back with the current stock.
    coins.Count = coins.Received = std::min(Rewards::RoomFor(visit.player, coins), count);
    if (coins.Count > 0)
        Rewards::Give(visit.player, coins);
    coins.Stock = Rewards::StockOf(visit.player, coins);
    return coins;
}

// A neighbour returns the visit soon.
RoomLikeReceiveParam Guests::Like(int viewerId)
{
    constexpr int SECONDS_TO_LIKE_BACK = 30;
    Player host = HostOf(viewerId);
    if (HasLikedToday(self, viewerId))
        throw Refusal("You have liked this room today.");
    AddLike(self, viewerId, visit.time);
    // Dated ahead, so it stays hidden until its time has come. A neighbour who has already liked
    // the player today doesn't do so again.
    if (People::IsOneOfThem(viewerId) && !HasLikedToday(viewerId, self))
        AddLike(viewerId, self, visit.time + SECONDS_TO_LIKE_BACK);

    RoomLikeReceiveParam answer;
    answer.LikeHistory = Likes("viewer_id", "liked_id");
    answer.TotalLike = NumberOf("SELECT COUNT(*) FROM room_like WHERE viewer_id = " + std::to_string(self));
    answer.DailyLike = NumberOf("SELECT COUNT(*) FROM room_like WHERE viewer_id = " + std::to_string(self) + Today());
    answer.RoomUserInfo = MakeShared<RoomUserInfo>(Describe(host));
    // The newest like comes first, and of equal times the one added last, so entry 0 is the like
    // just given. Past the daily limit its reward is 0 and no entry is added.
    if (int coins = answer.LikeHistory[0].LikeReward; coins > 0)
        answer.RewardList.Add(GiveCoins(coins));
    return answer;
}

// The first name is the column that holds the player, the second the one with the other side. The
// coins are those of the player's own side.
List<RoomUserInfo> Guests::Likes(const std::string& who, const std::string& whom) const
{
    std::string coins = who == "viewer_id" ? "given_coins" : "liked_coins";
    Query rows = visit.players.database.Query("SELECT " + whom + ", time, " + coins + " FROM room_like WHERE " + who +
                                              " = " + std::to_string(self) + " AND time <= " +
                                              std::to_string(visit.time) + " ORDER BY time DESC, rowid DESC LIMIT 30");
    List<RoomUserInfo> likes;
    while (rows.Step())
        if (std::optional<Player> player = visit.players.FindByViewerId(rows.GetInt(0))) {
            RoomUserInfo info = Describe(*player);
            info.LikeTime = static_cast<int64_t>(rows.GetDouble(1));
            info.LikeReward = rows.GetInt(2);
            likes.Add(info);
        }
    return likes;
}

RoomLikeHistoryReceiveParam Guests::TakeLikes()
{
    // Shared by the count and the sum, so that both speak of the same likes.
    std::string own = std::to_string(self), unread = " FROM room_like WHERE is_told = 0 AND liked_id = " + own +
                                                     " AND time <= " + std::to_string(visit.time);
    RoomLikeHistoryReceiveParam answer;
    answer.TotalLike = NumberOf("SELECT COUNT(*) FROM room_like WHERE viewer_id = " + own);
    answer.TodayLikeCount = NumberOf("SELECT COUNT(*) FROM room_like WHERE viewer_id = " + own + Today());
    answer.TotalBeLiked = NumberOf("SELECT COUNT(*) FROM room_like WHERE liked_id = " + own + " AND time <= " +
                                   std::to_string(visit.time));
    answer.TodayBeLikedCount = NumberOf("SELECT COUNT(*) FROM room_like WHERE liked_id = " + own + Today());
    answer.LikeHistory = Likes("viewer_id", "liked_id");
    answer.BeLikedHistory = Likes("liked_id", "viewer_id");
    answer.UnreadCount = NumberOf("SELECT COUNT(*)" + unread);
    if (int coins = NumberOf("SELECT SUM(liked_coins)" + unread); coins > 0)
        answer.RewardList.Add(GiveCoins(coins));
    // Comes last, since the questions above look for likes not yet told. The time limit leaves a
    // like dated ahead untold, to be reported and paid once it is due.
    visit.players.database.Exec("UPDATE room_like SET is_told = 1 WHERE liked_id = " + own + " AND time <= " +
                                std::to_string(visit.time) + ";");
    return answer;
}

List<RoomUserInfo> Guests::ClanMembers()
{
    Clans clans(visit);
    List<RoomUserInfo> members;
    // A clan id of 0 means no clan and gives an empty list. The player is left out because HostOf
    // would refuse him, and with him the whole answer.
    if (int clanId = clans.ClanOf(self))
        for (int viewerId : clans.MembersOf(clanId))
            if (viewerId != self)
                members.Add(Describe(HostOf(viewerId)));
    return members;
}
