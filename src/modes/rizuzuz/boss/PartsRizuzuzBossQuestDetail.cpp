/*
 * Fills the panel that shows a boss before the fight: his figure or his court, his life, the
 * tickets, the skip and the rewards. Settings does once what depends on the boss alone, then
 * setParameter draws what changes with battles; it runs again after a skip, so each step in it
 * must bear being repeated. For the special boss the current round, taken from the event's top
 * data, replaces figure, size and gauge. The skip panel reports its count back, and from that
 * follow the ticket numbers and whether the party may be edited.
 */
#include "modes/rizuzuz/boss/PartsRizuzuzBossQuestDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/RizuzuzRecords.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/enemy/MasterEnemyRewardData.h"
#include "data/master/event/MasterEventBossTreasureBox.h"
#include "data/master/event/MasterEventBossTreasureContent.h"
#include "data/master/event/MasterOddsNameData.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBattle.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/battle/PartsDialogMonsterDetail.h"
#include "modes/battle/PartsRuzederPointCounter.h"
#include "modes/battle/UnitInfoVerSkeleton.h"
#include "modes/quest/detail/PartsDropRewardList.h"
#include "modes/quest/map/PartsMapBase.h"
#include "modes/rizuzuz/BossAura.h"
#include "modes/rizuzuz/PartsDialogSpecialBattleTicketInfo.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "modes/rizuzuz/boss/PartsRizuzuzBossSkip.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "modes/rizuzuz/boss/SpecialBattleHud.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsQuestDetailBase, PartsRizuzuzBossQuestDetail, beforeTicketLabel, afterTicketLabel,
          bossDailyKillCountLabel, bossKillNum, skip, specialBattleUse, specialBattleUnuse, specialBattleModeLabel,
          specialBattleTypeLabel, specialBattleTicketInfoButton, embers, bossParent, specialBattleUnitGroupParent,
          specialBattlePointCounterParent, bossUiPanel, difficultyObjcts, bossLevelLabel, bossHpLabel,
          bossChallengeNumLabel, bossLife, bossHpSlider, bossDetailButton, firstCompleteItemAlpha,
          secondCompleteItemAlpha, dropRewardList)

using namespace RizuzuzUtility;
using Purpose = eRizuzuzSpecialPurpose;

constexpr int BOSS_AURA_DEPTH = 10, BOSS_SKELETON_DEPTH = 20, BOSS_INFO_DEPTH = 40;   // above the dialog's

void PartsRizuzuzBossQuestDetail::Init()
{
    // Kept before a special round can recolour the gauge, so that ShowBossInfo can give the plain
    // look back.
    plainGauge = GaugePictures(*bossHpSlider);
    bossDetailButton->onClick = {Bind(this, [this] { onClickBossDetailButton(); })};
    specialBattleTicketInfoButton->onClick = {&Dialogs::OpenSpecialBattleTicketInfo};
}

void PartsRizuzuzBossQuestDetail::Settings(int questId, const QuestDetailCallbacks& given)
{
    PartsQuestDetailBase::Settings(questId, given);
    // The quest id is the boss's id here. The row has to be fetched first, because all that
    // follows reads from it.
    rizuzuzBoss = GetRizuzuzBossInfo(questId);
    questNameLabel->SetText(rizuzuzBoss->quest_name);
    loadBgTexture(rizuzuzBoss->detail_bg_id, rizuzuzBoss->detail_bg_position);
    ShowTreasures();
    setParameter();
}

static int ModeOf(const Master::RizuzuzBoss& boss)
{
    // Mode 0 means no special round: the boss is of another difficulty, or the server has sent no
    // special battle. The top data itself must have arrived.
    Shared<SpecialBattleInfo> info = SelectedEvent().TopReceiveParam->SpecialBattleInfo;
    return boss.difficulty == static_cast<int>(eRizuzuzBossDifficulity::SPECIAL) && info ? info->Mode : 0;
}

