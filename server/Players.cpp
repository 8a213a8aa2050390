/*
 * Keeps players in an SQLite database: who they are in the table player, what they have as JSON
 * texts in the table piece. A read looks for the player's own piece, then for that of player 0,
 * then for the sample file, and hands the pieces to a record as one MessagePack map; a write
 * splits such a map into rows again. SignUp makes the row and gives it the first pieces. A Player
 * points to the database inside Players, so Players must outlive it and stay in its place.
 */
#include "server/Players.h"

#include "core/util/Cryptographer.h"
#include "data/TutorialDefine.h"
#include "engine/app/Clock.h"
#include "engine/scene/Assets.h"
#include "server/Adventurer.h"

#include <filesystem>
#include <mutex>
#include <nlohmann/json.hpp>
#include <unordered_map>

using nlohmann::json;

FIELDS(Profile, userInfo)

static void SimplifyEnums(json& value)
{
    // {"value__": 3} becomes 3. Other maps and lists are searched through, so enumerations deep
    // inside are found as well.
    if (value.is_object() && value.size() == 1 && value.contains("value__"))
        value = json(value["value__"]);
    else if (value.is_structured())
        for (json& member : value)
            SimplifyEnums(member);
}

json ReadPlain(const std::string& packed)
{
    json value = json::from_msgpack(packed);
    SimplifyEnums(value);
    return value;
}

std::string WithPlainEnums(const std::string& packed)
{
    std::string simple;
    json::to_msgpack(ReadPlain(packed), simple);
    return simple;
}

static constexpr int FIRST_SHORT_UDID = 1;

// Run at each start, hence IF NOT EXISTS. The key of two columns in piece is what makes INSERT OR
// REPLACE overwrite a player's earlier value.
static const char* const TABLES = R"(
    CREATE TABLE IF NOT EXISTS player (
        viewer_id INTEGER PRIMARY KEY, short_udid INTEGER UNIQUE, udid TEXT UNIQUE, sid TEXT);
    CREATE TABLE IF NOT EXISTS piece (viewer_id INTEGER, key TEXT, value TEXT, PRIMARY KEY (viewer_id, key));
    CREATE TABLE IF NOT EXISTS payment (
        order_id TEXT PRIMARY KEY, viewer_id INTEGER, product TEXT, jewels INTEGER, time INTEGER);)";

Players::Players(const std::string& file)
{
    try {
        // Stops at the first step that fails, so LastError speaks of that one.
        if (!database.OpenWritable(file) || !database.Exec("PRAGMA journal_mode=WAL;") || !database.Exec(TABLES))
            throw DatabaseError("can't use the players in '" + file + "': " + database.LastError() +
                                ", or choose another folder with --data");
    } catch (const DatabaseCorruptionException&) {
        throw DatabaseError("'" + file + "' is damaged; move it away to begin with new players, or choose another folder "
                            "with --data");
    }
}

// The condition becomes part of the SQL, so it must be fixed text with one placeholder. The value
// is bound as text for numbers too: SQLite converts it when it compares it with an INTEGER column.
std::optional<Player> Players::Find(const std::string& condition, const std::string& value)
{
    PreparedQuery query =
        database.PreparedQuery("SELECT viewer_id, short_udid, udid, sid FROM player WHERE " + condition);
    query.BindText(1, value);
    if (!query.Step())
        return {};
    Player player;
    player.viewerId = query.GetInt(0);
    player.shortUdid = query.GetInt(1);
    player.udid = query.GetText(2);
    player.sid = query.GetText(3);
    // Pack, Read and Write need this pointer; a Player made elsewhere has none.
    player.database = &database;
    return player;
}

std::optional<Player> Players::FindByUdid(const std::string& udid) { return Find("udid = ?", udid); }

std::optional<Player> Players::FindByShortUdid(int shortUdid)
{
    return Find("short_udid = ?", std::to_string(shortUdid));
}

std::optional<Player> Players::FindByViewerId(int viewerId) { return Find("viewer_id = ?", std::to_string(viewerId)); }

// Both ID columns are UNIQUE, so the first player steps aside to negated values. With 5 and 8: one
// becomes -5, other becomes 5, one becomes 8. The values come from the two objects, which keep
// their old ones. The emptied sid ends both sessions.
void Players::ExchangeDevices(const Player& one, const Player& other)
{
    PreparedQuery changed =
        database.PreparedQuery("UPDATE player SET short_udid = ?, udid = ?, sid = '' WHERE viewer_id = ?");
    auto give = [&](const Player& player, int shortUdid, const std::string& udid) {
        changed.Reset();
        changed.BindInt(1, shortUdid);
        changed.BindText(2, udid);
        changed.BindInt(3, player.viewerId);
        changed.Step();
    };
    give(one, -one.shortUdid, "-" + one.udid);   // no two may have the same in between
    give(other, one.shortUdid, one.udid);
    give(one, other.shortUdid, other.udid);
}

// In place of the sample player's, but not of those that were chosen for all.
void Players::GiveNewcomersPieces(int viewerId)
{
    // Selects no row when player 0 has this key, so what BeginWith set wins. It is a plain INSERT,
    // so the player may not have such a piece yet; SignUp calls this before its first write.
    PreparedQuery added = database.PreparedQuery(
        "INSERT INTO piece SELECT ?1, ?2, ?3 WHERE NOT EXISTS (SELECT * FROM piece WHERE viewer_id = 0 AND key = ?2)");
    for (const auto& file : std::filesystem::directory_iterator(Assets::ContentFolder() + "/newcomer")) {
        added.Reset();
        added.BindInt(1, viewerId);
        // The file's name without its ending is the key: user_info.json gives user_info.
        added.BindText(2, file.path().stem());
        added.BindText(3, json::parse(Assets::ReadFile(file.path()), nullptr, true, true).dump());
        added.Step();
    }
}

