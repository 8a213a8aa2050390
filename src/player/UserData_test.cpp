/*
 * Checks how a player's state changes as server answers and purchases come in, with small master
 * tables and a clock that the tests move. The fixture builds a new player for each test and hands
 * out its UserData as a plain pointer; the tests call its methods and read the fields back. Later
 * checks often build on earlier calls in the same test, so statements can't be reordered freely.
 */
#include "player/UserData.h"

#include "core/save/TestSave.h"
#include "data/DeckRecords.h"
#include "data/EventStatus.h"
#include "data/InventoryInfo.h"
#include "data/LoginBonusRecords.h"
#include "data/MyPartyInfo.h"
#include "data/QuestRecords.h"
#include "data/ShopRecords.h"
#include "data/eCurrencyId.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "data/master/TestMaster.h"
#include "engine/app/TestClock.h"
#include "player/LoadRequests.h"
#include "player/Notification.h"
#include "rules/CampaignData.h"
#include "rules/GachaRecords.h"
#include "rules/PresentInfo.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

// Just enough rows for the tests below. A buy_count_to of -1 leaves a price step open upwards, and
// a condition quest of 0 demands nothing, so 11001001 is open from the start while 11001003 needs
// both quests before it.
static const char* RULES = R"(
    item_data
    item_id | item_type | limit_num | ...
    20001   | 1         | 99
    20002   | 1         | 99
    21001   | 3         | 99

    unit_promotion
    unit_id | promotion_level | equip_slot_1 | equip_slot_2 | equip_slot_3 | equip_slot_4 | equip_slot_5 | equip_slot_6
    100101  | 1               | 11           | 12           | 13           | 14           | 15           | 16

    shop_static_price_group
    id | price_group_id | buy_count_from | buy_count_to | count
    1  | 1              | 0              | 5            | 10
    2  | 1              | 6              | -1           | 50

    quest_condition_data
    quest_id | condition_quest_id_1 | condition_quest_id_2 | ...
    11001001 | 0                    | 0
    11001002 | 11001001             | 0
    11001003 | 11001001             | 11001002
)";

// TempData is deleted before the player is made, so nothing that one test left there reaches the
// next. The player is optional so that it can be made in the constructor's body, after that step.
// SetTime goes through user and therefore comes last.
struct PlayersState : testing::Test, TestSave {
    PlayersState()
    {
        TestMaster(RULES);
        TempData::DeleteInstance();
        player.emplace(10, 0);
        user = player->user.Get();
        SetTime("2018/04/02 13:00:00");
    }

    int64_t SetTime(const std::string& time)
    {
        int64_t now = TimeUtil::ToUnixTime(time);
        user->TimeData.Set(now);
        return now;
    }

    TestClock clock;
    std::optional<TestPlayer> player;
    // Owned by player, so it must not be used after the player is replaced or reset.
    UserData* user = nullptr;
};

TEST_F(PlayersState, StaysWhenALoadLacksWhatNobodyCanPlayWithout)
{
    LoadIndexReceiveParam load;
    load.IniSetting = MakeShared<InitSettingParameter>();
    load.LoginBonusList = MakeShared<LoginBonusList>();
    load.Shop = MakeShared<Shop>();
    load.UserInfo = MakeShared<UserInfo>();
    load.UserJewel = MakeShared<UserJewel>();
    // Kept to compare pointers: the load brings another UserInfo, so an Apply that stored it first
    // and missed the gold later would show here.
    Shared<UserInfo> before = user->UserInfo;
    EXPECT_THROW(load.Apply(), ReferenceError);   // no gold
    EXPECT_EQ(before, user->UserInfo);
}

