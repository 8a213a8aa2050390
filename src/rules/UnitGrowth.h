// How units grow: levels and experience, bonds, stars, ranks and skills, and where all of that ends. Nothing here
// changes the player; operations on a unit's id mean the one that he has.
#pragma once

#include "data/UnitData.h"

enum class ePartyType : int;
enum class eUnitIconBottomLabel : int;
struct SkillLevelUpDetail;
struct SkillLimitCounter;
struct TempBeforeUnitLevelData;

namespace UnitUtility {

// Experience
int CalcUnitLevel(int unitId, int addedExp);               // the level that it reaches with so much more
int CalcRemainingUnitExp(int level, int exp);              // up to the next level; 0 at the last one
int getRequiredExp(int unitId, int level);                 // that it still needs
float CalcExpRatio(const TempBeforeUnitLevelData& unit);   // of the way to the next level; 1 at the last one
int GetUnitLimitLevel(int playerLevel);

// Items that give experience. Materials are numbers of items or equipment, by their ids.
using Materials = Dictionary<int, int>;
int ExperienceOf(const Materials& items);
int64_t calcStrengthItemExp();                           // of all that the player has
bool CanEquipByLevelUp(int unitId, int requiredLevel);   // whether these would take it there, and the player allows it
// As few as will do, and dear ones only where the cheap ones don't reach. What was chosen already counts.
Materials CalcNeededStrengthItems(int unitId, int requiredLevel, const Materials& chosen = {});

// Bonds
bool IsLoveRankEnable(int unitId, int loveLevel);   // its character's forms have the stars for it
bool IsLoveRankMax(int unitId, int love);
int CalcRemainingLoveRankExp(int unitId, int loveLevel, int love);
int GetUpperLimitLoveRank(int unitId, int rarity);
float CalcLoveExpRatio(const TempBeforeUnitLevelData& unit);

// Stars and ranks, of any unit
int GetUnitRarityMaxLevel(int unitId);
int GetUnitMaxRarity(int unitId);
int GetUnitMaxRank(int unitId);

// Whether a unit that another player lends is too strong for this kind of party; the label says so on its icon.
bool IsLevelUpperLimitBeyond(ePartyType type, int supportLevel, int playerLevel, eUnitIconBottomLabel& label);

// Skills
SkillLevelInfo* SkillAt(UnitData& unit, int place);   // an eSkillLocationCategory; null when it hasn't learned it
List<SkillLevelInfo> createSkillLevelInfoList(int unitId);
List<int> GetOpenMainSkill(int unitId);   // the union burst comes first
List<int> GetOpenExSkill(int unitId);
int GetDefaultActionPatternId(int unitId);
// Raises what was chosen as far as the gold goes, always the lowest skill.
List<SkillLevelUpDetail> CalcMaxSkillLevelup(int unitId, int maxLevel, List<SkillLevelUpDetail> chosen, int& usedGold);
List<SkillLimitCounter> CalcSkillLimitCount(const Dictionary<int, int>& useCounts);
// The report only names the skills that were used in the last battle.
void UpdateSkillLimitCount(List<SkillLimitCounter>& counters, const List<SkillLimitCounter>& reported);

}
