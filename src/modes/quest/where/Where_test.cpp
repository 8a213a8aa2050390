/*
 * Tests how the game finds where a thing can be had and how it shows the answer. Whereabouts works
 * on small tables of its own and checks the quests and shops for an item, the plates made of them,
 * the lines recommended for a unit and the plan for enhancing a piece. Places runs in a playing
 * game: it builds real plates and lists, taps their buttons and checks what the callback got, why
 * a plate is locked or which screen comes next.
 */
#include "TestPlayingGame.h"
#include "core/time/TimeUtil.h"
#include "data/master/TestMaster.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/scene/Template.h"
#include "modes/quest/where/MaterialQuestList.h"
#include "modes/quest/where/ParamRecommendedQuestInfo.h"
#include "modes/quest/where/PartsQuestListController.h"
#include "modes/quest/where/PartsRarityUpHowtogetController.h"
#include "outgame/shop/ShopUtility.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/TestPlayer.h"
#include "rules/UnitNotificationInfo.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

// A boot (301) drops in the second quest, a lace (302) in the first and the third. A shoe (303) is made of two laces and a
// boot. Threads (401, 402) enhance what is worn.
static const char* COBBLER = R"(
    quest_data
    quest_id | area_id | quest_name | reward_image_1 | reward_image_2 | icon_id | ...
    11001001 | 11001   | One        | 302            | 0              | 1
    11001002 | 11001   | Two        | 0              | 301            | 2
    11001003 | 11001   | Three      | 301            | 302            | 3

    fix_lineup_group_set
    lineup_group_set_id | team_level_from | team_level_to | reward_id_1 | reward_id_2 | ...
    1201001             | 1               | 9             | 301         | 0
    1201001             | 10              | -1            | 0           | 302
    1202001             | 5               | -1            | 301         | 301
    1209999             | 1               | -1            | 301         | 0

    equipment_data
    equipment_id | craft_flg | promotion_level | require_level | ...
    301          | 0         | 1               | 1
    302          | 0         | 1               | 1
    303          | 1         | 1               | 1

    equipment_craft
    equipment_id | condition_equipment_id_1 | consume_num_1 | condition_equipment_id_2 | consume_num_2 | ...
    303          | 302                      | 2             | 301                      | 1

    equipment_enhance_data
    promotion_level | equipment_enhance_level | needed_point | total_point
    1               | 1                       | 100          | 100
    1               | 2                       | 200          | 300

    item_data
    item_id | item_type | value | limit_num | ...
    401     | 3         | 10    | 999
    402     | 3         | 100   | 999
)";

struct Whereabouts : testing::Test {
    Whereabouts() { TestMaster(COBBLER); }

    static UnitData Barefoot(std::initializer_list<int> equipment)
    {
        // The slots get an equipment id and nothing more, which counts as lacking the piece. The
        // test about points sets IsSlot as well.
        UnitData unit = TestUnit(100101, 1);
        for (int id : equipment)
            unit.EquipSlot.Add({.Id = id});
        return unit;
    }

    // Such as "needs 303x2 302x4@11001001"
    static std::string Text(const List<ParamRecommendedQuestInfo>& lines)
    {
        using enum ParamRecommendedQuestInfo::eType;
        // A quest line ends with the last digit of its quest id, so four of item 302 from 11001001
        // read "302x4@1". A line with quest id 0 gets no "@".
        std::string text;
        for (const auto& line : lines)
            if (line.Type == QuestHead || line.Type == Quest)
                text += (line.Type == QuestHead ? "needs " : "") + std::to_string(line.ItemId) + "x" +
                        std::to_string(line.RequireNum) +
                        (line.QuestId ? "@" + std::to_string(line.QuestId % 10) : "") + " ";
            else
                text += line.Type == QuestTitle ? "QUESTS " : line.Type == EquipEnchantTitle ? "ENCHANTS " : "enchant ";
        return text;
    }

    TestWorld world;
};

