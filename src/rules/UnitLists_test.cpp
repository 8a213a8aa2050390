#include "data/MissionDefine.h"
#include "data/ShopRecords.h"
#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "data/master/TestMaster.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/scene/TestWorld.h"
#include "outgame/party/UnitParty.h"
#include "rules/TestPlayer.h"
#include "rules/UnitSkin.h"
#include "rules/UnitSort.h"
#include "rules/eUnitIcon.h"

#include <gtest/gtest.h>

using namespace UnitUtility;
using namespace UnitSort;

static const char* PEOPLE = R"(
    position_setting
    position_setting_id | front | middle
    1                   | 300   | 600

    unit_data
    unit_id | unit_name | kana   | search_area_width | motion_type | prefab_id | rarity | cutin_1 | ...
    1       | Lent      | lent   | 100               | 0           | 0         | 0      | 0
    100101  | Lissel    | lissel | 420               | 7           | 100101    | 1      | 1
    100201  | Joss      | Joss   | 160               | 4           | 100201    | 1      | 1
    100301  | Marzi     | marzi  | 160               | 3           | 100301    | 1      | 1
    100401  | Velna     | velna  | 760               | 7           | 100401    | 1      | 1

    unit_rarity
    unit_id | rarity | unit_material_id | ...
    100101  | 1      | 11
    100201  | 1      | 12
    100301  | 1      | 13
    100401  | 1      | 14

    chara_identity
    unit_id | chara_type
    100101  | 1
    100201  | 2
    100301  | 3
    100401  | 1

    enemy_parameter
    enemy_id | unit_id | ...
    2001001  | 200101

    unit_motion_list
    unit_id | sp_motion
    100201  | 1
)";

struct UnitLists : testing::Test {
    UnitLists() { TestMaster(PEOPLE); }

    static std::string Ids(const List<Units::Entry>& units)
    {
        std::string ids;
        for (const Units::Entry& unit : units)
            ids += (ids.empty() ? "" : " ") + std::to_string(unit.key);
        return ids;
    }

    TestWorld world;
};

TEST_F(UnitLists, SortByTheirValuesThenById)
{
    TestPlayer player(10, 0);
    player.AddUnit(TestUnit(100401, 5, 2)).GetTime = 10;
    player.AddUnit(TestUnit(100101, 5, 3)).Power = 900;
    player.AddUnit(TestUnit(100301, 9, 1)).GetTime = 5;
    player.AddUnit(TestUnit(100201, 5, 2)).Power = 900;

    auto sorted = [&](eSortType type, eSortOrderType order = eSortOrderType::ASC,
                      eUnitBattlePos position = eUnitBattlePos::ALL) {
        return Ids(SortUnit({position, type, order}, player.user->UnitParameterDictionary));
    };
    EXPECT_EQ("100201 100401 100101 100301", sorted(eSortType::LV));
    EXPECT_EQ("100301 100101 100401 100201", sorted(eSortType::LV, eSortOrderType::DESC));
    EXPECT_EQ(sorted(eSortType::LV), sorted(eSortType::UNIQUE));
    EXPECT_EQ("100301 100401 100101 100201", sorted(eSortType::POWER));
    EXPECT_EQ("100101 100201 100301 100401", sorted(eSortType::OBTAIN));
    EXPECT_EQ("100201 100101 100301 100401", sorted(eSortType::JAPANESE_SYLLABARY));
    EXPECT_EQ("100201 100301", sorted(eSortType::LV, eSortOrderType::ASC, eUnitBattlePos::FRONT));

    // Those that can't be used any more stand apart; a lent unit is never one of them.
    player.AddUnit(TestUnit(1, 1));
    States states{{ePriorityItem::USED, {1, 100101, 100301}},
                  {ePriorityItem::KNOCKED_OUT, {100301}},
                  {ePriorityItem::LV_SHORTAGE, {100401}}};
    UnitSortStorage::CreateInstance();
    EXPECT_EQ("100101 100201 1 100301 100401",
              Ids(SortUnit({eUnitBattlePos::ALL, eSortType::LV, eSortOrderType::DESC, ePriorityType::USE},
                           player.user->UnitParameterDictionary, &states, true)));
    EXPECT_EQ((List<int>{100101, 100201, 1, 100301, 100401}), UnitSortStorage::Instance()->List);
    UnitSortStorage::DeleteInstance();
}

TEST_F(UnitLists, OfMemoriesFollowTheirUnits)
{
    TestPlayer player(10, 0);
    player.AddUnit(TestUnit(100401, 5)).GetTime = 10;
    player.AddUnit(TestUnit(100201, 5)).GetTime = 20;
    List<Shared<ShopItem>> items;
    for (int id : {11, 12, 13, 14}) {
        items.Add(MakeShared<ShopItem>());
        items.Last()->ItemId = id;
    }
    auto sorted = [&](eSortType type, eUnitBattlePos position, eSortOrderType order = eSortOrderType::ASC) {
        List<int> ids;
        for (const auto& item : SortMemoryPiece({position, type, order}, items))
            ids.Add(item->ItemId);
        return ids;
    };
    EXPECT_EQ((List<int>{14, 12, 11, 13}), sorted(eSortType::OBTAIN, eUnitBattlePos::ALL));
    EXPECT_EQ((List<int>{12, 13}), sorted(eSortType::AFFECTION_RANK, eUnitBattlePos::FRONT));
    EXPECT_EQ((List<int>{14, 13, 12, 11}),
              sorted(eSortType::AFFECTION_RANK, eUnitBattlePos::ALL, eSortOrderType::DESC));
}

