/*
 * Plays an event's boss battles against the test server, with the request classes of the game
 * itself, and checks what is refused, what is paid and what is left of a boss. The helpers return
 * the server's refusal as text, and an empty text means that it agreed. A normal battle goes
 * through Start and Finish, one with the special boss through StartSpecial and FinishSpecial, and
 * the tests read the outcome from the client's own data. Enter asks for the event's top page anew,
 * so what stands there afterwards is what the server has kept.
 */
#include "data/QuestDefine.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"
#include "outgame/party/DeckRequests.h"
#include "player/TempData.h"
#include "server/TestClans.h"
#include "ui/dialog/DialogManager.h"

using namespace RizuzuzUtility;

// Somebody with a party and 100 matches on the day on which the Moth King has come. The special boss is out of his box.
struct EventBossesOfServer : ClansOfServer {
    // A fight against KING costs PRICE pieces of the item MATCHES, so a stock of 100 pays for 20
    // of them.
    static constexpr int FAIR = 10023, KING = 1002301, COURT = 1002304, PRICE = 5, MATCHES = 25001;

    explicit EventBossesOfServer(const std::string& masterChanges = "")
        : ClansOfServer(
              0, {R"(piece item_list [{"id": 25001, "type": 2, "count": 0, "received": 0, "stock": 100},
                                                {"id": 23001, "type": 2, "count": 0, "received": 0, "stock": 10}])",
                  R"(piece event_visits [{"event_id": 10023, "days": 0, "last": 1554700000, "received": [], "told": [],
                                                    "received_today": [], "bosses_out": [1002304]}])"},
              masterChanges)
    {
        // The clock goes first, so that loading and the requests below already fall on the day of
        // the event.
        server.Obey("time 2019/04/08 06:00:00");
        user()->TimeData.InitNextDayTime();
        Load();
        // The party is one unit and four empty places. BelieveNothingThatCantBe needs that: a
        // second fighter in its report can't be real.
        EXPECT_EQ("", Ask<DeckUpdatePostParam>(
                          {static_cast<int>(ePartyType::RIZUZUZ), user()->UserInfo->FavoriteUnitId, 0, 0, 0, 0},
                          &ApiManager::AddDeckUpdatePostParam));
        Fair().InitializeRizuzuzData(FAIR);
        Enter();
        Fair().SetSelectedBoss(KING);
    }

    static RizuzuzTempData& Fair() { return TempData::Instance()->RizuzuzTemp; }
    // The look-up's result is dereferenced at once, so bossId must be one that the event's data
    // hold.
    static RizuzuzEventBossStatus& Status(int bossId = KING) { return *GetEventBossStatusInfo(bossId); }
    int Matches() { return user()->SearchPossession(eInventoryType::Item, MATCHES); }

    void Enter() { EXPECT_EQ("", Ask<RizuzuzTopPostParam>({FAIR}, &ApiManager::AddRizuzuzTopPostParam)); }
    std::string Start(int bossId = KING)
    {
        // The 100 is sent unchanged, also when matches have been spent since; the tests expect
        // such a start to be accepted.
        return Ask<RizuzuzBossBattleStartPostParam>({FAIR, bossId, 100},
                                                    &ApiManager::AddRizuzuzBossBattleStartPostParam);
    }
    std::string Finish(int damage, const List<UnitHpInfo>& party = {}, int remainTime = 1000)
    {
        // BossHp is what the battle would leave and stops at 0, while the request carries the
        // damage as it was given. Finish(Status().Hp + 1) therefore leaves 0 here, yet still sends
        // one point more than he has.
        Fair().BossHp = std::max(0, Status().Hp - damage);
        return Ask<RizuzuzBossBattleFinishPostParam>({.eventId = FAIR,
                                                      .bossId = KING,
                                                      .userUnit = {.unitDamageList = {}, .unitHpList = party},
                                                      .remainTime = remainTime,
                                                      .totalDamage = damage},
                                                     &ApiManager::AddRizuzuzBossBattleFinishPostParam);
    }
    std::string Fight(int damage)
    {
        // A refused start ends the fight, and its text is returned. One check for an empty text
        // thus covers both requests.
        std::string refused = Start();
        return refused.empty() ? Finish(damage) : refused;
    }
    std::string Skip(int count)
    {
        Fair().SelectedBossSkipCount = count;
        return Ask<RizuzuzBossBattleSkipPostParam>({FAIR, KING, count, 10, 100},
                                                   &ApiManager::AddRizuzuzBossBattleSkipPostParam);
    }

    // The special boss
    std::string StartSpecial(int mode)
    {
        // This leaves COURT selected in place of the KING whom the constructor chose.
        Fair().SetSelectedBoss(COURT);
        Fair().CurrentSpecialBattleMode = mode;
        return Ask<RizuzuzSpecialBattleStartPostParam>({COURT, FAIR, 100, mode},
                                                       &ApiManager::AddRizuzuzSpecialBattleStartPostParam);
    }
    // As the server told it, with so much less life of everybody
    static Shared<EventEnemyInfo> Left(int mode, int boss, int others)
    {
        // The numbers are per cent of the life that was told: boss for the first enemy, others for
        // the rest. Left(1, 90, 50) leaves the first with nine tenths and everybody else with
        // half, rounded down.
        auto round = MakeShared<EventEnemyInfo>(*EnemyInfoOf(mode));
        for (int i = 0; i < round->enemyUnit.Count(); i++)
            round->enemyUnit[i].hp = round->enemyUnit[i].hp * (i == 0 ? boss : others) / 100;
        return round;
    }
    std::string FinishSpecial(const List<Shared<EventEnemyInfo>>& rounds)
    {
        // The last round decides: its first enemy is the boss, and the damage is the difference
        // between his life in Status(COURT) and what he has there. The list must not be empty, and
        // that round needs at least one enemy.
        const EventSpecialEnemyUnit& boss = rounds.Last()->enemyUnit[0];
        int damage = std::max(0, Status(COURT).Hp - boss.hp);
        Fair().BossHp = boss.hp;
        return Ask<RizuzuzSpecialBattleFinishPostParam>({.eventId = FAIR,
                                                         .bossId = COURT,
                                                         .userUnit = {},
                                                         .totalDamage = damage,
                                                         .remainTime = 0,
                                                         .mode = rounds.Last()->mode,
                                                         .enemyInfo = rounds},
                                                        &ApiManager::AddRizuzuzSpecialBattleFinishPostParam);
    }
};

