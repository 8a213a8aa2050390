/*
 * Shows how a boss fight ended and leads on from there. Initialize picks the plate for victory or
 * defeat, clears what an earlier fight left behind, then fills in damage, gold and the boss's
 * remaining life; in an unfinished special round also what its aim still takes. After a victory
 * the next button opens a second page with the rewards, after a defeat it leaves. Both pages offer
 * a rematch, and UpdateWays decides for both whether it can be had. The numbers come from the
 * server's answers kept in SelectedEvent(), the boss's state from the battle that has just ended.
 */
#include "modes/rizuzuz/boss/DialogRizuzuzBossResult.h"

#include "battle/BattleManager.h"
#include "battle/eBattleTreasureBoxType.h"
#include "battle/unit/UnitCtrl.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/event/MasterEventBossTreasureBox.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBattle.h"
#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/PartsRuzederPointCounter.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/SavePartyButton.h"
#include "modes/quest/result/PartsQuestResultLater.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "modes/rizuzuz/boss/EventSigns.h"
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "modes/rizuzuz/boss/SpecialBattleHud.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogFightResult, DialogRizuzuzBossResult, manaLabel, bossChallengeNumLabel, rematchButton,
          myPartySaveButton, content, partsLaterParent, resultParent, plate, wonPlate, specialBattleRoot,
          specialBattleModeLabel, specialBattleTypeLabel, specialBattleAimParent)

using namespace RizuzuzUtility;
using Purpose = eRizuzuzSpecialPurpose;

static bool IsSpecial(const BattleManager& battle)
{
    return battle.BattleCategory == eBattleCategory::RIZUZUZ_SPECIAL_BATTLE;
}

// The server's answer to the finished battle must have been stored before this is called, since it
// is read without a check. Which of the two is read depends on the battle's category, not on the
// selected boss.
static const RizuzuzBossResult& ResultOf(const BattleManager& battle)
{
    if (IsSpecial(battle))
        return *SelectedEvent().SpecialBattleFinishReceiveParam;
    return *SelectedEvent().BossBattleFinishReceiveParam;
}

void Dialogs::OpenRizuzuzBossResult(BattleManager& battle, eBattleResult /*result*/)
{
    auto& dialog =
        dynamic_cast<DialogRizuzuzBossResult&>(*DialogManager::Instance()->Open(eDialogId::RIZUZUZ_BOSS_RESULT));
    // Everything is filled in before Show, so that nothing of an earlier fight is seen.
    dialog.Initialize(battle);
    dialog.Show();
}

void DialogRizuzuzBossResult::Init()
{
    DialogFightResult::Init();
    reportButton->onClick = {
        [] { Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::INVALID_VALUE, true); }};
    rematchButton->onClick = {Bind(this, &DialogRizuzuzBossResult::onClickRematchButton)};
    rematchButton->onDisabledClick = rematchButton->onClick;   // which tells why
}

void DialogRizuzuzBossResult::Initialize(BattleManager& ended)
{
    battle = &ended;
    bool isWon = ended.BattleResult == eBattleResult::WIN;
    SetEnd(ended);
    SetUpSavePartyButton(*myPartySaveButton, ended.BattleCategory);
    content->SetActive(true);
    // Has to come before ShowResult, which writes into the labels that are chosen here.
    UsePlate(isWon ? *wonPlate : *plate);
    if (ownSign)
        ownSign->Destroy();
    // The list is emptied along with its objects because ShowCourtier takes the place of the next
    // icon from its count; leftovers would push the new icons to the right.
    for (const Ref<SceneObject>& shown : std::exchange(specialBattleAim, {}))
        shown->Destroy();
    if (partsLater)   // of the victory before
        partsLater->sceneObject->Destroy();
    rematchButton->SetActive(!isWon);   // after a victory the next page offers it
    UpdateWays();
    ShowResult();
    ShowBoss(*ended.GetBossUnit());
}

// Both plates hold labels of the same names, and the label fields are turned to those of the plate
// in view. A plate must have all three children, as Find's result is used unchecked.
void DialogRizuzuzBossResult::UsePlate(const SceneObject& shown)
{
    auto label = [&](const char* name) { return shown.Find(name)->GetComponent<CustomUILabel>(); };
    plate->SetActive(plate.Get() == &shown);
    wonPlate->SetActive(wonPlate.Get() == &shown);
    damageLabel = label("damageLabel");
    damageParcentLabel = label("damageParcentLabel");
    manaLabel = label("manaLabel");
}

// Signs

