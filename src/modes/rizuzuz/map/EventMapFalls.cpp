// How everything on the map of a story event comes to its place: quests first, then quizzes and bosses, and at last the
// roads. And what a quiz does there when it was answered for the first time.
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzQuiz.h"
#include "data/master/rizuzuz/MasterRizuzuzQuizCondition.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestBossPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestOtherPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestPoint.h"
#include "modes/rizuzuz/map/RizuzuzRoutes.h"
#include "modes/rizuzuz/quiz/PartsDialogRizuzuzQuiz.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizzes.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/RizuzuzTempData.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "ui/effect/ImageEffectManager.h"
#include "ui/effect/VignettingEffect.h"
#include "ui/screen/BlockLayerManager.h"

using namespace RizuzuzUtility;

// Drops the points of the map one by one and runs what follows a solved quiz.
// questPointsFallCoroutine is the full fall; it blocks touches until the roads are there and then
// calls back. questAppearPointFallCoroutine only adds quests that were held back, and the roads to
// them. InitializeQuizzes fills quizPointList from a pool and has to run before quizzes can fall.
// A click notes whether the quiz was solved before, and the end of its dialog uses that to decide
// on CelebrateQuiz.
static constexpr float QUEST_POINT_DELAY = 0.04f, BOSS_POINT_DELAY = 0.25f, ROAD_SHOW_OFFSET = 0.2f;

// The flag is set here, not in the routine, so that it holds from the call on; the routine clears
// it just before onFallen.
void PartsRizuzuzMap::QuestPointsFall(Action<> onFallen, bool useFallAnimation, bool initWait)
{
    isQuestPointFalling = true;
    StartRoutine(questPointsFallCoroutine(std::move(onFallen), useFallAnimation, initWait));
}

Routine PartsRizuzuzMap::questPointsFallCoroutine(Action<> onFallen, bool useFallAnimation, bool initWait)
{
    TouchBlock untilFallen;
    if (initWait)
        co_await NextFrame();
    // The figure comes back in DropQuestPoint, together with the point at fallPointIndex.
    if (useFallAnimation)
        SetCharaActive(false);
    while (initWait && ImageEffectManager::Instance()->CurVignettingEffect()->IsEnabled())
        co_await NextFrame();

    // Only points that really fall cost time: 8 of 10 take 8 * 0.04 = 0.32 seconds. Without the
    // animation, quests and quizzes are there in one go.
    for (int i = 0; i < questPointList.Count(); i++)
        if (DropQuestPoint(i, useFallAnimation) && useFallAnimation)
            co_await Seconds(QUEST_POINT_DELAY);
    for (int i = 0; i < quizPointList.Count(); i++)
        if (DropQuizPoint(*quizPointList[i], useFallAnimation) && useFallAnimation)
            co_await Seconds(QUEST_POINT_DELAY);
    // Bosses fall and take their 0.25 seconds each even when useFallAnimation is false.
    for (int i = 0; i < rizuzuzBossDataList.Count(); i++)
        if (IsBossPointDue(*rizuzuzBossDataList[i])) {
            BossPointFallAnimation(i);
            co_await Seconds(BOSS_POINT_DELAY);
        }
    co_await Seconds(ROAD_SHOW_OFFSET);

    SetRoadsAlpha(1);
    nextArrow->SetActive(nextArrowQuestId != -1);
    waitVignettingEffect = isQuestPointFalling = false;
    // Flags are reset and touches free before the callbacks, so what those start does not meet a
    // fall that is already over.
    untilFallen.Lift();
    onFallen();
    if (!SelectedEvent().IsHardTutorialPerform)   // which shows a boss of its own
        handlers.pointsFall();
}

// Returns whether the point is there, so that the caller waits only for those. Behind a locked
// route a point stays away unless it has a large icon.
bool PartsRizuzuzMap::DropQuestPoint(int index, bool useFallAnimation)
{
    PartsRizuzuzQuestPoint& point = *questPointList[index];
    bool isBehindLock =
        isMultiRoute && IsLockRoutePoint(point.GetQuestId()) && !RizuzuzRoutes::LargeIconOf(point.GetQuestId());
    bool isThere = !isBehindLock && !point.IsHeldBack();
    point.SetActive(isThere);
    point.SetButtonColliderActive(isThere);
    if (!isThere)
        return false;
    useFallAnimation ? point.FallAnimation() : point.FallAnimationEnd();
    if (useFallAnimation && index == fallPointIndex) {
        SetCharaActive(true);
        CharaLanding();
    }
    return true;
}

