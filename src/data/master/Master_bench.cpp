// The master tables beside plain SQLite: both read the same rows into the same records. "first" looks up every row of a
// table once, "whole" reads the tables whole.
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/pack/MasterPacker.h"
#include "data/master/skill/MasterSkillAction.h"
#include "data/master/table/AbstractMasterData.h"
#include "data/master/unit/MasterUnitComments.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "engine/app/TestFolder.h"
#include "engine/scene/TestWorld.h"

#include <benchmark/benchmark.h>
#include <sqlite3.h>

using namespace Master;

// Rows are numbered from 1 to this, and the look-ups one by one ask for the same range.
static constexpr int ROWS = 3000;

// Gives an SQL expression rather than a value: n is the row's number in the SELECT that fills the
// table.
static std::string SampleValue(const FieldTable::Field& field)
{
    // One-byte fields stay between 0 and 199: row 199 gets 199, row 200 gets 0 and row 250 gets
    // 50.
    if (field.type->kind != ValueType::STRING)
        return field.type->size == 1 ? "n % 200" : "n";
    // Columns of times get a text in the form of a date; the others get one that differs from row
    // to row.
    return std::string(field.name).ends_with("_time") ? "'2018/02/01 12:00:00'" : "'The text number ' || n";
}

// Every declared table, filled with numbers and texts.
static const std::string& FilledDatabase()
{
    static TestFolder folder;
    // Runs once, on the first call; later calls return the same path. If it throws, the next call
    // tries again.
    static const std::string path = [] {
        std::string file = folder.path + "/master.mdb";
        DBProxy database;
        database.OpenWritable(file);
        // Stands ahead of the inserts, which need the tables to exist.
        MasterPacker packer(database);
        // One transaction holds all the inserts; otherwise SQLite would commit each statement by
        // itself.
        database.Begin();
        // Counts from 1 until n < ROWS fails, so 3000 is the last number. Being temporary, the
        // table stays out of the file.
        database.Exec(
            "CREATE TEMP TABLE numbers AS WITH RECURSIVE r(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM r WHERE n < " +
            std::to_string(ROWS) + ") SELECT n FROM r");
        // Needs no database here, as only the declared names and columns are used.
        MasterTables tables;
        for (const auto& table : tables.All()) {
            std::string values;
            // A field can span several columns, and each needs its own expression: an int list of
            // three adds n,n,n. The INSERT names no columns, so the values must match the table's
            // in number and order.
            for (const FieldTable::Field& field : table->Columns().fields)
                for (size_t i = 0; i < ColumnsOf(field).size(); i++)
                    values += (values.empty() ? "" : ",") + SampleValue(field);
            if (!database.Exec("INSERT INTO " + table->TableName() + " SELECT " + values + " FROM numbers"))
                throw std::runtime_error(database.LastError());
        }
        // Some tables add their rows to others, so their keys must differ.
        database.Exec("UPDATE unit_enemy_data SET unit_id = unit_id + 1000000;"
                      "UPDATE event_story_detail SET story_id = story_id + 1000000;"
                      "UPDATE event_story_data SET story_group_id = story_group_id + 1000000;"
                      "UPDATE tower_story_detail SET story_id = story_id + 2000000;"
                      "UPDATE tower_story_data SET story_group_id = story_group_id + 2000000;"
                      "UPDATE equipment_enhance_data SET equipment_enhance_level = 1;"
                      "UPDATE unique_equipment_enhance_data SET enhance_level = 1;");
        // Has to happen before the path is given out: the readers open their own connections and
        // see only what is committed.
        database.Commit();
        return file;
    }();
    return path;
}

// A connection as the master data's own, and one statement at a time.
struct Plain {
    sqlite3* database = nullptr;
    // Set only while Read or ReadOneByOne runs; Int, Double and Text take their values from its
    // current row.
    sqlite3_stmt* statement = nullptr;

    Plain()
    {
        sqlite3_open_v2(FilledDatabase().c_str(), &database, SQLITE_OPEN_READONLY | SQLITE_OPEN_NOMUTEX, nullptr);
        // In this mode SQLite keeps its file lock after a read, so that the look-ups don't lock
        // and unlock each time.
        sqlite3_exec(database, "pragma locking_mode=EXCLUSIVE", nullptr, nullptr, nullptr);
    }
    // SQLite refuses to close a connection with open statements, so both read methods finalize
    // theirs before they return.
    ~Plain() { sqlite3_close(database); }

