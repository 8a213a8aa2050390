/*
 * Shows a unit that can be won, with its picture, voice and status list, and what it takes to get
 * it. OpenUnitReleaseDialog opens it for a unit paid for with items, TellOfUnit for one that the
 * selected event unlocks, and the unlock type in the parameter decides which of the two conditions
 * InitializeParam fills in. The parameter stays in unitRelease because later taps on the icons and
 * the voice button read it. OnVoice remembers the cue sheet of the last voice, and FinishHide
 * removes it.
 */
#include "outgame/unit/PartsDialogUnitRelease.h"

#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/UnitUtility.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/rizuzuz/MasterRizuzuzUnlockUnitCondition.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "engine/ui/UITexture.h"
#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzMissions.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/unit/PartsUnitStatusList.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitNotification.h"
#include "rules/eUnitDetailStatus.h"
#include "sound/AudioPlayback.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(PartsDialogUnitRelease, rarityStars, thumbUnitProfileTexture, unitNameLabel, characterVoiceNameLabel,
       playCharacterVoiceButton, positionPlate, Optional(announceLabel), unitStatusList, unlockConditionTitleLabel,
       iconPosArray, eventUnlockConditionParentObject, unlockCondtiionInfoLabel1, unlockCondtiionInfoLabel2, alertObject,
       alertLabel)

ParamDialogUnitRelease::ParamDialogUnitRelease(int unitId, eUnlockConditionType unlockConditionType,
                                               Action<> updateDispCallback)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_UNIT_RELEASE), UnitId(unitId),
      UnlockConditionType(unlockConditionType), updateDispCallback(std::move(updateDispCallback))
{
    SetTitle(eTextId::UNIT_RELEASE_TITLE);
    // This is the default. OpenUnitReleaseDialog sets two buttons over it when the unit can be
    // released.
    SetOneButtonParam(eTextId::CLOSE, false);
}

void Dialogs::OpenUnitReleaseDialog(int unitId, Action<int> onClickOk, Action<> updateDisp)
{
    auto param = MakeShared<ParamDialogUnitRelease>(unitId, ParamDialogUnitRelease::eUnlockConditionType::Normal,
                                                    std::move(updateDisp));
    auto dialogs = DialogManager::Instance();
    if (UnitUtility::CanReleaseUnit(unitId))
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::UNIT_RELEASE_ACT_BUTTON,
                                 Bind(dialogs, [onClickOk, unitId] {
                                     // Stopped before the callback, so that a voice still playing
                                     // does not run on into whatever the callback brings up.
                                     DialogManager::Instance()->StopVoice();
                                     onClickOk(unitId);
                                 }));
    dialogs->OpenFullSizeCommon(eDialogId::UNIT_RELEASE, param);
}

// The order of the checks matters. A unit that the player already owns goes to its profile even if
// the event unlocks it, one that has nothing to do with the event goes to the character detail,
// and just what remains opens this dialog.
void Dialogs::TellOfUnit(int unitId)
{
    if (UserData::Instance()->IsMyUnit(unitId))
        return OpenUnitProfileDialog(unitId);
    if (!RizuzuzUtility::IsEventUnlockUnit(RizuzuzUtility::SelectedEvent().SelectedEventId, unitId))
        return UnitUtility::OpenDialogCharacterDetail(unitId, true);
    // No update callback is needed here: it is read when an item icon is tapped, and the places of
    // the icons are hidden for an event unit.
    DialogManager::Instance()->OpenFullSizeCommon(
        eDialogId::UNIT_RELEASE,
        MakeShared<ParamDialogUnitRelease>(unitId, ParamDialogUnitRelease::eUnlockConditionType::Event, nullptr));
}

