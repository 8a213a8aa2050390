/*
 * The openers only fill a param; InitializeParam looks up the enemy and its unit by id and sets
 * name, text, icon, figure and gauge from them. The raid's boss takes the same path but gets its
 * HP from the raid's data. The description is wrapped by a text plate and cut into single lines,
 * which the scrolling list then shows one to a plate. SetDepth may come before or after the figure
 * exists.
 */
#include "modes/battle/PartsDialogMonsterDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/SekaiTempData.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/sekai/MasterSekaiBossMode.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/AnimatorSkeletonController.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

#include <sstream>

FIELDS(PartsMonsterDetailTextPlate, detailText)
FIELDS(PartsDialogMonsterDetail, iconParent, figureParent, figureColor, monsterName, lvLabel, hpLabel, slider,
       monsterDetailTextController, monsterDetailTextPlate)

using Motion = eSkeletonCharacterAnimeId;
using Motions = eSkeletonBinaryAnimationId;

ParamDialogMonsterDetail::ParamDialogMonsterDetail(int enemyId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MONSTER_DETAIL), EnemyId(enemyId)
{
    SetTitle(eTextId::CLAN_BATTLE_DETAIL_MONSTER);
    SetOneButtonParam(eTextId::CLOSE, false);
}

// Here currentHp below 0 stands for full HP, and 0 as colour or mode for none.
void Dialogs::OpenMonsterDetail(int enemyId, int currentHp, int enemyColorId, int spBattleMode)
{
    auto param = MakeShared<ParamDialogMonsterDetail>(enemyId);
    param->CurrentHp = currentHp;
    param->EnemyColorId = enemyColorId;
    param->SpBattleMode = spBattleMode;
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::MONSTER_DETAIL, param);
}

void Dialogs::OpenRoboLlamaDetail(int enemyId)
{
    auto param = MakeShared<ParamDialogMonsterDetail>(enemyId);
    param->IsRoboLlama = true;
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::MONSTER_DETAIL, param);
}

// Of the raid in which that boss waits; its own row has no room for so much.
static int64_t RaidHpOf(int sekaiEnemyId)
{
    auto master = MasterDataManager::Instance();
    // Goes from raid to mode to enemy, and the first raid that fits wins. If none does, the 0
    // returned makes ShowHp leave the bar empty instead of dividing by it.
    for (const auto& stage : master->masterSekaiTopData->dictionary())
        if (auto mode = master->masterSekaiBossMode->Get(stage->sekai_boss_mode_id);
            mode && mode->sekai_enemy_id == sekaiEnemyId)
            return master->masterSekaiTopData->BossHpMax(stage->sekai_id);
    return 0;
}

// Taken before any round can colour the gauge; later the plain pictures could no longer be told
// from coloured ones.
void PartsDialogMonsterDetail::InitOnAwake() { plainGauge = RizuzuzUtility::GaugePictures(*slider); }

void PartsDialogMonsterDetail::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogMonsterDetail>();
    // A wrong param, an unknown enemy and an unknown unit all end as null in unit, so one check
    // covers the three, before anything in the dialog has been changed.
    auto enemy = param ? masterDataMgr->masterEnemyParameter->GetFromAllKind(param->EnemyId) : nullptr;
    auto unit = enemy ? masterDataMgr->masterUnitData->Get(enemy->unit_id) : nullptr;
    if (!unit)
        return;   // newer than what the player has downloaded
    monsterName->SetText(unit->UnitName);
    monsterDetailTextController->Initialize(LinesAbout(*enemy));
    ShowIcon(enemy, param->EnemyColorId);
    ShowFigure(enemy->unit_id, param->EnemyColorId);
    // An earlier enemy's round may have coloured the gauge. This must come before ShowRound, or it
    // would undo the new colour.
    RizuzuzUtility::SetGaugePictures(*slider, plainGauge);
    if (param->IsRoboLlama) {
        constexpr float SIZE = 0.34f;   // it is as wide as an island
        auto raid = SekaiTempData::Instance();
        // Replaces the scale that ShowFigure has just set, so it has to follow that call.
        if (figure)
            figure->sceneObject->SetLocalScale({SIZE, SIZE, 1});
        lvLabel->SetText(eTextId::SEKAI_BOSS_LEVEL_TEXT);
        // Without raid data the -1 makes ShowHp show full HP.
        ShowHp(raid ? raid->CurrentBossHp : -1, RaidHpOf(param->EnemyId));
    } else {
        lvLabel->SetTextNum(enemy->level);
        ShowHp(param->CurrentHp, enemy->hp);
        // After ShowHp, since it overwrites the bar but not the label: the bar then tells of the
        // round, the numbers of the whole HP. The negative value is resolved again here because
        // ShowRound needs a real one.
        if (param->SpBattleMode)
            ShowRound(param->SpBattleMode, param->CurrentHp < 0 ? static_cast<int>(enemy->hp) : param->CurrentHp);
    }
}

void PartsDialogMonsterDetail::ShowHp(int64_t current, int64_t maximum)
{
    // With -1 of 5000 the label reads 5000 of 5000 and the bar is at 1.
    if (current < 0)
        current = maximum;
    slider->SetValue(maximum > 0 ? static_cast<float>(current) / static_cast<float>(maximum) : 0);
    hpLabel->SetText(eTextId::PROGRESS_PARAM, ToStringCurrency(current), ToStringCurrency(maximum));
}

void PartsDialogMonsterDetail::ShowRound(int mode, int currentHp)
{
    RizuzuzUtility::SetSpecialBattleGaugeColor(*slider, mode);
    slider->SetValue(RizuzuzUtility::GetSpecialBattleGaugeValue(currentHp, mode));
}