void DialogRizuzuzBossResult::ShowVictory()
{
    // Tries the event's own sign first and falls back to the common one. The sign is kept, since
    // HideVictory must know which of the two is up.
    ownSign = EventSigns::Show(eResourceId::ANIM_EVENT_BATTLE_WIN_WAIT_UP_LOOP, resultParent);
    if (!ownSign)
        DialogFightResult::ShowVictory();
}

void DialogRizuzuzBossResult::HideVictory()
{
    // An event's sign leaves by a second animation named after the event: for event 10023 it is
    // battle_win_wait_up_loop_anime_10023_02.
    if (ownSign)
        ownSign->GetComponent<Animator>()->Play(
            Format("battle_win_wait_up_loop_anime_{0}_02", SelectedEvent().SelectedEventId), 0, 0);
    else
        DialogFightResult::HideVictory();
}

void DialogRizuzuzBossResult::ShowDefeat()
{
    ownSign = EventSigns::Show(eResourceId::ANIM_EVENT_BATTLE_RESULT, resultParent);
    if (!ownSign)
        DialogFightResult::ShowDefeat();
}

// The next page tells of missions.
void DialogRizuzuzBossResult::OnCheered() { soundMgr->PlayViewBGM(eBGM::QUEST_RESULT_WIN); }

void DialogRizuzuzBossResult::ShowResult()
{
    const RizuzuzBossResult& result = ResultOf(*battle);
    // A special boss has another enemy row for each mode, so the mode is needed to find his full
    // life; 0 stands for the plain boss.
    int mode = IsSpecial(*battle) ? SelectedEvent().CurrentSpecialBattleMode : 0;
    auto enemy = masterDataMgr->masterEnemyParameter->GetFromAllKind(
        GetEnemyIdFromBossId(SelectedEvent().SelectedBossId, mode));
    countDamage = result.DamageResult;
    // At least 1, so that the division below holds when the enemy isn't found or has no life
    // given. Damage of 9000 against a life of 30000 shows as 30.00%.
    float fullLife = static_cast<float>(std::max<int64_t>(1, enemy ? enemy->hp : 1));
    damageParcentLabel->SetText(Format("{0:F2}%", static_cast<float>(result.DamageResult) / fullLife * 100));
    manaLabel->SetText("+" + std::to_string(result.AcquiredGold));
}

void DialogRizuzuzBossResult::ShowBoss(const UnitCtrl& boss)
{
    nameLabel->SetText(TempData::Instance()->BattleStageData->BattleName +
                       ConstText::Format(eTextId::LEVEL, boss.Level));
    updateHpGauge(boss.Hp, std::max<int64_t>(1, boss.MaxHp));
    bossChallengeNumLabel->SetText(eTextId::RIZUZUZ_BOSS_DROP_CHALLENGENUM,
                                   GetEventBossStatusInfo(SelectedEvent().SelectedBossId)->AttackNum);
    // The round is only told of while it is still to be won; after a victory the whole block stays
    // hidden.
    bool hasRounds = IsSpecial(*battle) && battle->BattleResult != eBattleResult::WIN;
    specialBattleRoot->SetActive(hasRounds);
    // Comes after updateHpGauge because it may paint the gauge in the round's colour and set
    // another value.
    if (hasRounds)
        setSpecialBattle(static_cast<int>(boss.Hp));
}

void DialogRizuzuzBossResult::setSpecialBattle(int currentHp)
{
    auto round = GetRizuzuzSpecialBattle();
    specialBattleModeLabel->SetText(eTextId::RIZUZUZ_SPECIALBATTLE_MODE, round->mode);
    specialBattleTypeLabel->SetText(SpecialBattleHud::AimOf(round->purpose_type));
    ShowAim();
    // Without the colour flag the gauge keeps the plain share of life that ShowBoss has set.
    if (round->hp_gauge_color_flag < 1)
        return;
    SetSpecialBattleGaugeColor(*hpSlider, round->mode);
    hpSlider->SetValue(GetSpecialBattleGaugeValue(currentHp, round->mode));
}

