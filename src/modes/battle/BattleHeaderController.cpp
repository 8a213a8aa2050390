#include "modes/battle/BattleHeaderController.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/TowerDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "engine/scene/World.h"
#include "engine/ui/tween/UITweener.h"
#include "modes/battle/AbromalStateIconController.h"
#include "modes/battle/NoMoreTimeWarning.h"
#include "modes/battle/PartsBossGauge.h"
#include "modes/battle/PartsCrownIcon.h"
#include "modes/battle/PartsDialogBattleMenu.h"
#include "modes/battle/PartsSkillWindow.h"
#include "modes/battle/boss/PartsBossTotalDamage.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/extra/TowerExBattle.h"
#include "player/TempData.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(BattleHeaderController, pauseButton, timeLimit, waveObject, goldObject, rewardsObject, waveIndicaterLabel, wave,
       goldLabel, rewardsLabel, goldTweens, rewardsTweens, partsBossGauge, partsBossTotalDamage, partsSkillWindow, partsCrownIcon,
       noMoreTime, rehearsalIcon)

using eConfirm = DialogConfirm::eType;

// What the pause button opens: the menu, or at once the question whether to leave.
enum class Pause { MENU, QUESTION };

struct HeaderContents {
    eBattleCategory category;
    bool hasPauseButton, hasWaveNum, hasGold, hasReward;
    Pause pause;
    eConfirm question;   // before one leaves
};

static const HeaderContents& ContentsOf(eBattleCategory category)
{
    using enum eBattleCategory;
    static constexpr HeaderContents ROWS[] = {
        //                       pause  wave   gold   reward
        {QUEST,                  true,  true,  true,  true,  Pause::MENU,      eConfirm::QUEST_RETIRE_NOMAL},
        {QUEST_REPLAY,           true,  true,  false, false, Pause::QUESTION,  eConfirm::QUEST_REPLAY_QUIT},
        {TRAINING,               true,  true,  true,  true,  Pause::MENU,      eConfirm::QUEST_RETIRE_NOMAL},
        {DUNGEON,                true,  false, false, false, Pause::MENU,      eConfirm::BATTLE_RETIRE},
        {ARENA,                  true,  false, false, false, Pause::MENU,      eConfirm::QUEST_RETIRE_NOMAL},
        {ARENA_REPLAY,           true,  false, false, false, Pause::QUESTION,  eConfirm::REPLAY_QUIT},
        {COOP,                   false, true,  false, false, Pause::MENU,      eConfirm::BATTLE_RETIRE},
        {CLAN_BATTLE,            true,  false, false, false, Pause::MENU,      eConfirm::CLAN_BATTLE_REHEARSAL_RETIRE},
        {GLOBAL_RAID,            true,  false, false, false, Pause::MENU,      eConfirm::BATTLE_RETIRE_LOSE_NOTHING},
        {STORY,                  true,  true,  false, false, Pause::QUESTION,  eConfirm::SKIP_STORY_BATTLE},
        {TUTORIAL,               true,  true,  false, false, Pause::QUESTION,  eConfirm::TUTORIAL_BATTLE_SKIP},
        {GRAND_ARENA,            true,  false, false, false, Pause::MENU,      eConfirm::QUEST_RETIRE_NOMAL},
        {GRAND_ARENA_REPLAY,     true,  false, false, false, Pause::QUESTION,  eConfirm::REPLAY_QUIT},
        {RIZUZUZ_BATTLE,         true,  true,  true,  true,  Pause::MENU,      eConfirm::QUEST_RETIRE_NOMAL},
        {RIZUZUZ_BOSS_BATTLE,    true,  false, true,  true,  Pause::MENU,      eConfirm::BOSS_BATTLE_RETIRE},
        {RIZUZUZ_SPECIAL_BATTLE, true,  false, true,  true,  Pause::MENU,      eConfirm::BOSS_BATTLE_RETIRE},
        {TOWER,                  true,  false, true,  true,  Pause::MENU,      eConfirm::BATTLE_RETIRE},
        {TOWER_REHEARSAL,        true,  false, false, false, Pause::MENU,      eConfirm::CLAN_BATTLE_REHEARSAL_RETIRE},
        {TOWER_EX,               true,  true,  true,  true,  Pause::MENU,      eConfirm::BATTLE_RETIRE},
        {TOWER_REPLAY,           true,  false, false, false, Pause::QUESTION,  eConfirm::QUEST_REPLAY_QUIT},
        {TOWER_EX_REPLAY,        true,  true,  false, false, Pause::QUESTION,  eConfirm::QUEST_REPLAY_QUIT},
    };
    for (const HeaderContents& row : ROWS)
        if (row.category == category)
            return row;
    return ROWS[0];
}