TEST_F(Whereabouts, AreTheQuestsThatDropAThingAndTheShopsForThisLevel)
{
    using enum eSystemId;
    struct Case {
        int item, level;
        List<int> quests;
        List<eSystemId> shops;
    };
    // Item 301 is in the first lineup for levels 1 to 9 and in the second from level 5, where -1
    // sets no upper end, so level 1 gives one shop and level 9 two. The second lineup names it
    // twice, yet its shop is listed once, and set 1209999 adds none. Item 302 comes in at level
    // 10.
    for (const auto& [item, level, quests, shops] :
         {Case{301, 1, {11001002, 11001003}, {NORMAL_SHOP}}, Case{301, 9, {11001002, 11001003}, {NORMAL_SHOP, ARENA_SHOP}},
          Case{302, 9, {11001001, 11001003}, {}}, Case{302, 10, {11001001, 11001003}, {NORMAL_SHOP}}, Case{303, 10, {}, {}}}) {
        TestPlayer player(level, 0);
        EXPECT_EQ(quests, QuestUtility::CreateRewardItemList(item)) << item;
        EXPECT_EQ(shops, ShopUtility::CreateItemSystemIdList(item)) << item << " at level " << level;
    }
}

TEST_F(Whereabouts, StandUnderHeadingsWithoutWhatDoesNotExist)
{
    using enum eSystemId;
    // Headings and shop names come from these texts, so they are loaded before a plate is made.
    ConstTextData::CreateInstanceAndLoadInitialize();
    auto list = [](const List<int>& quests, const List<eSystemId>& features) {
        std::string text;
        for (const auto& plate : PartsRarityUpHowtogetController::CreatePlates(quests, features))
            text += (plate.Type == MaterialQuestList::Plate::eType::LABEL ? "# " : "") + plate.Label + "; ";
        return text;
    };
    // No row in quest_data has this id, so its plate is left out, and a section with nothing else
    // in it loses its heading too.
    constexpr int GONE = 11099001;
    EXPECT_EQ("# Quests; Two; One; # Shop; Shop; Arena Shop; ", list({11001002, GONE, 11001001}, {NORMAL_SHOP, ARENA_SHOP}));
    EXPECT_EQ("# Shop; Clan Shop; ", list({GONE}, {CLAN_BATTLE_SHOP}));
    EXPECT_EQ("# Quests; Tower; Story Event; ", list({}, {TOWER, RIZUZUZ_TOP}));
    EXPECT_EQ("", list({GONE}, {}));
}

TEST_F(Whereabouts, OfWhatAUnitLacksAreRecommendedUntilItIsFound)
{
    TestPlayer player(1, 0);
    for (int quest : {11001001, 11001002, 11001003})
        player.user->QuestMapParameterDictionary.Set(quest, {.QuestId = quest});
    // Two slots lack 303 and one lacks 301. Each 303 takes two of 302 and one of 301, so the pair
    // needs 4 and 2, and the single 301 gets a head of its own. The lines name the first quest
    // that drops the item: 1 for 302, 2 for 301.
    player.AddUnit(Barefoot({303, 301, 303}));
    auto lines = ParamRecommendedQuestInfo::ListOf(100101);
    EXPECT_EQ("QUESTS needs 303x2 302x4@1 301x2@2 needs 301x1 301x1@2 ", Text(lines)) << "two places lack a shoe";

    player.HoldEquipment(302, 3);
    player.HoldEquipment(301, 1);
    // A line keeps its full number until the stock covers it: 3 of 4 still reads x4. The one 301
    // is enough to drop the separate line for it, though the line under 303 goes on asking for 2,
    // so the stock isn't divided between them.
    ParamRecommendedQuestInfo::Refresh(lines, 100101);
    EXPECT_EQ("QUESTS needs 303x2 302x4@1 301x2@2 ", Text(lines));
    player.HoldEquipment(302, 4);
    player.HoldEquipment(301, 2);
    ParamRecommendedQuestInfo::Refresh(lines, 100101);
    EXPECT_EQ("", Text(lines));
}