void PartsRizuzuzBossQuestDetail::setParameter()
{
    int mode = ModeOf(*rizuzuzBoss);
    round = mode ? GetRizuzuzSpecialBattle(mode) : nullptr;
    // The start request and the battle read the mode from the event data later, so the round shown
    // here is also the one that is fought.
    if (round)
        SelectedEvent().CurrentSpecialBattleMode = mode;
    specialBattleUse->SetActive(bool(round));
    specialBattleUnuse->SetActive(!round);
    // Difficulties count from 1 and the objects from 0: difficulty 2 lights the object at index 1.
    for (int i = 0; i < difficultyObjcts.Count(); i++)
        difficultyObjcts[i]->SetActive(i == rizuzuzBoss->difficulty - 1);
    ShowFirstRewards();
    ShowBossInfo();
    bool hasCourt = round && Purpose(round->purpose_type) == Purpose::DEFEAT_OTHERS;
    bossLife->SetActive(!hasCourt);   // there each has a card of his own
    bossDetailButton->SetActive(!hasCourt);
    if (!hasCourt)
        createEnemyUnit(GetEnemyPrefabIdFromBossId(thisQuestId, mode),
                        float(round ? round->detail_boss_bg_size : rizuzuzBoss->detail_boss_bg_size),
                        float(round ? round->detail_boss_bg_height : rizuzuzBoss->detail_boss_bg_height));
    // After ShowBossInfo, which resets the gauge to its plain look and would undo the colours of
    // the round.
    if (round)
        SetSpecialBattle();
    // The price grows with the count: 3 skips at 2 tickets each take 6. The count is also kept,
    // because editing the party is open only for a single battle.
    skip->Settings(thisQuestId, Bind(this, [this](int count) {
                       execSkipCount = count;
                       updateBossTicketLabel(count * GetUseBossTicketNum(thisQuestId));
                   }),
                   Bind(this, [this] {
                       // The panel is drawn anew with the changed kills, tickets and rounds before
                       // whoever opened it is told.
                       setParameter();
                       callbacks.skip();
                   }));
}

void PartsRizuzuzBossQuestDetail::ShowBossInfo()
{
    auto status = GetEventBossStatusInfo(thisQuestId);
    // The life left comes from the server's status and the full life from the enemy's row, which
    // depends on the mode for the special boss.
    auto enemy =
        masterDataMgr->masterEnemyParameter->GetFromAllKind(GetEnemyIdFromBossId(thisQuestId, ModeOf(*rizuzuzBoss)));
    int fullLife = enemy ? static_cast<int>(enemy->hp) : 0;
    SetGaugePictures(*bossHpSlider, plainGauge);   // the special boss may have been shown before
    bossLevelLabel->SetText(eTextId::LEVEL, enemy ? enemy->level : 0);
    bossHpLabel->SetText(eTextId::PROGRESS_PARAM, ToStringCurrency(status->Hp), ToStringCurrency(fullLife));
    // An unknown enemy has a full life of 0 and gets an empty gauge instead of a division by zero.
    // With 9000 left of 30000 the value is 0.3.
    bossHpSlider->SetValue(fullLife > 0 ? static_cast<float>(status->Hp) / static_cast<float>(fullLife) : 0);
    bossChallengeNumLabel->SetActive(status->AttackNum != 0);
    bossChallengeNumLabel->SetText(eTextId::RIZUZUZ_BOSS_DROP_CHALLENGENUM, status->AttackNum);
    bossKillNum->SetText(eTextId::NUM, status->KillNum);
    // Shows what is left of the day: a limit of 5 with 3 kills gives 2 of 5, and more kills than
    // the limit still give 0. A limit of 0 means there is none.
    if (int limit = rizuzuzBoss->daily_limit; limit > 0)
        bossDailyKillCountLabel->SetText(eTextId::PROGRESS_PARAM, std::max(limit - status->DailyKillCount, 0), limit);
    else
        bossDailyKillCountLabel->SetText(eTextId::INFINITY_MARK_GRA);
}

// The first try at the special boss is free, also for who has none.
static std::string TicketsAfter(int held, int useTicketNum)
{
    // Too few tickets give a placeholder in the alert colour instead of a negative number.
    if (held < useTicketNum)
        return ColorUtil::EnchantCode(eColorGradation::Alert, ConstText::Name(eTextId::UNSET_LABEL));
    // None held can only get here at a price of 0, and then shows a grey 0. Otherwise 40 held at a
    // price of 3 give 37.
    return held == 0 ? ColorUtil::EnchantCode(eColor::GRAY, held)
                     : ColorUtil::EnchantCode(eColorGradation::Decrement, held - useTicketNum);
}

void PartsRizuzuzBossQuestDetail::updateBossTicketLabel(int useTicketNum)
{
    int held = BossTickets();
    beforeTicketLabel->SetText(eTextId::NUM, held);
    afterTicketLabel->SetText(TicketsAfter(held, useTicketNum));
    // Two conditions, and onEditButtonDisabled tells them apart again; whoever adds a third must
    // give it a message there.
    editButton->SetEnabled(held >= useTicketNum && execSkipCount == 1);
}