// Some quests cost more to leave.
static eConfirm RetireQuestion(eBattleCategory category)
{
    using enum eBattleCategory;
    using enum SystemIdDefine::AreaType;
    auto area = TempData::Instance()->SelectedAreaType;
    if (category == QUEST || category == TRAINING) {
        if (area == HARD || area == UNIQUE_EQUIP)
            return eConfirm::QUEST_RETIRE_HARD;
        if (area == RUPEE || area == EXP)
            return eConfirm::BATTLE_RETIRE;
    }
    if (category == RIZUZUZ_BATTLE && TempData::Instance()->RizuzuzTemp.SelectedAreaType == RIZUZUZ_HARD)
        return eConfirm::QUEST_RETIRE_HARD;
    if (category == TOWER_EX) {
        auto tower = CreateSingletonTree<BattleManager>().Get<TowerTempData>();
        if (tower->ClearedExQuestIdList.Contains(tower->CurrentExQuestId))
            return eConfirm::BATTLE_RETIRE_LOSE_NOTHING;
    }
    return ContentsOf(category).question;
}

// Nobody leaves an arena, nor a clan's battle unless it is a rehearsal. Each boss of an event has a rule of his own.
static bool MayRetire(eBattleCategory category)
{
    using enum eBattleCategory;
    if (TutorialState::IsStartTutorial() || category == ARENA || category == GRAND_ARENA)
        return false;
    if (category == CLAN_BATTLE) {
        auto clan = ClanBattleTempData::Instance();
        return clan && clan->IsRehearsal;
    }
    if (category == RIZUZUZ_BOSS_BATTLE || category == RIZUZUZ_SPECIAL_BATTLE) {
        auto boss = RizuzuzUtility::GetRizuzuzBossInfo(TempData::Instance()->RizuzuzTemp.SelectedBossId);
        return boss && boss->retire_flag > 0;
    }
    return true;
}

// On extra floors of the tower the parties are counted, not the waves.
static bool IsOfParties(const BattleManager& battle)
{
    return battle.BattleCategory == eBattleCategory::TOWER_EX ||
           battle.BattleCategory == eBattleCategory::TOWER_EX_REPLAY;
}

// Of a quest that several players share each wave is a battle of its own.
static int WavesOf(const BattleStage& stage)
{
    return stage.CurrentBattleCategory == eBattleCategory::COOP ? stage.NumEndWave : stage.CurrentBattleWaves.Count();
}

void BattleHeaderController::Init(BattleManager& battle)
{
    battleManager = &battle;
    const HeaderContents& contents = ContentsOf(battle.BattleCategory);
    bool isOfParties = IsOfParties(battle);
    waveObject->SetActive(contents.hasWaveNum && (isOfParties || WavesOf(*battle.Stage) > 1));
    if (isOfParties)
        waveIndicaterLabel->SetText(eTextId::PARTY_KANA);
    goldObject->SetActive(contents.hasGold);
    rewardsObject->SetActive(contents.hasReward);
    goldLabel->SetText(eTextId::NUM, 0);
    rewardsLabel->SetText(eTextId::NUM, 0);
    partsBossGauge->SetActive(false);
    bool isScoredByDamage = battle.BattleCategory == eBattleCategory::CLAN_BATTLE ||
                            battle.BattleCategory == eBattleCategory::GLOBAL_RAID;
    partsBossTotalDamage->SetActive(isScoredByDamage);
    partsBossTotalDamage->Init(0, battle.BattleCategory == eBattleCategory::CLAN_BATTLE);
    partsBossGauge->AbnormalStateIcon->Initialize(battle.BattleCategory == eBattleCategory::RIZUZUZ_SPECIAL_BATTLE ? 6 : 10,
                                                  false);
    partsCrownIcon->SetActive(battle.BattleCategory == eBattleCategory::GRAND_ARENA ||
                              battle.BattleCategory == eBattleCategory::GRAND_ARENA_REPLAY);
    partsCrownIcon->UpdateStatus();
    rehearsalIcon->SetActive(battle.BattleCategory == eBattleCategory::TOWER_REHEARSAL);
    SetRestTime(battle.TimeLimit);

    pauseButton->onClick = {Bind(this, &BattleHeaderController::OnClickPauseButton)};
    pauseButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::DISABLE_PAUSE_BUTTON); })};
    pauseButton->SetEnabled(contents.hasPauseButton);
}

static bool IsTowerFloor(eBattleCategory category)
{
    using enum eBattleCategory;
    return category == TOWER || category == TOWER_REPLAY || category == TOWER_REHEARSAL;
}

// A second that has begun counts as a whole one.
void BattleHeaderController::SetRestTime(float seconds)
{
    int whole = static_cast<int>(std::ceil(std::max(seconds, 0.0f)));
    bool isSame = whole == std::exchange(shownSeconds, whole), isTower = IsTowerFloor(battleManager->BattleCategory);
    if (isSame && !isTower)
        return;
    std::string text = ConstText::Format(eTextId::PROGRESS_TIME, whole / 60, whole % 60);
    if (isTower && seconds < NoMoreTimeWarning::NO_MORE_NOTIFY_TIME)
        text = ColorUtil::EnchantCode(eColorGradation::Alert, text);
    if (isTower)
        noMoreTime->SetRestTime(seconds, text);
    if (!isSame)
        timeLimit->SetText(text);
}