// What the aim of the round still takes, beside the boss
void DialogRizuzuzBossResult::ShowAim()
{
    constexpr Vector3 BESIDE{68, 0, 0};
    auto round = GetRizuzuzSpecialBattle();
    // The points are those of the last entry in the finish list, so that list must not be empty in
    // such a round. With any aim other than these two nothing is put beside the boss.
    if (Purpose(round->purpose_type) == Purpose::GET_POINT) {
        auto counter = SpecialBattleHud::ShowPoints(specialBattleAimParent,
                                                    SelectedEvent().SpecialFinishEnemyInfoList.Last()->enemyPoint);
        if (!counter)
            return;
        counter->sceneObject->SetLocalPosition(BESIDE);
        specialBattleAim.Add(counter->sceneObject);
    } else if (Purpose(round->purpose_type) == Purpose::DEFEAT_OTHERS) {
        // The boss has his own gauge, and summoned units or phantoms don't count as his
        // companions, so both are passed over.
        for (const Ref<UnitCtrl>& enemy : battle->EnemyList)
            if (!enemy->IsBoss && !enemy->IsSummonOrPhantom())
                ShowCourtier(*enemy);
    }
}

void DialogRizuzuzBossResult::ShowCourtier(const UnitCtrl& enemy)
{
    constexpr float DISTANCE = 76, SIZE = 0.52f;
    auto icon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON_GAUGE,
                                                                  specialBattleAimParent);
    icon->SetUnitIconFromEnemyParameter(masterDataMgr->masterEnemyParameter->GetFromAllKind(enemy.UnitId), true);
    icon->SetTopLeftSprite(eUnitIconTopLeftSprite::NONE);
    icon->SetGaugeValues(static_cast<int>(enemy.Hp), static_cast<int>(enemy.MaxHp), 0);
    // A fallen one keeps his icon and is only greyed, so the row also shows who is already done.
    icon->SetDisable(enemy.IsDead);
    icon->ButtonObject()->SetCollider(false);
    icon->sceneObject->SetLocalScale({SIZE, SIZE, 1});
    // The place follows from how many icons stand there already: the first at 0, the second at 76,
    // the third at 152. So the icon may be added to the list only after this.
    icon->sceneObject->SetLocalPosX(DISTANCE * static_cast<float>(specialBattleAim.Count()));
    // A new object comes with the layer of its prefab; it has to take over the dialog's to be
    // drawn with it.
    icon->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    specialBattleAim.Add(icon->sceneObject);
}

// The ways on

void DialogRizuzuzBossResult::OnClickNextButton()
{
    // Only a victory has a reward page; after a defeat or a time-up this button leaves at once.
    if (battle->BattleResult == eBattleResult::WIN)
        OpenLaterPage();
    else
        Leave();
}

static PartsResultRewardController::Rewards RewardsOfVictory(const BattleManager& battle)
{
    const RizuzuzTempData& event = SelectedEvent();
    auto of = [](const InventoryInfo& reward, bool isRare) {
        return RewardData{reward.Id, reward.Type, reward.Count, isRare};
    };
    PartsResultRewardController::Rewards rewards;
    for (const InventoryInfo& reward : event.BossFirstRewardInfoList)
        rewards.first.Add(of(reward, false));
    for (const InventoryInfo& reward : event.BossWinRewardInfoList)
        rewards.win.Add(of(reward, false));

    // The numbers of the boxes come with the answer to the start of the battle, the drops
    // themselves from the event data. The two lists belong together by index.
    const List<int>& hits = IsSpecial(battle) ? event.SpecialBattleStartReceiveParam->HitTreasureNums
                                              : event.BossBattleStartReceiveParam->HitTreasureNums;
    auto boxes = MasterDataManager::Instance()->masterEventBossTreasureBox->Get(
        GetRizuzuzBossInfo(event.SelectedBossId)->event_boss_treasure_box_id_1);
    for (int i = 0; i < event.BossQuestRewardInfoList.Count(); i++) {
        int number = i < hits.Count() ? hits[i] : 0;   // a box that doesn't exist isn't rare
        // Box numbers count from 1, so number 3 looks at treasureTypes[2]. A missing table, a
        // number of 0 or one beyond the table makes the drop a common one.
        bool isRare = boxes && number >= 1 && number <= boxes->treasureTypes.Count() &&
                      eBattleTreasureBoxType(boxes->treasureTypes[number - 1]) == eBattleTreasureBoxType::SpinRed;
        rewards.drops.Add(of(event.BossQuestRewardInfoList[i], isRare));
    }
    return rewards;
}

