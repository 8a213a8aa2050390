// Stands before a screen while a battle catches up: of all that happens it only passes on what is still there afterwards.
#pragma once

#include "battle/BattleScreen.h"

// Calls that leave something lasting are overridden and handed to `seen`. What isn't overridden,
// such as PlayWaveCurtain, ends in BattleScreen's own method and doesn't reach it. A new method
// whose effect has to outlast the catching up therefore needs an override here.
class QuietScreen final : public BattleScreen {
public:
    explicit QuietScreen(BattleScreen& seen) : seen(seen) {}

    void SetPause(bool isPaused) override { seen.SetPause(isPaused); }
    // Asked of the real screen, since SetPause goes there and nothing is remembered here.
    bool IsPaused() const override { return seen.IsPaused(); }
    void HideControls() override { seen.HideControls(); }
    void SetGold(int all) override { seen.SetGold(all); }
    void SetBlackout(Color color) override { seen.SetBlackout(color); }

    void ShowLifeGauge(UnitCtrl& unit) override { seen.ShowLifeGauge(unit); }
    // Of a summon only the life gauge remains to be seen; the number is dropped.
    void ShowSummon(UnitCtrl& unit, int) override { seen.ShowLifeGauge(unit); }
    void ShowField(const FieldDataBase& field) override { seen.ShowField(field); }
    // Passed on like ShowField, or a field that ends meanwhile would stay on the screen.
    void HideField(const FieldDataBase& field) override { seen.HideField(field); }
    void EndEffects(const Skill& skill, bool isOnlyLoop) override { seen.EndEffects(skill, isOnlyLoop); }
    void EndReaction(const std::string& name) override { seen.EndReaction(name); }

    void ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn) override { seen.ChangeStateIcon(unit, icon, isOn); }
    void ShowAbnormalState(UnitCtrl& unit, eAbnormalState state, const ActionParameter* action) override
    {
        seen.ShowAbnormalState(unit, state, action);
    }
    void HideAbnormalState(UnitCtrl& unit, eAbnormalStateCategory category) override { seen.HideAbnormalState(unit, category); }
    void ShowSeal(UnitCtrl& unit, eStateIconType kind, const ActionParameter* action) override
    {
        seen.ShowSeal(unit, kind, action);
    }
    // The count has to arrive, because the later ShowStrikeBack and HideStrikeBacks are passed on
    // too.
    void AddStrikeBacks(UnitCtrl& unit, eStrikeBackEffectType type, int count) override
    {
        seen.AddStrikeBacks(unit, type, count);
    }
    void ShowStrikeBack(UnitCtrl& unit, eStrikeBackEffectType type) override { seen.ShowStrikeBack(unit, type); }
    void HideStrikeBacks(UnitCtrl& unit) override { seen.HideStrikeBacks(unit); }

private:
    // Only a reference, so the real screen must outlive this one.
    BattleScreen& seen;
};
