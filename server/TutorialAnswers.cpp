// The steps of the first tutorial. What its gacha brings is still empty.
#include "data/GachaInfo.h"
#include "data/MissionDefine.h"
#include "data/ShopRecords.h"
#include "data/TutorialDefine.h"
#include "data/UnitData.h"
#include "outgame/mission/MissionRequests.h"
#include "outgame/tutorial/TutorialRequests.h"
#include "server/Days.h"
#include "server/Missions.h"
#include "server/QuestBook.h"
#include "server/Stories.h"

namespace {

struct Learner {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<Shared<UserMissionInfo>> missions;
    List<Shared<UnitData>> unitList;
};

}

FIELDS(Learner, userInfo, missions, unitList)

static Shared<TutorialQuestStart> StartOf(int questId)
{
    QuestBook book;
    auto start = MakeShared<TutorialQuestStart>();
    start->QuestId = questId;
    start->LimitTime = book.Of("limit_time", questId);
    start->QuestWaveInfo = book.Waves(questId);
    start->EnemyList = book.EnemiesIn(start->QuestWaveInfo);
    return start;
}

static Shared<PrologueStep> BattleOf(int storyQuestId)
{
    auto step = MakeShared<PrologueStep>();
    step->StoryQuestStart = MakeShared<TutorialStoryQuestStart>(Stories::Battle(storyQuestId));
    return step;
}

static Shared<TutorialUnitEquip> Equipped(const Learner& player)
{
    auto equipped = MakeShared<TutorialUnitEquip>();
    equipped->UnitData = player.unitList[0];
    equipped->EquipData = MakeShared<InventoryInfo>();
    return equipped;
}

static Shared<MissionStep> MissionsOf(Visit& visit, const Learner& player)
{
    auto step = MakeShared<MissionStep>();
    step->MissionIndex = MakeShared<TutorialMissionIndex>();
    step->MissionIndex->Missions = player.missions;
    step->MissionIndex->DailyResetTime = NextDay(visit.time);
    step->MissionAccept = MakeShared<TutorialMissionAccept>();
    try {
        auto accepted = Missions::AcceptStanding(visit);
        step->MissionAccept->Rewards = accepted.Rewards;
        step->MissionAccept->TeamLevel = accepted.TeamLevel;
        step->MissionAccept->TeamExp = accepted.TeamExp;
        step->MissionAccept->StaminaInfo = accepted.StaminaInfo;
    } catch (const Refusal&) {   // he was here before and left in between
    }
    return step;
}

static TutorialUpdateReceiveParam UpdateStep(Visit& visit, const TutorialUpdatePostParam& request)
{
    using namespace TutorialDefine;
    auto player = visit.player.Read<Learner>();
    player.userInfo.TutorialFlag = request.step;
    if (!request.userName.empty())
        player.userInfo.UserName = request.userName;
    visit.player.Write(player);

    TutorialUpdateReceiveParam answer;
    answer.Step = request.step;
    switch (TutorialStep(request.step)) {
    case TutorialStep::PROLOGUE_FIRST:
        answer.PrologueFirst = BattleOf(PROLOGUE_1_QUEST_ID);
        break;
    case TutorialStep::PROLOGUE_LATTER_D:
        answer.PrologueLatterD = BattleOf(PROLOGUE_2_PART_D_QUEST_ID_1);
        break;
    case TutorialStep::QUEST_1:
        answer.QuestOne = MakeShared<QuestOneStep>();
        answer.QuestOne->HomeIndex = MakeShared<TutorialHomeIndex>();
        answer.QuestOne->QuestStart = StartOf(TUTORIAL_QUEST_1_ID);
        answer.QuestOne->QuestFinish = MakeShared<TutorialQuestFinish>();
        break;
    case TutorialStep::EQUIP:
        answer.Equip = MakeShared<EquipStep>();
        answer.Equip->UnitEquip1 = answer.Equip->UnitEquip2 = Equipped(player);
        break;
    case TutorialStep::GACHA:
        answer.Gacha = MakeShared<GachaStep>();
        answer.Gacha->GachaIndex = MakeShared<TutorialGachaIndex>();
        break;
    case TutorialStep::QUEST_2:
        answer.QuestTwo = MakeShared<QuestTwoStep>();
        answer.QuestTwo->QuestStart = StartOf(TUTORIAL_QUEST_2_ID);
        answer.QuestTwo->QuestFinish = MakeShared<TutorialQuestFinish>();
        break;
    case TutorialStep::MISSION:
        answer.Mission = MissionsOf(visit, player);
        break;
    default:
        break;
    }
    return answer;
}

void AddTutorialAnswers(Api& api) { api.Add("tutorial/update_step", UpdateStep); }
