/*
 * Checks the table classes against a small in-memory database that the fixture builds anew for
 * each test. Two row types stand for a compound key and a text key, and the rows go through
 * lookups by key, by other columns and as a whole list. The later tests cover kept answers, added
 * rows, errors and the end of the rows. The last one reads faulty declarations without any table.
 */
#include "data/master/table/MasterTable.h"

#include <gtest/gtest.h>

namespace Master {

struct TestRow {
    // The type at the front holds for each name after a comma, so Other is a uint8_t as well.
    // limitIsNull has to stand directly before limit, since the mark belongs to the field that
    // follows it.
    COLUMNS(int UnitId = 0; uint8_t kind = 0, COLUMN(third) Other = 0; std::string name; bool limitIsNull = false;
            int limit = 0; List<int> slot = List<int>(3); double COLUMN(weight) Mass = 0;)
    PRIMARY_KEY(UnitId, kind)

    int notAColumn = 7;
};

struct TestText {
    COLUMNS(std::string view_name; int bg_id = 0;)
    PRIMARY_KEY(view_name)
};

}

class MasterTestRow final : public MasterTable<Master::TestRow> {
public:
    RowWith<int> GetWithBgId{this, "limit"};
    // The database column is unit_id, so this also needs a field's name to be accepted for its
    // column.
    RowsWith<int> GetListWithUnitIdOrderByKindAsc{this, "UnitId", "kind"};
};
class MasterTestText final : public MasterTable<Master::TestText> {};

struct MasterTableTest : testing::Test {
    DBProxy database;
    MasterTestRow rows;
    MasterTestText texts;

    MasterTableTest()
    {
        database.OpenWritable(":memory:");
        // The columns lie in another order than the fields, so only their names can match them.
        // The rows go in as (-5, 2), (-5, 1), (8, 1), which keeps table order apart from key
        // order.
        database.Exec(
            "CREATE TABLE test_row (weight REAL, slot_1, slot_2, slot_3, `limit`, name TEXT, third, kind, unit_id);"
            "INSERT INTO test_row VALUES (0.5, 1, 2, 3, NULL, 'b', 300, 2, -5), (1, 4, 5, 6, 9, 'a', 1, 1, -5),"
            "                            (2, 0, 0, 0, 9, NULL, 0, 1, 8);"
            "CREATE TABLE test_text (view_name, bg_id);"
            "INSERT INTO test_text VALUES ('HOME', 1), ('home', 2);");
        rows.Open("test_row", &database);
        texts.Open("test_text", &database);
    }
};

TEST_F(MasterTableTest, ReadsEachColumnIntoItsField)
{
    auto row = rows.Get(-5, 2);
    ASSERT_TRUE(row);
    EXPECT_EQ(-5, row->UnitId);
    // 300 doesn't fit into a uint8_t and wraps to 44.
    EXPECT_EQ(300 % 256, row->Other);
    EXPECT_EQ("b", row->name);
    EXPECT_TRUE(row->limitIsNull);
    EXPECT_EQ((List<int>{1, 2, 3}), row->slot);
    EXPECT_EQ(0.5, row->Mass);
    EXPECT_EQ(7, row->notAColumn);
    EXPECT_FALSE(rows.Get(-5, 1)->limitIsNull);
    // The name is NULL in this row but has no mark, so it reads as an empty text.
    EXPECT_EQ(R"({"UnitId":8,"kind":1,"Other":0,"name":"","limitIsNull":false,"limit":9,"slot":[0,0,0],"Mass":2.0})",
              rows.Print("8,1"));
    // Half of a compound key finds nothing.
    EXPECT_EQ("", rows.Print("8"));
}

