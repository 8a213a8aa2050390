/*
 * Checks the lookups of the unit tables on small tables written as text. Most tests create a
 * TestWorld, let TestMaster load the text, and then query the tables through the result. The
 * expectations centre on the edges: missing rows, zeros that fill empty places, ids that occur
 * twice and the order of results. Columns not written out keep their defaults, and some
 * expectations depend on that.
 */
#include "data/master/TestMaster.h"
#include "data/master/unit/MasterCharaIdentity.h"
#include "data/master/unit/MasterGuild.h"
#include "data/master/unit/MasterNaviComment.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitIntroduction.h"
#include "data/master/unit/MasterUnitMotionList.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "data/master/unit/MasterVoiceGroup.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(UnitData, HoldsTheEnemiesToo)
{
    TestWorld world;
    auto master = TestMaster(R"(
        unit_data
        unit_id | unit_name        | ...
        100131  | Mira（New Year）

        unit_enemy_data
        unit_id | unit_name | visual_change_flag | normal_atk_cast_time | ...
        1000001 | Slime     | 1                  | 2.5
    )");
    MasterUnitData& units = *master->masterUnitData;
    // One row comes from each table, so the enemy has been added to the units by the time loading
    // is done.
    EXPECT_EQ(2, units.Count());
    EXPECT_EQ("Slime", units.Get(1000001)->UnitName);
    // The enemy table spells this column differently in code, so the value shows that it was
    // carried over to the right field.
    EXPECT_EQ(2.5, units.Get(1000001)->AtkCastTime);
    EXPECT_EQ(1, units.Get(1000001)->VisualChangeFlag);
    // The brackets in the name are full-width ones and must be recognised as well.
    EXPECT_EQ("Mira", units.Get(100131)->UnitNameOnly());
}

TEST(CharaIdentity, FindsCharactersThatStandInAPartyTwice)
{
    TestWorld world;
    auto master = TestMaster(R"(
        chara_identity
        unit_id | chara_type
        10      | 1
        20      | 2
        30      | 2
        40      | 1
        50      | 0
        60      | 0
    )");
    MasterCharaIdentity& identity = *master->masterCharaIdentity;
    // 10 shares type 1 with the extra unit 40, and 20 and 30 share type 2. 50 and 60 are left out
    // although both have type 0, so 0 doesn't count as a shared type. The 1 has no row but is
    // expected here. The result doesn't follow the order of the input.
    EXPECT_EQ((List<int>{10, 1, 20, 30}), identity.GetSameCharaList({10, 20, 1, 30, 50, 60}, 40));
    // Without the extra unit, 10 has no partner in the list and drops out, and so does the 1.
    EXPECT_EQ((List<int>{20, 30}), identity.GetSameCharaList({10, 20, 1, 30}, 0));
    EXPECT_TRUE(identity.IsSameChara(10, 40));
    // A unit is not counted as the double of itself, though its type is equal.
    EXPECT_FALSE(identity.IsSameChara(10, 10));
    EXPECT_FALSE(identity.IsSameChara(10, 99));
    // 20 and 30 both have type 2, and the one listed first is kept.
    EXPECT_EQ(20, identity.GetCharaTypeToUnitId({20, 30, 50})[2]);
}

TEST(UnlockUnitCondition, SumsUpWhatIsGivenAway)
{
    // No TestWorld is needed, because the costs are computed from the row's own lists.
    Master::UnlockUnitCondition condition;
    // Read the four lists downwards, one condition per place: 50 of material 31000, 10000 gold, 3
    // of item 21, then 4 of 22 with type Equip, and an empty place.
    condition.condition_type = {1, 1, 1, 2, 0};
    condition.condition_type_detail = {2, 4, 1, 1, 0};
    condition.condition_id = {31000, 0, 21, 22, 0};
    condition.count = {50, 10000, 3, 4, 0};
    EXPECT_EQ(31000, condition.MaterialId());
    EXPECT_EQ(50, condition.ConsumeMaterialNum());
    EXPECT_EQ(10000, condition.ConsumeGold());
    // 22 is missing although its detail is Item, since its type is Equip and both must match.
    EXPECT_EQ((List<Master::UnlockUnitCondition::Pair>{{21, 3}}), condition.Item());
    // No place has the detail Equip, and the type Equip of the fourth is not enough.
    EXPECT_TRUE(condition.Equip().IsEmpty());
}

TEST(UnlockUnitCondition, CelebratesFirstFormsAsTheSecondOne)
{
    TestWorld world;
    auto master = TestMaster(R"(
        unlock_unit_condition
        unit_id | release_effect_type | ...
        100101  | 0
        100102  | 3
        100201  | 0
    )");
    // 100101 has 0 and takes the 3 of 100102, which keeps its own. 100201 has 0 but no second form
    // in the table, and 999901 has no row at all, so both get 1.
    for (auto [unit, effect] : {std::pair{100101, 3}, {100102, 3}, {100201, 1}, {999901, 1}})
        EXPECT_EQ(effect, master->masterUnlockUnitCondition->GetEffectType(unit)) << unit;
}

