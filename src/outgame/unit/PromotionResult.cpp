/*
 * Fills a small dialog that compares two states of one unit after a rise in rank. The looks, the
 * ranks and the power values go in as pairs, then each newly gained skill gets a row of its own.
 * SkillsOf flattens a unit's skill lists into plain ids, so that finding the new ones is a simple
 * search in the earlier list.
 */
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/util/ExtensionMethods.h"

static List<int> SkillsOf(const UnitData& unit)
{
    // The ids keep the order union burst, main, EX, and the rows for new skills follow it.
    List<int> skills;
    for (const List<SkillLevelInfo>* kind : {&unit.UnionBurst, &unit.MainSkill, &unit.ExSkill})
        for (const SkillLevelInfo& skill : *kind)
            skills.Add(skill.SkillId);
    return skills;
}

void Dialogs::OpenDialogPromotionResult(const UnitData& before, const UnitData& after, Action<> onClose)
{
    using enum ParamDialogBulkConfirm::TablePos;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_FINISH_PROMOTION_TITLE);
    auto look = [](const UnitData& unit) {
        return ParamDialogBulkConfirm::UnitLook{.rarity = unit.UnitRarity, .rank = unit.PromotionLevel};
    };
    param->SetUnitId(after.Id, look(before), look(after));
    param->SetTransition(eTextId::RANK, std::to_string(before.PromotionLevel), std::to_string(after.PromotionLevel),
                         TOP);
    param->SetTransition(eTextId::BATTLE_POWER, ToStringCurrency(before.Power), ToStringCurrency(after.Power), TOP);
    // With 11 and 12 known before and 11, 12 and 13 there afterwards, 13 alone gets a row. An id
    // without a master entry is passed over, as its name is read from there.
    List<int> known = SkillsOf(before);
    for (int skillId : SkillsOf(after))
        if (auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillId);
            skill && !known.Contains(skillId))
            param->SetText(ConstText::Format(eTextId::LEARN_SKILL_LABEL, skill->name), TOP);
    param->SetOneButtonParam(eTextId::OK, true, std::move(onClose));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}
