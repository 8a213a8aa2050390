/*
 * Fills the dialog that shows a floor before its battle: who waits there, who of the player's
 * units can still fight, and what there is to win. SetDungeonDetailData takes the floor and its
 * master data, and chooses between a row of enemy icons and one big boss figure. Lives, tries and
 * cleared areas come from the shared dungeon data, which has to be filled before. Icons are made
 * when first needed and used again, so each pass sets them anew and hides those left over.
 */
#include "modes/dungeon/PartsDungeonDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/dungeon/MasterDungeonQuestData.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/dungeon/DungeonUtility.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/TutorialState.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsQuestDetailBase, PartsDungeonDetail, enemeyNameLabel, enemeyPowerLabel, canBattleUnitLabel,
          currentFloorLabel, restReturnLabel, npcGroupParent, enemyParent, bossGroupParent, bossParent, bossHpSlider,
          bossHpLabel, bossNameLabel, bossLevelLabel, memberParent, itemParent)

void PartsDungeonDetail::SetDungeonDetailData(const DungeonDetailData& data)
{
    const DungeonQuest& floor = *data.DungeonEnemyData;
    // Judged by the stored floors: the last one is shown as the boss's, whatever units it has.
    bool isBoss = DungeonUtility::IsLastFloor(floor.QuestId);
    questNameLabel->SetText(data.DungeonAreaData->DungeonName);
    currentFloorLabel->SetText(DungeonUtility::GetFloorText(floor.QuestId));
    restReturnLabel->SetText(
        DungeonUtility::GetRestChallengeText(DungeonUtility::GetDungeonType(data.DungeonAreaData->DungeonAreaId)));
    loadBgTexture(data.DungeonQuestData->DungeonQuestDetailBgId, data.DungeonQuestData->DungeonQuestDetailBgPosition);
    npcGroupParent->SetActive(!isBoss);
    bossGroupParent->SetActive(isBoss);
    // Comes before ShowBoss, which loads a new figure, or the old one would be left standing when
    // the data is set again.
    StartHide();
    if (isBoss)
        ShowBoss(floor, *data.DungeonQuestData);
    else
        ShowShadows(floor);
    ShowWhoCanFight();
    ShowRewards(data, isBoss);
    // A completed area has no battle left to change the party for.
    editButton->SetEnabled(!DungeonTempData::CreateInstance()->IsCompleted);
    setCampaignIcon();
}

// The boss goes with the dialog.
void PartsDungeonDetail::StartHide()
{
    if (bossUnitSkeletonCtrl)
        bossUnitSkeletonCtrl->Destroy();
}

// Gives the icon for a place, making it if the row ends just there. Places must therefore be asked
// for in order from 0. With a step of 138 the third icon stands at 276.
UnitIcon& PartsDungeonDetail::IconAt(List<Ref<UnitIcon>>& icons, int place, SceneObject& row, float step)
{
    if (place == icons.Count()) {
        icons.Add(resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON_GAUGE, &row));
        icons[place]->sceneObject->SetLocalPosition({step * static_cast<float>(place), 0});
    }
    icons[place]->SetActive(true);
    return *icons[place];
}

static void HideFrom(const List<Ref<UnitIcon>>& icons, int place)
{
    // A shorter row than last time would otherwise still show the end of the longer one.
    for (; place < icons.Count(); place++)
        icons[place]->SetActive(false);
}

static std::string NameOf(const DungeonQuest& floor)
{
    if (floor.Name.empty())
        return ConstText::Name(eTextId::NONE);
    // The name of another player is set into the text for shadows, that of an NPC stands alone.
    return UserUtil::IsNpcViewerId(floor.VersusViewerId) ? floor.Name
                                                         : ConstText::Format(eTextId::SHADOW_USER_NAME, floor.Name);
}

void PartsDungeonDetail::ShowShadows(const DungeonQuest& floor)
{
    constexpr float STEP = 138;
    int power = 0, count = 0;
    for (const Shared<DungeonUnit>& unit : floor.VersusUnitList) {
        // The count is the icon's place first, and after the loop the number of icons in use.
        UnitIcon& icon = IconAt(unitIconList, count++, *enemyParent, STEP);
        icon.SetUnitIconFromDungeonUnit(unit, true);
        icon.SetGaugeValues(unit->Hp, unit->MaxHp, unit->Energy);
        icon.SetDisable(unit->Hp < 1);
        // Set on each pass, as a reused icon would still open the unit it had before. The unit is
        // held by the callback itself, and the tutorial is asked about when the icon is held, not
        // now.
        icon.ButtonObject()->onLongPress = {Bind(&icon, [&icon, unit] {
            if (!TutorialState::IsStartTutorial())
                Dialogs::OpenDialogPopUpUnit(icon, unit, true);
        })};
        // Fallen units count here as well.
        power += unit->Power;
    }
    HideFrom(unitIconList, count);
    enemeyNameLabel->SetText(NameOf(floor));
    enemeyPowerLabel->SetText(eTextId::NUM, power);
}

