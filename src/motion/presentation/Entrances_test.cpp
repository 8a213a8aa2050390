#include "TestPlayingGame.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/scene/Assets.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "ui/figure/LipSyncOthersData.h"

#include <gtest/gtest.h>

struct Entrances : testing::Test, PlayingGame {};

// Whoever adds a unit learns here what is still to be written and said.
TEST_F(Entrances, OfAllUnitsHaveANameALineAndAVoice)
{
    constexpr int FIRST_ENEMY = 200000;
    int count = 0;
    for (Ref<const Master::UnitData> unit : MasterDataManager::Instance()->masterUnitData->dictionary()) {
        if (unit->UnitId >= FIRST_ENEMY)
            continue;
        SCOPED_TRACE(unit->UnitName);
        count++;
        for (const SizedTexture& letters :
             {ResourceManager::LoadCharaNameTexture(unit->UnitId), ResourceManager::LoadCharaSerifTexture(unit->UnitId)}) {
            ASSERT_TRUE(letters.texture && letters.size);
            EXPECT_GE(1200, letters.size->Width) << "it must fit on the screen";
        }
        int skinId = UnitUtility::GetSkinId(unit->UnitId, unit->Rarity);
        auto words = ResourceManager::Instance()->LoadResourceImmediately<LipSyncOthersData>(
            eResourceId::LIPSYNC_OTHERS_GACHA, UnitUtility::GetCharaId(unit->UnitId), false);
        ASSERT_TRUE(words);
        const auto* line = words->GetRecord(Format("{0:D6}001", skinId));
        ASSERT_TRUE(line);
        EXPECT_NE("", line->lines);
        EXPECT_NE(std::string::npos, Assets::ReadContent(Format("sounds/v/vo_cmn_{0}.acb", skinId))
                                         .value_or("")
                                         .find(Format("vo_cmn_{0}_gacha_001", skinId)));
    }
    EXPECT_LT(20, count);
}
