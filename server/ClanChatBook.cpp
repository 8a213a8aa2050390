/*
 * Keeps the chat of each clan in a table and reads it back by number, sender or kind. Messages are
 * numbered per clan, counting on from the highest one kept, and PostAt both adds a message and
 * drops the oldest. Lists of messages pass through Read, which leaves out those that have expired.
 * MakeTables has to run before the other methods can work.
 */
#include "server/ClanChatBook.h"

#include "player/InitSettingParameter.h"

// The inserts name no columns, so their values must follow this order. clan_talk holds the time at
// which the clan's next talk is due.
static const char* const CHAT_TABLES = R"(
    CREATE TABLE IF NOT EXISTS clan_chat (
        clan_id INTEGER, message_id INTEGER, viewer_id INTEGER, type INTEGER, message TEXT, time INTEGER,
        PRIMARY KEY (clan_id, message_id)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS clan_talk (clan_id INTEGER PRIMARY KEY, next INTEGER);)";
// Read expects these five columns in this order. The queries add their conditions behind it, so
// clanId is the first value each of them binds.
static const std::string COLUMNS = "SELECT viewer_id, message_id, type, message, time FROM clan_chat WHERE clan_id = ?";

struct ChatRules {
    void Fields(FieldList& list);
    InitSettingParameter iniSetting;
};
FIELDS(ChatRules, iniSetting)

void ClanChatBook::MakeTables(DBProxy& database)
{
    if (!database.Exec(CHAT_TABLES))
        throw DatabaseError("can't keep what clans say: " + database.LastError());
}

// The settings are those of the visiting player, copied once for the life of the book.
ClanChatBook::ClanChatBook(Visit& visit, int clanId)
    : ServerTables(visit.players.database), visit(visit), clanId(clanId),
      setting(*visit.player.Read<ChatRules>().iniSetting.ClanSetting)
{
}

// As many are kept as the game shows. The newest always stays, for the next one counts on from it.
int ClanChatBook::PostAt(int64_t time, int viewerId, eClanChatMessageType type, const std::string& message)
{
    int id = LatestId() + 1;
    Do("INSERT INTO clan_chat VALUES (?, ?, ?, ?, ?, ?)", {clanId, id, viewerId, int(type), message, time});
    // With 100 to keep, message 120 deletes all up to 20 and leaves 21 to 120. The max keeps the
    // new message itself even if the setting is 0.
    Do("DELETE FROM clan_chat WHERE clan_id = ? AND message_id <= ?", {clanId, id - std::max(1, setting.ChatMaxNum)});
    return id;
}

int ClanChatBook::Post(int viewerId, eClanChatMessageType type, const std::string& message)
{
    return PostAt(visit.time, viewerId, type, message);
}

int ClanChatBook::LatestId() { return NumberOf("SELECT MAX(message_id) FROM clan_chat WHERE clan_id = ?", {clanId}); }

List<ChatMessageInfo> ClanChatBook::Read(PreparedQuery rows)
{
    List<ChatMessageInfo> messages;
    while (rows.Step()) {
        ChatMessageInfo message;
        rows.GetRecord(FieldsOf<ChatMessageInfo>(), &message);
        // A message of time 1000 that lasts 600 seconds is left out from 1600 on. It stays in the
        // table, and since LIMIT has counted it already, a page can be shorter than asked for.
        if (message.CreateTime + setting.ChatExpireSec > visit.time)
            messages.Add(message);
    }
    return messages;
}

List<ChatMessageInfo> ClanChatBook::Page(int start, bool isNewer, int count)
{
    std::string range = isNewer ? " AND message_id >= ? ORDER BY message_id" : " AND message_id <= ? ORDER BY message_id DESC";
    // Asked for 50 where the setting allows 30, it gives 30. A count of 0 or less gives 1.
    int most = std::clamp(count, 1, std::max(1, setting.ChatNumPerTime));
    // Backwards, a start of 0 means the newest message. Forwards, it means the oldest one kept.
    return Read(Ask(COLUMNS + range + " LIMIT " + std::to_string(most),
                    {clanId, start > 0 || isNewer ? start : LatestId()}));
}

int64_t ClanChatBook::LatestBattle()
{
    return NumberOf("SELECT MAX(time) FROM clan_chat WHERE clan_id = ? AND type = ?",
                    {clanId, static_cast<int>(eClanChatMessageType::BATTLE_LOG)});
}

List<ChatMessageInfo> ClanChatBook::Battles(int viewerId)
{
    return Read(Ask(COLUMNS + " AND viewer_id = ? AND type = ? ORDER BY message_id DESC",
                    {clanId, viewerId, static_cast<int>(eClanChatMessageType::BATTLE_LOG)}));
}

List<ChatMessageInfo> ClanChatBook::Messages(const List<int>& ids)
{
    List<ChatMessageInfo> messages;
    // One query for each number keeps the order of the ids. A number that is gone or expired adds
    // nothing.
    for (int id : ids)
        for (const ChatMessageInfo& message : Read(Ask(COLUMNS + " AND message_id = ?", {clanId, id})))
            messages.Add(message);
    return messages;
}
