/*
 * Runs requests for equipment on two tables, one for requests and one for gifts. Ask posts a chat
 * message and uses its id as the key; Give takes pieces out of the giver's stock and adds a gift
 * row; Take sums the rows not yet taken, marks them and leaves it to the caller to hand the pieces
 * out. How full a request is gets summed from the gift rows each time, so there is no counter to
 * keep in step. News and TellAtHome read the same rows to tell the asker what has come.
 */
#include "server/ClanHelpEquipment.h"

#include "outgame/home/HomeRequests.h"
#include "player/InitSettingParameter.h"
#include "server/ClanChatBook.h"
#include "server/Clans.h"
#include "server/Days.h"
#include "server/MasterBook.h"
#include "server/Presents.h"
#include "server/Rewards.h"

// A message id is unique only within its clan, hence the double key. Gifts have no key: one giver
// may have several rows for a request, and readers must sum them. is_told and is_taken are
// separate, since he can hear of a gift long before he fetches it. The indexes serve the sums for
// one request and for one player's day.
static const char* const EQUIPMENT_TABLES = R"(
    CREATE TABLE IF NOT EXISTS clan_equipment (
        clan_id INTEGER, message_id INTEGER, viewer_id INTEGER, equip_id INTEGER, num INTEGER, time INTEGER,
        is_seen INTEGER DEFAULT 0,
        PRIMARY KEY (clan_id, message_id)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS clan_gift (
        clan_id INTEGER, message_id INTEGER, viewer_id INTEGER, num INTEGER, time INTEGER,
        is_told INTEGER DEFAULT 0, is_taken INTEGER DEFAULT 0);
    CREATE INDEX IF NOT EXISTS gifts_for_request ON clan_gift (clan_id, message_id);
    CREATE INDEX IF NOT EXISTS gifts_of_player ON clan_gift (viewer_id, time);)";

namespace {

// The part of a player's record that Ask reads and writes back; StocksFor only reads it.
struct Asker {
    void Fields(FieldList& list);

    ::UserClan userClan;
    List<InventoryInfo> userEquip;
};
struct RequestRules {
    void Fields(FieldList& list);
    InitSettingParameter iniSetting;
};
// What home shows. Both marks are optional, and null means there is nothing to mark.
struct HomeNews {
    void Fields(FieldList& list);

    Shared<::UnreadMessageList> unreadMessageList;
    Shared<EquipRequests> newEquipDonation;
    ::UserClan userClan;
};

}

FIELDS(Asker, userClan, userEquip)
FIELDS(RequestRules, iniSetting)
FIELDS(HomeNews, Optional(unreadMessageList), Optional(newEquipDonation), userClan)

void EquipmentRequests::MakeTables(DBProxy& database)
{
    if (!database.Exec(EQUIPMENT_TABLES))
        throw DatabaseError("can't keep what clans ask for: " + database.LastError());
}

// The clan id is taken as given, so callers check membership first. The interval comes from the
// visiting player's settings and applies to the requests of others too.
EquipmentRequests::EquipmentRequests(Visit& visit, int clanId)
    : ServerTables(visit.players.database), visit(visit), clanId(clanId), self(visit.player.viewerId),
      interval(visit.player.Read<RequestRules>().iniSetting.ClanSetting->EquipmentRequestInterval)
{
}