TEST_F(Whereabouts, OfPointsAreTheOwnThreadsBeforeThoseOfTheShop)
{
    constexpr int GOLD_PER_POINT = 5, CHEAP = 1, DEAR = 2;
    struct Case {
        int gold, waxed, silver;
        bool hasShop;
        const char* expected;
    };
    for (auto [gold, waxed, silver, hasShop, expected] : {
             // Level 1 takes 100 points and level 2 takes 300 in total, at 5 gold a point. Thirty
             // of 401 give 300 points, so +2 for 1500 gold; five of 401 and one of 402 give 150,
             // enough for +1. With 700 gold the plan falls back to +1; with 400 even that is too
             // dear, but the plan is kept and marked 1. Lacking points is marked 2, and both
             // together make 3.
             Case{9999, 30, 0, false, "+2, 300 points, 1500 gold"},
             Case{9999, 5, 1, false, "+1, 100 points, 500 gold"},
             Case{700, 30, 0, false, "+1, 100 points, 500 gold"},
             Case{400, 30, 0, false, "+1, 100 points, 500 gold, lacks 1"},
             Case{9999, 0, 0, false, "+0, 0 points, 0 gold, lacks 2"},
             Case{100, 0, 0, false, "+0, 0 points, 0 gold, lacks 3"},
             Case{9999, 0, 0, true, "+2, 300 points, 1730 gold, buys 1 2"},
             Case{600, 0, 0, true, "+1, 100 points, 530 gold, buys 1"},
         }) {
        TestPlayer player(1, gold);
        player.user->InitSettingParameter->EquipStr = MakeShared<EquipStrSetting>(EquipStrSetting{1, {{1, GOLD_PER_POINT}}, {}});
        player.HoldItems(401, waxed);
        player.HoldItems(402, silver);
        auto shop = MakeShared<ShopInfo>();
        shop->SystemId = static_cast<int>(eSystemId::NORMAL_SHOP);
        // The shop sells 402, worth 100 points, once for 30 and twice for 200. Both offers bring
        // 300 points for 1500 + 30 + 200 = 1730 gold; with 600 just the first fits, at 500 + 30 =
        // 530. The dearer one is added first, yet the plan names slot 1 first.
        for (auto [slot, count, price] : {std::tuple(DEAR, 2, 200), {CHEAP, 1, 30}})
            shop->ItemList.Add(MakeShared<ShopItem>(
                ShopItem{.SlotId = slot, .ItemId = 402, .Num = count, .Price = MakeShared<Price>(Price{94002, price})}));
        if (hasShop)
            player.user->ShopInfo.Add(shop);

        UnitData unit = Barefoot({301});
        // Marks the piece as worn, since the plan is for enhancing it and not for finding it.
        unit.EquipSlot[0].IsSlot = true;
        auto plan = ParamEquipEnchant::Best(unit, 0, 301);
        std::string text = "+" + std::to_string(plan.UpLevel) + ", " + std::to_string(plan.UsePt()) + " points, " +
                           std::to_string(plan.UseGold()) + " gold";
        for (int i = 0; i < plan.RequireItemList.Count(); i++)
            text += (i ? " " : ", buys ") + std::to_string(plan.RequireItemList[i]->SlotId);
        EXPECT_EQ(expected, text + (plan.Error ? ", lacks " + std::to_string(plan.Error) : "")) << gold;
    }
}

struct Places : testing::Test, PlayingGame {
    std::string LockOf(int questId)
    {
        auto quest = MasterDataManager::Instance()->masterQuestData->Get(questId);
        return LockOf(MaterialQuestList::Plate::Quest(*quest));
    }
    std::string LockOf(const MaterialQuestList::Plate& info)
    {
        auto plate = ResourceManager::Instance()->InstantiateAndGetComponent<MaterialQuestList>(
            eResourceId::SCROLL_ITEM_PARTS_MATERIAL_QUEST_LIST, ViewManager::Instance()->ViewArea());
        std::string told;
        // `told` is filled if the plate lets the tap through; if it stays empty, the reason is
        // read from lockLabel. The callback refers to this local, so the plate is destroyed and
        // two frames run before the function returns.
        plate->Initialize(info, Bind(plate, [&](int id) { told = std::to_string(id); }));
        auto button = plate->sceneObject->FindDescendant("setQuestPlate")->GetComponent<CustomUIButton>();
        button->OnClick();
        if (told.empty())
            told = plate->sceneObject->FindDescendant("lockLabel")->GetComponent<CustomUILabel>()->Text();
        plate->sceneObject->Destroy();
        world.Frames(2);
        return told;
    }
};

