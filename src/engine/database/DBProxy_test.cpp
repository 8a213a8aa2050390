/*
 * Checks the database layer at its edges: steps past the last row, failed statements, damaged
 * files and a query that outlives its connection. Most tests fill a small table in memory; the one
 * about damage needs a real file.
 */
#include "engine/database/DBProxy.h"

#include "engine/app/TestFolder.h"

#include <fstream>
#include <gtest/gtest.h>

static void Fill(DBProxy& database)
{
    // Rows 2 and 3 both read as an empty text, and only IsNull tells them apart.
    database.Exec("CREATE TABLE t (k INTEGER PRIMARY KEY, v TEXT); INSERT INTO t VALUES (1, 'a'), (2, NULL), (3, '');");
}

TEST(Database, AnswersNoMoreAfterTheLastRow)
{
    DBProxy database;
    ASSERT_TRUE(database.OpenWritable(":memory:"));
    Fill(database);

    PreparedQuery query = database.PreparedQuery("SELECT v FROM t WHERE k >= ?");
    query.BindInt(1, 2);
    EXPECT_TRUE(query.Step());
    EXPECT_TRUE(query.IsNull(0));
    EXPECT_EQ("", query.GetText(0));
    EXPECT_TRUE(query.Step());
    EXPECT_FALSE(query.IsNull(0));
    EXPECT_FALSE(query.Step());
    EXPECT_FALSE(query.Step());

    query.Reset();   // the parameter is still bound
    EXPECT_TRUE(query.Step());
    EXPECT_TRUE(query.IsNull(0));
}

TEST(Database, ReportsAFailedWriteInsteadOfLookingFinished)
{
    DBProxy database;
    database.OpenWritable(":memory:");
    Fill(database);
    PreparedQuery insert = database.PreparedQuery("INSERT INTO t VALUES (?, 'b')");
    insert.BindInt(1, 3);
    // Key 3 is taken, which SQLite finds out while stepping, not while binding.
    EXPECT_THROW(insert.Step(), DatabaseError);
    // There is one parameter and no Reset came before; either is enough for a refusal.
    EXPECT_THROW(insert.BindInt(2, 3), DatabaseError);
    EXPECT_THROW(database.Query("SELECT * FROM missing"), DatabaseError);
    EXPECT_FALSE(database.Exec("INSERT INTO missing VALUES (1)"));
}

TEST(Database, TellsADamagedFileFromAMissingOne)
{
    TestFolder folder;
    std::string path = folder.path + "/file";
    DBProxy database;
    // Opening to read doesn't create the file.
    EXPECT_FALSE(database.Open(path));
    EXPECT_THROW(database.Query("SELECT 1"), DatabaseError);

    std::ofstream(path) << std::string(5000, 'x');
    // Damage may show while opening or only while reading, so one expression covers both.
    EXPECT_THROW(database.Open(path) && database.Query("SELECT * FROM t").Step(), DatabaseCorruptionException);
}

TEST(Database, StaysReadableForStatementsThatOutliveIt)
{
    auto database = std::make_unique<DBProxy>();
    database->OpenWritable(":memory:");
    Fill(*database);
    Query query = database->Query("SELECT k FROM t");
    database = nullptr;
    EXPECT_TRUE(query.Step());
}
