#include "TestPlayingGame.h"
#include "core/time/TimeUtil.h"
#include "data/UserRecords.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/top/PartsClanBattleCPGauge.h"
#include "modes/clan_battle/top/PartsClanBattleMap.h"
#include "modes/clan_battle/top/PartsClanBattleMapPoint.h"
#include "modes/clan_battle/top/PartsClanBattleQuestDetail.h"
#include "modes/clan_battle/top/PartsClanBattleSubjugation.h"
#include "player/SaveDataManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct ClanBattleTop : testing::Test, PlayingGame {
    static constexpr int FIRST_BOSS = 4010101;
    ClanBattleTopInfo& top = ClanBattleTempData::CreateInstance()->ClanBattleTopInfo;

    ClanBattleTop()
    {
        SaveDataManager::Instance()->SetTutorialClanBattleFirstMove(true);
        SetTime("2018/04/02 12:00:00");
        Tell({100, 100, 100, 100, 100});
    }
    static void SetTime(const char* now) { UserData::Instance()->TimeData.Set(TimeUtil::ToUnixTime(now)); }
    void Tell(const List<int>& hp, int lap = 1)   // as if the server had
    {
        top = {};
        top.ClanBattleId = 1004;
        top.Period = 1;
        top.LapNum = lap;
        top.RemainingCount = 3;
        for (int i = 0; i < hp.Count(); i++)
            top.BossInfo.Add(MakeShared<BossInfo>(BossInfo{i + 1, FIRST_BOSS + i, 100, hp[i]}));
    }
    const List<Ref<PartsClanBattleMapPoint>>& Points()
    {
        return world.Find("PartsClanBattleMap(Clone)")->GetComponent<PartsClanBattleMap>()->BossPointList();
    }
    // What stands on the stage: a boss, a dark one, or its chest
    std::string Look(int place)
    {
        SceneObject& point = *Points()[place]->sceneObject;
        if (point.FindDescendant("chest"))
            return "chest";
        bool isOpen = point.Find("pointSprite")->GetComponent<UISprite>()->SpriteName() == "clanBattle_point_normal";
        return isOpen ? point.Find("gaugeNode")->IsActive() ? "open" : "falls" : "dark";
    }
    std::string Looks()
    {
        std::string looks;
        for (int i = 0; i < Points().Count(); i++)
            looks += (i ? " " : "") + Look(i);
        return looks;
    }
    std::string Text(const char* name) { return world.Find(name)->GetComponent<CustomUILabel>()->Text(); }
};

TEST_F(ClanBattleTop, ShowsWhoHasFallenAndWhoIsNext)
{
    Go(eViewId::CLAN_BATTLE_TOP);
    EXPECT_EQ("open dark dark dark dark", Looks());
    EXPECT_EQ(Points()[0]->StandTransform(), world.Find("targetCursor")->Parent());

    Go(eViewId::HOME);
    Tell({0, 0, 40, 100, 100});
    Go(eViewId::CLAN_BATTLE_TOP);
    EXPECT_EQ("chest chest open dark dark", Looks());
    EXPECT_EQ(Points()[2]->StandTransform(), world.Find("targetCursor")->Parent());
}