void PartsDialogUnitRelease::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    unitRelease = param.As<ParamDialogUnitRelease>();
    if (!unitRelease)
        return;
    cueSheetName.clear();
    // Each showing starts again with the voice at index 0.
    playVoiceIndex = 0;
    // Assigned, not added, so that initialising again does not leave two handlers on the button.
    playCharacterVoiceButton->onClick = {Bind(this, &PartsDialogUnitRelease::onClickCharacterVoiceButton)};
    ShowUnit();
    bool isOfEvent = unitRelease->UnlockConditionType == ParamDialogUnitRelease::eUnlockConditionType::Event;
    // The event text and the icon places take turns, and one of them is always switched off.
    eventUnlockConditionParentObject->SetActive(isOfEvent);
    for (const Ref<SceneObject>& place : iconPosArray)
        place->SetActive(!isOfEvent);
    if (isOfEvent)
        setUnlockConditionEvent();
    else
        setUnlockConditionItem();
    unitStatusList->Init(unitRelease->UnitId);
}

void PartsDialogUnitRelease::ShowUnit()
{
    int unitId = unitRelease->UnitId;
    auto unit = masterDataMgr->masterUnitData->Get(unitId);
    rarityStars->SetStars(unit->Rarity, "common_star_m_on", "common_star_m_off");
    thumbUnitProfileTexture->SetMaterial(UnitUtility::LoadUnitProfileThumbnailMaterial(
        unitId, unit->Rarity, eResourceId::UNIT_PROFILE_STRAIGHT_ALPHA));
    if (auto profile = masterDataMgr->masterUnitProfile->Get(unitId)) {
        unitNameLabel->SetText(profile->UnitNameOnly());
        characterVoiceNameLabel->SetText(profile->voice);
    }
    positionPlate->SetPosition(UnitUtility::GetUnitPosType(static_cast<float>(unit->SearchAreaWidth)));
    // The label is optional in FIELDS, so a layout may come without it.
    if (announceLabel) {
        auto highest = masterDataMgr->masterUnitPromotion->GetMaxUnitPromotion(unitId);
        // A unit without any promotion row is announced with level 1.
        announceLabel->SetText(eTextId::MAX_STATUS_ANNOUNCE, highest ? highest->promotion_level : 1,
                               masterDataMgr->masterExperienceUnit->LevelMax());
    }
}

// Memories come first, then equipment, then whatever else it takes.
void PartsDialogUnitRelease::setUnlockConditionItem()
{
    struct Cost {
        eInventoryType type;
        int id, count;
    };
    auto condition = masterDataMgr->masterUnlockUnitCondition->Get(unitRelease->UnitId);
    List<Cost> costs;
    // A number of 0 adds no entry, so no icon appears that asks for nothing.
    if (condition && condition->ConsumeMaterialNum() != 0)
        costs.Add({eInventoryType::Item, condition->MaterialId(), condition->ConsumeMaterialNum()});
    if (condition) {
        for (auto [id, count] : condition->Equip())
            costs.Add({eInventoryType::Equip, id, count});
        for (auto [id, count] : condition->Item())
            costs.Add({eInventoryType::Item, id, count});
    }
    unlockConditionTitleLabel->SetText(eTextId::CONSUMPTION_ITEM);

    constexpr float ITEM_ICON_SCALE = 0.77f;
    bool isShort = false;
    // Runs over the places and not over the costs: with 6 places and 4 costs, icons 0 to 3 are
    // filled and 4 and 5 are switched off. There must be at least as many places as costs for each
    // cost to be shown and checked.
    for (int i = 0; i < iconPosArray.Count(); i++) {
        // Icons are made on first use and kept for the next showing. As i rises by one, the list
        // is never more than one short here, so the new icon lands at index i, under the place
        // with the same index.
        if (iconList.Count() <= i) {
            iconList.Add(resourceMgr->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, iconPosArray[i]));
            iconList[i]->sceneObject->SetLocalScale({ITEM_ICON_SCALE, ITEM_ICON_SCALE, 1});
        }
        ItemIcon& icon = *iconList[i];
        icon.SetActive(i < costs.Count());
        if (i >= costs.Count())
            continue;
        auto [type, id, count] = costs[i];
        int held = UserData::Instance()->SearchPossession(type, id);
        // One lacking cost is enough: holding 30 of 50 sets the flag, and a later cost that is
        // covered does not clear it.
        isShort = isShort || held < count;
        icon.SetId(id, type);
        icon.SetMode(ItemIcon::Mode::USE_OTHER_REVERSE);
        icon.SetUseNum(count);
        icon.SetPossessionNum(held);
        icon.SetButtonEnabled(true);
        // Both actions of the icon lead to the same handler.
        Action<int, int> onClick = Bind(this, &PartsDialogUnitRelease::onClickItemIcon);
        icon.SetClickAction(onClick, onClick);
    }
    alertObject->SetActive(isShort);
    alertLabel->SetText(eTextId::ALERT_CONSUME_ITEM);
}