bool PartsRizuzuzMap::DropQuizPoint(PartsRizuzuzQuestOtherPoint& point, bool useFallAnimation)
{
    bool isThere = IsUnlockQuiz(point.GetDataId());
    point.SetActive(isThere);
    point.SetButtonColliderActive(isThere);
    if (!isThere) {
        point.SetViewState(EventMapPoint::ViewState::Hide);
        return false;
    }
    // A solved quiz has its stamp before it falls, so the stamping is not played again.
    if (IsQuizClear(point.GetDataId()))
        point.PlayClearAnimeEnd();
    useFallAnimation ? point.FallAnimation() : point.FallAnimationEnd();
    return true;
}

// A hard one stays away until he has come. Whoever still has to be presented falls only then.
bool PartsRizuzuzMap::IsBossPointDue(const Master::RizuzuzBoss& boss) const
{
    switch (Difficulity(boss.difficulty)) {
    case Difficulity::HARD:
        return IsUnlockBoss(boss.boss_id, false) && !CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE);
    case Difficulity::VERY_HARD:
        // While the hard side waits to be presented, he does not fall at all. After that a locked
        // one falls as a mere point, but an unlocked one whose own reserve is still set stays
        // away.
        return !CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE) &&
               !(IsUnlockBoss(boss.boss_id, true) && CheckRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE));
    default:
        return true;
    }
}

void PartsRizuzuzMap::QuestAppearPointFall(Action<> onFallen)
{
    StartRoutine(questAppearPointFallCoroutine(std::move(onFallen)));
}

Routine PartsRizuzuzMap::questAppearPointFallCoroutine(Action<> onFallen)
{
    // The points and the roads below both go by hideQuestListIndex, so it must be up to date
    // first.
    UpdateHideQuestListIndex();
    for (int i = 0; i < questPointList.Count(); i++) {
        PartsRizuzuzQuestPoint& point = *questPointList[i];
        if (!point.IsHeldBack() || hideQuestListIndex.Contains(point.GetQuestId()))
            continue;
        point.Initialize(point.GetQuestId(), handlers.questPoint, handlers.disableQuestPoint);
        point.SetButtonColliderActive(true);
        point.FallAnimation();
        co_await Seconds(QUEST_POINT_DELAY);
    }
    // A road waits until both its ends can be seen; with one still hidden it stays at HideLock.
    for (const Shared<QuestPointRoadParam>& road : roadParams)
        if (road->CurViewState == QuestPointRoadParam::ViewState::HideLock &&
            IsPointViewEnable(road->FromPointType, road->FromPointId) &&
            IsPointViewEnable(road->ToPointType, road->ToPointId)) {
            road->CurViewState = QuestPointRoadParam::ViewState::Show;
            road->SetAlpha(1);
        }
    onFallen();
}

// A quest counts unless it is on the hidden list. A quiz needs a point in this area, must not be
// held back and must be unlocked; other types do not count.
bool PartsRizuzuzMap::IsPointViewEnable(PointType type, int id) const
{
    if (type == PointType::Quest)
        return !hideQuestListIndex.Contains(id);
    auto quiz = GetQuizPoint(id);
    return type == PointType::Quiz && quiz && !quiz->IsHeldBack() && IsUnlockQuiz(id);
}

// A quiz stands where the quests are that open it, or that it opens.
static bool IsInArea(const Master::RizuzuzQuiz& quiz, int areaId)
{
    auto conditions = MasterDataManager::Instance()->masterRizuzuzQuizCondition->GetListWithEventIdAndQuizId(
        quiz.event_id, quiz.quiz_id);
    // Only the first condition is looked at: if its quest lies in area 3, so does the quiz,
    // whatever release_quest_id says. If neither gives an area, the quiz fits into every one.
    int before = conditions.IsEmpty() ? -1 : GetAreaId(conditions[0]->condition_quest_id);
    int itsArea = before != -1 ? before : GetAreaId(quiz.release_quest_id);
    return itsArea == -1 || itsArea == areaId;
}

