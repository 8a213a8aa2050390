#include "modes/coop/PartsLobbyPlayerIcon.h"
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"

#include "TestPlayingGame.h"
#include "data/CoopRecords.h"
#include "data/UnitDataForView.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

struct PlatesOfModes : testing::Test, PlayingGame {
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
    EXPECT_TRUE(object->Find("starArray2")->IsActiveSelf());
    EXPECT_FALSE(object->Find("starArray3")->IsActiveSelf());
}
