/*
 * Opens the dialog on a made-up enemy row and reads back the text of its labels. The row borrows
 * an existing unit from the master data, so the name and the skill texts to look for come from
 * there too, while level, life and a skill level are set by the test.
 */
#include "modes/battle/PartsDialogMonsterDetail.h"

#include "TestPlayingGame.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

#include <gmock/gmock.h>

struct MonsterDetails : testing::Test, PlayingGame {
    // All that stands on it, in one line
    std::string Shown()
    {
        auto find = [] { return DialogManager::Instance()->ObjectOf(eDialogId::MONSTER_DETAIL); };
        // The dialog takes some frames to open, so the labels are read once it exists and the
        // manager has finished its work.
        EXPECT_TRUE(FramesUntil([&] { return find() && !DialogManager::Instance()->IsProcess(); }));
        std::string texts;
        for (const auto& label : find()->GetComponentsInChildren<CustomUILabel>())
            texts += label->Text() + " ";
        return texts;
    }
};

TEST_F(MonsterDetails, TellOfTheSkillsOfThoseWhoFightLikePlayers)
{
    constexpr int ENEMY = 7000001, PERSON = 100701;
    auto master = MasterDataManager::Instance();
    Master::EnemyParameter enemy;
    enemy.enemy_id = ENEMY;
    enemy.unit_id = PERSON;
    enemy.level = 31;
    enemy.hp = 4200;
    enemy.main_skill_lv[1] = 3;   // neither a union burst nor the first skill
    master->masterEnemyParameter->Add(enemy);

    Dialogs::OpenMonsterDetail(ENEMY, 1050);
    auto skills = master->masterUnitSkillData->Get(PERSON);
    // The start of a description is enough to know a skill by; the whole text may be broken into
    // lines on the plate.
    auto beginOf = [&](int skillId) { return master->masterSkillData->Get(skillId)->description.substr(0, 12); };
    using testing::HasSubstr, testing::Not;
    // The life passed in stands before the row's maximum; the two skills that were given no level
    // must not be told.
    EXPECT_THAT(Shown(), AllOf(HasSubstr(master->masterUnitData->Get(PERSON)->UnitName), HasSubstr("31"),
                               HasSubstr("1,050/4,200"), HasSubstr("• " + beginOf(skills->MainSkillIds[1])),
                               Not(HasSubstr(beginOf(skills->union_burst))),
                               Not(HasSubstr(beginOf(skills->MainSkillIds[0])))));
}