TEST_F(MasterTableTest, KeepsOneRecordForEachRowWhicheverWayLeadsToIt)
{
    auto row = rows.Get(-5, 1);
    auto list = rows.GetListWithUnitIdOrderByKindAsc(-5);
    ASSERT_EQ(2, list.Count());
    EXPECT_EQ(row, list[0]);
    // Both (-5, 1) and (8, 1) have the limit 9; the first one is given.
    EXPECT_EQ(row, rows.GetWithBgId(9));
    ASSERT_EQ(3, rows.dictionary().Count());
    EXPECT_EQ(row, rows.dictionary()[1]);
    EXPECT_EQ(row, rows.Get(-5, 1));
    // Sorting by kind puts kind 2 last, while the table begins with it.
    EXPECT_EQ(list[1], rows.dictionary()[0]);
    EXPECT_THROW(list[2], ReferenceError);
}

TEST_F(MasterTableTest, AsksOnlyOnceForWhatIsNotThere)
{
    EXPECT_FALSE(rows.Get(1, 1));
    EXPECT_TRUE(rows.GetListWithUnitIdOrderByKindAsc(1).IsEmpty());
    // The answers for unit 1 are kept, so its new row stays unseen. Nobody asked for (2, 1)
    // before, so that one is still read.
    database.Exec("INSERT INTO test_row (unit_id, kind) VALUES (1, 1), (2, 1)");
    EXPECT_FALSE(rows.Get(1, 1));
    EXPECT_TRUE(rows.GetListWithUnitIdOrderByKindAsc(1).IsEmpty());
    EXPECT_TRUE(rows.HasKey(2, 1));
}

TEST_F(MasterTableTest, FindsTextsExactly)
{
    EXPECT_EQ(1, texts.Get("HOME")->bg_id);
    EXPECT_EQ(2, texts.Get("home")->bg_id);
    EXPECT_FALSE(texts.Get("Home"));
    EXPECT_EQ(2, texts.Count());
    EXPECT_FALSE(texts.HasKey("Home"));
}

TEST_F(MasterTableTest, TakesRowsFromElsewhereButNoneTwice)
{
    Master::TestRow added;
    added.UnitId = 100;
    rows.Add(added);
    EXPECT_EQ(4, rows.Count());
    // kind keeps its default of 0, which makes the key (100, 0), and the added row comes after the
    // three from the database.
    EXPECT_EQ(rows.Get(100, 0), rows.dictionary()[3]);
    EXPECT_THROW(rows.Add(added), DatabaseError);
    EXPECT_EQ(4, rows.Count());
}

TEST_F(MasterTableTest, NamesWhatALookUpMisses)
{
    MasterTestRow other;
    other.Open("not_there", nullptr);
    EXPECT_THROW(other.Get(1, 1), DatabaseError);   // set up too early
    other.Open("not_there", &database);
    try {
        other.Get(1, 1);
        FAIL();
    } catch (const DatabaseError& error) {
        EXPECT_NE(std::string::npos, std::string(error.what()).find("no such table: not_there"));
    }
}

TEST_F(MasterTableTest, EndsItsRowsForAllWhoHoldThem)
{
    auto table = std::make_unique<MasterTestText>();
    table->Open("test_text", &database);
    Ref<const Master::TestText> row = table->Get("HOME");
    // The copy is a record of its own outside the table, yet it must end together with the table's
    // rows.
    Ref<const Master::TestText> copy = KeepRow(*row);
    EXPECT_EQ("HOME", copy->view_name);
    table = nullptr;
    EXPECT_FALSE(copy);
    EXPECT_FALSE(row);
    EXPECT_THROW(static_cast<void>(row->bg_id), ReferenceError);
}

TEST(Columns, MustBeOfKnownTypesAndBeginWithAValue)
{
    struct Odd {
        COLUMNS(float x = 0;)
    };
    struct Loose {
        COLUMNS(int x;)
    };
    // The declarations compile; the error comes only when their fields are listed.
    EXPECT_THROW(FieldsOf<Odd>(), std::logic_error);
    EXPECT_THROW(FieldsOf<Loose>(), std::logic_error);
}