TEST_F(PlayersState, HoldsMoneyUpToItsLimits)
{
    user->InitSettingParameter->Limit = MakeShared<LimitSetting>(LimitSetting{99, 1000, 150, 150});
    struct Case {
        int stock, added, left;
    };
    // With a limit of 150, 100 + 50 just fits, while 100 + 60 is dropped whole and leaves 100. 20
    // - 30 ends at 0. A told stock of 200 stays, though 1 more is refused, and 1 + 2147483647
    // would overflow if it were summed as int.
    for (Case c : {Case{100, 40, 140}, Case{100, 50, 150}, Case{100, 60, 100}, Case{20, -30, 0}, Case{200, 0, 200},
                   Case{200, 1, 200}, Case{1, 2147483647, 1}}) {
        user->UpdatePaidJewel(c.stock);
        user->addCurrency(eCurrencyId::PaidJewel, c.added);
        EXPECT_EQ(c.left, user->PaidJewel()) << c.stock << " + " << c.added;
    }
    EXPECT_EQ(0, user->FreeJewel());

    // A negative field means that this kind of gold wasn't told, so the second update keeps the 10
    // paid ones and the total is 10 + 7.
    user->updateCurrency(MakeShared<UserGold>(UserGold{10, -1}));
    user->updateCurrency(MakeShared<UserGold>(UserGold{-1, 7}));
    EXPECT_EQ(17, user->TotalGold());
    EXPECT_EQ(10, user->PaidGold());
    // A set amount isn't cut to the limit, and the total needs more than an int: 2147483647 + 10.
    user->updateUserInventory(eInventoryType::Gold, static_cast<int>(eCurrencyId::GoldIdFree), 2147483647);
    EXPECT_EQ(2147483657, user->TotalGold());
}

TEST_F(PlayersState, KnowsWhatWasEverHeldInTheOrderOfItsComing)
{
    user->updateUserInventory(eInventoryType::Item, 20002, 80, 5);
    user->addUserInventory(eInventoryType::Item, 20001, 5);
    // 5 - 10 stops at 0, but the entry remains; HasBefore and the second place among the
    // experience items show it.
    user->addUserInventory(eInventoryType::Item, 20001, -10);
    // 80 + 50 is cut to the item's limit of 99, unlike money, where the whole addition would be
    // dropped.
    user->addUserInventory(eInventoryType::Item, 20002, 50);
    // Setting the count again with time 9 must keep the first time, 5.
    user->updateUserInventory(eInventoryType::Item, 20002, user->SearchPossession(eInventoryType::Item, 20002), 9);
    user->updateUserInventory(eInventoryType::Item, 21001, 1);
    EXPECT_TRUE(user->HasBefore(eInventoryType::Item, 20001));
    EXPECT_EQ(5, user->SearchInventory(eInventoryType::Item, 20002)->CreateTime);

    List<UserItemParameter> forExperience = user->ListUpExpItems();
    ASSERT_EQ(2, forExperience.Count());
    // 20002 was held first, so it precedes 20001 in spite of its higher id.
    EXPECT_EQ(20002, forExperience[0].ItemId);
    EXPECT_EQ(99, forExperience[0].ItemCount);
    EXPECT_EQ(0, forExperience[1].ItemCount);
    EXPECT_EQ(1, user->ListUpStrengthenItems(false).Count());

    EXPECT_FALSE(user->HasAny(eInventoryType::Equip));
    // Designs share their stock with equipment: what is stored as Design is found under Equip, and
    // the entry bears that type.
    user->updateUserInventory(eInventoryType::Design, 10001, 3);
    EXPECT_EQ(3, user->SearchPossession(eInventoryType::Equip, 10001));
    EXPECT_EQ(eInventoryType::Equip, user->SearchInventory(eInventoryType::Equip, 10001)->Type);
    EXPECT_EQ(0, user->addUserInventory(eInventoryType::TreasureBox, 1, 5));
    EXPECT_FALSE(user->HasBefore(eInventoryType::TreasureBox, 1));

    // An item that the master data don't know yet has no limit.
    user->addUserInventory(eInventoryType::Item, 29999, 500);
    EXPECT_EQ(500, user->SearchPossession(eInventoryType::Item, 29999));
}

