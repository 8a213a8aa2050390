/*
 * Makes single plates from their templates, fills them with invented data and reads back the
 * texts, sprites, sizes and places of their child objects. The children are looked up by name, so
 * these tests also hold the templates to those names, odd spellings included. Some plates are
 * filled twice in a row, because a plate has to show new data correctly over what it showed
 * before.
 */
#include "modes/coop/PartsLobbyPlayerIcon.h"
#include "modes/coop/battle/UserCoopStatusObject.h"
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"

#include "TestPlayingGame.h"
#include "data/CoopPartyRecords.h"
#include "data/UnitDataForView.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

struct PlatesOfModes : testing::Test, PlayingGame {
    // Expects a child of that name with a CustomUILabel on it; neither is checked before use.
    static std::string Label(const Component& plate, const std::string& name)
    {
        return plate.sceneObject->Find(name)->GetComponent<CustomUILabel>()->Text();
    }
};

TEST_F(PlatesOfModes, TellWhoFoughtTheRaidsBossAndHowWell)
{
    auto plate = ResourceManager::Instance()->InstantiateAndGetComponent<PartsEventRoboLlamaBattleLogPlate>(
        eResourceId::SCROLL_ITEM_PARTS_ROBO_LLAMA_BATTLE_LOG_PLATE);
    DamageHistory battle;
    battle.Name = "Quillfeather";
    battle.Damage = 12345;
    // Both rounds use the one plate: first the words must be missing, then the second Initialize
    // has to bring them in.
    for (bool isLastBlow : {false, true}) {
        battle.Kill = isLastBlow;
        plate->Initialize(battle, 1);
        EXPECT_THAT(Label(*plate, "mainLabel"), HasSubstr("Quillfeather"));
        EXPECT_THAT(Label(*plate, "damageaLabel"), HasSubstr("12,345"));
        EXPECT_EQ(isLastBlow, Label(*plate, "damageaLabel").find("last blow") != std::string::npos);
    }
}

TEST_F(PlatesOfModes, ShowThePlayersOfALobbyByTheirUnits)
{
    CoopMemberInfo member;
    member.Avatar = MakeShared<UnitDataForView>();
    member.Avatar->Id = 100101;
    member.Avatar->UnitLevel = 42;
    member.Avatar->UnitRarity = 3;
    member.Avatar->PromotionLevel = 4;
    auto object = SceneObject::Instantiate(*Template::Load("parts/LOBBY_PLAYER_ICON"));
    auto icon = object->GetComponent<PartsLobbyPlayerIcon>();
    icon->SetData(member);
    EXPECT_EQ("42", Label(*icon, "lvLable"));
    // The stars count from 0: with rarity 3, starArray2 is the third and still lit, starArray3 the
    // fourth and dark.
    EXPECT_TRUE(object->Find("starArray2")->IsActiveSelf());
    EXPECT_FALSE(object->Find("starArray3")->IsActiveSelf());
}

TEST_F(PlatesOfModes, NameThePlayersOfACoopBattle)
{
    auto object = SceneObject::Instantiate(*Template::Load("battle_ui/USER_COOP_STATUS"));
    auto plate = object->GetComponent<UserCoopStatusObject>();
    auto background = object->Find("name/background")->GetComponent<UISprite>();
    NodeFavoriteUnitInfo unit{.UnitId = 100101, .UnitRarity = 1, .PromotionLevel = 1, .SkinData = {}};
    // Looks the place up anew at each call, since Init moves the icon.
    auto iconPlace = [&] { return object->Find("playerIconParent")->LocalPosition().x; };

    plate->Init(unit, "Al", false, true, true);
    EXPECT_EQ(100, background->Width());
    EXPECT_EQ("bg_userName_mine", background->SpriteName());
    EXPECT_EQ(15, iconPlace()) << "beside the arrow";
    // The same object again, now with a long name: the icon must return from 15 to 0 and the arrow
    // must go.
    plate->Init(unit, "Quillfeather the Third", true, false, false);
    EXPECT_EQ(object->Find("name/userNameText")->GetComponent<CustomUILabel>()->Width() + 20, background->Width());
    // The background is 20 wider than its text, so this demands a text wider than 130. It proves
    // that the name is long enough to stretch the background beyond the 100 of the short one.
    EXPECT_GT(background->Width(), 150);
    EXPECT_EQ(0, iconPlace());
    EXPECT_FALSE(object->Find("currentPlayerArrow")->IsActiveSelf());
}