// One boss is beaten in two fights and then once more at one blow. His wounds outlast a new visit,
// and after his fall he appears again with his whole life.
TEST_F(EventBossesOfServer, KeepTheirWoundsUntilTheyFall)
{
    int life = Status().Hp;
    EXPECT_EQ("", Fight(1000));
    EXPECT_EQ(100 - PRICE, Matches());
    Enter();   // as after a restart
    EXPECT_EQ(life - 1000, Status().Hp);
    EXPECT_EQ(1, Status().AttackNum);

    EXPECT_EQ("", Fight(life - 1000));
    EXPECT_FALSE(Fair().BossFirstRewardInfoList.IsEmpty());
    EXPECT_FALSE(Fair().BossQuestRewardInfoList.IsEmpty()) << "his first treasure is certain";
    // The same finish is sent twice, but the matches go down to 90 and not to 85, so the
    // repetition isn't paid again.
    EXPECT_EQ("", Finish(life - 1000)) << "a lost answer is told again";
    EXPECT_EQ(100 - 2 * PRICE, Matches());
    Enter();
    EXPECT_EQ(life, Status().Hp);
    EXPECT_EQ(2, Status().AppearNum);
    EXPECT_EQ(1, Status().KillNum);
    // He needed two fights, which doesn't count as one blow.
    EXPECT_EQ(0, Status().OneblowKillCount);
    EXPECT_EQ("", Fight(life));
    // This is his second fall, and the reward for the first one doesn't come again.
    EXPECT_TRUE(Fair().BossFirstRewardInfoList.IsEmpty());
}