// Nothing can be paid for her: she joins whoever has helped her at the event.
void PartsDialogUnitRelease::setUnlockConditionEvent()
{
    // The comparison that decides on the alert belongs to the item costs and does not run for an
    // event unit, so an alert from an earlier showing has to be switched off here.
    alertObject->SetActive(false);
    unlockConditionTitleLabel->SetText(eTextId::ZEDAVOZ_UNLOCK_CHARA_CONDITION_TITLE);
    unlockCondtiionInfoLabel1->SetText(eTextId::RIZUZUZ_UNLOCK_CHAR_INFO1);
    auto condition = RizuzuzUtility::GetEventUnlockUnitConditionData(RizuzuzUtility::SelectedEvent().SelectedEventId,
                                                                     unitRelease->UnitId);
    // The hint depends on the boss: description_2 if it has appeared, description_1 otherwise. The
    // reference points into condition, which is held until the end of the method.
    const std::string& description = RizuzuzUtility::IsBossAppear() ? condition->description_2 : condition->description_1;
    unlockCondtiionInfoLabel2->SetText(TextUtil::ReplaceNewLine(description),
                                       RizuzuzUtility::CalcRizuzuzMissionProgress(condition->condition_mission_id));
}

// Whoever goes to a quest from there finds the same dialog when he comes back to the list.
void PartsDialogUnitRelease::onClickItemIcon(int itemId, int needed)
{
    // One dialog is closed before the next opens. The quest callback is therefore bound to the
    // dialog manager and holds its own copy of the unit id, so it does not depend on this dialog
    // when it runs later.
    dialogMgr->CloseOne();
    Dialogs::OpenHowToGet(itemId, needed,
                          {.goQuest = Bind(dialogMgr, [itemId, needed, unitId = unitRelease->UnitId] {
                               // Written only when the player really goes to a quest; if he just
                               // closes that dialog, this callback leaves no trace in TempData.
                               auto temp = TempData::Instance();
                               temp->SelectedUnitId = unitId;
                               temp->SelectedItemId = itemId;
                               temp->SelectedItemNecessaryNum = needed;
                               temp->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::UNIT_RELEASE);
                           }),
                           .updateDisp = unitRelease->updateDispCallback});
}

void PartsDialogUnitRelease::onClickCharacterVoiceButton()
{
    int unitId = unitRelease->UnitId;
    // The index says which voice to play, and OnVoice receives the one for the next tap, so
    // repeated taps can move through the voices.
    UnitUtility::PlayCharaDetailVoiceWithCheckDataExist(unitId, masterDataMgr->masterUnitData->Get(unitId)->Rarity,
                                                        playVoiceIndex,
                                                        Bind(this, &PartsDialogUnitRelease::OnVoice));
}

void PartsDialogUnitRelease::OnVoice(AudioPlayback playback, int nextIndex)
{
    // After an error no name is kept, so FinishHide has nothing to remove.
    cueSheetName = playback.IsError ? "" : playback.CueSheetName;
    playVoiceIndex = nextIndex;
}

void PartsDialogUnitRelease::SetDepth(int depth) { unitStatusList->SetDepth(depth); }
void PartsDialogUnitRelease::FinishShow() { unitStatusList->ResetScrollSpring(); }

void PartsDialogUnitRelease::FinishHide()
{
    if (!cueSheetName.empty())
        soundMgr->RemoveCueSheet(std::exchange(cueSheetName, ""));
}