void DialogRizuzuzBossResult::OpenLaterPage()
{
    HideVictory();
    content->SetActive(false);
    battle->RunOutBattleResult();
    soundMgr->PlaySe(eSE::BTL_RESULT_TRANSITION);
    partsLater = resourceMgr->InstantiateAndGetComponent<PartsQuestResultLater>(eResourceId::PARTS_DIALOG_RESULT_LATER,
                                                                               partsLaterParent);
    partsLater->InitializeBoss(Depth(), RewardsOfVictory(*battle));
    partsLater->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    // All callbacks are in place before StartAnimation, because the page may call onShown from it.
    partsLater->onNext = Bind(this, [this] { Leave(); });
    partsLater->onRematch = Bind(this, &DialogRizuzuzBossResult::onClickRematchButton);
    // The panel gets UpdateWays as its skip callback, since skipped battles can use up tickets and
    // the day's tries while this page is still open below.
    partsLater->onDetail = Bind(this, [this] {
        SelectedEvent().SetSelectedBoss(SelectedEvent().SelectedBossId);   // this victory is no news for short cuts
        Dialogs::OpenEventBossQuestDetail(SelectedEvent().SelectedBossId, &OpenBossBattleParthEditDialog,
                                          Bind(this, [this] { UpdateWays(); }));
    });
    partsLater->onShown = Bind(this, &DialogRizuzuzBossResult::OnRewardsShown);
    // Must follow the creation of the page, as UpdateWays passes its findings on only if
    // partsLater exists.
    UpdateWays();
    partsLater->StartAnimation();
}

// Whoever has defeated a boss for the first time is to see what has changed by it.
void DialogRizuzuzBossResult::UpdateWays() const
{
    int bossId = SelectedEvent().SelectedBossId;
    // After a first victory up to HARD the rematch is left out of the reward page. A higher
    // difficulty never counts as new here.
    bool isNew = GetCurrentEventBossDifficulity(bossId) <= eRizuzuzBossDifficulity::HARD && IsBossFirstDefeat(bossId);
    bool isOver = IsBossDailyLimit(bossId) || IsBossKillLimit(bossId);
    bool canPay = BossTickets() >= GetUseBossTicketNum(bossId);
    // The first page has one state for both reasons, while the reward page tells them apart:
    // used-up tries take the rematch away, missing tickets only disable it. With 2 tickets at a
    // price of 3 it is still shown there.
    rematchButton->SetEnabled(!isOver && canPay);
    if (partsLater)
        partsLater->SetWays(
            {.hasRematch = !isNew && !isOver, .canRematch = canPay, .hasDetail = IsBossSkipEnable(bossId)});
}

void DialogRizuzuzBossResult::OnRewardsShown()
{
    // The flag is taken and cleared in one step, so the skip is announced once, even if the page
    // reports again.
    if (!std::exchange(SelectedEvent().BossSkipReleaseCheckEnable, false))
        return partsLater->TellNews();
    int bossId = SelectedEvent().SelectedBossId;
    auto status = GetEventBossStatusInfo(bossId);
    // Brings the local record up to what the skip requires, without lowering it: with a condition
    // of 3, a count of 1 becomes 3 and a count of 5 stays.
    status->OneblowKillCount =
        std::max(status->OneblowKillCount, GetRizuzuzBossInfo(bossId)->oneblow_count_of_skip_condition);
    // The news wait until this dialog has been answered, so the two don't lie over each other. The
    // ways are worked out again first, as the raised count may have opened the skip.
    Dialogs::OpenRizuzuzBossSkipRelease(Bind(this, [this] {
        UpdateWays();
        partsLater->TellNews();
    }));
}

// Also runs when the button is disabled, so it checks again and names the reason. The change of
// day comes first, because the daily count is out of date after it; missing tickets are told by
// the retry dialog.
void DialogRizuzuzBossResult::onClickRematchButton()
{
    if (UserData::Instance()->TimeData.IsNextDayCheck(true))
        return viewMgr->ShowDialogDateChanged();
    if (IsBossDailyLimit(SelectedEvent().SelectedBossId))
        return viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_BATTLE_CHARANGE_NUM_OVER);
    Dialogs::OpenRizuzuzBossRetryConfirm(&StartBossBattle);
}

// To the map or to the event's first screen, if something new is shown there
void DialogRizuzuzBossResult::Leave() const
{
    LoadingManager::Instance()->DisableTips();
    // The map goes first: if an effect is waiting there and the event also has a next scene, the
    // player is sent to the map.
    if (CheckRizuzuzSave(eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE) ||
        CheckRizuzuzSave(eSaveType::HARD_MAP_ADD_EFFECT_RESERVE))
        return viewMgr->ChangeView(eViewId::RIZUZUZ_MAP);
    if (GetNextEventTopAdv())
        return viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
    BattleReport::LeaveBattle();
}
