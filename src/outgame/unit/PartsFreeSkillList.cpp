/*
 * Lets the player choose a free skill for one place of a unit, out of the EX skills of his other
 * units of the same character. FreeSkillsFor collects the candidates, the list controller keeps
 * them and shows a plate for each, and a tap runs Choose, which reports the choice and then closes
 * the dialog. A skill that already sits in the place is offered for removal instead. The unit is
 * not changed here: the choice just goes to the callback in the parameter.
 */
#include "outgame/unit/PartsFreeSkillList.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "rules/OwnUnits.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsFreeSkillList, skillIcon, skillName, settingButton, settingObject, removeObject, setinLabelObject)
FIELDS(PartsDialogBulkFreeSkillSelectBig, freeSkillController)

ParamDialogBulkFreeSkillSelectBig::ParamDialogBulkFreeSkillSelectBig(
    int unitId, eSkillLocationCategory place, Action<int, int, eSkillLocationCategory> onSelected)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_FREE_SKILL_SELECT_BIG), UnitId(unitId), Category(place),
      FreeSkillSelectedCallback(std::move(onSelected))
{
}

void Dialogs::OpenFreeSkillSelect(int unitId, eSkillLocationCategory place,
                                  Action<int, int, eSkillLocationCategory> onFreeSkillSelected)
{
    auto param = MakeShared<ParamDialogBulkFreeSkillSelectBig>(unitId, place, std::move(onFreeSkillSelected));
    param->SetTitle(eTextId::DIALOG_FREE_SKILL_SELECT_TITLE);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_FREE_SKILL_SELECT_BIG, param);
}

static bool IsAmongFreeSkills(int unitId, int skillId)
{
    for (const SkillLevelInfo& skill : UnitUtility::OwnUnit(unitId).FreeSkill)
        if (skill.SkillId == skillId)
            return true;
    return false;
}

List<FreeSkill> FreeSkillsFor(int unitId, eSkillLocationCategory place)
{
    List<int> taken;   // and what is in the list already
    // Skills in the unit's other slots are barred, so that none is used twice. The one in the
    // given place is not, and so it stays in the list, where it can be removed.
    for (const SkillLevelInfo& skill : UnitUtility::OwnUnit(unitId).FreeSkill)
        if (skill.SlotNumber != static_cast<int>(place))
            taken.Add(skill.SkillId);
    List<FreeSkill> skills;
    for (const auto& [ownerId, owner] : UserData::Instance()->UnitParameterDictionary) {
        if (ownerId == unitId || UnitUtility::GetCharaId(ownerId) != UnitUtility::GetCharaId(unitId))
            continue;
        // Follows the position in ExSkill: the first skill gets EX_SKILL_1, the second the value
        // after it. This needs the enum values to be consecutive.
        int category = static_cast<int>(eSkillLocationCategory::EX_SKILL_1);
        for (const SkillLevelInfo& skill : owner->UniqueData->ExSkill) {
            if (!taken.Contains(skill.SkillId)) {
                taken.Add(skill.SkillId);
                skills.Add({skill.SkillId, ownerId, eSkillLocationCategory(category)});
            }
            // Goes up for a skipped skill too, or those after it would be given the wrong
            // category.
            category++;
        }
    }
    return skills;
}

void PartsDialogBulkFreeSkillSelectBig::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    freeSkillController->Init(param.As<ParamDialogBulkFreeSkillSelectBig>(), Bind(this, [this] { dialogBase->Hide(); }));
}

void PartsFreeSkillListController::Init(const Shared<ParamDialogBulkFreeSkillSelectBig>& newParam, Action<> closeCallback)
{
    param = newParam;
    onCloseAction = std::move(closeCallback);
    // Filled before Create, which takes its count from it.
    skillSelectedList = FreeSkillsFor(param->UnitId, param->Category);
    Create(eResourceId::SCROLL_ITEM_PARTS_FREE_SKILL_LIST, skillSelectedList.Count(), true);
}

void PartsFreeSkillListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsFreeSkillList>(contents, dataIndex, skillSelectedList.Count(), [this](auto& plate, int index) {
        const FreeSkill& skill = skillSelectedList[index];
        // FreeSkillsFor has left out whatever sits in the other slots, so a match can only be the
        // skill in this very place.
        bool isRemove = IsAmongFreeSkills(param->UnitId, skill.SkillId);
        // The closure holds its own copy of the skill, so it does not depend on the list element
        // when the tap comes.
        plate.Initialize(skill, isRemove, Bind(this, [this, skill, isRemove] { Choose(skill, isRemove); }));
    });
}

void PartsFreeSkillListController::Choose(const FreeSkill& skill, bool isRemove)
{
    // INVALID_VALUE in place of a category marks a removal; the owner's id is passed in both
    // cases.
    param->FreeSkillSelectedCallback(param->UnitId, skill.OwnerUnitId,
                                     isRemove ? eSkillLocationCategory::INVALID_VALUE : skill.SkillCategory);
    onCloseAction();
}

void PartsFreeSkillList::Initialize(const FreeSkill& skill, bool isRemove, Action<> onSettingButton)
{
    auto row = MasterDataManager::Instance()->masterSkillData->Get(skill.SkillId);
    skillName->SetText(row ? row->name : "");
    skillIcon->SetMainTexture(ResourceIcons::LoadIconSkillImmediately(skill.SkillId));
    settingObject->SetActive(!isRemove);
    removeObject->SetActive(isRemove);
    setinLabelObject->SetActive(isRemove);
    // Replaces the handler of the row that the plate showed before, which would otherwise still
    // answer the tap.
    settingButton->onClick = {std::move(onSettingButton)};
}
