/*
 * Fetches the replays of a quest and turns a chosen one into a battle. OpenList asks for the list
 * and shows it; a plate then calls Watch, which requests the units and waves, has Prepare build
 * the opening from them, and starts the battle. ShowResult follows at its end. Prepare also stores
 * the replay and its party in TempData, where the result and the party dialog find them, so
 * OpenPartyDetail only makes sense after it.
 */
#include "modes/quest/replay/QuestReplay.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/TutorialDefine.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "engine/base/Log.h"
#include "modes/battle/ViewBattle.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/replay/PartsDialogQuestCaptureReplay.h"
#include "modes/quest/replay/PartsDialogQuestReplayPartyDetail.h"
#include "modes/quest/replay/QuestReplayBattleProcessor.h"
#include "modes/quest/replay/QuestReplayRequests.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"

bool QuestReplay::IsOffered(int questId)
{
    // The two tutorial quests are ruled out first, whatever kind of quest they are.
    return questId != TutorialDefine::TUTORIAL_QUEST_1_ID && questId != TutorialDefine::TUTORIAL_QUEST_2_ID &&
           (QuestDefine::IsNormalQuest(questId) || QuestDefine::IsHardQuest(questId));
}

static void ShowList(const List<QuestReplayData>& replays, int questId)
{
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::QUEST_CAPTURE_REPLAY,
                                                  MakeShared<ParamDialogQuestCaptureReplay>(replays, questId));
}

void QuestReplay::OpenList(int questId)
{
    auto requests = ApiManager::Instance();
    // The request is only added here and goes out with Exec below. The list is opened from the
    // answer, so nothing is shown before it is there.
    requests->AddQuestReplayListPostParam(
        {.questId = questId,
         .fps = SaveDataManager::Instance()->BattleFrameRate(),
         .teamLevel = UserData::Instance()->UserInfo->TeamLevel},
        Bind(requests, [questId](const QuestReplayListReceiveParam& answer) { ShowList(answer.ReplayList, questId); }));
    requests->Exec();
}

// Without one of them the battle would come to another end.
static List<Shared<UnitParameter>> KnownUnits(const List<Shared<UnitData>>& units)
{
    List<Shared<UnitParameter>> known;
    for (const Shared<UnitData>& unit : units) {
        known.Add(MakeShared<UnitParameter>(unit));
        // One missing unit gives up the whole replay: Watch catches the error and opens no battle.
        if (!known.Last()->MasterData || !known.Last()->SkillData)
            throw std::runtime_error("the master data have no unit " + std::to_string(unit->Id));
    }
    return known;
}

BattleOpening QuestReplay::Prepare(const QuestReplayReceiveParam& answer, const QuestReplayData& replay, int questId)
{
    List<Shared<UnitParameter>> party = KnownUnits(answer.UserUnitList);
    if (party.IsEmpty())
        throw std::runtime_error("it has no party");
    // Called only for its error; the list it returns isn't needed. Both sides are checked before
    // Apply and the changes to TempData, so a replay with an unknown unit leaves these untouched.
    KnownUnits(answer.EnemyList);
    QuestStartReceiveParam start;
    start.QuestWaveInfo = answer.QuestWaveInfo;
    start.EnemyList = answer.EnemyList;
    start.QuestId = questId;
    // The seed comes from the entry in the list, while the units and waves come from the answer.
    // The battle needs all of them to run as it did.
    start.Seed = replay.Seed;
    start.Apply();

    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::REPLAY);
    temp->SelectedQuestReplayData = MakeShared<QuestReplayData>(replay);
    temp->BattleStageData->CurrentBattleCategory = eBattleCategory::QUEST_REPLAY;
    // The party dialog reads its units from here after the battle.
    temp->BattleStageData->ReplayPartyUnits = party;
    return {.stage = temp->BattleStageData,
            .party = party,
            .createProcessor = [](BattleManager& battle) -> std::unique_ptr<BaseBattleProcessor> {
                return std::make_unique<QuestReplayBattleProcessor>(battle);
            }};
}

static void ShowResult(BattleManager&, eBattleResult result)
{
    // The cast to a reference throws if the dialog is of another type. InitializeReplay comes
    // before Show, so that the dialog opens with its result set.
    auto& dialog = dynamic_cast<DialogQuestResultWin&>(*DialogManager::Instance()->Open(eDialogId::QUEST_RESULT_WIN));
    dialog.InitializeReplay(result);
    dialog.Show();
}

static void OpenBattle(const BattleOpening& opening)
{
    LoadingManager::Instance()->DisableTips();
    // The list from which the replay was chosen is still open and has to go before the battle's
    // view comes.
    DialogManager::Instance()->CloseAll();
    ViewBattle::Open(opening, &ShowResult);
}

void QuestReplay::Watch(const QuestReplayData& replay, int questId)
{
    auto requests = ApiManager::Instance();
    // Shared by the two callbacks below: the first fills it from the answer, the second reads it.
    // It has to outlive this method, which returns before they run.
    auto opening = MakeShared<BattleOpening>();
    auto prepare = [replay, questId, opening](const QuestReplayReceiveParam& answer) {
        // An error must not leave the callback. It is logged, and the opening stays without a
        // stage, which the callback of Exec takes as the sign of failure.
        try {
            *opening = Prepare(answer, replay, questId);
        } catch (const std::exception& error) {
            Log::Warning("a replay can't be watched: " + std::string(error.what()));
        }
    };
    requests->AddQuestReplayPostParam({.questId = questId, .encKey = replay.EncKey}, Bind(requests, prepare));
    requests->Exec(Bind(requests, [opening] {
        // This relies on prepare having run before. With a stage the battle opens; without one the
        // player is told that the replay has unknown units.
        if (opening->stage)
            return OpenBattle(*opening);
        DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::DIALOG_QUEST_CAPTURE_REPLAY_TITLE),
                                              ConstText::Name(eTextId::QUEST_REPLAY_UNKNOWN_UNITS));
    }));
}

void QuestReplay::OpenPartyDetail()
{
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::QUEST_REPLAY_PARTY_DETAIL,
                                                MakeShared<ParamDialogQuestReplayPartyDetail>());
}
