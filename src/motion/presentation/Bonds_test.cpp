#include "TestPlayingGame.h"
#include "data/UnitDefine.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/scene/Assets.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

struct Bonds : testing::Test, PlayingGame {
    Shared<int> over = MakeShared<int>(0);

    // What plays one after the other while everything is skipped that can be
    std::string PlayedUntilTheEnd()
    {
        std::string played;
        EXPECT_TRUE(FramesUntil([&] {
            Ref<SceneObject> object = DialogManager::Instance()->ObjectOf(eDialogId::VEXEL_PLAYER);
            auto dialog = object ? object->GetComponent<DialogVexelPlayer>() : nullptr;
            if (dialog && dialog->CurrentPlayData().player && !dialog->IsProcess()) {
                const DialogVexelPlayer::PlayData& data = dialog->CurrentPlayData();
                std::string name = Format("{0}:{1} ", NameOf(data.info->type), data.playInfo->unitId);
                if (!played.ends_with(name))
                    played += name;
                Ref<SceneObject> skip = object->FindDescendant("skipButton");
                if (skip && skip->IsActive())
                    RunHandlers(skip->GetComponent<CustomUIButton>()->onClick);
            }
            return *over > 0;
        }, 1200));
        return played;
    }
};

TEST_F(Bonds, AreToldOneAfterTheOther)
{
    Action<> end = Bind(DialogManager::Instance(), [over = over] { ++*over; });
    Dialogs::OpenDearLevelUp({{100401, 4, {}, nullptr}, {100201, 5, {}, nullptr}}, end, true);
    EXPECT_TRUE(FramesUntil([] { return DialogVexelPlayer::IsPlayed(); }, 120));
    Dialogs::OpenDearLevelUp(100101, 8, {}, end);   // nothing happens while one plays
    EXPECT_EQ("DEARLEVELUP_EFFECT02:100401 DEARLEVELUP02:100401 DEARLEVELUP_EFFECT01:100201 DEARLEVELUP01:100201 ",
              PlayedUntilTheEnd());
    FramesUntil([] { return false; }, 30);
    EXPECT_EQ(1, *over);
    EXPECT_FALSE(DialogVexelPlayer::IsPlayed());
}

TEST_F(Bonds, OfSomebodyUnknownEndAsWell)
{
    Dialogs::OpenDearLevelUp(UnitDefine::INVALID_UNIT_ID, 0, {},
                             Bind(DialogManager::Instance(), [over = over] { ++*over; }));
    EXPECT_EQ("DEARLEVELUP_EFFECT01:0 DEARLEVELUP01:0 ", PlayedUntilTheEnd());
}

// Whoever adds a character learns here what is still to be written and said.
TEST_F(Bonds, HaveWordsForEachLevelOfEverybody)
{
    constexpr int FIRST_ENEMY = 200000, LEVELS = 8;
    int count = 0;
    for (Ref<const Master::UnitData> unit : MasterDataManager::Instance()->masterUnitData->dictionary()) {
        if (unit->UnitId >= FIRST_ENEMY)
            continue;
        SCOPED_TRACE(unit->UnitName);
        count++;
        int character = UnitUtility::GetCharaId(unit->UnitId);
        auto words = ResourceManager::Instance()->LoadResourceImmediately<LipSyncOthersData>(
            eResourceId::LIPSYNC_OTHERS_LOVE, character, false);
        ASSERT_TRUE(words);
        std::string voices = Assets::ReadContent(Format("sounds/v/vo_cmn_{0}.acb", character)).value_or("");
        for (int before = 1; before < LEVELS; before++)
            for (int line = 1; line <= (before == 3 || before == 7 ? 2 : 1); line++) {
                EXPECT_TRUE(words->GetRecord(Format("{0:D4}{1:D3}{2:D2}", character, before, line))) << before;
                EXPECT_NE(std::string::npos,
                          voices.find(Format("vo_cmn_{0}_love_{1:D3}_{2:D2}", character, before, line))) << before;
            }
    }
    EXPECT_LT(20, count);
}
