/*
 * Plays the clan battle's map, its boss detail and its list of fallen bosses with made-up
 * standings, and reads the outcome from the scene tree. The map and detail tests write the shared
 * top info with Tell before they open anything, because the screens take their bosses from it. The
 * history tests pass their bosses straight to the list and note which pages it asks for.
 */
#include "TestPlayingGame.h"
#include "core/time/TimeUtil.h"
#include "data/UserRecords.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/clan_battle/MasterClanBattleMapData.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/top/PartsClanBattleMap.h"
#include "modes/clan_battle/top/PartsClanBattleMapPoint.h"
#include "modes/clan_battle/top/PartsClanBattleQuestDetail.h"
#include "modes/clan_battle/top/PartsClanBattleSubjugation.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct ClanBattleTop : testing::Test, PlayingGame {
    static constexpr int FIRST_BOSS = 4010101;
    // Bound to the info in the shared store, so what a test writes here is what the screens read.
    ClanBattleTopInfo& top = ClanBattleTempData::CreateInstance()->ClanBattleTopInfo;

    ClanBattleTop()
    {
        SaveDataManager::Instance()->SetTutorialClanBattleFirstMove(true);
        // A moment within the first period, so that bosses can be fought unless a test sets
        // another time.
        SetTime("2018/04/02 12:00:00");
        Tell({100, 100, 100, 100, 100});
    }
    static void SetTime(const char* now) { UserData::Instance()->TimeData.Set(TimeUtil::ToUnixTime(now)); }
    void Tell(const List<int>& hp, int lap = 1)   // as if the server had
    {
        // Clears what an earlier standing left, such as points or carried time. The assignment
        // goes through the reference, so the object in the store stays the same one.
        top = {};
        top.ClanBattleId = 1004;
        top.Period = 1;
        top.LapNum = lap;
        top.RemainingCount = 3;
        // Orders count from 1 and the enemy ids go along with them: for {0, 0, 40, 100, 100} the
        // third boss has order 3, id 4010103 and 40 of 100 life.
        for (int i = 0; i < hp.Count(); i++)
            top.BossInfo.Add(MakeShared<BossInfo>(BossInfo{i + 1, FIRST_BOSS + i, 100, hp[i]}));
    }
    // Looks the map up in the current view at each call, so a test can change views in between
    // without holding on to an old list.
    const List<Ref<PartsClanBattleMapPoint>>& Points()
    {
        return Find("PartsClanBattleMap(Clone)")->GetComponent<PartsClanBattleMap>()->BossPointList();
    }
    // What stands on the stage: a boss, a dark one, or its chest
    std::string Look(int place)
    {
        // The chest is asked for first and settles the matter. Without one, the normal sprite with
        // a visible gauge is "open", the normal sprite with a hidden gauge is "falls", and another
        // sprite is "dark".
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
    static Ref<SceneObject> Find(const char* name)   // also a hidden one
    {
        return ViewManager::Instance()->CurrentView()->sceneObject->FindDescendant(name);
    }
};

TEST_F(ClanBattleTop, ShowsWhoHasFallenAndWhoIsNext)
{
    Go(eViewId::CLAN_BATTLE_TOP);
    EXPECT_EQ("open dark dark dark dark", Looks());
    EXPECT_EQ(Points()[0]->StandTransform(), Find("targetCursor")->Parent());

    Go(eViewId::HOME);
    // Written while the home view is open, so the map is entered again with the new numbers. The
    // two bosses at 0 have become chests, and the third, with 40 left, gets the cursor.
    Tell({0, 0, 40, 100, 100});
    Go(eViewId::CLAN_BATTLE_TOP);
    EXPECT_EQ("chest chest open dark dark", Looks());
    EXPECT_EQ(Points()[2]->StandTransform(), Find("targetCursor")->Parent());
}