Player Players::SignUp(const std::string& udid)
{
    if (std::optional<Player> known = FindByUdid(udid))
        return *known;
    // The condition leaves out People, or the first to sign up would be numbered after them. MAX
    // over no rows still gives one row, holding NULL, hence the second test below.
    Query last =
        database.Query("SELECT MAX(viewer_id) FROM player WHERE viewer_id >= " + std::to_string(FIRST_VIEWER_ID));
    int viewerId = last.Step() && !last.IsNull(0) ? last.GetInt(0) + 1 : FIRST_VIEWER_ID;

    PreparedQuery added = database.PreparedQuery("INSERT INTO player VALUES (?, ?, ?, '')");
    added.BindInt(1, viewerId);
    // Runs along with the viewer ID: 100'000'001 gets 1, 100'000'002 gets 2.
    added.BindInt(2, viewerId - FIRST_VIEWER_ID + FIRST_SHORT_UDID);
    added.BindText(3, udid);
    added.Step();

    // Must come before the profile is read, so that the profile is taken from these pieces and not
    // from the sample.
    if (*firstStep < TutorialDefine::TUTORIAL_END_STEP)
        GiveNewcomersPieces(viewerId);
    Player player = *FindByUdid(udid);
    auto profile = player.Read<Profile>();
    // What was read may be the sample's, with another ID in it. From this write on, user_info is
    // his own piece.
    profile.userInfo.ViewerId = viewerId;
    profile.userInfo.TutorialFlag = *firstStep;
    player.Write(profile);
    if (*firstClan)
        database.Exec("INSERT INTO clan_member VALUES (" + std::to_string(viewerId) + ", " +
                      std::to_string(*firstClan) + ", 0);");
    if (*firstQuest)
        Adventurer(player, 0).LeadTo(*firstQuest);
    return player;
}

// It belongs to the player 0, and to whoever has none of his own.
void Players::BeginWith(const std::string& key, const std::string& value)
{
    PreparedQuery changed = database.PreparedQuery("INSERT OR REPLACE INTO piece VALUES (0, ?, ?)");
    changed.BindText(1, key);
    // Parsing throws on malformed text before anything is stored. Comments aren't accepted here,
    // unlike in the content files.
    changed.BindText(2, json::parse(value).dump());
    changed.Step();
}

void Players::BeginSession(Player& player)
{
    // Set in the caller's object as well as in the row; the earlier session's value is
    // overwritten.
    player.sid = Cryptographer::generateGuid();
    PreparedQuery changed = database.PreparedQuery("UPDATE player SET sid = ? WHERE viewer_id = ?");
    changed.BindText(1, player.sid);
    changed.BindInt(2, player.viewerId);
    changed.Step();
}

// What a player has as long as nothing of his own is written. Most answers ask for some, so they are read and packed
// once. Empty when there is no such sample.
static std::string PackedSample(const FieldTable::Field& field)
{
    static std::mutex lock;
    static std::unordered_map<std::string, std::string> samples;
    // Held while the file is read too, so threads that ask at once don't read it twice.
    std::lock_guard guard(lock);
    if (auto known = samples.find(field.key); known != samples.end())
        return known->second;
    std::string path = Assets::ContentFolder() + "/player/" + field.key + ".json", packed;
    // This empty answer isn't remembered, so an optional sample that is added later will be found.
    if (field.isOptional && !std::filesystem::exists(path))
        return packed;
    json::to_msgpack(json::parse(Assets::ReadFile(path), nullptr, true, true), packed);
    return samples[field.key] = packed;
}

std::string Player::PackPieces(const FieldTable& fields) const
{
    Clock::Busy busy("the server");   // the clock of a test stands still as long as its server is at work
    // A MessagePack map begins with its number of entries, which is known only after the loop. So
    // the entries are gathered here and copied behind the header at the end.
    Packer pieces;
    int count = 0;
    // The player's own ID is above 0, so his row comes first and that of player 0 serves when he
    // has none. Only the first row is read.
    PreparedQuery own = database->PreparedQuery(
        "SELECT value FROM piece WHERE viewer_id IN (?, 0) AND key = ? ORDER BY viewer_id DESC");
    for (const FieldTable::Field& field : fields.fields) {
        own.Reset();
        own.BindInt(1, viewerId);
        own.BindText(2, field.key);
        std::string value;
        if (own.Step())
            json::to_msgpack(json::parse(own.GetText(0)), value);
        else
            value = PackedSample(field);
        // Left out of the count too, or the map would announce more entries than follow.
        if (value.empty())
            continue;
        pieces.Text(field.key);
        pieces.Raw(value);
        count++;
    }
    Packer packed;
    packed.Map(count);
    packed.Raw(pieces.bytes);
    // A member isn't moved by a plain return, so without std::move the bytes would be copied.
    return std::move(packed.bytes);
}

// Writes each piece of the record, changed or not. So a sample's value becomes the player's own as
// soon as a record with it is written, and of two records that share a piece the one written last
// wins.
void Player::WritePieces(const std::string& packed)
{
    // PackPieces sends pieces as they are stored, so enumerations must become numbers before that.
    json pieces = ReadPlain(packed);
    PreparedQuery changed = database->PreparedQuery("INSERT OR REPLACE INTO piece VALUES (?, ?, ?)");
    for (const auto& [key, value] : pieces.items()) {
        changed.Reset();
        changed.BindInt(1, viewerId);
        changed.BindText(2, key);
        changed.BindText(3, value.dump());
        changed.Step();
    }
}