void PartsRizuzuzBossQuestDetail::onEditButtonDisabled()
{
    // The count is looked at first: while several skips are chosen the offer is to reset them, and
    // only at a count of 1 can missing tickets be the reason.
    if (execSkipCount > 1)
        skip->AskForReset();
    else
        viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_ALERT);
}

// Nothing burns before it is seen.
void PartsRizuzuzBossQuestDetail::FinishShow()
{
    embers->Play();
    // The search already brings nested and inactive systems, so each is started without its
    // children; otherwise the inner ones would be started more than once.
    if (bossAuraEffect)
        for (Ref<ParticleSystem> flames : bossAuraEffect->GetComponentsInChildren<ParticleSystem>(true))
            flames->Play(false);
}

// What there is to win

void PartsRizuzuzBossQuestDetail::ShowFirstRewards()
{
    constexpr int CROSSFADE_SETTING_ITEM_NUM = 5;
    // One victory is enough: the first rewards stay in view but are disabled and labelled as
    // obtained.
    bool isObtained = GetEventBossStatusInfo(thisQuestId)->KillNum > 0;
    List<InventoryInfo> rewards;
    if (rizuzuzBoss->clear_reward_group != 0)
        rewards = QuestUtility::FetchQuestRewardDataList(rizuzuzBoss->clear_reward_group);
    // The icons outlive a redraw, so those of the last one are hidden before they are filled
    // again.
    firstCompleteItems.HideFrom(0);
    secondCompleteItems.HideFrom(0);
    for (int i = 0; i < rewards.Count(); i++) {
        int place = i % CROSSFADE_SETTING_ITEM_NUM;
        // The first five go on the first page, the next ones on the second: of 7 rewards, index 4
        // is the last on page one and index 5 takes place 0 on page two.
        ItemIcon& icon = i == place ? firstCompleteItems.At(place, firstCompleteItemAlpha->sceneObject)
                                    : secondCompleteItems.At(place, secondCompleteItemAlpha->sceneObject);
        icon.SetId(ResourceDefine::ShownCurrencyId(rewards[i].Id), rewards[i].Type);
        icon.SetUseNum(rewards[i].Count);
        icon.SetForceEnabled(!isObtained);
        icon.SetLeftTopLabel(isObtained ? ConstText::Name(eTextId::QUEST_REWARD_OBTAINED) : "");
        Dialogs::TellWhenHeld(icon, rewards[i].Type);
    }
    // Both fades restart together so that the pages keep alternating. With five rewards or fewer
    // the fades stand still at their beginning, and only the first page has icons.
    for (Ref<TweenAlpha> page : {firstCompleteItemAlpha, secondCompleteItemAlpha}) {
        page->ResetToBeginning();
        page->SetEnabled(rewards.Count() > CROSSFADE_SETTING_ITEM_NUM);
    }
}

// Of every victory
static List<InventoryInfo> WinRewardsOf(const Master::RizuzuzBoss& boss)
{
    auto master = MasterDataManager::Instance();
    auto waves = master->masterWaveGroupData->GetWaveGroup(boss.wave_group_id_1);
    // Only the first wave and its first drop entry are looked at. A boss without waves or without
    // a reward row gives an empty list.
    auto rewards = waves.IsEmpty() ? nullptr : master->masterEnemyRewardData->Get(waves[0]->drop_reward_id[0]);
    List<InventoryInfo> found;
    if (rewards)
        for (const auto& drop : rewards->rewards())
            found.Add({.Id = drop.Id, .Type = eInventoryType(drop.Type), .Count = drop.Num});
    return found;
}

// What a box may hold; of things that are drawn from a list only what that is called
static void AddContents(int contentId, List<InventoryInfo>& found)
{
    auto master = MasterDataManager::Instance();
    auto content = master->masterEventBossTreasureContent->Get(contentId);
    if (!content)
        return;
    auto add = [&](int id, eInventoryType type) {
        // Compared by id alone, so a thing that lies in several boxes is listed once. Its count is
        // 0, as the amount isn't known before the draw.
        for (const InventoryInfo& known : found)
            if (known.Id == id)
                return;
        found.Add({.Id = id, .Type = type, .Count = 0});
    };
    for (int i = 0; i < content->odds_file.Count(); i++) {
        // A fixed reward goes before a list. A slot that has neither, with a file name that is
        // empty or "0", is passed over.
        if (content->reward_id[i] != 0) {
            add(content->reward_id[i], eInventoryType(content->reward_type[i]));
        } else if (const std::string& file = content->odds_file[i]; !file.empty() && file != "0") {
            // The whole list is represented by its one icon, and the search of this content ends
            // there, even if the list isn't found; later slots aren't shown.
            if (auto list = GetBoxGachaOddsViewData(file))
                add(list->icon_type, ResourceDefine::GetResourceTypeFromRewardId(list->icon_type));
            return;
        }
    }
}