TEST_F(Places, SayWhyTheyAreLocked)
{
    using Plate = MaterialQuestList::Plate;
    auto user = UserData::Instance();
    user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
    // Quests 1 to 4 are cleared and 5 is just known, which is enough to open it. 11001006 has no
    // entry, so its plate names the quest to clear first.
    for (int quest = 11001001; quest <= 11001005; quest++)
        user->QuestMapParameterDictionary.Set(quest, {.QuestId = quest, .ClearFlg = quest < 11001005 ? 3 : 0});
    EXPECT_EQ("11001005", LockOf(11001005)) << "known, though not cleared";
    EXPECT_EQ("Clear 1-5 Normal first.", LockOf(11001006));
    user->UserInfo->TeamLevel = 5;
    EXPECT_EQ("This opens at player level 9.", LockOf(11018001));
    EXPECT_EQ("This opens at player level 6.", LockOf(11002001));
    EXPECT_EQ("This isn't open for you yet.",
              LockOf({.Type = Plate::eType::SHOP, .Label = "", .SystemId = eSystemId::CLAN_BATTLE_SHOP}));
    EXPECT_EQ("The tower isn't open for you yet.",
              LockOf({.Type = Plate::eType::SPECIAL_QUEST, .Label = "", .SystemId = eSystemId::TOWER}));
}

TEST_F(Places, AreListedWithoutShopsAndOnlyKnownOnesCanBeTapped)
{
    constexpr int CAP = 100025, FIRST = 11001001;
    // The loop below taps every row it finds, and `tapped` shows that this quest alone reached the
    // callback.
    UserData::Instance()->QuestMapParameterDictionary.Set(FIRST, {.QuestId = FIRST});
    auto list = SceneObject::Instantiate(*Template::Parse("test", R"(list template=common/SCROLL_LIST size=600,400
    .CustomUIScrollContent contentSize=84 contentOffset=8
    .PartsQuestListController
    noQuest
)"),
                                         ViewManager::Instance()->ViewArea())
                    ->GetComponent<PartsQuestListController>();
    List<int> tapped;
    list->Init(CAP, Bind(list, [&](int questId) { tapped.Add(questId); }));
    world.Frames(2);
    std::string names;
    for (const auto& row : list->sceneObject->GetComponentsInChildren<QuestList>()) {
        names += row->sceneObject->FindDescendant("questName")->GetComponent<CustomUILabel>()->Text() + "; ";
        row->GetButtonComponent()->OnClick();
        world.Frames(1);
    }
    EXPECT_TRUE(names.starts_with("A Loose End; The Crane Has Hiccups; ")) << names;
    EXPECT_EQ(List{FIRST}, tapped);
    EXPECT_FALSE(list->sceneObject->FindDescendant("noQuest")->IsActive());
}

TEST_F(Places, LeadToTheShopThatSellsAThing)
{
    constexpr int EVERYTHING_IS_OPEN = 999;
    UserData::Instance()->UserInfo->TeamLevel = EVERYTHING_IS_OPEN;
    auto places = SceneObject::Instantiate(*Template::Parse("test", "places template=quest/PLACES size=600,400\n"),
                                           ViewManager::Instance()->ViewArea())
                      ->GetComponent<PartsRarityUpHowtogetController>();
    eSystemId left{};
    // No quests are given, so no plate needs the quest callback, and null will do.
    places->InitHowtoget({}, {eSystemId::ARENA_SHOP}, nullptr, Bind(places, [&](eSystemId shop) { left = shop; }));
    world.Frames(2);
    // Child 0 is the heading that CreatePlates puts before the shops, so child 1 is the shop's
    // plate. One tap has to do both: call onShop and ask for the shop screen.
    places->sceneObject->FindDescendant("lines")->Child(1)->GetComponentInChildren<CustomUIButton>()->OnClick();
    EXPECT_EQ(eSystemId::ARENA_SHOP, left);
    EXPECT_EQ(eViewId::SHOP, ViewManager::Instance()->NextViewId());
    EXPECT_EQ(eSystemId::ARENA_SHOP, TempData::Instance()->OpeningShopSystemId);
}