TEST_F(ClanBattleTop, ShowsADarkMapWhileTheBossesRest)
{
    // Between the two periods. All bosses have full life, so it is the pause alone that darkens
    // them and hides the cursor.
    SetTime("2018/04/15 02:00:00");
    Go(eViewId::CLAN_BATTLE_TOP);
    EXPECT_EQ("dark dark dark dark dark", Looks());
    EXPECT_FALSE(Find("targetCursor")->IsActive());
    EXPECT_EQ("-", Find("challengeCountLabel")->GetComponent<CustomUILabel>()->Text());
    EXPECT_EQ("2nd Period: Apr 15, 5:00 a.m. (UTC)", Find("nextPeriodLabel")->GetComponent<CustomUILabel>()->Text());
    EXPECT_FALSE(Find("challengeCountButton")->GetComponent<CustomUIButton>()->IsEnabled());
}

TEST_F(ClanBattleTop, LetsALapWithoutAMapBeLeftAgain)
{
    // The test counts on there being no map for this id: the map's Initialize then returns false
    // before it adds a point, and the view has to come up all the same.
    top.ClanBattleId = 4711;
    Go(eViewId::CLAN_BATTLE_TOP);
    EXPECT_TRUE(Points().IsEmpty());
    EXPECT_TRUE(Find("noMapLabel")->IsActive());
}

TEST_F(ClanBattleTop, LaysRoadsFromBossToBoss)
{
    Go(eViewId::CLAN_BATTLE_TOP);
    Ref<SceneObject> roads = Find("roadParent");
    // Five bosses need four roads. The test stops here if the number is wrong, since the loop
    // reads the point after each road.
    ASSERT_EQ(Points().Count() - 1, roads->ChildCount());
    for (int i = 0; i < roads->ChildCount(); i++) {
        Vector3 from = Points()[i]->sceneObject->LocalPosition(), to = Points()[i + 1]->sceneObject->LocalPosition();
        auto road = roads->Child(i)->GetComponent<UISprite>();
        // The height is cut to a whole number and can be almost 1 shorter than the distance, hence
        // the tolerance.
        EXPECT_NEAR((to - from).Length(), float(road->Height()), 1);
        EXPECT_NEAR((from.x + to.x) / 2, road->sceneObject->LocalPosition().x, 0.1f);
    }
}

// Opens the detail dialog of a boss directly, with flags of the test's choice, and reads its
// button and its life label.
struct ClanBattleDetail : ClanBattleTop {
    Ref<SceneObject> panel;

    // The flags are passed on as they are and do not follow from the life that Tell has set, so a
    // caller has to keep the two in step. The current battle and lap need a map, as its boss group
    // is read here.
    void Open(int orderNum, bool isDead, bool isUnrelease)
    {
        auto group = ClanBattleUtil::GetBossGroupList(ClanBattleUtil::GetCurrentMapData()->clan_battle_boss_group_id);
        // Order numbers count from 1 and the group list from 0, so order 1 takes entry 0.
        Dialogs::OpenClanBattleQuestDetail({.LapNum = top.LapNum,
                                            .BossInfo = top.SearchBossInfo(orderNum),
                                            .BossGroup = group[orderNum - 1],
                                            .IsAlreadyDead = isDead,
                                            .IsUnrelease = isUnrelease},
                                           nullptr, nullptr);
        FramesUntil([] { return DialogManager::Instance()->IsOpen(); });
        panel = world.FindComponents<PartsClanBattleQuestDetail>(true).Last()->sceneObject;
    }
    // Holds for the tab that is chosen: the same button starts the fight on tab 1 and the
    // rehearsal on tab 0.
    bool CanFight() const { return panel->Find("editButton")->GetComponent<CustomUIButton>()->IsEnabled(); }
    std::string Life() const { return panel->FindDescendant("bossHpLabel")->GetComponent<CustomUILabel>()->Text(); }
    void Choose(int tab)
    {
        // Calls the first handler itself instead of touching the screen, so it would run even for
        // a disabled button.
        panel->Find("battleTypeTab/buttons" + std::to_string(tab) + "/button")
            ->GetComponent<CustomUIButton>()
            ->onClick[0]();
    }
};