void BattleHeaderController::PauseNoMoreTimeUp(bool isPaused) { noMoreTime->SetPause(isPaused); }

void BattleHeaderController::SetWaveNum(int number)
{
    if (IsOfParties(*battleManager))
        wave->SetText(eTextId::PROGRESS_PARAM, TowerExBattle::PartyIn(battleManager->BattleCategory) + 1,
                      TowerDefine::MAX_EX_PARTY_INDEX + 1);
    else
        wave->SetText(eTextId::PROGRESS_PARAM, number, WavesOf(*battleManager->Stage));
    Ref<UnitCtrl> boss;
    for (const Ref<UnitCtrl>& enemy : battleManager->EnemyList)
        if (enemy->IsBoss)
            boss = enemy;
    partsBossGauge->SetActive(static_cast<bool>(boss));
    if (boss)
        partsBossGauge->InitGauge(*boss);
}

void BattleHeaderController::SetGoldNum(int number)
{
    if (number != gold)
        UpdateLabel(*goldLabel, goldTweens, gold = number);
}

void BattleHeaderController::HideFinds()
{
    goldObject->SetActive(false);
    rewardsObject->SetActive(false);
}

void BattleHeaderController::SetRewardNum(int number) { UpdateLabel(*rewardsLabel, rewardsTweens, number); }

void BattleHeaderController::UpdateLabel(CustomUILabel& label, const List<Ref<UITweener>>& tweens, int number) const
{
    label.SetText(eTextId::NUM, number);
    soundMgr->PlaySe(eSE::BTL_GET_BOX_MANA);
    for (const Ref<UITweener>& tween : tweens) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

bool BattleHeaderController::IsPauseButtonEnabled() const { return IsTakingPart() && pauseButton->IsEnabled(); }

void BattleHeaderController::OnClickPauseButton()
{
    if (IsPaused || isPauseDue)
        return;
    if (battleManager->unionBursts.IsPlayCutin()) {
        isPauseDue = true;
        StartRoutine(PauseAfterCutIn());
        return;
    }
    IsPaused = true;
    timeScale = std::exchange(World::Current().timeScale, 1.0f);
    dialogMgr->ForceCloseOne(eDialogId::VEXEL_PLAYER);
    battleManager->GamePause(true);

    eBattleCategory category = battleManager->BattleCategory;
    const HeaderContents& contents = ContentsOf(category);
    auto resume = Bind(this, &BattleHeaderController::Resume);
    if (contents.pause == Pause::QUESTION)
        return dialogMgr->OpenConfirm(contents.question, Bind(this, &BattleHeaderController::Retire), resume, false);

    bool isArena = category == eBattleCategory::ARENA, isGrandArena = category == eBattleCategory::GRAND_ARENA;
    const BattleStage& stage = *battleManager->Stage;
    Dialogs::OpenBattleMenu(
        category, battleManager->UnitCtrls,
        {.questName = isArena        ? ConstText::Name(eTextId::BATTLE_ARENA)
                      : isGrandArena ? ConstText::Name(eTextId::GRAND_ARENA)
                                     : stage.BattleName,
         .questDifficulty = isArena || isGrandArena ? "" : stage.BattleLevel,
         .onReturn = resume,
         .onRetire = Bind(this, &BattleHeaderController::OpenRetireQuestion),
         .isSettingEnabled = !TutorialState::IsStartTutorial(),
         .isRetireEnabled = MayRetire(category)});
}

// Otherwise its end would let the battle go on behind the menu.
Routine BattleHeaderController::PauseAfterCutIn()
{
    while (battleManager->unionBursts.IsPlayCutin())
        co_await NextFrame();
    isPauseDue = false;
    OnClickPauseButton();
}

void BattleHeaderController::Resume()
{
    battleManager->GamePause(false);
    World::Current().timeScale = timeScale;
    IsPaused = false;
}

// Who leaves a floor of the tower has paid for it.
void BattleHeaderController::OpenRetireQuestion()
{
    auto retire = Bind(this, &BattleHeaderController::Retire);
    eBattleCategory category = battleManager->BattleCategory;
    auto floor = category == eBattleCategory::TOWER
                     ? masterDataMgr->masterTowerQuestData->Get(battleManager->Stage->CurrentBattleId)
                     : nullptr;
    if (floor && floor->stamina_start > 0)
        dialogMgr->OpenConfirm(ConstText::Name(eTextId::RETIRE),
                               ConstText::Format(eTextId::DIALOG_QUEST_RETIRE_TYPE_CONTINUIOS, floor->stamina_start), retire,
                               {.okText = ConstText::Name(eTextId::RETIRE)});
    else
        dialogMgr->OpenConfirm(RetireQuestion(category), retire, false);
}

void BattleHeaderController::Retire()
{
    dialogMgr->CloseAll();
    onRetire();
}