TEST_F(PlayersState, FindsPartiesForEveryMode)
{
    // Units 100101 to 100801 get powers from 10 to 80, so a higher id means a stronger unit.
    for (int id = 1; id <= 8; id++)
        player->AddUnit(TestUnit(100001 + id * 100, 1)).Power = id * 10;
    const List<int> quest{100101, 100201, 0, 100301, 0}, empty(5);
    user->SetPartyUnitIdArray(ePartyType::QUEST, quest);
    user->SetPartyUnitIdArray(ePartyType::STORY, empty);
    user->SetPartyUnitIdArray(ePartyType::ROOM_SECOND_FLOOR, empty);
    user->SetPartyUnitIdArray(ePartyType::DUNGEON, {7, 8, 9, 10, 11, 12});
    // A story party without units, or a coop party never set, gives the quest party instead,
    // whereas the second floor's room stays empty.
    EXPECT_EQ(quest, user->FindPartyUnitIdArray(ePartyType::STORY));
    EXPECT_EQ(quest, user->FindPartyUnitIdArray(ePartyType::COOP));
    EXPECT_EQ(empty, user->FindPartyUnitIdArray(ePartyType::ROOM_SECOND_FLOOR));
    EXPECT_EQ((List<int>{7, 8, 9, 10, 11}), user->FindPartyUnitIdArray(ePartyType::DUNGEON));
    // 10 + 20; 100301 stands behind the gap and isn't counted.
    EXPECT_EQ(30, user->CalcTotalPower(ePartyType::QUEST));   // up to the first empty place
    EXPECT_EQ(0, user->CalcTotalPower(ePartyType::DUNGEON));
    EXPECT_FALSE(user->CheckSameParty(ePartyType::QUEST, {100101, 100201}));
    EXPECT_TRUE(user->CheckSameParty(ePartyType::QUEST, quest));

    // The first three parties for the grand arena: the strongest that the quest doesn't need take turns.
    EXPECT_EQ((List<int>{100801, 100601, 100401}), user->FindPartyUnitIdArray(ePartyType::GRAND_ARENA_2));
    // Without the three quest units, the powers 80, 70, 60, 50 and 40 are left: the second party
    // gets 80, 60 and 40, the third 70 and 50.
    EXPECT_EQ((List<int>{100701, 100501}), user->FindPartyUnitIdArray(ePartyType::GRAND_ARENA_3));
    EXPECT_FALSE(user->IsPartyRegistered(ePartyType::GRAND_ARENA_1));
    EXPECT_EQ(quest, user->FindPartyUnitIdArray(ePartyType::GRAND_ARENA_DEF_1));

    DeckData other;
    other.DeckNumber = ePartyType::QUEST;
    // Adding doesn't replace a deck that is there already. Setting does, and a deck without units
    // reads as five empty places.
    user->AddDeckData(other);
    EXPECT_EQ(quest, user->FindPartyUnitIdArray(ePartyType::QUEST));
    user->SetDeckData(other);
    EXPECT_EQ(empty, user->FindPartyUnitIdArray(ePartyType::QUEST));
}

TEST_F(PlayersState, TakesUnitsWithWhatBelongsToThem)
{
    auto unit = MakeShared<UnitData>(TestUnit(100101, 1));
    unit->EquipSlot.Resize(6);
    unit->SkinData = MakeShared<SkinData>();
    unit->SkinData->IconSkinId = 5;
    user->UpdateUnitParameter(unit);
    EXPECT_EQ(16, unit->EquipSlot[5].Id);
    // The character comes with its unit: 100101 / 100 = 1001.
    ASSERT_TRUE(user->IsMyCharacter(1001));
    EXPECT_EQ(1001, user->SearchCharaParam(1001)->CharaId);
    user->SearchCharaParam(1001)->LoveLevel = 4;
    EXPECT_TRUE(TempData::Instance()->IsRecreateCharacterStory);

    // The same unit at level 2, without a skin: the level is taken over, but the skin and the
    // character's love level must survive.
    user->UpdateUnitParameter(MakeShared<UnitData>(TestUnit(100101, 2)));
    const UnitData& grown = *user->UnitParameterDictionary[100101]->UniqueData;
    EXPECT_EQ(2, grown.UnitLevel);
    EXPECT_EQ(5, grown.SkinData->IconSkinId);   // the answer said nothing of it
    EXPECT_EQ(4, user->SearchCharaParam(1001)->LoveLevel);
}