void EquipmentRequests::TellAtHome(Visit& visit, int firstUnread)
{
    auto told = visit.player.Read<HomeNews>();
    // Starts with both marks empty, so those from the last visit vanish unless they are set again
    // below.
    HomeNews news{nullptr, nullptr, told.userClan};
    if (int clanId = told.userClan.ClanId) {
        ClanChatBook chat(visit, clanId);
        // Must run before the requests are read, so that what the others did meanwhile is in the
        // tables.
        chat.CatchUp();
        EquipmentRequests requests(visit, clanId);
        news.userClan.DonationNum = requests.GivenToday();
        news.unreadMessageList = MakeShared<UnreadMessageList>();
        for (const Request& request : requests.Open())
            if (request.messageId >= firstUnread)
                news.unreadMessageList->EquipRequests.Add(requests.Describe(request.messageId));
        // LatestOwn is 0 when he has never asked here; no gift belongs to that id, so no mark is
        // set.
        int own = requests.LatestOwn();
        if (requests.NumberOf("SELECT COUNT(*) FROM clan_gift WHERE clan_id = ? AND message_id = ? AND is_taken = 0",
                              {clanId, own}))
            news.newEquipDonation = MakeShared<EquipRequests>(requests.Describe(own));
    } else if (!told.unreadMessageList && !told.newEquipDonation) {
        // Outside a clan there is something to write only if old marks must go.
        return;
    }
    visit.player.Write(news);
}

EquipmentRequests::Limits EquipmentRequests::LimitsOf(const Player& player)
{
    // Takes the nearest row at or above the player's level: with rows for 30 and 60, level 45 uses
    // the one for 60. Above the last row all limits are 0, and Give then refuses any count.
    Query row = MasterBook().master.Query("SELECT donation_num_once, donation_num_daily, request_num_once"
                                          " FROM equipment_donation WHERE team_level >= " +
                                          std::to_string(player.Read<Profile>().userInfo.TeamLevel) +
                                          " ORDER BY team_level LIMIT 1");
    return row.Step() ? Limits{row.GetInt(0), row.GetInt(1), row.GetInt(2)} : Limits{};
}

std::optional<EquipmentRequests::Request> EquipmentRequests::Find(int messageId)
{
    // The columns stand in the order of Request's fields, which are filled by position. The clan
    // is part of the search, so a message id from another clan finds nothing.
    PreparedQuery row = ServerTables::Ask("SELECT message_id, viewer_id, equip_id, num, time FROM clan_equipment"
                                    " WHERE clan_id = ? AND message_id = ?",
                                    {clanId, messageId});
    if (!row.Step())
        return std::nullopt;
    return Request{row.GetInt(0), row.GetInt(1), row.GetInt(2), row.GetInt(3), row.GetInt(4)};
}

List<EquipmentRequests::Request> EquipmentRequests::Open()
{
    List<Request> open;
    // The query drops requests that are too old, with the same inclusive limit as IsOpen; IsOpen
    // then drops the full ones. Find can be used unasked, because the ids were just read from the
    // same table.
    for (int id : NumbersOf("SELECT message_id FROM clan_equipment WHERE clan_id = ? AND time >= ? ORDER BY message_id",
                            {clanId, visit.time - interval}))
        if (auto request = Find(id); IsOpen(*request))
            open.Add(*request);
    return open;
}

int EquipmentRequests::GivenTo(int messageId)
{
    return NumberOf("SELECT SUM(num) FROM clan_gift WHERE clan_id = ? AND message_id = ?", {clanId, messageId});
}

int EquipmentRequests::GivenTo(int messageId, int viewerId)
{
    return NumberOf("SELECT SUM(num) FROM clan_gift WHERE clan_id = ? AND message_id = ? AND viewer_id = ?",
                    {clanId, messageId, viewerId});
}

bool EquipmentRequests::IsOpen(const Request& request)
{
    // The last second still counts: asked at 1000 with an interval of 28800, a request is open at
    // 29800 and over at 29801. Taken gifts still count as given, so fetching pieces doesn't make
    // room for more.
    return request.time + interval >= visit.time && GivenTo(request.messageId) < request.num;
}

int EquipmentRequests::GivenToday()
{
    // There is no clan in this sum, so changing clans doesn't renew the daily limit.
    return NumberOf("SELECT SUM(num) FROM clan_gift WHERE viewer_id = ? AND time >= ?",
                    {self, BeginOfDay(visit.time)});
}

static bool HasEverHad(const List<InventoryInfo>& stocks, int equipId)
{
    // A stock of 0 is enough; what matters is that there is an entry.
    for (const InventoryInfo& stock : stocks)
        if (stock.Id == equipId)
            return true;
    return false;
}

