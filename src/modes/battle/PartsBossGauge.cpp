/*
 * InitGauge takes the boss and sets everything at once, without movement; it has to come first,
 * because Update does nothing with HP until there is a boss. From then on Update compares the
 * boss's HP with the last shown value and, on a change, has SetNormalizedLifeAmount start the
 * front bar's slide. When that slide ends it starts the one of the late bar. ShareOf turns HP into
 * a fill for both bars, and it depends on what InitGauge and ShowRound have found out about the
 * fight.
 */
#include "modes/battle/PartsBossGauge.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/eBattleCategory.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBattle.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/battle/AbromalStateIconController.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "modes/sekai/SekaiUtility.h"
#include "rules/PromotionDefine.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

constexpr float GAUGE_DURATION = 0.2f, RED_GAUGE_DURATION = 0.5f;

FIELDS(PartsBossGauge, slider, lateSlider, nameAndLevel, hpLabel, unitIcon, iconFrame, specialBattleModeSprite,
       specialBattleModeLabel, gaugeParticleObj, AbnormalStateIcon)

float PartsBossGauge::Slide::Advance(float seconds)
{
    time += seconds;
    // At the end it gives the target itself, so no rounding is left over, and a slide of no
    // duration never divides by zero. From 1 to 0.5 in 0.2 seconds, it stands at 0.75 after 0.1.
    return isOver() ? to : Lerp(from, to, time / duration);
}

// Where he keeps what he has lost
static bool IsHpTold(eBattleCategory category)
{
    using enum eBattleCategory;
    return category == CLAN_BATTLE || category == GLOBAL_RAID || category == RIZUZUZ_BOSS_BATTLE ||
           category == RIZUZUZ_SPECIAL_BATTLE || category == TOWER || category == TOWER_EX ||
           category == TOWER_REHEARSAL;
}

// A special boss fights in rounds.
void PartsBossGauge::ShowRound()
{
    struct Badge {
        const char* sprite;
        Color outline;
    };
    static constexpr Badge BADGES[] = {{"common_texticon_mode_purple", {89 / 255.0f, 25 / 255.0f, 136 / 255.0f, 1}},
                                   {"common_texticon_mode_blue", {8 / 255.0f, 84 / 255.0f, 153 / 255.0f, 1}},
                                   {"common_texticon_mode_orange", {141 / 255.0f, 58 / 255.0f, 26 / 255.0f, 1}}};
    auto round = boss->Battle().BattleCategory == eBattleCategory::RIZUZUZ_SPECIAL_BATTLE
                     ? RizuzuzUtility::GetRizuzuzSpecialBattle()
                     : nullptr;
    // Without the colour flag this stays 0 and ShareOf uses the plain quotient, though the badge
    // is still shown for the round.
    specialMode = round && round->hp_gauge_color_flag > 0 ? round->mode : 0;
    if (specialMode)
        RizuzuzUtility::SetSpecialBattleGaugeColor(*slider, specialMode);
    specialBattleModeSprite->SetActive(bool(round));
    if (!round)
        return;
    // Modes count from 1 and the looks repeat: mode 1 is purple, mode 3 orange, mode 4 purple
    // again.
    const Badge& badge = BADGES[(round->mode - 1) % std::size(BADGES)];
    specialBattleModeSprite->SetSpriteName(badge.sprite);
    specialBattleModeLabel->SetEffectColor(badge.outline);
    specialBattleModeLabel->SetText(eTextId::RIZUZUZ_SPECIALBATTLE_MODE, round->mode);
}

void PartsBossGauge::ShowHp(int64_t maxHp, int64_t hp) const
{
    hpLabel->SetText(eTextId::PROGRESS_PARAM, isBeaten ? ConstText::Name(eTextId::HYPHEN) : ToStringCurrency(hp),
                     ToStringCurrency(maxHp));
}

void PartsBossGauge::InitGauge(const UnitCtrl& shown)
{
    boss = &shown;
    shownHp = boss->Hp;
    // Empty slides count as over, so nothing that ran for an earlier boss goes on.
    gauge = redGauge = {};
    bool isOfRaid = boss->Battle().BattleCategory == eBattleCategory::GLOBAL_RAID;
    // This and ShowRound must come before ShowHp and ShareOf, which read isBeaten and specialMode.
    isBeaten = isOfRaid && SekaiUtility::IsBossDead();
    ShowRound();
    hpLabel->SetActive(IsHpTold(boss->Battle().BattleCategory));
    ShowHp(boss->MaxHp, boss->Hp);
    slider->SetValue(ShareOf(boss->MaxHp, boss->Hp));
    lateSlider->SetValue(ShareOf(boss->MaxHp, boss->Hp));
    gaugeParticleObj->SetActive(false);
    nameAndLevel->SetText(eTextId::BATTLE_GAUGE_NAME, boss->UnitParameter->MasterData->UnitName,
                          isOfRaid ? ConstText::Name(eTextId::SEKAI_BOSS_LEVEL_TEXT) : std::to_string(boss->Level));
    unitIcon->SetMainTexture(UnitUtility::LoadUnitIconTexture(boss->PrefabId, 1, boss->IsShadow));
    iconFrame->SetSpriteName(
        PromotionDefine::GetPromotionLevelFrameSpriteName(boss->UnitParameter->UniqueData->PromotionLevel));
}

float PartsBossGauge::ShareOf(int64_t maxHp, int64_t hp) const
{
    if (isBeaten)
        return 0;
    if (specialMode)
        return std::clamp(RizuzuzUtility::GetSpecialBattleGaugeValue(static_cast<int>(hp), specialMode), 0.0f, 1.0f);
    return static_cast<float>(hp) / static_cast<float>(maxHp);
}

void PartsBossGauge::SetNormalizedLifeAmount(int64_t maxHp, int64_t currentHp)
{
    shownHp = currentHp;
    ShowHp(maxHp, currentHp);
    // It starts from where the bar stands, not from its last target, so a second hit in mid-slide
    // causes no jump: at 0.8 on the way to 0.7, a hit down to 0.5 slides from 0.8 to 0.5.
    gauge = {slider->Value(), ShareOf(maxHp, currentHp), 0, GAUGE_DURATION};
    gaugeParticleObj->SetActive(true);
}

void PartsBossGauge::ChangeStateIcon(const UnitCtrl& unit, eStateIconType icon, bool isOn)
{
    if (boss == &unit)
        isOn ? AbnormalStateIcon->AddIcon(icon) : AbnormalStateIcon->DeleteIcon(icon);
}

void PartsBossGauge::Update()
{
    // Any difference counts, so healing moves the bars too.
    if (boss && boss->Hp != shownHp)
        SetNormalizedLifeAmount(boss->MaxHp, boss->Hp);
    float seconds = World::Current().DeltaTime();
    if (!gauge.isOver()) {
        slider->SetValue(gauge.Advance(seconds));
        if (gauge.isOver()) {
            gaugeParticleObj->SetActive(false);
            // The late bar waits while the front one moves and then leaves from its own place, so
            // hits in quick succession become one long fall.
            redGauge = {lateSlider->Value(), gauge.to, 0, RED_GAUGE_DURATION};
        }
    } else if (!redGauge.isOver()) {
        lateSlider->SetValue(redGauge.Advance(seconds));
    }
}
