/*
 * Opens and fills the dialogs that show one unit. The openers pack their input into a param and
 * pass it through Open to the dialog manager; InitializeParam then turns the param back into its
 * own type and hands the data to the parts. The full dialog keeps that param, as its tab handler
 * reads it on every click. A unit the player needn't have gets a smaller dialog, filled from an
 * id, a rarity and master data.
 */
#include "outgame/profile/PartsDialogUnitProfile.h"

#include "core/text/TextId.h"
#include "data/ClanRecords.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "outgame/profile/PartsRankDetailPlate.h"
#include "outgame/profile/PartsUnitPortrait.h"
#include "outgame/profile/PartsUnitProfileSkills.h"
#include "outgame/profile/PartsUnitProfileStatusInfo.h"
#include "outgame/profile/PartsUnitprofileInformation.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/UnitSkin.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/unit/PartsRankPlate.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogUnitProfile, unitPortrait, unitNameLabel, levelLavel, starIconCtrl, positionPlate, rankPlate,
       tabButtons, partsStatus, partsSkillScroll, partsInformation, rankDetail, rankDetailController)
FIELDS(PartsDialogNoHaveUnitProfile, unitPortrait, unitNameLabel, partsInformation)

ParamDialogUnitProfile::ParamDialogUnitProfile() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_UNIT_PROFILE) {}

ParamDialogNoHaveUnitProfile::ParamDialogNoHaveUnitProfile(int unitId, int rarity, bool isDispVoiceButton)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_NO_HAVE_UNIT_PROFILE), UnitId(unitId), Rarity(rarity),
      IsDispVoiceButton(isDispVoiceButton)
{
}

static void Open(eDialogId dialog, Shared<ParamDialogCommonAbstract> param)
{
    param->SetTitle(eTextId::DIALOG_UNIT_DETAIL_TITTLE);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenFullSizeCommon(dialog, param);
}

void Dialogs::OpenUnitProfileDialog(int unitId, bool isViewUnitDetail)
{
    // An id of 0 opens nothing. Any other id has to be in the player's dictionary, since its entry
    // is read at once.
    if (unitId == 0)
        return;
    auto param = MakeShared<ParamDialogUnitProfile>();
    param->UnitData = UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData;
    param->IsViewUnitDetail = isViewUnitDetail;
    Open(eDialogId::UNIT_PROFILE, param);
}

void Dialogs::OpenUnitProfileDialog(const ClanDispatchUnit& lentUnit)
{
    auto param = MakeShared<ParamDialogUnitProfile>();
    // The data comes with the lent unit's record, not from the player's dictionary, where she
    // needn't be.
    param->UnitData = lentUnit.UnitData;
    param->IsSupportUnitProfile = true;
    Open(eDialogId::UNIT_PROFILE, param);
}

void Dialogs::OpenNoHaveUnitProfile(int unitId, int rarity, bool isDispVoiceButton)
{
    Open(eDialogId::NO_HAVE_UNIT_PROFILE, MakeShared<ParamDialogNoHaveUnitProfile>(unitId, rarity, isDispVoiceButton));
}

void PartsDialogUnitProfile::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    unitProfileParam = given.As<ParamDialogUnitProfile>();
    if (!unitProfileParam)
        return;
    const UnitData& unit = *unitProfileParam->UnitData;
    bool isLent = unitProfileParam->IsSupportUnitProfile, isFromDetail = unitProfileParam->IsViewUnitDetail;
    // std::exchange stores the new id and returns the old one, so the page is reset only when they
    // differ. Leave a unit on tab 2 and open her again, and tab 2 returns; open another and it is
    // tab 0.
    if (std::exchange(unitId, unit.Id) != unit.Id)
        tabIndex = 0;
    ShowUnit(unit);
    partsStatus->SetStatus(unit, !isLent);
    partsInformation->SetData(unit.Id, isFromDetail, isLent);
    // Only the part that the second tab shows in this mode is filled. The other keeps what it had,
    // so onClickTabButton must choose by the same flag.
    if (isFromDetail)
        rankDetailController->Init(unit.Id);
    else
        partsSkillScroll->SetSkillData(unit);
    tabButtons->SetTabButtonCallback(Bind(this, &PartsDialogUnitProfile::onClickTabButton));
    tabButtons->SetTabLabel(1, isFromDetail ? eTextId::RANK_DETAIL_LABEL : eTextId::SKILL_LABEL);
    tabButtons->SetSelectedTab(tabIndex);
    // Called directly so that the pages agree with tabIndex from the start. It reads
    // unitProfileParam, which therefore has to be set by now.
    onClickTabButton(tabIndex);
}