void PartsRizuzuzBossQuestDetail::ShowTreasures()
{
    List<InventoryInfo> rewards = WinRewardsOf(*rizuzuzBoss), treasures;
    if (auto box = masterDataMgr->masterEventBossTreasureBox->Get(rizuzuzBoss->event_boss_treasure_box_id_1))
        for (int content : box->event_boss_treasure_content_id)
            AddContents(content, treasures);
    // Counted before the treasures are added, because the list must know where the certain part
    // ends: 3 sure rewards and 4 treasures are handed over as 7 with a border at 3.
    int certain = rewards.Count();
    rewards.AddRange(treasures);
    dropRewardList->Init(rewards, certain);
}

// The boss himself

void PartsRizuzuzBossQuestDetail::SetDepth(int depth)
{
    // Remembered because figure, aura and cards may be created later and are then placed by it.
    // For a dialog at depth 100 the aura lies at 110, the figure at 120, the embers at 121, the
    // info panel at 140 and the drop list at 141.
    dialogDepth = depth;
    embers->SetSortingOrder(depth + BOSS_SKELETON_DEPTH + 1);
    bossUiPanel->SetDepth(depth + BOSS_INFO_DEPTH);
    bossUiPanel->SetSortingOrder(depth + BOSS_INFO_DEPTH);
    dropRewardList->SetDepth(depth + BOSS_INFO_DEPTH + 1);
    if (bossUnitSkeletonCtrl)
        bossUnitSkeletonCtrl->SetDepth(depth + BOSS_SKELETON_DEPTH);
}

void PartsRizuzuzBossQuestDetail::createEnemyUnit(int prefabId, float size, float height)
{
    if (prefabId == bossUnitPrefabId)
        return;   // after a short cut he still stands there
    // Another figure is to stand here, as after a change of round; the old one goes with its aura,
    // points and cards.
    destroyEnemyUnit();
    bossUnitSkeletonCtrl =
        UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, prefabId, 0, bossParent);
    if (!bossUnitSkeletonCtrl)
        return;
    // Noted only once the figure is there, so after a failed load the next redraw tries again.
    bossUnitPrefabId = prefabId;
    bossUnitSkeletonCtrl->SetDepth(dialogDepth + BOSS_SKELETON_DEPTH);
    bossUnitSkeletonCtrl->ChangeDefaultShader();
    PartsMapBase::Stand(*bossUnitSkeletonCtrl);
    bossUnitSkeletonCtrl->sceneObject->SetLocalScale({size, size, 1});
    bossUnitSkeletonCtrl->sceneObject->SetLocalPosition({0, height});
    // The aura grows with the figure: a size of 2 and an aura size of 1.5 give 3.
    bossAuraEffect = CreateBossAura(bossParent, eRizuzuzBossDifficulity(rizuzuzBoss->difficulty),
                                    dialogDepth + BOSS_AURA_DEPTH, size * float(rizuzuzBoss->deatail_aura_size));
    if (!bossAuraEffect)
        return;
    bossAuraEffect->ChangeChildObjectLayer(bossParent->layer);
    // The aura is a sibling of the figure, not its child, so a routine has to keep it in place.
    StartRoutine(TrackTarget(bossAuraEffect, bossUnitSkeletonCtrl));
}

void PartsRizuzuzBossQuestDetail::destroyEnemyUnit()
{
    if (bossUnitSkeletonCtrl)
        bossUnitSkeletonCtrl->sceneObject->Destroy();
    for (Ref<SceneObject>* part : {&bossAuraEffect, &specialBattlePointObject})
        if (*part)
            (*part)->Destroy();
    for (const Ref<UnitInfoVerSkeleton>& card : specialBattleUnitList)
        card->sceneObject->Destroy();
    specialBattleUnitList.Clear();
    // Without this the next createEnemyUnit with the same id would return early and leave the
    // place empty.
    bossUnitPrefabId = 0;
}

