// The steps of the first tutorial.
#include "data/DeckRecords.h"
#include "data/GachaInfo.h"
#include "data/MissionDefine.h"
#include "data/ShopRecords.h"
#include "data/TutorialDefine.h"
#include "data/UnitData.h"
#include "outgame/mission/MissionRequests.h"
#include "outgame/tutorial/TutorialRequests.h"
#include "server/Days.h"
#include "server/Lessons.h"
#include "server/Missions.h"
#include "server/Profiles.h"
#include "server/Stories.h"

namespace {

// The pieces of the player's books that UpdateStep changes and MissionsOf shows.
struct Learner {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<Shared<UserMissionInfo>> missions;
};

struct Parties {
    void Fields(FieldList& list);
    List<DeckData> deckList;
};

}

FIELDS(Learner, userInfo, missions)
FIELDS(Parties, deckList)

// Each step is told beforehand what the player will do in it. That happens, and is taken back until he has done it.
template <class Lesson>
static auto Foresee(Visit& visit, Lesson lesson)
{
    DBProxy& database = visit.players.database;
    // ROLLBACK TO undoes what the lesson wrote but leaves the savepoint open, so RELEASE has to
    // follow. The result is taken before that and keeps what the database has forgotten again.
    database.Exec("SAVEPOINT lesson");
    auto result = lesson();
    database.Exec("ROLLBACK TO lesson");
    database.Exec("RELEASE lesson");
    return result;
}

// The quest really begins here, but its end is only foreseen. Complete wins it for good when the
// player asks for a later step. Any step with QuestStart and QuestFinish will do.
template <class Step>
static void Teach(Visit& visit, int questId, Step& step)
{
    step.QuestStart = MakeShared<TutorialQuestStart>(Lessons::BeginQuest(visit, questId));
    step.QuestFinish = MakeShared<TutorialQuestFinish>(Foresee(visit, [&] { return Lessons::WinQuest(visit); }));
}

static Shared<PrologueStep> BattleOf(int storyQuestId)
{
    auto step = MakeShared<PrologueStep>();
    step->StoryQuestStart = MakeShared<TutorialStoryQuestStart>(Stories::Battle(storyQuestId));
    return step;
}

// Whom he has drawn goes with him at once. The game takes him along without a word to the server.
static void TakeAlong(Visit& visit, int unitId)
{
    auto parties = visit.player.Read<Parties>();
    // Only the quest party is touched, and only if its fifth place is free; a unit already
    // standing there stays.
    for (DeckData& deck : parties.deckList)
        if (deck.DeckNumber == ePartyType::QUEST && deck.UnitId5 == 0)
            deck.UnitId5 = unitId;
    visit.player.Write(parties);
}

// The player puts on the first piece, then the third one.
static Shared<EquipStep> Equip(Visit& visit)
{
    constexpr int UNIT = TutorialDefine::TUTORIAL_PARTY_MEMBER_1;
    auto step = MakeShared<EquipStep>();
    // Lessons::PutOn counts the places from 0, so 0 and 2 are the first and the third. The second
    // answer shows the unit with both pieces on.
    step->UnitEquip1 = MakeShared<TutorialUnitEquip>(Lessons::PutOn(visit, UNIT, 0));
    step->UnitEquip2 = MakeShared<TutorialUnitEquip>(Lessons::PutOn(visit, UNIT, 2));
    return step;
}

static Shared<TutorialMissionAccept> AcceptMissions(Visit& visit)
{
    auto told = MakeShared<TutorialMissionAccept>();
    // A refusal must not stop the tutorial: the answer then goes out without rewards.
    try {
        auto accepted = Missions::AcceptStanding(visit);
        told->Rewards = accepted.Rewards;
        told->TeamLevel = accepted.TeamLevel;
        told->TeamExp = accepted.TeamExp;
        told->StaminaInfo = accepted.StaminaInfo;
    } catch (const Refusal&) {   // none waits for him
    }
    return told;
}

static Shared<MissionStep> MissionsOf(Visit& visit)
{
    // Counted first, so that the list read below is up to date. That list shows the missions
    // before they are accepted, and the acceptance after it is only foreseen.
    Missions::Count(visit);
    auto step = MakeShared<MissionStep>();
    step->MissionIndex = MakeShared<TutorialMissionIndex>();
    step->MissionIndex->Missions = visit.player.Read<Learner>().missions;
    step->MissionIndex->DailyResetTime = NextDay(visit.time);
    step->MissionAccept = Foresee(visit, [&] { return AcceptMissions(visit); });
    return step;
}

// He goes on only when he has done what the last step was about.
static void Complete(Visit& visit, TutorialDefine::TutorialStep step)
{
    using enum TutorialDefine::TutorialStep;
    // Gets the step the player is leaving, not the one he enters. The other steps leave nothing to
    // do here; what the gacha gives is drawn on entering QUEST_2.
    if (step == QUEST_1 || step == QUEST_2)
        Lessons::WinQuest(visit);
    else if (step == EQUIP)
        Equip(visit);
    else if (step == MISSION)
        AcceptMissions(visit);
}

static TutorialUpdateReceiveParam UpdateStep(Visit& visit, const TutorialUpdatePostParam& request)
{
    using namespace TutorialDefine;
    // A step that is asked for again, or an earlier one, completes nothing, so a quest isn't won
    // twice. With QUEST_1 stored, a request for a later step wins that quest first and then
    // answers for the new step.
    int before = visit.player.Read<Profile>().userInfo.TutorialFlag;
    if (request.step > before)
        Complete(visit, TutorialStep(before));
    // Read only after Complete, which may have changed the same pieces; an older copy written back
    // below would undo that.
    auto player = visit.player.Read<Learner>();
    player.userInfo.TutorialFlag = request.step;
    // Without a name in the request the old one stays.
    if (!request.userName.empty()) {
        Profiles::CheckName(request.userName);
        player.userInfo.UserName = request.userName;
    }
    // Written before the answer is made, since the steps below change the player's books
    // themselves and this copy would overwrite them.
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
        Teach(visit, TUTORIAL_QUEST_1_ID, *answer.QuestOne);
        break;
    case TutorialStep::EQUIP:
        // The pieces are put on for good only when he leaves this step, through Complete.
        answer.Equip = Foresee(visit, [&] { return Equip(visit); });
        break;
    case TutorialStep::GACHA:
        answer.Gacha = MakeShared<GachaStep>();
        answer.Gacha->GachaIndex = MakeShared<TutorialGachaIndex>(Lessons::Gachas(visit));
        break;
    case TutorialStep::QUEST_2:
        answer.QuestTwo = MakeShared<QuestTwoStep>();
        if (request.step > before) {   // whoever comes back to it has seen her
            // This draw is kept, not foreseen. She must be in the party before Teach begins the
            // quest, or it would begin without her.
            answer.QuestTwo->GachaExec = MakeShared<TutorialGachaExec>(Lessons::Draw(visit));
            TakeAlong(visit, answer.QuestTwo->GachaExec->RewardInfoList[0].Id);
        }
        Teach(visit, TUTORIAL_QUEST_2_ID, *answer.QuestTwo);
        break;
    case TutorialStep::MISSION:
        answer.Mission = MissionsOf(visit);
        break;
    // The remaining steps are answered with their number alone.
    default:
        break;
    }
    return answer;
}

void AddTutorialAnswers(Api& api) { api.Add("tutorial/update_step", UpdateStep); }