void PartsDialogMonsterDetail::ShowIcon(Ref<const Master::EnemyParameter> enemy, int enemyColorId)
{
    // The icon is made at the first need and then reused for other enemies.
    if (!monsterIcon)
        monsterIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, iconParent);
    if (enemyColorId != 0)
        monsterIcon->SetUnitIconFromEnemyParameterWithEnemyColor(enemy, enemyColorId);
    else
        monsterIcon->SetUnitIconFromEnemyParameter(enemy, true);
    monsterIcon->SetScale(eUnitIconScale::BIG);
    monsterIcon->SetTopLeftSprite(eUnitIconTopLeftSprite::NONE);
    monsterIcon->ButtonObject()->SetCollider(false);
}

// Persons look towards the player, as creatures do.
void PartsDialogMonsterDetail::ShowFigure(int unitId, int enemyColorId)
{
    constexpr float SIZE = 0.9f, BOSS_SIZE = 0.5f;
    bool isCreature = UnitUtility::IsEnemyUnit(unitId);
    // Persons are loaded by their PrefabId, creatures by the unit id itself. The row is there, as
    // InitializeParam has already found it.
    int figureId = isCreature ? unitId : masterDataMgr->masterUnitData->Get(unitId)->PrefabId;
    eSkeletonType type = enemyColorId ? eSkeletonType::SD_COLOR_ENEMY : eSkeletonType::SD_NORMAL;
    figure = UnitSkeletonController::LoadCreateImmidiate(type, figureId, 1, figureParent, nullptr, enemyColorId);
    if (!figure)
        return;
    figure->LoadAnimationIDImmediately(Motions::COMMON_BATTLE);
    figure->LoadAnimationIDImmediately(Motions::BATTLE);
    figure->PlayAnime(Motion::IDLE, true);
    // Uses the depth that SetDepth last left, in case it came before there was a figure.
    figure->SetDepth(figureDepth);
    float size = UnitUtility::JudgeIsBoss(unitId) ? BOSS_SIZE : SIZE;
    // A negative width mirrors the figure: a person who is no boss gets -0.9 by 0.9, a boss
    // creature 0.5 by 0.5.
    figure->sceneObject->SetLocalScale({isCreature ? size : -size, size, 1});
    figureColor->Init(figure);
}

void PartsDialogMonsterDetail::SetDepth(int depth)
{
    figureDepth = depth;
    if (figure)
        figure->SetDepth(depth);
    // The text lies one above the figure: depth 10 puts it at 11.
    monsterDetailTextController->SetSortOrder(depth + 1);
}

void PartsDialogMonsterDetail::FinishHide()
{
    if (figure)
        figure->Destroy();
}

void PartsDialogMonsterDetail::AddLines(List<std::string>& lines, const std::string& text) const
{
    // Every break, whether from the text or from wrapping, starts a new entry, because a plate of
    // the list shows one entry. Empty lines in the middle are kept.
    std::istringstream wrapped(monsterDetailTextPlate->Wrap(TextUtil::ReplaceNewLine(text)));
    for (std::string line; std::getline(wrapped, line);)
        lines.Add(line);
}

// What is told about it; of those who fight like the player's own also their first skills.
List<std::string> PartsDialogMonsterDetail::LinesAbout(const Master::EnemyParameter& enemy) const
{
    auto unit = masterDataMgr->masterUnitData->Get(enemy.unit_id);
    List<std::string> lines;
    AddLines(lines, unit->Comment);
    auto skills = masterDataMgr->masterUnitSkillData->Get(unit->PrefabId);
    // Creatures, and persons without a skill row, end with the comment alone.
    if (!UnitUtility::IsPersonUnit(unit->PrefabId) || !skills)
        return lines;
    // The gap is added directly, because AddLines cuts an empty text into no lines at all.
    lines.Add("");
    auto descriptionOf = [&](int skillId) {
        auto skill = masterDataMgr->masterSkillData->Get(skillId);
        return skill ? TextUtil::ReplaceNewLine(skill->description) : "";
    };
    auto addSkill = [&](int level, const std::string& description) {
        // Level 0 leaves a skill out, and so does a missing skill row, which arrives here as an
        // empty text.
        if (level != 0 && !description.empty())
            AddLines(lines, ConstText::Format(eTextId::MONSTER_DETAIL_SKILL_DESCRIPTION, description));
    };
    std::string burst = descriptionOf(skills->union_burst);
    addSkill(enemy.union_burst_level,
             burst.substr(0, burst.find(ConstText::Name(eTextId::SKILL_DESCRIPTION_SUPPORT_DELIMITER))));
    for (int i = 0; i < 2; i++)
        addSkill(enemy.main_skill_lv[i], descriptionOf(skills->MainSkillIds[i]));
    return lines;
}

void PartsMonsterDetailTextController::Initialize(const List<std::string>& lines)
{
    // Stored before the rows are created, since callbackContentSetData reads its texts from this
    // list.
    monsterDetailTextList = lines;
    Create(eResourceId::PARTS_MONSTER_DETAIL_PLATE, lines.Count(), true);
    ForceItemUpdate();
}

void PartsMonsterDetailTextController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsMonsterDetailTextPlate>(
        contents, dataIndex, monsterDetailTextList.Count(),
        [this](auto& plate, int index) { plate.Initialize(monsterDetailTextList[index]); });
}

void PartsMonsterDetailTextPlate::Initialize(const std::string& text) { detailText->SetText(text); }

std::string PartsMonsterDetailTextPlate::Wrap(const std::string& text) const { return detailText->Wrap(text).text; }