    int Int(int column) { return sqlite3_column_int(statement, column); }
    double Double(int column) { return sqlite3_column_double(statement, column); }
    std::string Text(int column)
    {
        const char* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        // The length is asked after the text, since fetching the text may convert the value. The
        // copy is needed because SQLite's pointer holds only until the next step.
        return std::string(text, sqlite3_column_bytes(statement, column));
    }

    template <class Record>
    std::vector<Record> Read(const std::string& sql, Record (*read)(Plain&))
    {
        std::vector<Record> records;
        sqlite3_prepare_v2(database, sql.c_str(), -1, &statement, nullptr);
        while (sqlite3_step(statement) == SQLITE_ROW)
            records.push_back(read(*this));
        sqlite3_finalize(statement);
        return records;
    }
    // Expects exactly one parameter in the statement, which is prepared once and run for each key
    // from 1 to ROWS.
    template <class Record>
    std::vector<Record> ReadOneByOne(const std::string& sql, Record (*read)(Plain&))
    {
        std::vector<Record> records;
        sqlite3_prepare_v2(database, sql.c_str(), -1, &statement, nullptr);
        for (int i = 1; i <= ROWS; i++) {
            // SQLite counts parameters from 1, but the columns that the read functions ask for
            // from 0.
            sqlite3_bind_int(statement, 1, i);
            // Steps once per key, so at most one row is taken for each; a key without a row adds
            // no record.
            if (sqlite3_step(statement) == SQLITE_ROW)
                records.push_back(read(*this));
            // A statement that has been stepped must be reset before it takes the next value.
            sqlite3_reset(statement);
        }
        sqlite3_finalize(statement);
        return records;
    }
};

// Ends without a condition, so that PlainSqliteFirst can append its WHERE.
static const char* COMMENT_COLUMNS =
    "SELECT id,unit_id,use_type,voice_id,face_id,change_time,change_face,description FROM unit_comments";
// The numbers follow the order of COMMENT_COLUMNS; change both together.
static UnitComments ReadComment(Plain& row)
{
    UnitComments comment;
    comment.id = row.Int(0);
    comment.unit_id = row.Int(1);
    comment.use_type = row.Int(2);
    comment.voice_id = row.Int(3);
    comment.face_id = row.Int(4);
    comment.change_time = row.Double(5);
    comment.change_face = row.Int(6);
    comment.description = row.Text(7);
    return comment;
}

// Read from SELECT *, so the numbers are the table's own column order: 3 to 5 are the details, 6
// to 12 the values, and 13 comes next.
static SkillAction ReadAction(Plain& row)
{
    SkillAction action;
    action.action_id = row.Int(0);
    action.class_id = row.Int(1);
    action.action_type = row.Int(2);
    for (int i = 0; i < 3; i++)
        action.action_detail[i] = row.Int(3 + i);
    for (int i = 0; i < 7; i++)
        action.action_value[i] = row.Double(6 + i);
    action.target_assignment = row.Int(13);
    action.target_area = row.Int(14);
    action.target_range = row.Int(15);
    action.target_type = row.Int(16);
    action.target_number = row.Int(17);
    action.target_count = row.Int(18);
    action.description = row.Text(19);
    action.level_up_disp = row.Text(20);
    return action;
}

// Also relies on the order of SELECT *: 34 numbers lie in columns 2 to 35, so the material follows
// at 36.
static UnitRarity ReadRarity(Plain& row)
{
    UnitRarity rarity;
    rarity.unit_id = row.Int(0);
    rarity.rarity = row.Int(1);
    for (int i = 0; i < 34; i++)
        (&rarity.hp)[i] = row.Double(2 + i);
    rarity.unit_material_id = row.Int(36);
    rarity.consume_num = row.Int(37);
    rarity.consume_gold = row.Int(38);
    return rarity;
}

static ExperienceUnit ReadExperience(Plain& row)
{
    ExperienceUnit level;
    level.unit_level = row.Int(0);
    level.total_exp = row.Int(1);
    return level;
}