TEST_F(EventBossesOfServer, BelieveNothingThatCantBe)
{
    // Without a start there is nothing to finish.
    EXPECT_THAT(Finish(10), HasSubstr("hasn't begun"));
    EXPECT_EQ("", Start());
    // The refusals that follow all belong to the one battle begun above. A refused finish doesn't
    // end it, or the next would hear that nothing has begun.
    EXPECT_THAT(Finish(Status().Hp + 1), HasSubstr("so much life"));
    EXPECT_THAT(Finish(-1), HasSubstr("so much life"));
    int viewerId = user()->UserInfo->ViewerId, fighter = user()->UserInfo->FavoriteUnitId;
    EXPECT_THAT(Finish(10, {{viewerId, fighter, 50}, {viewerId, fighter + 100, 50}}), HasSubstr("can't have ended"));
    // The list of fighters is right this time, so only the remaining time can be what is refused.
    EXPECT_THAT(Finish(10, {{viewerId, fighter, 50}}, 90'001), HasSubstr("can't have ended"));
    EXPECT_THAT(Start(1002302), HasSubstr("hasn't come"));
    EXPECT_THAT(Start(COURT), HasSubstr("another way"));
    EXPECT_THAT(Start(99), HasSubstr("Nobody has seen"));
    // One start was accepted and nothing is paid yet: the price goes with the finish.
    EXPECT_EQ(100, Matches());
    // 20 fights at 5 matches use up the 100, and the next start is refused before any battle.
    for (int i = 0; i < 100 / PRICE; i++)
        EXPECT_EQ("", Fight(1));
    EXPECT_THAT(Start(), HasSubstr("tickets"));
}

TEST_F(EventBossesOfServer, AreSkippedOnceTheyFellAtOneBlow)
{
    // Nobody has beaten him yet, so there is nothing to skip.
    EXPECT_THAT(Skip(1), HasSubstr("short cut"));
    EXPECT_EQ("", Fight(Status().Hp));
    EXPECT_EQ("", Skip(3));
    // One fight and three skipped ones make 4 victories. Each costs matches, 100 - 4 * 5 = 80, but
    // only the skipped ones take a skip ticket, 10 - 3 = 7.
    EXPECT_EQ(4, Status().KillNum);
    EXPECT_EQ(100 - 4 * PRICE, Matches());
    EXPECT_EQ(7, user()->SearchPossession(eInventoryType::Item, QuestDefine::SKIP_TICKET_ID));
    EXPECT_THAT(Skip(8), HasSubstr("tickets"));
    // The 7 tickets wouldn't be enough for 11 either, but the answer is the one about the short
    // cut, so that check comes first.
    EXPECT_THAT(Skip(11), HasSubstr("short cut"));
    // A single point of damage is enough to forbid skipping until he has fallen.
    EXPECT_EQ("", Fight(1));
    EXPECT_THAT(Skip(1), HasSubstr("wounded"));
    Enter();
    EXPECT_EQ(4, Status().KillNum);
}

TEST_F(EventBossesOfServer, FightInRoundsAndBeginWhereTheyWereLost)
{
    EXPECT_EQ("", StartSpecial(1));
    int life = Status(COURT).Hp;
    EXPECT_THAT(FinishSpecial({Left(1, 90, 50), Left(2, 90, 100)}), HasSubstr("can't have ended"))
        << "the first isn't won";
    // The third round can't be reported while the first is the one that was begun.
    EXPECT_THAT(FinishSpecial({Left(3, 0, 0)}), HasSubstr("can't have ended"));
    auto alone = Left(1, 90, 50);
    alone->enemyUnit.RemoveAt(1);
    EXPECT_THAT(FinishSpecial({alone}), HasSubstr("can't have ended")) << "somebody is missing";
    // The first round counts as won with everybody but the boss fallen; he goes on with 90 per
    // cent. The second is lost with him at 80.
    EXPECT_EQ("", FinishSpecial({Left(1, 90, 0), Left(2, 80, 100)}));
    EXPECT_EQ(100, Matches()) << "the first try is free";

    Enter();
    EXPECT_EQ(2, Fair().TopReceiveParam->SpecialBattleInfo->Mode);
    EXPECT_LT(Status(COURT).Hp, life);
    EXPECT_EQ(0, Status(COURT).KillNum);
    EXPECT_THAT(StartSpecial(1), HasSubstr("another round"));
    EXPECT_EQ("", StartSpecial(2));
    // The boss of the round now begun has the life that was left to him, not a full one.
    EXPECT_EQ(Status(COURT).Hp, EnemyInfoOf(2)->enemyUnit[0].hp);
    auto second = Left(2, 80, 100);
    // The points are claimed while the others still have their whole life. Only killOrder, which
    // names two of them, makes the same report believable.
    second->enemyPoint = 3;
    EXPECT_THAT(FinishSpecial({second, Left(3, 0, 0)}), HasSubstr("can't have ended")) << "nobody fell for the points";
    second->killOrder = {second->enemyUnit[1].unitId, second->enemyUnit[2].unitId};
    EXPECT_EQ("", FinishSpecial({second, Left(3, 0, 0)}));
    EXPECT_EQ(1, Status(COURT).KillNum);
    // Only the second try was paid, with 10 matches; the refused reports cost nothing.
    EXPECT_EQ(90, Matches());

    EXPECT_EQ("", StartSpecial(3));
    EXPECT_GT(Status(COURT).Hp, 0) << "he is there again";
}

// With the later rounds deleted from the master data, the first is also the last.
struct CourtWithOneRound : EventBossesOfServer {
    CourtWithOneRound() : EventBossesOfServer("DELETE FROM rizuzuz_special_battle WHERE mode > 1") {}
};

TEST_F(CourtWithOneRound, HasNoOtherAfterIt)
{
    EXPECT_EQ("", StartSpecial(1));
    // Here the battle is really played instead of reported by FinishSpecial, and the result must
    // appear within 60000 frames.
    EnterBossBattle();
    EXPECT_TRUE(
        game.FramesUntil([] { return DialogManager::Instance()->IsUse(eDialogId::RIZUZUZ_BOSS_RESULT); }, 60000));
    EXPECT_EQ(1, Fair().SpecialFinishEnemyInfoList.Count());
    EXPECT_EQ(1, Status(COURT).AttackNum);
}

struct Crew {
    void Fields(FieldList& list);

    List<UnitData> unitList;
};
FIELDS(Crew, unitList)

TEST_F(EventBossesOfServer, BringSomebodyWhoStaysAfterTheThirdVictory)
{
    constexpr int VELNA = 100701;
    // The unit is taken out of the player's data first, so that it can join him as somebody new.
    server.Change([](Players& players) {
        auto player = players.FindByViewerId(user()->UserInfo->ViewerId);
        auto crew = player->Read<Crew>();
        crew.unitList.RemoveAll([](const UnitData& unit) { return unit.Id == VELNA; });
        player->Write(crew);
    });
    // The clock is set once more after the change, since the fights below need the day on which
    // the Moth King has come.
    server.Obey("time 2019/04/08 06:00:00");
    for (int victories : {1, 2, 3, 4}) {
        EXPECT_EQ("", Fight(Status().Hp));
        Shared<UnitData> newcomer = Fair().BossBattleFinishReceiveParam->UnlockUnit;
        // A missing newcomer counts as 0. The fourth victory shows that the unit comes with the
        // third alone and not with each one after it.
        EXPECT_EQ(victories == 3 ? VELNA : 0, newcomer ? int(newcomer->Id) : 0) << victories;
    }
}
