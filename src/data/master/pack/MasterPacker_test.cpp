/*
 * Packs small texts and rules and checks what comes out. One test goes through a folder and reads
 * the result back with the table classes, one compares the exact message for each kind of mistake,
 * and one lets a rule fail while an older file is there.
 */
#include "data/master/pack/MasterPacker.h"

#include "data/master/skill/MasterSkillCost.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitComments.h"
#include "engine/app/TestFolder.h"

#include <fstream>
#include <gtest/gtest.h>

TEST(MasterPacker, MakesADatabaseOfTextsAndRules)
{
    TestFolder folder;
    std::ofstream(folder.path + "/b.txt") << R"(
        # What a skill is called
        skill_data
        skill_id | name           | ...
        1        | It's "Thunder"
        2        |

        skill_cost
        target_level | cost
        1            | 100)";
    // By name this file comes before b.txt, yet it needs the row from there: level 1 with cost 100
    // becomes level 2 with cost 200. That works only if texts go in before rules.
    std::ofstream(folder.path + "/a.sql")
        << "INSERT INTO skill_cost SELECT target_level + 1, cost * 2 FROM skill_cost;";
    MasterPacker::PackFolder(folder.path, folder.path + "/master.mdb");

    auto database = std::make_unique<DBProxy>();
    ASSERT_TRUE(database->Open(folder.path + "/master.mdb"));
    MasterTables tables;
    tables.SetMasterDB(std::move(database));
    EXPECT_EQ("It's \"Thunder\"", tables.masterSkillData->Get(1)->name);
    // Its cell is empty and the column nullable, so NULL is stored.
    EXPECT_TRUE(tables.masterSkillData->Get(2)->nameIsNull);
    EXPECT_EQ(200, tables.masterSkillCost->Get(2)->cost);
    // No text mentions this table, but it exists and is empty.
    EXPECT_EQ(0, tables.masterUnitComments->Count());
}

TEST(MasterPacker, NamesTheLineThatIsWrong)
{
    struct Case {
        const char *text, *expected;
    };
    for (auto [text, expected] :
         {Case{"skil_cost\ntarget_level|cost\n1|2", "f:1: there is no table 'skil_cost'"},
          Case{"skill_cost\ntarget_level|coins\n1|2", "f:2: 'skill_cost' has no column 'coins', or has it twice here"},
          Case{"skill_cost\ntarget_level\n1",
               "f:2: the column 'cost' is missing; end with '...' if all others are 0 or empty"},
          Case{"skill_cost\ntarget_level|cost\n1|2\n# two\n2", "f:5: 1 values for 2 columns"},
          Case{"skill_cost\ntarget_level|cost\n1|2\n1|3", "f:4: UNIQUE constraint failed: skill_cost.target_level"},
          Case{"skill_cost\ntarget_level|cost\n1|2x", "f:3: cannot store TEXT value in INTEGER column skill_cost.cost"},
          Case{"skill_cost\ntarget_level|cost\n1|", "f:3: cannot store TEXT value in INTEGER column skill_cost.cost"},
          Case{"skill_cost\ntarget_level|cost\n1|3000000000", "f:3: 'cost' can't hold 3000000000"},
          Case{"unit_comments\nid|use_type|...\n1|300", "f:3: 'use_type' can't hold 300"}}) {
        DBProxy database;
        database.OpenWritable(":memory:");
        try {
            MasterPacker(database).AddText(text, "f");
            // Doesn't stop the test, so the remaining cases still run.
            ADD_FAILURE() << "accepted: " << text;
        } catch (const MasterTextError& error) {
            EXPECT_STREQ(expected, error.what());
        }
    }
}

TEST(MasterPacker, LeavesTheOldDatabaseWhenItFails)
{
    TestFolder folder;
    std::ofstream(folder.path + "/master.mdb") << "old";
    std::ofstream(folder.path + "/a.sql") << "-- rules\n\nINSERT INTO\nnowhere VALUES (1);";
    try {
        MasterPacker::PackFolder(folder.path, folder.path + "/master.mdb");
        FAIL();
    } catch (const MasterTextError& error) {
        EXPECT_EQ(folder.path + "/a.sql:3: no such table: nowhere", error.what());
    }
    // The 3 bytes of "old" are still there.
    EXPECT_EQ(3u, std::filesystem::file_size(folder.path + "/master.mdb"));
}
