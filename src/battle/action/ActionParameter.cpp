/*
 * Keeps the numbers of an action: Scale sets them for a level, BeginUse clears what a use was
 * given, and EffectiveValues joins the two.
 */
#include "battle/action/ActionParameter.h"

#include "battle/unit/UnitCtrl.h"

void ActionParameter::BeginUse()
{
    CancelByIfForAll = false;
    IdOffsetDictionary.Clear();
    AdditionalValue = ActionValues(0);
    MultipleValue = ActionValues(1);
}

// Adds before it multiplies: (10 + 5) * 2 = 30.
ActionValues ActionParameter::EffectiveValues() const
{
    ActionValues values;
    for (int i = 0; i < 7; i++) {
        auto number = static_cast<eValueNumber>(i);
        values[number] = MultipleValue[number] * (AdditionalValue[number] + Value[number]);
    }
    return values;
}

void ActionParameter::SetAllHits(bool isHit)
{
    for (auto& [unit, hit] : HitOnceDic)
        hit = isHit;
}

// Starts from the row, not from Value, so repeated calls don't pile up. VALUE_7 has no value after
// it.
void ActionParameter::Scale(float level, std::initializer_list<eValueNumber> numbers)
{
    const List<double>& values = MasterData.action_value;
    for (eValueNumber number : numbers) {
        int place = static_cast<int>(number);
        Value[number] = static_cast<float>(values[place] + level * values[place + 1]);
    }
}
