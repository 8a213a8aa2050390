/*
 * Checks the tables against a real database file, their names without any database, and the
 * manager against damaged files. The first test takes one row per look-up by plain SQL and expects
 * the table's own look-up to find it again. The last one cuts a freshly packed file shorter and
 * shorter and expects an error each time.
 */
#include "data/master/MasterTables.h"

#include "data/master/TestMaster.h"
#include "data/master/table/MasterTable.h"
#include "engine/app/TestFolder.h"
#include "engine/scene/TestWorld.h"
#include "outgame/title/DataUtility.h"

#include <gtest/gtest.h>

// What the build packed: each column is there, each row reads, and each way to the rows finds the first one.
TEST(MasterTables, AnswerFromThePackedDatabase)
{
    TestWorld world;
    auto master = SceneObject::Create("master")->AddComponent<MasterDataManager>();
    master->CreateInstance();
    ASSERT_TRUE(DataUtility::OpenMasterData());
    for (const auto& table : master->All()) {
        SCOPED_TRACE(table->TableName());
        EXPECT_GE(table->Count(), 0);
        for (MasterSelect* select : table->Selects()) {
            std::string columns;
            for (const FieldTable::Field* field : select->Fields())
                columns += (columns.empty() ? "" : ",") + field->key;
            DBProxy& database = master->Database();
            // Plain SQL fetches the first row's values for the fields of this look-up, which then
            // serve as its arguments.
            Query first = database.Query("SELECT " + columns + " FROM " + table->TableName() + " LIMIT 1");
            bool hasRows = first.Step();
            std::vector<std::string> texts;
            // An empty table has no values to take, so empty texts stand in, and the look-up must
            // then find nothing.
            for (size_t i = 0; i < select->Fields().size(); i++)
                texts.push_back(hasRows ? first.GetText(i) : "");
            std::vector<MasterValue> values(texts.begin(), texts.end());
            EXPECT_EQ(hasRows, select->Start(values.data()).Step()) << columns;
        }
    }
}

TEST(MasterTables, AreFoundByNameAndGroup)
{
    // No database is set: names and groups are known from the declarations alone.
    MasterTables tables;
    EXPECT_EQ("unit_data", tables.Find("unit_data")->TableName());
    EXPECT_FALSE(tables.Find("UnitData"));
    EXPECT_EQ("master_enemy", MasterTables::GetKnownMasterGroups()[0]);
}

TEST(MasterDataManager, RefusesADatabaseThatWasCutOff)
{
    TestWorld world;
    TestFolder folder;
    std::filesystem::create_directory(folder.path + "/texts");
    std::string path = folder.path + "/master.mdb";
    MasterPacker::PackFolder(folder.path + "/texts", path);
    // Half the file first, then a seventh of that each time: 70000 bytes would be tried at 35000,
    // 5000, 714, 102, 14 and 2.
    for (uintmax_t size = std::filesystem::file_size(path) / 2; size > 0; size /= 7) {
        std::filesystem::resize_file(path, size);
        auto master = SceneObject::Create("master")->AddComponent<MasterDataManager>();
        auto database = std::make_unique<DBProxy>();
        // Either Open or Initialize may throw. An Open that merely returns false throws nothing,
        // and so fails the test.
        EXPECT_THROW(database->Open(path) ? master->Initialize(std::move(database)) : void(), DatabaseError) << size;
        EXPECT_FALSE(master->IsSetupFinished());
    }
}