TEST_F(UnitLists, TellWhatIdsMean)
{
    EXPECT_EQ(1001, GetCharaId(100131));
    EXPECT_EQ(100101, ConversionClass1UnitId(100102));
    EXPECT_EQ(600101, GetShadowUnitId(100103));
    EXPECT_EQ(2001, GetCharaId(2001001));   // an enemy of a quest looks like a Fluffit
    EXPECT_TRUE(IsMonsterUnit(2001001));
    EXPECT_TRUE(IsEnemyUnit(2001001));
    EXPECT_TRUE(IsPersonUnit(905101));
    EXPECT_FALSE(IsUnitTypePersonOnly(905101));
    EXPECT_TRUE(JudgeIsSummon(450000));
    EXPECT_FALSE(IsEnemyUnit(450000));
    for (auto [width, position] :
         {std::pair{299.9f, eUnitBattlePos::FRONT}, {300, eUnitBattlePos::MIDDLE}, {600, eUnitBattlePos::BACK}})
        EXPECT_EQ(position, GetUnitPosType(width));
    EXPECT_EQ(0, GetSkeletonCharaBaseAnimationNumber(100101));
    EXPECT_EQ(300101, GetSkeletonCharaBaseAnimationNumber(300101));
}

TEST_F(UnitLists, ShowEachUnitAsItsOwnerWants)
{
    EXPECT_EQ(100111, GetSkinId(100101, 2));
    EXPECT_EQ(100131, GetSkinId(100101, 3));
    EXPECT_EQ(300101, GetSkinId(300101, 5));
    EXPECT_EQ(100101, SkinIdToUnitId(100131));
    EXPECT_EQ(3, SkinIdToRarity(100131));

    TestPlayer player(10, 0);
    auto skins = MakeShared<SkinData>(SkinData{.IconSkinId = 1, .SdSkinId = 0, .StillSkinId = 0, .MotionId = 4});
    using enum UnitDefine::eSkinType;
    struct Case {
        int rarity;
        UnitDefine::eSkinType type;
        bool isOther;
        int look;
    };
    for (const Case& is : {Case{5, Icon, false, 1}, {5, Sd, false, 3}, {2, Icon, false, 1}, {2, Sd, false, 1},
                           {5, Icon, true, 3}, {5, Motion, true, 4}, {1, Motion, false, 4}})
        EXPECT_EQ(is.look, GetSetSkinNo(is.rarity, skins, is.type, is.isOther)) << is.rarity << NameOf(is.type);
    player.save->SetApplySkinSettingsFromOtherUsers(true);
    EXPECT_EQ(1, GetSetSkinNo(5, skins, Icon, true));
}

TEST_F(UnitLists, OfAPartyStandByReach)
{
    List<int> party{100401, 100301, 100101, 100201};
    SortPartyByPosition(party);
    EXPECT_EQ((List<int>{100201, 100301, 100101, 100401}), party);
}

// 100101 and 100401 are the same character.
TEST_F(UnitLists, OfAPartyHoldEachCharacterOnce)
{
    TestPlayer player(10, 0);
    player.save->SetPartySameCharaPossible(false);
    player.user->IsSameCharaHave = true;
    EXPECT_TRUE(IsPartySameChara({100101, 100201}, 100401));
    EXPECT_FALSE(IsPartySameChara({100101, 100201}, 100301));
    EXPECT_TRUE(IsPartySameChara({1, 100201}, 100401, 100101));
    EXPECT_FALSE(IsPartySameChara({1, 100201}, 100401));
    EXPECT_FALSE(IsPartySameChara({100101}, 100401, 100401));   // the lent unit itself may join
    player.save->SetPartySameCharaPossible(true);
    EXPECT_FALSE(IsPartySameChara({100101}, 100401));
    EXPECT_TRUE(IsPartySameChara({100101}, 100401, 0, true));

    bool isSupportGone = false;
    auto tell = [&](bool isGone) { isSupportGone = isGone; };
    EXPECT_EQ((List<int>{100201}), *CheckPartySameCharaRemove({100101, 100201, 1}, ePartyType::QUEST, 100401, tell));
    EXPECT_TRUE(isSupportGone);
    EXPECT_FALSE(CheckPartySameCharaRemove({100101, 100401}, ePartyType::STORY));

    auto parties = CheckAllPartySameCharaRemove({{1, {100101, 100201}}, {2, {100301}}, {3, {100401, 100301}}});
    EXPECT_EQ((List<int>{100101, 100201}), parties[1]);
    EXPECT_EQ((List<int>{100301}), parties[2]);
    EXPECT_EQ(List<int>(), parties[3]);
}

TEST_F(UnitLists, AreCountedNoFurtherThanNeeded)
{
    TestPlayer player(10, 0);
    for (int id : {100101, 100201, 100301, 100401})
        player.AddUnit(TestUnit(id, 1, 3));
    EXPECT_EQ(2, GetTargetConditionUnitCount(MissionDefine::UnitParameterType::RARITY, 3, 2));
    EXPECT_EQ(0, GetTargetConditionUnitCount(MissionDefine::UnitParameterType::PROMOTION, 3, 2));
    EXPECT_EQ((List<int>{1, 3}), CheckPartyListEdit({{1, {0, 0}}, {2, {0, 100101}}, {3, {}}}));
}