// Opening is measured in neither way.
template <class Subject, class Work>
static void Measure(benchmark::State& state, Work work)
{
    // Builds the file before the loop starts the clock.
    FilledDatabase();
    for (auto _ : state) {
        state.PauseTiming();
        // A new subject for each pass, so that no pass profits from rows an earlier one has read.
        auto subject = std::make_unique<Subject>();
        state.ResumeTiming();
        work(*subject);
        state.PauseTiming();
        // Destroyed while the clock stands still, which keeps closing out of the result as well.
        subject = nullptr;
        state.ResumeTiming();
    }
}

static void PlainSqliteWhole(benchmark::State& state)
{
    Measure<Plain>(state, [](Plain& plain) {
        benchmark::DoNotOptimize(plain.Read(COMMENT_COLUMNS, ReadComment));
        benchmark::DoNotOptimize(plain.Read("SELECT * FROM skill_action", ReadAction));
        benchmark::DoNotOptimize(plain.Read("SELECT * FROM unit_rarity", ReadRarity));
        benchmark::DoNotOptimize(plain.Read("SELECT * FROM experience_unit", ReadExperience));
    });
}
BENCHMARK(PlainSqliteWhole)->Unit(benchmark::kMillisecond);

// Preparing the statement is part of the time, but happens once for all 3000 look-ups.
static void PlainSqliteFirst(benchmark::State& state)
{
    Measure<Plain>(state, [](Plain& plain) {
        benchmark::DoNotOptimize(plain.ReadOneByOne(std::string(COMMENT_COLUMNS) + " WHERE id=?", ReadComment));
    });
}
BENCHMARK(PlainSqliteFirst)->Unit(benchmark::kMillisecond);

// Opens in its constructor, which Measure calls with the clock stopped. The manager's set-up isn't
// run, so these are the tables alone.
struct OpenTables : MasterTables {
    OpenTables()
    {
        auto database = std::make_unique<DBProxy>();
        database->Open(FilledDatabase());
        SetMasterDB(std::move(database));
    }
};

static void MasterTablesWhole(benchmark::State& state)
{
    Measure<OpenTables>(state, [](MasterTables& tables) {
        // The same four tables as in PlainSqliteWhole; keep the two lists alike, or the times
        // can't be compared.
        tables.masterUnitComments->Count();
        tables.masterSkillAction->Count();
        tables.masterUnitRarity->Count();
        tables.masterExperienceUnit->Count();
    });
}
BENCHMARK(MasterTablesWhole)->Unit(benchmark::kMillisecond);

static void MasterTablesFirst(benchmark::State& state)
{
    Measure<OpenTables>(state, [](MasterTables& tables) {
        // The same keys in the same order as ReadOneByOne, each asked for once in a pass.
        for (int i = 1; i <= ROWS; i++)
            benchmark::DoNotOptimize(tables.masterUnitComments->Get(i));
    });
}
BENCHMARK(MasterTablesFirst)->Unit(benchmark::kMillisecond);

static void MasterTablesAgain(benchmark::State& state)
{
    // One set of tables serves all passes, unlike in Measure, so ids come round again.
    OpenTables tables;
    int id = 0;
    for (auto _ : state) {
        // Goes from 1 to 3000 and starts over: 0 gives 1, 2999 gives 3000, and 3000 gives 1.
        id = id % ROWS + 1;
        benchmark::DoNotOptimize(tables.masterUnitComments->Get(id));
    }
}
// Times a single look-up, so the unit stays at the library's default of nanoseconds.
BENCHMARK(MasterTablesAgain);

// Nothing is paused here: making the world, opening the database and destroying both count along
// with Initialize.
static void MasterDataSetUp(benchmark::State& state)
{
    FilledDatabase();
    for (auto _ : state) {
        TestWorld world;
        auto manager = SceneObject::Create("manager")->AddComponent<MasterDataManager>();
        auto database = std::make_unique<DBProxy>();
        database->Open(FilledDatabase());
        manager->Initialize(std::move(database));
    }
}
BENCHMARK(MasterDataSetUp)->Unit(benchmark::kMillisecond);