void PartsDungeonDetail::ShowBoss(const DungeonQuest& floor, const Master::DungeonQuestData& quest)
{
    bool isThere = !floor.VersusUnitList.IsEmpty();
    // Without a unit the labels are filled from an empty one, and no figure is made.
    DungeonUnit boss = isThere ? *floor.VersusUnitList[0] : DungeonUnit();
    auto enemy = masterDataMgr->masterEnemyParameter->GetFromAllKind(boss.UnitId);
    bossNameLabel->SetText(enemy ? enemy->name : "");
    bossLevelLabel->SetText(eTextId::UNIT_LEVEL_LABEL, boss.Level);
    bossHpLabel->SetText(eTextId::PROGRESS_PARAM, ToStringCurrency(boss.Hp), ToStringCurrency(boss.MaxHp));
    // 250 of 1000 gives 0.25. A maximum of 0 would be a division by zero.
    bossHpSlider->SetValue(boss.MaxHp > 0 ? static_cast<float>(boss.Hp) / static_cast<float>(boss.MaxHp) : 0);
    if (isThere)
        CreateBossFigure(boss.UnitId, quest);
}

void PartsDungeonDetail::CreateBossFigure(int enemyId, const Master::DungeonQuestData& quest)
{
    constexpr int BEHIND_THE_FRAME = 1;
    bossUnitSkeletonCtrl = UiSkeletonController::LoadCreateImmidiate(
        eSkeletonType::SD_NORMAL_UI, UnitUtility::GetUnitResourceId(enemyId), 0, bossParent);
    // If no figure could be loaded, the dialog does without it.
    if (!bossUnitSkeletonCtrl)
        return;
    auto size = static_cast<float>(quest.DungeonQuestDetailMonsterSize);
    bossUnitSkeletonCtrl->SetDepth(BEHIND_THE_FRAME);
    bossUnitSkeletonCtrl->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    bossUnitSkeletonCtrl->PlayAnime(eSkeletonCharacterAnimeId::IDLE, true);
    bossUnitSkeletonCtrl->sceneObject->SetLocalScale({size, size, 1});
    bossUnitSkeletonCtrl->sceneObject->SetLocalPosition({0, static_cast<float>(quest.DungeonQuestDetailMonsterHeight)});
    // The figure's children exist only once it is loaded, so they get the dialog's layer here.
    bossUnitSkeletonCtrl->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
}

// Those in best health stand first, so that the tired ones are seen side by side.
void PartsDungeonDetail::ShowWhoCanFight()
{
    // Up to 12 units get an icon, but the label above them counts all.
    constexpr float STEP = 128;
    constexpr int MOST = 12;
    List<Shared<DungeonUnit>> own;
    int able = 0;
    for (const auto& [unitId, unit] : DungeonTempData::CreateInstance()->UnitsDic) {
        own.Add(unit);
        able += unit->Hp > 0;
    }
    own.Sort([](const Shared<DungeonUnit>& one, const Shared<DungeonUnit>& other) {
        // Compares shares of life without dividing: for 30 of 40 against 50 of 100 it is 30 * 100
        // > 50 * 40, so the first stands in front. The products are taken in 64 bits, as they
        // could overflow an int.
        return int64_t(one->Hp) * other->MaxHp > int64_t(other->Hp) * one->MaxHp;
    });
    canBattleUnitLabel->SetText(eTextId::PROGRESS_PARAM, able, own.Count());
    int count = std::min(own.Count(), MOST);
    for (int i = 0; i < count; i++) {
        UnitIcon& icon = IconAt(memberIcons, i, *memberParent, STEP);
        icon.SetUnitIconForUserUnit(own[i]->UnitId);
        icon.SetGaugeValues(own[i]->Hp, own[i]->MaxHp, own[i]->Energy);
        icon.SetDisable(own[i]->Hp < 1);
        // These icons are only to look at and take no touches.
        icon.ButtonObject()->SetCollider(false);
    }
    HideFrom(memberIcons, count);
}

// Puts the area's rewards for a first clear in front, on the boss's floor only, and then those of
// the floor.
void PartsDungeonDetail::ShowRewards(const DungeonDetailData& data, bool isBoss)
{
    List<InventoryInfo> rewards;
    if (isBoss)
        rewards = QuestUtility::FetchQuestRewardDataList(data.DungeonAreaData->reward_group_id);
    // The border between the two kinds: everything below this index belongs to the first clear.
    int firstClear = rewards.Count();
    // A 0 is an unused place. The count of 0 below keeps a number off the icon.
    for (int id : data.DungeonQuestData->reward_image)
        if (id != 0)
            rewards.Add({.Id = ResourceDefine::ShownCurrencyId(id),
                         .Type = ResourceDefine::GetResourceTypeFromRewardId(id),
                         .Count = 0});
    bool isCleared = DungeonUtility::IsCleardArea(data.DungeonAreaData->DungeonAreaId);
    for (int i = 0; i < rewards.Count(); i++) {
        ItemIcon& icon = itemIcons.At(i, itemParent);
        icon.SetId(rewards[i].Id, rewards[i].Type);
        icon.SetMode(rewards[i].Count > 1 ? ItemIcon::Mode::ONLY_USE_NUMBER : ItemIcon::Mode::NONE);
        icon.SetUseNum(rewards[i].Count);
        // With two rewards for the first clear in a cleared area, icons 0 and 1 are disabled and
        // labelled as obtained, while those from 2 on look as usual. On other floors the border is
        // 0, so none has a label.
        icon.SetForceEnabled(i >= firstClear || !isCleared);
        icon.SetLeftTopLabel(i >= firstClear ? ""
                                             : ConstText::Name(isCleared ? eTextId::QUEST_REWARD_OBTAINED
                                                                         : eTextId::QUEST_REWARD_FIRST_CLEAR));
        Dialogs::TellWhenHeld(icon, rewards[i].Type);
    }
    itemIcons.HideFrom(rewards.Count());
}