TEST_F(ClanBattleDetail, SaysWhoCanBeFoughtAndWhoRehearsed)
{
    // A fight needs a living boss within reach and, besides, a try, carried time or points still
    // to earn. A rehearsal does not depend on tries: the row with nothing left still allows it,
    // while a fallen boss allows it in lap 2 but not in lap 1.
    struct Case { const char* what; int lap, tries, carried, points; bool isDead, isLater, canFight, canRehearse; };
    for (const Case& c : {Case{"open", 1, 3, 0, 0, false, false, true, true},
                          Case{"fallen, rehearsals still closed", 1, 3, 0, 0, true, false, false, false},
                          Case{"fallen", 2, 3, 0, 0, true, false, false, true},
                          Case{"out of reach", 2, 3, 0, 0, false, true, false, true},
                          Case{"no tries, but time left", 1, 0, 20, 99999, false, false, true, true},
                          Case{"no tries, but points to earn", 1, 0, 0, 0, false, false, true, true},
                          Case{"nothing left", 1, 0, 0, 99999, false, false, false, true}}) {
        // Has to come before the three lines below, because it resets the whole info and would
        // wipe the tries, the carried time and the points.
        Tell({c.isDead ? 0 : 50, 100, 100, 100, 100}, c.lap);
        top.RemainingCount = c.tries;
        top.CarryOverTime = c.carried;
        top.Point = c.points;
        Open(1, c.isDead, c.isLater);
        Choose(1);
        EXPECT_EQ(c.canFight, CanFight()) << c.what;
        Choose(0);
        EXPECT_EQ(c.canRehearse, CanFight()) << c.what;
        // Read while the rehearsal tab is chosen: there a fallen boss has its full life again,
        // while a living one keeps its 50.
        EXPECT_EQ(c.isDead ? "100/100" : "50/100", Life()) << c.what;
        Choose(1);
        DialogManager::Instance()->CloseAll();
        // The next round must not start earlier, or the wait in Open would end at once on the
        // dialog that is still closing.
        FramesUntil([] { return !DialogManager::Instance()->IsOpen(); });
    }
}

// Tests the list of fallen bosses in a view that is instantiated directly, without a change of
// screen. Each page that the list asks for is added to askedPages.
struct ClanBattleHistory : testing::Test, PlayingGame {
    Ref<PartsClanBattleSubjugationScrollController> list;
    List<int> askedPages;

    ClanBattleHistory()
    {
        ClanBattleTempData::CreateInstance()->ClanBattleTopInfo.ClanBattleId = 1004;
        auto view = ResourceManager::Instance()->InstantiateAndGetComponent<ViewBase>(
            eResourceId::VIEW_CLAN_BATTLE_SUBJUGATION_INFO);
        list = view->sceneObject->GetComponentInChildren<PartsClanBattleSubjugationScrollController>();
    }
    static BossHistory Boss(int lap, int order) { return {4010100 + order, 1, lap, order, 1522670000}; }
    void Show(const List<BossHistory>& bosses)
    {
        list->Initialize(bosses, nullptr, Bind(list, [this](int page) { askedPages.Add(page); }));
    }
};

TEST_F(ClanBattleHistory, AsksForThePageAfterTheLastRowOnce)
{
    // One row does not fill the list, so its end is in sight at once and page 1 is due. A second
    // request for the same page would show as {1, 1}.
    Show({Boss(3, 1)});
    list->ForceItemUpdate();
    EXPECT_EQ(List<int>({1}), askedPages);
    // The answer to page 1 is again a single row, so the end is still in sight and page 2 follows.
    list->AddList(1, {Boss(2, 5)});
    list->ForceItemUpdate();
    EXPECT_EQ(List<int>({1, 2}), askedPages);
}

TEST_F(ClanBattleHistory, HasNoMoreRowsThanFit)
{
    List<BossHistory> bosses;
    // From the newest to the oldest: 0 gives lap 200, order 5, and 999 gives lap 1, order 1.
    for (int i = 0; i < 1000; i++)
        bosses.Add(Boss(200 - i / 5, 5 - i % 5));
    Show(bosses);
    // Counts the rows that have been built, not the bosses. The end of the list is far away, so no
    // page is asked for either.
    EXPECT_LT(list->CurUIScrollContent()->CacheContentNum(), 16);
    EXPECT_TRUE(askedPages.IsEmpty());
}
