// What the texts about skills say: the numbers in them are those that a skill has at its level, for a unit so strong.
#pragma once

#include "battle/SkillData.h"
#include "battle/eActionType.h"
#include "data/UnitData.h"

#include <array>
#include <optional>

enum class eTextId : int;

namespace SkillUtility {

// The lines below a skill's description, one for each action that has a text
List<std::string> SetSubExplain(int skillId, int skillLevel, int atk, int magicAtk);
std::string EffectTextOf(int skillId, int skillLevel, int atk, int magicAtk);   // the same in one text
// What some levels more would change
List<std::string> GetSkillEffectValue(int skillId, int skillLevel, int levelsMore, int atk, int magicAtk);

// Its values at that level; null for an unknown one.
Shared<SkillData> GetSkillData(int skillId, int skillLevel);

std::string GetSkillTextIconSpriteName(int slot);   // 0 is the union burst, 1 and 2 are the main skills
std::string GetSkillTextIconSpriteName(eSkillLocationCategory place);
eTextId GetSkillTypeLabel(eSkillLocationCategory place);

// The number in the text of an action, which reads its master data by this.
struct Numbers {
    float level = 0;
    std::array<float, 7> values{};
    int detail1 = 0, detail2 = 0;
    float atk = 0, magicAtk = 0;
    bool isLevelUp = false;
};
std::optional<float> NumberOf(eActionType type, const Numbers& numbers);   // 0 for a text without one; none: no text

}
