/*
 * Shows how a whole grand arena fight went. OpenGrandArenaResult gathers the results from TempData
 * and the parties from UserData, and Initialize must get them before Show, since the presentation
 * uses the title and the plates prepared there. A routine then brings in the title, the body and
 * the marks one after another, and the next button returns to the grand arena.
 */
#include "modes/arena/battle/DialogGrandArenaResult.h"

#include "battle/BattleDefine.h"
#include "data/ArenaParameters.h"
#include "data/ePartyType.h"
#include "engine/animator/Animator.h"
#include "engine/ui/UIPanel.h"
#include "modes/arena/battle/PartsGrandArenaResultPlate.h"
#include "modes/arena/battle/PostToClanButton.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/AnimationBase.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(DialogBase, DialogGrandArenaResult, resultPlates, dialogNode, dialogAnimator, titleParent, nextButton,
          postToClanChatButton)

void Dialogs::OpenGrandArenaResult()
{
    const TempData& temp = *TempData::Instance();
    List<DialogGrandArenaResult::GrandArenaResultInfo> battles;
    for (int i = 0; i < ArenaDefine::GRAND_ARENA_PARTY_NUM; i++) {
        auto party = ePartyType(static_cast<int>(ePartyType::GRAND_ARENA_1) + i);
        // There are as many entries as parties, however short the fight was: after two victories
        // the third is INVALID_VALUE. The party types must be consecutive for the sum above to
        // find the right one.
        battles.Add({i < temp.GrandArenaResult.Count() ? temp.GrandArenaResult[i] : eBattleResult::INVALID_VALUE,
                     UserData::Instance()->FindPartyUnitIdArray(party)});
    }
    auto& dialog =
        dynamic_cast<DialogGrandArenaResult&>(*DialogManager::Instance()->Open(eDialogId::GRAND_ARENA_RESULT));
    dialog.Initialize(temp.GrandArenaWinCount() == ArenaDefine::GRAND_ARENA_VICTORY_COUNT, battles);
    dialog.Show();
}

void DialogGrandArenaResult::Init()
{
    // The back key mustn't close the dialog, as only the button changes the view.
    SetIsCloseBackKey(false);
    nextButton->onClick = {Bind(this, &DialogGrandArenaResult::OnNext)};
}

void DialogGrandArenaResult::SetDepth(int depth)
{
    constexpr int BEFORE_TITLE = 9;
    DialogBase::SetDepth(depth);
    // Keeps the body in front of the title, which is played at depth plus 1: at depth 10 the title
    // has 11 and the body 19.
    dialogNode->SetSortingOrder(depth + BEFORE_TITLE);
}

void DialogGrandArenaResult::Initialize(bool victory, const List<GrandArenaResultInfo>& battles)
{
    isVictory = victory;
    TempData::Instance()->IsGrandArenaVictory = victory;
    if (isVictory)
        soundMgr->PlayJingleCrossFade(eJINGLE::JINGLE_WIN_01_LOOP, true);
    // The plates set the count, so at least as many battles must be passed in.
    for (int i = 0; i < resultPlates.Count(); i++)
        resultPlates[i]->Initialize(i, battles[i].Result, battles[i].PartyMember);
    SetUpPost(battles);
    // Hidden until Present has given the title its time alone.
    dialogNode->SetActive(false);
    title = resourceMgr->InstantiateAndGetComponent<AnimationBase>(
        isVictory ? eResourceId::ANIM_GRAND_ARENA_RESULT_TITLE_WIN : eResourceId::ANIM_GRAND_ARENA_RESULT_TITLE_LOSE,
        titleParent);
}

// Up to the first battle that wasn't fought
void DialogGrandArenaResult::SetUpPost(const List<GrandArenaResultInfo>& battles)
{
    List<int> results, logs;
    for (const GrandArenaResultInfo& battle : battles) {
        // 1 for a victory, 0 for anything else. The unfought battle adds its 0 before the loop
        // stops, so WIN, WIN and an unfought one give 1, 1, 0.
        results.Add(battle.Result == eBattleResult::WIN);
        if (battle.Result == eBattleResult::INVALID_VALUE)
            break;
    }
    for (const Shared<ArenaWaveInfo>& battle : UserData::Instance()->GrandArenaParameters->WaveInfoList)
        logs.Add(battle->BattleLogId);
    // Results and logs are captured by value, because the battles passed in are gone by the time
    // the button is pressed. The damage histories are read only then, so TempData must still hold
    // those of this fight.
    SetUpPostToClanButton(*postToClanChatButton, Bind(this, [results, logs](const ClanUtility::BattleLogPost& post) {
        const TempData& temp = *TempData::Instance();
        ClanUtility::PostClanChatGrandArenaBattleLog(temp.UnitDamageHistoryList, temp.EnemyDamageHistoryList, logs,
                                                     results, post);
    }));
}

void DialogGrandArenaResult::startShow() { StartRoutine(Present()); }

// The title, then the plates, and on each what became of the party
Routine DialogGrandArenaResult::Present()
{
    // In seconds. The title starts at 0.3 and the body at 1.3; the marks follow at about 1.65, 2
    // and 2.35.
    constexpr float TITLE_DISPLAY_WAIT_TIME = 0.3f, DIALOG_DISPLAY_WAIT_TIME = 1, MARK_WAIT_TIME = 0.35f;
    co_await Seconds(TITLE_DISPLAY_WAIT_TIME);
    title->Play(Depth() + 1);
    co_await Seconds(DIALOG_DISPLAY_WAIT_TIME);
    dialogNode->SetActive(true);
    dialogAnimator->Play("ArenaResult", 0, 0);
    if (isVictory) {
        // Takes over from the victory jingle started in Initialize; after a defeat the music is
        // left as it is.
        soundMgr->PlayViewBGM(eBGM::QUEST_RESULT_WIN);
        viewMgr->OpenMissionNoticeWindow();
    }
    // Waiting before each plate, and not once for all, makes the marks appear in turn.
    for (const Ref<PartsGrandArenaResultPlate>& plate : resultPlates) {
        co_await Seconds(MARK_WAIT_TIME);
        plate->ShowMark();
    }
}

void DialogGrandArenaResult::OnNext()
{
    title->sceneObject->Destroy();
    LoadingManager::Instance()->DisableTips();
    viewMgr->ChangeViewReturnId(eViewId::GRAND_ARENA_TOP);
    Hide();
}
