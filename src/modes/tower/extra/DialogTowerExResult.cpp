/*
 * Shows the outcome of an extra floor on one page or two. OpenTowerExResult works out a result for
 * each party, passes them to Initialize and then shows the dialog; this order matters, as Present
 * plays the title that Initialize creates. The next button either leaves at once or, when isFirst
 * is set, swaps the first page for the later one, whose own onNext leaves. Both ways end in
 * onExit.
 */
#include "modes/tower/extra/DialogTowerExResult.h"

#include "battle/BattleDefine.h"
#include "battle/BattleManager.h"
#include "core/SingletonTree.h"
#include "data/TowerDefine.h"
#include "data/ePartyType.h"
#include "engine/animator/Animator.h"
#include "engine/ui/UIPanel.h"
#include "modes/arena/battle/PostToClanButton.h"
#include "modes/quest/result/PartsQuestResultLater.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/extra/PartsTowerExResultPlate.h"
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

FIELDS_ON(DialogBase, DialogTowerExResult, resultPlates, dialogFormerNode, dialogFormerAnimator, titleParent,
          partsLaterParent, nextButton, postToClanChatButton)

void Dialogs::OpenTowerExResult(bool isVictory, int finalPartyIndex, bool isFirst, Ref<BattleManager> lastBattle)
{
    List<DialogTowerExResult::TowerExResultInfo> parties;
    for (int i = 0; i <= TowerDefine::MAX_EX_PARTY_INDEX; i++) {
        eBattleResult result = eBattleResult::LOSE;
        // A victory with finalPartyIndex 1 gives LOSE for party 0, WIN for party 1 and
        // INVALID_VALUE for party 2. Without a victory each of them has LOSE.
        if (isVictory && i >= finalPartyIndex)
            result = i == finalPartyIndex ? eBattleResult::WIN : eBattleResult::INVALID_VALUE;
        // This counts on the party types of the extra floor following one another from TOWER_EX_1
        // on.
        auto type = static_cast<ePartyType>(static_cast<int>(ePartyType::TOWER_EX_1) + i);
        parties.Add({result, UserData::Instance()->FindPartyUnitIdArray(type)});
    }
    auto& dialog = dynamic_cast<DialogTowerExResult&>(*DialogManager::Instance()->Open(eDialogId::TOWER_EX_RESULT));
    dialog.Initialize(isVictory, parties, isFirst, lastBattle);
    dialog.Show();
}

void DialogTowerExResult::Init() { SetIsCloseBackKey(false); }

void DialogTowerExResult::SetDepth(int depth)
{
    constexpr int BEFORE_TITLE = 9;
    DialogBase::SetDepth(depth);
    // The first page has a sorting order of its own and must be moved along with the dialog. At
    // depth 100 the title plays at 101 and the page lies at 109, above it.
    dialogFormerNode->SetSortingOrder(depth + BEFORE_TITLE);
}

void DialogTowerExResult::Initialize(bool victory, const List<TowerExResultInfo>& parties, bool isFirst,
                                     Ref<BattleManager> lastBattle)
{
    isVictory = victory;
    battle = lastBattle;
    // There must be at least as many parties as plates, since the plates set the length of the
    // loop.
    for (int i = 0; i < resultPlates.Count(); i++)
        resultPlates[i]->Initialize(i, parties[i].Result, parties[i].PartyMember);
    nextButton->SetEnabled(true);
    nextButton->onClick = {
        Bind(this, isFirst ? &DialogTowerExResult::onClickNextFormer : &DialogTowerExResult::onExit)};
    // The histories are read when the post is made, not now, so they must still be those of these
    // battles by then.
    SetUpPostToClanButton(*postToClanChatButton, Bind(this, [](const ClanUtility::BattleLogPost& post) {
        const TempData& temp = *TempData::Instance();
        ClanUtility::PostClanChatTowerExBattleLog(*CreateSingletonTree<DialogTowerExResult>().Get<TowerTempData>(),
                                                  temp.UnitDamageHistoryList, temp.EnemyDamageHistoryList, post);
    }));
    dialogFormerNode->SetActive(false);
    // A title or second page left from an earlier call is destroyed first; otherwise two would lie
    // on top of each other. On the first call both are null.
    for (Ref<SceneObject> last : {title ? title->sceneObject : nullptr, partsLater ? partsLater->sceneObject : nullptr})
        if (last)
            last->Destroy();
    title = resourceMgr->InstantiateAndGetComponent<AnimationBase>(
        isVictory ? eResourceId::ANIM_GRAND_ARENA_RESULT_TITLE_WIN : eResourceId::ANIM_TOWER_EX_RESULT_TITLE_FAILED,
        titleParent);
}

void DialogTowerExResult::startShow() { StartRoutine(Present()); }

Routine DialogTowerExResult::Present()
{
    constexpr float TITLE_DISPLAY_WAIT_TIME = 0.3f, DIALOG_DISPLAY_WAIT_TIME = 1, LIFE_WAIT_TIME = 0.4f;
    viewMgr->OpenMissionNoticeWindow();
    if (isVictory)
        soundMgr->PlayViewBGM(eBGM::QUEST_RESULT_WIN);
    co_await Seconds(TITLE_DISPLAY_WAIT_TIME);
    title->Play(Depth() + 1);
    co_await Seconds(DIALOG_DISPLAY_WAIT_TIME);
    dialogFormerNode->SetActive(true);
    dialogFormerAnimator->Play("ArenaResult", 0, 0);
    // With the waits before it, the page appears after 1.3 seconds and the plates start at about
    // 1.7, 2.1 and 2.5. ShowLife only starts a routine of 0.5 seconds, so each bar is still
    // sinking when the next one begins.
    for (const Ref<PartsTowerExResultPlate>& plate : resultPlates) {
        co_await Seconds(LIFE_WAIT_TIME);
        plate->ShowLife();
    }
}

void DialogTowerExResult::onClickNextFormer()
{
    // The battle is optional: the caller may have left it at its default, null.
    if (battle)
        battle->RunOutBattleResult();
    title->sceneObject->Destroy();
    dialogFormerNode->SetActive(false);
    partsLater = resourceMgr->InstantiateAndGetComponent<PartsQuestResultLater>(eResourceId::PARTS_DIALOG_RESULT_LATER,
                                                                                partsLaterParent);
    partsLater->InitializeTower(Depth());
    // Without this the new page would keep the layer it was created with.
    partsLater->sceneObject->ChangeChildObjectLayer(sceneObject->layer);   // which the dialog has taken meanwhile
    partsLater->onNext = Bind(this, &DialogTowerExResult::onExit);
    partsLater->StartAnimation();
}

void DialogTowerExResult::onExit()
{
    // On a change of day the date dialog takes over, and neither the change of view nor Hide below
    // is reached.
    if (UserData::Instance()->TimeData.IsNextDayCheck(true))
        return viewMgr->ShowDialogDateChanged();
    LoadingManager::Instance()->DisableTips();
    viewMgr->ChangeViewReturnId(eViewId::TOWER_TOP);
    Hide();
}
