// What is left of battles: victories that others can watch, and the logs. Of each only the newest are kept.
#include "core/util/Cryptographer.h"
#include "data/UserRecords.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "modes/battle/BattleLogRequests.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/replay/QuestReplayRequests.h"
#include "server/Api.h"
#include "server/Replays.h"
#include "server/UnitBook.h"

// The first limit counts the victories of one quest, whoever won them. The second counts the logs
// of all players together, so a new log can push out somebody else's. The third is held against
// size() of the text.
static constexpr int REPLAYS_OF_QUEST = 20, LOGS = 50, LONGEST_LOG = 1'000'000;

// Numbers in reported_by stand between spaces, which is why it starts as one space and not as an
// empty text. The UNIQUE line is what lets Keep replace an earlier victory: a new row with the
// same quest, player and party drives out the old one.
static const char* const ARCHIVE = R"(
    CREATE TABLE IF NOT EXISTS replay (enc_key TEXT PRIMARY KEY, quest_id INTEGER, viewer_id INTEGER, party TEXT,
        team_level INTEGER, shown TEXT, fought TEXT, reported_by TEXT DEFAULT ' ', UNIQUE (quest_id, viewer_id, party));
    CREATE TABLE IF NOT EXISTS battle_log (viewer_id INTEGER, battle_log_id INTEGER, system_id INTEGER, log TEXT,
        PRIMARY KEY (viewer_id, battle_log_id));)";

namespace {

// Who fights for the player at present, as they were when it began
struct Fighters {
    void Fields(FieldList& list);

    List<Shared<UnitData>> fighters;
    List<int> expectedLogs;   // those of this fight's battles
};

struct Sender {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<Shared<UnitData>> unitList;
    List<int> readStoryIds;
};

}

FIELDS(Fighters, Optional(fighters), Optional(expectedLogs))
FIELDS(Sender, userInfo, unitList, readStoryIds)

static DBProxy& Archive(Visit& visit)
{
    DBProxy& archive = visit.players.database;
    // The tables are made on first use. IF NOT EXISTS lets this run before each query at no harm,
    // so whoever needs the archive has to come through here and not take the database directly.
    if (!archive.Exec(ARCHIVE))
        throw DatabaseError("battles can't be kept: " + archive.LastError());
    return archive;
}

void Replays::Expect(Visit& visit, const List<int>& battleLogIds)
{
    // Read first, so that the fighters stay as they were and just the expected logs are replaced.
    auto fighters = visit.player.Read<Fighters>();
    fighters.expectedLogs = battleLogIds;
    visit.player.Write(fighters);
}

void Replays::Remember(Visit& visit, const List<int>& party, int battleLogId)
{
    UnitBook book;
    auto sender = visit.player.Read<Sender>();
    // A new record, not a changed one: the fighters and the expected log of an earlier battle go.
    // Units are added in the order of the party, and a number that isn't in the player's unit list
    // is passed over.
    Fighters fighters{{}, {battleLogId}};
    for (int unitId : party)
        for (const Shared<UnitData>& unit : sender.unitList)
            if (unit->Id == unitId) {
                // The bonus goes in first, so that PowerOf is handed a unit that already has it.
                // sender isn't written back; the two values are kept by way of the fighters.
                unit->BonusParam = book.BonusOf(unitId, sender.readStoryIds);
                unit->Power = book.PowerOf(*unit);
                fighters.fighters.Add(unit);
            }
    visit.player.Write(fighters);
}

// A party that has won there before takes the place of its earlier victory.
void Replays::Keep(Visit& visit, const QuestStartReceiveParam& begun, int stars)
{
    // The units come from what Remember wrote when the battle began, not from the player's present
    // list. With the waves, the enemies and the seed of the same start, the battle can be fought
    // again even after the units have grown.
    QuestReplayReceiveParam fought;
    fought.UserUnitList = visit.player.Read<Fighters>().fighters;
    fought.QuestWaveInfo = begun.QuestWaveInfo;
    fought.EnemyList = begun.EnemyList;
    QuestReplayData shown{.ClearFlg = stars,
                          .TeamLevel = visit.player.Read<Profile>().userInfo.TeamLevel,
                          .Seed = begun.Seed,
                          .EncKey = Cryptographer::generateGuid(),
                          .UnitInfo = {}};
    // The numbers in the order of the fighters, each with a space after it: units 101 and 102 give
    // "101 102 ". The same units in another order make another party.
    std::string party;
    for (const Shared<UnitData>& unit : fought.UserUnitList) {
        shown.Power += unit->Power;
        shown.UnitInfo.Add(unit->CreateUnitDataForView());
        party += std::to_string(unit->Id) + " ";
    }

    DBProxy& archive = Archive(visit);
    // Replacing deletes the earlier row and adds a new one. So a repeated victory gets a new key,
    // counts as the newest by rowid, and loses the reports made against the old one, since
    // reported_by isn't given here and starts afresh.
    PreparedQuery added = archive.PreparedQuery("INSERT OR REPLACE INTO replay (enc_key, quest_id, viewer_id, party, "
                                                "team_level, shown, fought) VALUES (?, ?, ?, ?, ?, ?, ?)");
    added.BindText(1, shown.EncKey);
    added.BindInt(2, begun.QuestId);
    added.BindInt(3, visit.player.viewerId);
    added.BindText(4, party);
    added.BindInt(5, shown.TeamLevel);
    added.BindText(6, ToJson(shown));
    added.BindText(7, ToJson(fought));
    added.Step();
    // Used twice in one statement: for the rows that may go, and for the newest ones that are
    // spared. Without it in the inner query, victories of other quests would use up the limit.
    std::string quest = " FROM replay WHERE quest_id = " + std::to_string(begun.QuestId);
    archive.Exec("DELETE" + quest + " AND rowid NOT IN (SELECT rowid" + quest + " ORDER BY rowid DESC LIMIT " +
                 std::to_string(REPLAYS_OF_QUEST) + ")");
}