void EquipmentRequests::Ask(int equipId)
{
    auto asker = visit.player.Read<Asker>();
    if (MasterBook().NumberOf("SELECT enable_donation FROM equipment_data WHERE equipment_id = ", equipId) < 1 ||
        !HasEverHad(asker.userEquip, equipId))
        throw Refusal("Nobody can be asked for this.");
    // Uses >= because IsOpen includes the last second, so his old request is over before a new one
    // starts. A request that was filled early doesn't shorten the wait.
    if (asker.userClan.LatestRequestTime + interval >= visit.time)
        throw Refusal(TOO_EARLY, "Your last request isn't over yet.");
    ClanChatBook chat(visit, clanId);
    // Lets the others act first, so their messages get their place before his.
    chat.CatchUp();
    int messageId = chat.Post(self, eClanChatMessageType::DONATION);
    // The message id ties the row to the chat. The number asked for is fixed now by his level and
    // doesn't grow with it.
    Add({messageId, self, equipId, LimitsOf(visit.player).request, visit.time});
    asker.userClan.LatestRequestTime = visit.time;
    visit.player.Write(asker);
}

void EquipmentRequests::Add(const Request& request)
{
    Do("INSERT INTO clan_equipment (clan_id, message_id, viewer_id, equip_id, num, time) VALUES (?, ?, ?, ?, ?, ?)",
       {clanId, request.messageId, request.viewerId, request.equipId, request.num, request.time});
}

void EquipmentRequests::Add(const Request& request, int viewerId, int count, int64_t time)
{
    // The time is passed in, because gifts of the others are entered later with the moment at
    // which they fell due.
    Do("INSERT INTO clan_gift (clan_id, message_id, viewer_id, num, time) VALUES (?, ?, ?, ?, ?)",
       {clanId, request.messageId, viewerId, count, time});
}

void EquipmentRequests::Give(int messageId, int count)
{
    std::optional<Request> request = Find(messageId);
    // Of 10 asked for and 8 given, 3 more are refused whole, not cut down to 2.
    if (!request || !IsOpen(*request) || count > request->num - GivenTo(messageId))
        throw Refusal("So many aren't needed any more.");
    if (request->viewerId == self)
        throw Refusal("You have asked for this yourself.");
    Limits limits = LimitsOf(visit.player);
    // The first limit holds for all his gifts to this request together: with a limit of 2, one
    // piece now leaves one for later.
    if (count < 1 || GivenTo(messageId, self) + count > limits.once || GivenToday() + count > limits.daily)
        throw Refusal("You can't give so many.");
    // Last of the checks, because it takes the pieces away as it answers; a refusal after it would
    // lose them. The row below then stands for them.
    if (!Rewards::Take(visit.player, {.Id = request->equipId, .Type = eInventoryType::Equip, .Count = count}))
        throw Refusal("You don't have so many.");
    Add(*request, self, count, visit.time);
}

EquipRequests EquipmentRequests::Describe(int messageId)
{
    EquipRequests told;
    // An unknown request gives back an untouched answer, not a refusal.
    std::optional<Request> request = Find(messageId);
    if (!request)
        return told;
    told.MessageId = messageId;
    told.EquipId = request->equipId;
    told.RequestNum = request->num;
    told.DonationNum = GivenTo(messageId);
    told.UserDonationNum = GivenTo(messageId, self);
    told.IsFinishChecked = NumberOf("SELECT is_seen FROM clan_equipment WHERE clan_id = ? AND message_id = ?",
                                    {clanId, messageId});
    told.ViewerId = request->viewerId;
    // One line for each giver, however often he gave, in the order of their first gifts.
    PreparedQuery gifts = ServerTables::Ask("SELECT viewer_id, SUM(num) FROM clan_gift WHERE clan_id = ?"
                                            " AND message_id = ? GROUP BY viewer_id ORDER BY MIN(time)",
                                            {clanId, messageId});
    while (gifts.Step())
        told.History.Add({request->equipId, gifts.GetInt(1),
                          visit.players.FindByViewerId(gifts.GetInt(0))->Read<Profile>().userInfo.UserName});
    return told;
}

