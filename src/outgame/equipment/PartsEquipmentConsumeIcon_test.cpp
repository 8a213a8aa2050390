/*
 * Two tests build their widgets from templates in a running game world and then read back labels,
 * callbacks and the dictionary. The first chooses three pieces, checks how the request data sorts
 * them, and gives them back by clicks. The second holds a stock of two against different needs.
 */
#include "outgame/equipment/PartsEquipmentConsumeIcon.h"

#include "TestPlayingGame.h"
#include "engine/scene/Template.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

TEST(ConsumedEquipment, IsTakenBackOneByOne)
{
    constexpr int THREAD = 22001, BLADE = 100011;
    PlayingGame game;
    auto list = SceneObject::Instantiate(*Template::Parse("list", R"(Top
    list template=common/SCROLL_LIST size=540,300
        .CustomUIScrollContent contentSize=130
        .PartsEquipmentConsumeIconController
)"))
                    ->GetComponentInChildren<PartsEquipmentConsumeIconController>();
    std::string told;
    list->Init(
        Bind(list, [&told](int id, int left) { told += std::to_string(id) + ":" + std::to_string(left) + " "; }));
    list->SetIcon(THREAD);
    list->SetIcon(BLADE);
    list->SetIcon(THREAD);

    // Three pieces of two kinds: the second THREAD raises the count of its entry and adds none, so
    // each list gets one entry.
    List<UserEquipParameter> equipment;
    List<UserItemParameter> items;
    list->CreatePostData(equipment, items);
    ASSERT_EQ(1, equipment.Count());
    EXPECT_EQ(1, equipment[0].equipCount);
    ASSERT_EQ(1, items.Count());
    EXPECT_EQ(2, items[0].ItemCount);

    // The plate is looked up anew on each turn, since the first one changes when a kind is used
    // up. THREAD came first and twice, so two clicks empty it and the third meets BLADE.
    for (int i = 0; i < 3; i++) {   // always the first one in the list
        game.world.Frames(20);
        list->sceneObject->GetComponentInChildren<PartsEquipmentConsumeIcon>()
            ->sceneObject->Find("minusButton")
            ->GetComponent<CustomUIButton>()
            ->OnClick();
    }
    EXPECT_EQ("22001:1 22001:0 100011:0 ", told);
    EXPECT_EQ(0, list->GetDictionaryUseItem().Count());
}

TEST(CraftMaterials, ShowWhatIsMissing)
{
    constexpr int JERKIN = 100013;   // of which the player has two
    PlayingGame game;
    auto plate = SceneObject::Instantiate(*Template::Parse("plate", "Top\n    plate template=item/CRAFT_MATERIAL\n"))
                     ->GetComponentInChildren<PartsEquipmentCraftItemPlate>();
    game.world.Frames(1);
    // Just enough isn't short: with two in stock, a need of 2 hides the effect and 3 shows it.
    auto isShort = [&](int needed) {
        plate->SetInfo(JERKIN, needed);
        return plate->sceneObject->Find("shortageEffect")->IsActive();
    };
    EXPECT_FALSE(isShort(2));
    EXPECT_TRUE(isShort(3));
    EXPECT_EQ("2", plate->sceneObject->Find("stockLabel")->GetComponent<CustomUILabel>()->Text());
    int told = 0;
    plate->PushPlate = Bind(plate, [&told](int id) { told = id; });
    plate->sceneObject->Find("plateButton")->GetComponent<CustomUIButton>()->OnClick();
    EXPECT_EQ(JERKIN, told);
}