void PartsRizuzuzBossQuestDetail::onClickBossDetailButton() const
{
    constexpr int PLAIN = 0;
    // The detail dialog gets the mode only if the round has a coloured gauge, so that it matches
    // the one on this panel.
    Dialogs::OpenMonsterDetail(GetEnemyIdFromBossId(thisQuestId, ModeOf(*rizuzuzBoss)),
                               GetEventBossStatusInfo(thisQuestId)->Hp, PLAIN,
                               round && round->hp_gauge_color_flag > 0 ? round->mode : 0);
}

// The special one

void PartsRizuzuzBossQuestDetail::SetSpecialBattle()
{
    specialBattleModeLabel->SetText(eTextId::RIZUZUZ_SPECIALBATTLE_MODE, round->mode);
    specialBattleTypeLabel->SetText(SpecialBattleHud::AimOf(round->purpose_type));
    auto purpose = Purpose(round->purpose_type);
    // The single gauge and the figure are hidden in such a round, so the rest doesn't apply; the
    // cards carry their own gauges.
    if (purpose == Purpose::DEFEAT_OTHERS)
        return ShowCourt();
    // A redraw finds the counter still standing and must not put a second one over it.
    if (purpose == Purpose::GET_POINT && !specialBattlePointObject)
        if (auto counter = SpecialBattleHud::ShowPoints(specialBattlePointCounterParent,
                                                        SelectedEvent().TopReceiveParam->SpecialBattleInfo->EnemyPoint))
            specialBattlePointObject = counter->sceneObject;
    if (round->hp_gauge_color_flag < 1)
        return;
    // The gauge now shows the round's own scale, replacing the share of the full life set by
    // ShowBossInfo.
    SetSpecialBattleGaugeColor(*bossHpSlider, round->mode);
    bossHpSlider->SetValue(GetSpecialBattleGaugeValue(GetEventBossStatusInfo(thisQuestId)->Hp, round->mode));
}

// The boss at the right end, and the others before him
void PartsRizuzuzBossQuestDetail::ShowCourt()
{
    constexpr float INTERVAL = 150, SIZE_OF_OTHERS = 0.85f;
    // Cards of an earlier drawing have to go first, or each redraw would lay a new row over the
    // old one.
    destroyEnemyUnit();
    const List<UnitHpInfo> units = SelectedEvent().TopReceiveParam->SpecialBattleInfo->EnemyUnit;
    for (int i = 0; i < units.Count(); i++) {
        auto enemy = masterDataMgr->masterEnemyParameter->GetFromAllKind(units[i].unitId);
        // Places are reckoned from the index, so an unknown enemy leaves a gap and the others keep
        // their positions.
        if (!enemy)
            continue;
        auto card = resourceMgr->InstantiateAndGetComponent<UnitInfoVerSkeleton>(
            eResourceId::PARTS_UNIT_INFO_VER_SKELETON, specialBattleUnitGroupParent);
        float last = INTERVAL * static_cast<float>(units.Count() - 1) / 2;
        // The first unit is the boss and stands rightmost, the rest fill up from the left. Of 4
        // units, last is 225: the boss stands at 225, the others at -225, -75 and 75.
        float x = i == 0 ? last : INTERVAL * static_cast<float>(i - 1) - last;
        card->Init({.enemyKindId = enemy->unit_id,
                    .enemyParameterId = enemy->enemy_id,
                    .level = enemy->level,
                    .currentHp = units[i].hp,
                    .maxHp = static_cast<int>(enemy->hp),
                    .skeletonLocalY = i == 0 ? float(round->detail_boss_bg_height) : 0,
                    .size = i == 0 ? float(round->detail_boss_bg_size) : SIZE_OF_OTHERS},
                   i);
        card->sceneObject->SetLocalPosition({x, 0});
        // Each card lies 2 above the one before, which keeps neighbours from mixing where they
        // overlap: with a dialog at 100 they lie at 112, 114 and so on, the boss at 110.
        card->SetDepth(dialogDepth + BOSS_AURA_DEPTH + 2 * i);
        card->LoadSkeleton();
        // The round's colour belongs to the boss alone; the others keep a plain gauge.
        if (i == 0 && round->hp_gauge_color_flag > 0)
            card->SetSpecialBattleMode(round->mode);
        card->SetGaugeActive(true, false);
        card->EndTween();
        specialBattleUnitList.Add(card);
    }
}