// The hard side has none.
void PartsRizuzuzMap::InitializeQuizzes()
{
    for (Ref<PartsRizuzuzQuestOtherPoint> point : questOtherPointPool)
        point->SetActive(false);
    quizPointList.Clear();
    // The pool is switched off and the list emptied before this, so nothing is left over from the
    // normal side.
    if (isHard)
        return;
    for (auto quiz : masterDataMgr->masterRizuzuzQuiz->GetListWithEventId(SelectedEvent().SelectedEventId)) {
        if (!IsInArea(*quiz, areaId))
            continue;
        // The count of the list is the next free place in the pool: with 2 points there, the third
        // quiz adds one at index 2 and takes it.
        if (quizPointList.Count() == questOtherPointPool.Count())
            questOtherPointPool.Add(resourceMgr->InstantiateAndGetComponent<PartsRizuzuzQuestOtherPoint>(
                eResourceId::PARTS_RIZUZUZ_QUEST_OTHER_POINT, pointParent));
        Ref<PartsRizuzuzQuestOtherPoint> point = questOtherPointPool[quizPointList.Count()];
        point->Initialize(quiz->quiz_id, Bind(this, &PartsRizuzuzMap::OnClickQuizPoint));
        point->sceneObject->SetLocalPosition({float(quiz->quiz_position_x), float(quiz->quiz_position_y)});
        point->Hide();
        quizPointList.Add(point);
    }
}

Ref<PartsRizuzuzQuestOtherPoint> PartsRizuzuzMap::GetQuizPoint(int quizId) const
{
    for (Ref<PartsRizuzuzQuestOtherPoint> point : quizPointList)
        if (point->GetDataId() == quizId)
            return point;
    return nullptr;
}

Vector2 PartsRizuzuzMap::GetQuizPointPos(int quizId) const
{
    auto point = GetQuizPoint(quizId);
    return point ? point->sceneObject->LocalPosition().XY() : Vector2();
}

void PartsRizuzuzMap::OnClickQuizPoint(int quizId)
{
    SelectedEvent().SelectedQuizId = quizId;
    // Noted before the dialog opens, as solving the quiz there changes IsQuizClear.
    SelectedEvent().SelectedQuizClear = IsQuizClear(quizId);
    Dialogs::OpenRizuzuzQuiz(SelectedEvent().SelectedEventId, quizId, Bind(this, &PartsRizuzuzMap::OnQuizDialogFinish));
}

void PartsRizuzuzMap::OnQuizDialogFinish()
{
    int quizId = SelectedEvent().SelectedQuizId;
    // Only the step from unsolved to solved counts; a quiz solved earlier leads to nothing. The
    // point must exist, as StampQuiz uses it without asking.
    if (!SelectedEvent().SelectedQuizClear && IsQuizClear(quizId) && GetQuizPoint(quizId))
        CelebrateQuiz(quizId, handlers.checkAndExecMapEvent);
}

void PartsRizuzuzMap::CelebrateQuiz(int quizId, Action<> onEnd)
{
    SelectedEvent().SelectedQuizId = quizId;
    // Below 1 the stamp comes at once. Otherwise StampQuiz is handed to the tutorial as what
    // follows it, with onEnd along, and the last call sets it going.
    if (masterDataMgr->masterRizuzuzQuiz->Get(quizId)->adv_id_quiz_end < 1)
        return StampQuiz(quizId, std::move(onEnd));
    auto tutorials = TutorialManager::Instance();
    tutorials->EventQuizClearTutorial(TutorialDefine::CommonTutorialStep::START,
                                      TutorialDefine::eTutorial::EVENT_QUIZ_CLEAR_TUTORIAL,
                                      Bind(this, &PartsRizuzuzMap::StampQuiz, quizId, onEnd));
    tutorials->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

void PartsRizuzuzMap::StampQuiz(int quizId, Action<> onEnd)
{
    // Shared with the callback, so that the block outlives this method and lasts until the
    // animation is over.
    auto untilStamped = MakeShared<TouchBlock>();
    GetQuizPoint(quizId)->PlayClearAnime(Bind(this, [quizId, untilStamped, onEnd] {
        auto saved = SaveDataManager::Instance();
        // Saved before the reward dialog opens, so that closing the game there does not bring the
        // old value back.
        saved->SetEventRizuzuzQuizClear(0);
        saved->Save();
        untilStamped->Lift();
        OpenQuizRewardDialog(quizId, onEnd);
    }));
}