List<EquipRequests> EquipmentRequests::Describe(const List<ChatMessageInfo>& messages)
{
    List<EquipRequests> requests;
    // Keeps the order of the messages and skips all other types.
    for (const ChatMessageInfo& message : messages)
        if (message.MessageType == eClanChatMessageType::DONATION)
            requests.Add(Describe(message.MessageId));
    return requests;
}

List<UserEquipParameter> EquipmentRequests::StocksFor(const List<EquipRequests>& requests)
{
    Dictionary<int, int> stocks;
    for (const InventoryInfo& stock : visit.player.Read<Asker>().userEquip)
        stocks.Set(stock.Id, stock.Stock);
    List<int> told;
    // Several requests may want the same piece, but it is listed once, with 0 if he has no entry
    // for it.
    List<UserEquipParameter> held;
    for (const EquipRequests& request : requests)
        if (told.AddIfNoContains(request.EquipId))
            held.Add({request.EquipId, stocks.Get(request.EquipId, 0)});
    return held;
}

int EquipmentRequests::LatestOwn()
{
    return NumberOf("SELECT MAX(message_id) FROM clan_equipment WHERE clan_id = ? AND viewer_id = ?", {clanId, self});
}

int EquipmentRequests::Take(int messageId)
{
    std::optional<Request> request = Find(messageId);
    // For someone else's request, or one that doesn't exist, nothing comes and nothing is marked.
    if (!request || request->viewerId != self)
        return 0;
    // Must be summed before the update below, which leaves no row untaken.
    int count = NumberOf("SELECT SUM(num) FROM clan_gift WHERE clan_id = ? AND message_id = ? AND is_taken = 0",
                         {clanId, messageId});
    // Marked as told too, so News doesn't announce what he has already fetched.
    Do("UPDATE clan_gift SET is_taken = 1, is_told = 1 WHERE clan_id = ? AND message_id = ?", {clanId, messageId});
    // Of 10 asked for, 6 may come first: he takes them and the request stays unseen. Once it is
    // full or its time is up, the next Take marks it as seen.
    if (!IsOpen(*request))
        Do("UPDATE clan_equipment SET is_seen = 1 WHERE clan_id = ? AND message_id = ?", {clanId, messageId});
    return count;
}

Shared<EquipDonateNotification> EquipmentRequests::News()
{
    int own = LatestOwn();
    // Only his latest request is looked at. A gift to an older one stays unannounced, but Take can
    // still fetch it.
    if (!NumberOf("SELECT COUNT(*) FROM clan_gift WHERE clan_id = ? AND message_id = ? AND is_told = 0", {clanId, own}))
        return nullptr;
    Do("UPDATE clan_gift SET is_told = 1 WHERE clan_id = ? AND message_id = ?", {clanId, own});
    auto news = MakeShared<EquipDonateNotification>();
    news->Request = MakeShared<EquipRequests>(Describe(own));
    // The list holds all givers so far, not just the new ones.
    news->DonationList = news->Request->History;
    return news;
}

int EquipmentRequests::ReturnAll()
{
    constexpr int FROM_THE_CLAN = 7;
    int presents = 0;
    // Goes through all his requests in this clan, open or over. Since Take marks the rows, a
    // second call finds nothing to return.
    for (int messageId :
         NumbersOf("SELECT message_id FROM clan_equipment WHERE clan_id = ? AND viewer_id = ?", {clanId, self})) {
        int equipId = Find(messageId)->equipId, count = Take(messageId);
        if (count > 0)
            Presents::Add(visit, {.Id = equipId, .Type = eInventoryType::Equip, .Count = count}, FROM_THE_CLAN);
        // Counts presents, not pieces: requests with 4, 0 and 2 waiting pieces make 2.
        presents += count > 0;
    }
    return presents;
}
