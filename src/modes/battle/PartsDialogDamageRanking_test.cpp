/*
 * Opens the damage report in a running game and reads units and numbers back from the dialog's own
 * icons and plates, so that the order is checked as the player sees it.
 */
#include "modes/battle/PartsGivenDamagePlate.h"

#include "TestPlayingGame.h"
#include "data/eBattleCategory.h"
#include "modes/battle/ReportDialogs.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUILabel.h"

#include <gmock/gmock.h>

struct DamageRanking : testing::Test, PlayingGame {
    // Units with the damage that they did, from the left side to the right and down
    std::vector<std::pair<int, std::string>> Shown()
    {
        Ref<SceneObject> dialog = DialogManager::Instance()->ObjectOf(eDialogId::BULK_DAMAGE_RANKING_BIG);
        auto icons = dialog->GetComponentsInChildren<UnitIcon>();
        auto plates = dialog->GetComponentsInChildren<PartsGivenDamagePlate>();
        std::vector<std::pair<int, std::string>> shown;
        // Icon and plate are matched by index alone, so both searches must find them in the same
        // order.
        for (int i = 0; i < icons.Count(); i++)
            shown.emplace_back(icons[i]->UnitId(), plates[i]->sceneObject->GetComponentInChildren<CustomUILabel>()->Text());
        return shown;
    }
};

TEST_F(DamageRanking, BeginsWithTheStrongestOfEachSide)
{
    auto unit = [](int id, int damage) { return MakeShared<UnitDamageInfo>(0, id, damage, 1, nullptr); };
    // Two units did 50 and are given with the higher id first; 100101 must still come before
    // 100201. The enemy with id 0 must not appear at all.
    Dialogs::OpenDamageRanking({unit(100201, 50), unit(100101, 50), unit(100301, 700)}, {unit(0, 0), unit(101401, 12)},
                               {}, eClanChatBattleType::NONE, eBattleCategory::ARENA, true);
    // Shown needs the dialog's object, so frames run until there is one.
    FramesUntil([] { return bool(DialogManager::Instance()->ObjectOf(eDialogId::BULK_DAMAGE_RANKING_BIG)); });
    EXPECT_THAT(Shown(), testing::ElementsAre(std::pair(100301, "700"), std::pair(100101, "50"),
                                              std::pair(100201, "50"), std::pair(101401, "12")));
}
