/*
 * Opens a dialog about one skill and fills it from the master data. OpenSkillDetail packs the
 * skill, its level and two attack values into a parameter, and InitializeParam reads them back
 * when the dialog is set up.
 */
#include "outgame/unit/PartsDialogSkillDetail.h"

#include "battle/SkillUtility.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogSkillDetail, skillNameLabel, skillLevelLabel, skillInformationLabel, skillEffectLabel, skillIcon)

ParamDialogSkillDetail::ParamDialogSkillDetail(int skillId, int skillLevel, int atk, int magicAtk)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SKILL_DETAIL), SkillId(skillId), SkillLevel(skillLevel),
      Atk(atk), MagicAtk(magicAtk)
{
}

void Dialogs::OpenSkillDetail(int skillId, int skillLevel, int atk, int magicAtk)
{
    auto param = MakeShared<ParamDialogSkillDetail>(skillId, skillLevel, atk, magicAtk);
    param->SetTitle(eTextId::DIALOG_SKILL_DETAIL_TITLE);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::SKILL_DETAIL, param);
}

void PartsDialogSkillDetail::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogSkillDetail>();
    auto skill = MasterDataManager::Instance()->masterSkillData->Get(param->SkillId);
    // A skill id without a row leaves the name and the description empty, while the level, the
    // effect and the icon still follow from the parameter.
    skillNameLabel->SetText(skill ? skill->name : "");
    skillLevelLabel->SetTextNum(param->SkillLevel);
    skillInformationLabel->SetText(skill ? skill->description : "");
    // The effect is worked out with the level and attack values that the caller gave, so one skill
    // can read differently for two units.
    skillEffectLabel->SetText(
        SkillUtility::EffectTextOf(param->SkillId, param->SkillLevel, param->Atk, param->MagicAtk));
    skillIcon->SetMainTexture(ResourceIcons::LoadIconSkillImmediately(param->SkillId));
}