TEST_F(PlayersState, OpensQuestsByWhatWasCleared)
{
    auto isOpen = [&](int questId) { return user->QuestMapParameterDictionary.ContainsKey(questId); };
    user->InitQuestInfo({}, nullptr);
    EXPECT_TRUE(isOpen(11001001));
    EXPECT_FALSE(isOpen(11001002));
    EXPECT_EQ(-1, user->MainStoryArrivalNormalQuestId);

    // This meets the only condition of 11001002, but just one of the two of 11001003.
    user->InitQuestInfo({UserQuestInfo{11001001, 1}}, nullptr);
    EXPECT_TRUE(isOpen(11001002));
    EXPECT_FALSE(isOpen(11001003));
    EXPECT_EQ(11001001, user->MainStoryArrivalNormalQuestId);
}

TEST_F(PlayersState, SellsEachGoodAsOftenAsItIsThere)
{
    auto shop = MakeShared<ShopInfo>();
    // Makes a shop with one good in slot 1 the whole list and returns the stored copy. Purchases
    // change that copy, so the checks must read it and not the argument.
    auto sell = [&](eSystemId systemId, ShopItem item) {
        shop->SystemId = static_cast<int>(systemId);
        item.SlotId = 1;
        item.Price = MakeShared<Price>(Price{90001, 10});
        shop->ItemList = {MakeShared<ShopItem>(item)};
        user->ShopInfo = {shop};
        return shop->ItemList[0];
    };
    auto plain = sell(eSystemId::NORMAL_SHOP, {.RenewalTime = 0});
    user->BuyShopItem(eSystemId::NORMAL_SHOP, 1, 1);
    EXPECT_TRUE(plain->IsSold());

    auto stock = sell(eSystemId::NORMAL_SHOP, {.StockCount = 2, .PurchaseCount = 0, .RenewalTime = 60});
    user->BuyShopItem(eSystemId::NORMAL_SHOP, 1, 1);
    EXPECT_FALSE(stock->IsSold());
    user->BuyShopItem(eSystemId::NORMAL_SHOP, 1, 1);
    EXPECT_TRUE(stock->IsSold());

    // The first purchase brings ExchangeCount to 4, and the 5th exchange still costs 10. The
    // second brings it to 5, and the 6th falls into the open step at 50.
    auto exchange = sell(eSystemId::MEMORY_PIECE_SHOP, {.ExchangeCount = 3, .AvailableNum = 9, .PriceGroup = 1});
    user->BuyShopItem(eSystemId::MEMORY_PIECE_SHOP, 1, 1);
    EXPECT_EQ(10, exchange->Price->CurrencyNum);
    user->BuyShopItem(eSystemId::MEMORY_PIECE_SHOP, 1, 1);
    EXPECT_EQ(50, exchange->Price->CurrencyNum);
    EXPECT_FALSE(exchange->IsSold());
}

TEST_F(PlayersState, HasNewFreeDrawsAtTheFirstTimeOfTheListThatComes)
{
    struct Case {
        List<NormalGachaTerm> terms;
        const char *reset, *expected;
    };
    // It is 13:00 on 2 April. With 12:00 listed before 04:00, both are past today and tomorrow's
    // 12:00 wins, though 04:00 comes sooner; the other way round 04:00 wins. 18:00 is still to
    // come today. A reset time before now, or an empty list, gives nothing.
    for (const Case& c :
         {Case{{{"2018/01/01 12:00:00"}, {"2018/01/01 04:00:00"}}, "2018/04/03 13:00:00", "2018/04/03 12:00:00"},
          Case{{{"2018/01/01 04:00:00"}, {"2018/01/01 12:00:00"}}, "2018/04/03 13:00:00", "2018/04/03 04:00:00"},
          Case{{{"18:00:00"}}, "2018/04/03 13:00:00", "2018/04/02 18:00:00"},
          Case{{{"2018/01/01 18:00:00"}}, "2018/04/02 12:59:59", nullptr}, Case{{}, "2018/04/03 13:00:00", nullptr}}) {
        user->InitSettingParameter->NormalGachaSetting = MakeShared<NormalGachaSetting>(NormalGachaSetting{c.terms});
        // Looks at the list just set, so it has to come after it.
        user->SetNormalGachaMorePullSetting(1);
        user->DailyResetTime = TimeUtil::ToUnixTime(c.reset);
        DateTime next;
        ASSERT_EQ(c.expected != nullptr, user->TryGetNextNormalGachaResetTime(next));
        if (c.expected)
            EXPECT_EQ(TimeUtil::ToUnixTime(c.expected), next.unixTime);
    }
}

