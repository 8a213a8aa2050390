/*
 * Checks each kind of message number against a small set of master tables written out as text.
 * Every case adds a message row of its own to the tables, has it filled in by
 * GiftMessage::MakeMassage and compares the whole result. Numbers that lead nowhere are among the
 * cases and must give an empty text rather than a failure.
 */
#include "outgame/present/GiftMessage.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/TestMaster.h"
#include "data/master/gift/MasterGiftMessage.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(GiftMessage, NamesWhatItsNumbersStandFor)
{
    TestWorld world;
    // Must come before the cases, since their expected texts are themselves read with
    // ConstText::Name.
    ConstTextData::CreateInstanceAndLoadInitialize();
    // Two stories share the value 70 to show that the first title is taken. Boss 7 leads through
    // wave group 70 to enemy 2001003, so each step of that search has its row.
    auto master = TestMaster(R"(
        login_bonus_data
        login_bonus_id | name       | ...
        12             | Spring Fair

        clan_battle_schedule
        clan_battle_id | release_month | ...
        1005           | 5

        event_story_data
        story_group_id | value | title    | ...
        5001           | 70    | The Moon
        5002           | 70    | Another

        rizuzuz_boss
        boss_id | wave_group_id_1 | ...
        7       | 70

        wave_group_data
        id | enemy_id_1 | ...
        70 | 2001003

        enemy_parameter
        enemy_id | name    | ...
        2001003  | Fluffit
    )");
    using enum eMessageParameterType;
    struct Case {
        eMessageParameterType type;
        int parameter;
        std::string text;
    };
    for (const auto& [type, parameter, text] :
         std::vector<Case>{{LOGIN_BONUS_NAME, 12, "Spring Fair"},
                           {LOGIN_BONUS_NAME, 13, ""},
                           {LOGIN_BONUS_DAY, 3, "3"},
                           {CLAN_BATTLE_PERIOD_RANK, 11, "11th"},
                           {CLAN_BATTLE_TOTAL_RANK, 21, "21st"},
                           {CLAN_BATTLE_ID, 1005, "May"},
                           {EVENT_NAME, 70, "TheMoon"},
                           {EVENT_NAME, 71, ""},
                           {EVENT_BOSS_NAME, 7, "Fluffit"},
                           {EVENT_BOSS_NAME, 8, ""},
                           {EVENT_QUEST_DIFFICULTY, 1, ConstText::Name(eTextId::QUEST_DIFFICULTY_NORMAL)},
                           {EVENT_QUEST_DIFFICULTY, 2, ConstText::Name(eTextId::QUEST_DIFFICULTY_HARD)},
                           {LOGIN_BONUS_LOTTERY_NAME, 8, ConstText::Name(eTextId::LOGIN_BONUS_LOTTERY_NAME_8)},
                           {LOGIN_BONUS_LOTTERY_NAME, 9, ""},
                           {SYSTEM_ID_NAME, 401, ConstText::Name(eTextId::BATTLE_ARENA)},
                           {SYSTEM_ID_NAME, 402000, ""},
                           {MISSION_NAME, 3, ConstText::Name(eTextId::MISSION_NAME_SPECIAL)},
                           {eMessageParameterType(18), 1, ""}}) {
        Master::GiftMessage message;
        // Gives each case an id that no other has: type 1 with number 12 becomes 1000012. This
        // holds as long as the numbers stay below a million.
        message.id = static_cast<int>(type) * 1000000 + parameter;
        // {1} takes the second text, while the doubled braces must come out as a plain {0} and not
        // be filled.
        message.discription = "<{1}>, {{0}}";
        // The number under test is the second of four, so its type belongs at index 1. A mix-up of
        // positions would show the text of a 0 instead.
        message.type[1] = static_cast<int>(type);
        master->masterGiftMessage->Add(message);
        EXPECT_EQ("<" + text + ">, {0}", GiftMessage::MakeMassage(message.id, {0, parameter, 0, 0})) << NameOf(type);
    }
    // No row has the id 1, so there is no wording at all and the result is empty without the
    // brackets.
    EXPECT_EQ("", GiftMessage::MakeMassage(1, {0, 0, 0, 0}));
}