void PartsDialogUnitProfile::ShowUnit(const UnitData& unit)
{
    constexpr int CLASS_WITH_TWO_LOOKS = 1;
    auto master = MasterDataManager::Instance()->masterUnitData->Get(unit.Id);
    unitNameLabel->SetText(master ? master->UnitNameOnly() : "");
    positionPlate->SetPosition(UnitUtility::GetUnitPosType(master ? static_cast<float>(master->SearchAreaWidth) : 0));
    levelLavel->SetTextNum(unit.UnitLevel);
    starIconCtrl->SetStars(unit.UnitRarity, PartsStarControl::SPRITE_COMMON_STAR_ON_NAME,
                           PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
    rankPlate->SetRank(unit.PromotionLevel);
    // Both must hold: a unit of class 1 below SKIN_CHANGE_RARITY gets no other look, and neither
    // does a unit of another class at that rarity.
    bool hasOtherLook = unit.UnitRarity >= UnitDefine::SKIN_CHANGE_RARITY &&
                        UnitUtility::GetClassId(unit.Id) == CLASS_WITH_TWO_LOOKS;
    unitPortrait->Show(unit.Id, UnitUtility::GetSetSkinNo(unit, UnitDefine::eSkinType::Still), hasOtherLook);
}

void PartsDialogUnitProfile::onClickTabButton(int tab)
{
    tabIndex = tab;
    // Two parts share the second tab and the mode decides between them, so at most one is active:
    // rankDetail from the detail view, otherwise partsSkillScroll.
    bool isSecond = eTabIndex(tab) == eTabIndex::SKILL;
    partsStatus->SetActive(eTabIndex(tab) == eTabIndex::STATUS);
    partsSkillScroll->SetActive(isSecond && !unitProfileParam->IsViewUnitDetail);
    rankDetail->SetActive(isSecond && unitProfileParam->IsViewUnitDetail);
    partsInformation->SetActive(eTabIndex(tab) == eTabIndex::PROFILE);
}

void PartsDialogUnitProfile::SetDepth(int depth)
{
    // One above the depth given, so 10 becomes 11. Both get it, as either may be the one on the
    // second tab.
    partsSkillScroll->SetSortOrder(depth + 1);
    rankDetailController->SetSortOrder(depth + 1);
}

void PartsDialogUnitProfile::FinishHide() { unitPortrait->GiveBackVoices(); }

void PartsDialogNoHaveUnitProfile::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogNoHaveUnitProfile>();
    if (!param)
        return;
    auto profile = MasterDataManager::Instance()->masterUnitProfile->Get(param->UnitId);
    unitNameLabel->SetText(profile ? profile->UnitNameOnly() : "");
    // Rarity goes where ShowUnit passes a skin number. The voice button needs the caller's wish, a
    // profile row and a voice that isn't empty; a missing row turns it off and leaves the name
    // blank.
    unitPortrait->Show(param->UnitId, param->Rarity, false,
                       param->IsDispVoiceButton && profile && !profile->voice.empty());
    partsInformation->SetData(param->UnitId);
}

void PartsDialogNoHaveUnitProfile::FinishHide() { unitPortrait->GiveBackVoices(); }