TEST_F(PlayersState, CelebratesTheBirthdayAlsoOverTheTurnOfTheYear)
{
    user->birthDayVoiceReleaseTime = 1;
    // Two days from 31 December 00:00; 2 January 00:00 is already outside.
    user->SetBirthDay(1231, 2 * TimeUtil::DAY_SECOND);
    for (auto [time, isOn] : {std::pair{"2018/12/30 23:59:59", false}, {"2018/12/31 00:00:00", true},
                              {"2019/01/01 23:59:59", true}, {"2019/01/02 00:00:00", false}}) {
        SetTime(time);
        EXPECT_EQ(isOn, user->IsBirthDayVoiceEnable()) << time;
    }
    // Year x 100 + month. The age also depends on the loop above, which left the time at 2 January
    // 2019.
    user->UserInfo->UserBirth = 200001;
    EXPECT_EQ(18, user->CalcPlayerAge());   // in January 2019, whose end isn't reached
}

TEST_F(PlayersState, TakesANewDayWithoutLosingWhatThePlayerHas)
{
    player->AddUnit(TestUnit(100101, 5));
    player->HoldItems(20001, 3);
    user->DailyClanLikeCount = 4;
    user->IsClanNotification = true;
    EXPECT_EQ(user, UserData::Instance().Get());

    // Announces a change of day, so that the next call hands back the same object instead of
    // another one.
    user->PreNextDayResetSetting();
    EXPECT_EQ(user, UserData::DeleteInstanceAndCreateInstance().Get());
    LoadNextDayIndexReceiveParam nextDay;
    nextDay.Shop = MakeShared<Shop>();
    nextDay.Shop->Alchemy = MakeShared<Alchemy>(Alchemy{8, 2});
    nextDay.LoginBonusList = MakeShared<LoginBonusList>();
    user->InitializeAllDataForNextDay(nextDay);
    EXPECT_TRUE(user->IsMyUnit(100101));
    EXPECT_EQ(3, user->SearchPossession(eInventoryType::Item, 20001));
    EXPECT_EQ(0, user->DailyClanLikeCount);
    EXPECT_EQ(2, user->DailyGoldShopBuyCount);
    EXPECT_FALSE(user->IsClanNotification);
    EXPECT_FALSE(user->IsNextDayReset);

    // Once the server has forgotten the player, all is loaded again.
    SetTime("2018/04/02 13:00:00");
    // Three hours and a second after the time last told, the same two calls give a different
    // object.
    Clock::Advance(3 * TimeUtil::HOUR_SECOND + 1);
    user->PreNextDayResetSetting();
    EXPECT_NE(user, UserData::DeleteInstanceAndCreateInstance().Get());
}

TEST_F(PlayersState, WarnsAnewOfEachMaintenance)
{
    LoadNextDayIndexReceiveParam answer;
    answer.Shop = user->Shop;
    answer.LoginBonusList = MakeShared<LoginBonusList>();
    // Tells of a maintenance and returns whether it was taken as new. The flag is raised before
    // each answer, because only its fall shows that.
    auto announce = [&](int64_t from) {
        answer.MaintenanceStatus = MakeShared<MaintenanceStatus>(MaintenanceStatus{from, 2000});
        save->SetIsMaintenanceNotifyOneHour(true);
        user->InitializeAllDataForNextDay(answer);
        return !save->IsMaintenanceNotifyOneHour();
    };
    // A start that differs from the last one counts as new, even 0, while the same start again
    // doesn't. The end is stored one second later than told.
    EXPECT_TRUE(announce(1000));
    EXPECT_FALSE(announce(1000));
    EXPECT_EQ(2001, user->Maintenance->To);
    EXPECT_TRUE(announce(1500));
    EXPECT_TRUE(announce(0));
    EXPECT_EQ(0, save->LatestMaintenanceUnixTime());
}