// Those of players who are about as far come first. Who has reported one isn't shown it again.
static QuestReplayListReceiveParam ListReplays(Visit& visit, const QuestReplayListPostParam& request)
{
    PreparedQuery rows =
        Archive(visit).PreparedQuery("SELECT shown FROM replay WHERE quest_id = ? AND "
                                     "instr(reported_by, ?) = 0 ORDER BY abs(team_level - ?), rowid DESC");
    rows.BindInt(1, request.questId);
    // The spaces on both sides keep player 7 from being found in " 17 ".
    rows.BindText(2, " " + std::to_string(visit.player.viewerId) + " ");
    rows.BindInt(3, request.teamLevel);
    QuestReplayListReceiveParam answer;
    while (rows.Step()) {
        QuestReplayData replay;
        // A row that can't be read back is left out, and the rest of the list still goes to the
        // player.
        if (FromJson(rows.GetText(0), replay))
            answer.ReplayList.Add(replay);
    }
    return answer;
}

static QuestReplayReceiveParam SendReplay(Visit& visit, const QuestReplayPostParam& request)
{
    PreparedQuery row = Archive(visit).PreparedQuery("SELECT fought FROM replay WHERE enc_key = ? AND quest_id = ?");
    row.BindText(1, request.encKey);
    row.BindInt(2, request.questId);
    QuestReplayReceiveParam answer;
    // The row has to be stepped to before its text is read. A wrong key, a key of another quest
    // and an unreadable row all end in the same refusal.
    if (!row.Step() || !FromJson(row.GetText(0), answer))
        throw Refusal("This battle isn't kept any more.");
    return answer;
}

static void TakeReport(Visit& visit, const QuestReplayReportPostParam& request)
{
    PreparedQuery changed =
        Archive(visit).PreparedQuery("UPDATE replay SET reported_by = reported_by || ? WHERE enc_key = ?");
    // Added behind the space that is there already: " " becomes " 7 " and then " 7 9 ". A second
    // report by the same player adds his number again, which changes nothing for the search in
    // ListReplays.
    changed.BindText(1, std::to_string(visit.player.viewerId) + " ");
    changed.BindText(2, request.encKey);
    changed.Step();
}

// One for each battle that began here. The player needn't hear of any other.
static void KeepLog(Visit& visit, const SendBattleLogCsvPostParam& request)
{
    auto fighters = visit.player.Read<Fighters>();
    bool isExpected = request.battleLogId != 0 && fighters.expectedLogs.Contains(request.battleLogId);
    // Nothing has been written yet, so a log that is too long leaves its battle among the expected
    // ones.
    if (!isExpected || request.battleLog.size() > LONGEST_LOG) {
        Log::Warning(Format("server: the log of the battle {0} isn't kept", request.battleLogId));
        return;
    }
    // Taken off the list before the log is stored, so that a second log of the same battle is no
    // longer expected and can't replace the first.
    fighters.expectedLogs.Remove(request.battleLogId);
    visit.player.Write(fighters);

    DBProxy& archive = Archive(visit);
    // No columns are named, so the four values have to keep the order in which ARCHIVE declares
    // them.
    PreparedQuery added = archive.PreparedQuery("INSERT OR REPLACE INTO battle_log VALUES (?, ?, ?, ?)");
    added.BindInt(1, visit.player.viewerId);
    added.BindInt(2, request.battleLogId);
    added.BindInt(3, request.systemId);
    added.BindText(4, request.battleLog);
    added.Step();
    archive.Exec("DELETE FROM battle_log WHERE rowid NOT IN (SELECT rowid FROM battle_log ORDER BY rowid DESC LIMIT " +
                 std::to_string(LOGS) + ")");
}

void AddReplayAnswers(Api& api)
{
    api.Add("quest/replay_list", ListReplays);
    api.Add("quest/replay", SendReplay);
    api.Add("quest/replay_report", TakeReport);
    api.Add("log/battle_log2", KeepLog);
}