TEST(Guild, KnowsItsMembersAndItsMaster)
{
    TestWorld world;
    auto master = TestMaster(R"(
        guild
        guild_id | guild_name | guild_master | member1 | member3 | member30 | ...
        1        | Lantern    | 1001         | 1001    | 1002    | 1003
        2        | Tide       | 1004         | 0       | 1002    | 0
    )");
    MasterGuild& guilds = *master->masterGuild;
    // The members stand in columns 1, 3 and 30, so the gaps between them must be skipped and the
    // last column must be read.
    EXPECT_EQ((List<int>{1001, 1002, 1003}), *guilds.GetGuildMemberList(1));
    // An unknown guild gives null, not an empty list.
    EXPECT_FALSE(guilds.GetGuildMemberList(3));
    // 1002 is a member of both guilds, and the first one is expected.
    EXPECT_EQ(1, guilds.GetGuildIdFromCharaID(1002));
    // 1004 leads guild 2 but is not among its members, so the search by member doesn't find it.
    EXPECT_EQ(MasterGuild::NO_GUILD, guilds.GetGuildIdFromCharaID(1004));
    // With 0 as the guild, being master of some guild is enough; the next two lines show that
    // other values are not treated that way.
    EXPECT_TRUE(guilds.IsGuildMaster(1004, 0));
    EXPECT_FALSE(guilds.IsGuildMaster(1004, 1));
    EXPECT_FALSE(guilds.IsGuildMaster(1004, MasterGuild::NO_GUILD));
    // The guild id is passed as text, the type it has in a unit's profile.
    EXPECT_EQ("Tide", guilds.GetGuildName("2"));
    // These name no guild in the table. The check leaves open what text comes back, as long as it
    // isn't that of a real guild.
    for (const char* none : {"", "two", "3"})
        EXPECT_NE("Tide", guilds.GetGuildName(none));
}

TEST(VoiceGroup, SkipsEmptyPlacesAndUnknownUnits)
{
    TestWorld world;
    auto master = TestMaster(R"(
        voice_group
        group_id | group_unit_id_01 | group_unit_id_03 | group_unit_id_05 | ...
        7        | 1                | 2                | 99

        voice_group_chara
        group_unit_id | unit_id_01 | unit_id_10 | ...
        1             | 100101     | 100131
        2             | 100201     | 0
    )");
    auto group = master->masterVoiceGroup->Get(7);
    // Places 2 and 4 are unset and fall away. 99 stays, since this list doesn't check whether a
    // row exists.
    EXPECT_EQ((List<int>{1, 2, 99}), group->CloneGroupUnitIdList());
    // Here 99 is dropped, as it has no row in the second table.
    EXPECT_EQ(2, group->CloneGroupUnitList().Count());
    EXPECT_TRUE(group->IsExist(100201));
    // 0 does stand in the row of 2, but it marks an empty place and must not match.
    EXPECT_FALSE(group->IsExist(0));
    EXPECT_TRUE(master->masterVoiceGroupChara->Get(1)->IsExist(List<int>{5, 100131}));
}

TEST(NaviComment, ListsEachScreensLinesThoseOfEventsLast)
{
    TestWorld world;
    auto master = TestMaster(R"(
        event_navi_comment
        comment_id | where_type | description | ...
        1          | 5          | event

        navi_comment
        comment_id | where_type | description | ...
        1          | 5          | first
        2          | 6          |
    )");
    // Both lines have comment_id 1, yet neither replaces the other. The event line comes last
    // although its table is written first.
    auto lines = master->masterNaviComment->NaviCommentDictioanry[5];
    ASSERT_EQ(2, lines.Count());
    EXPECT_EQ("first", lines[0]->description);
    EXPECT_EQ("event", lines[1]->description);
    // Comment 2 has a blank description, which is recorded in a flag of its own.
    EXPECT_TRUE(master->masterNaviComment->Get(2)->descriptionIsNull);
}

TEST(UnitTables, AnswerForUnitsTheyDoNotKnow)
{
    TestWorld world;
    auto master = TestMaster(R"(
        unit_motion_list
        unit_id | sp_motion
        1       | 0
        2       | 1

        unit_introduction
        id | gacha_id | introduction_number | maximum_chunk_size_1 | maximum_chunk_size_loop_3 | ...
        1  | 40       | 2                   | 5                    | 6

        unit_promotion
        unit_id | promotion_level | ...
        1       | 2
        1       | 1

        unit_unique_equip
        unit_id | equip_slot | equip_id
        1       | 1          | 130001
        2       | 1          | 130002
        3       | 2          | 130003
    )");
    // Three cases: a row with 0, a row with 1 and no row. The first and last give the same answer.
    EXPECT_FALSE((*master->masterUnitMotionList)[1]);
    EXPECT_TRUE((*master->masterUnitMotionList)[2]);
    EXPECT_FALSE((*master->masterUnitMotionList)[3]);
    // Column 1 fills the first pair and loop column 3 the third. The middle pair stays at zeros,
    // so the result has three entries even though introduction_number is 2.
    EXPECT_EQ((List<List<int>>{{5, 0}, {0, 0}, {0, 6}}), master->masterUnitIntroduction->GetMovieChunkData(40));
    EXPECT_EQ(0, master->masterUnitIntroduction->GetIntroductionNum(41));
    // Rank 2 is written before rank 1, so this fails if the rows are not sorted.
    EXPECT_EQ(2, master->masterUnitPromotion->GetMaxUnitPromotion(1)->promotion_level);
    EXPECT_FALSE(master->masterUnitPromotion->GetMaxUnitPromotion(2));
    // The slots are 1, 1 and 2, which makes two distinct ones. The test never calls Setup, so
    // loading must have done it.
    EXPECT_EQ(2, MasterUnitUniqueEquip::UNIQUE_EQUIP_SLOT_NUM);
    EXPECT_EQ(3, master->masterUnitUniqueEquip->GetFromEquipId(130003)->unit_id);
}
