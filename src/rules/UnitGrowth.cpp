/*
 * Works out from the master tables and the player's record how far a unit can still grow.
 * Experience and bonds share one kind of level table and one ratio helper, while the item
 * functions turn missing experience into a list of items to use. Skill planning first collects the
 * open skills and then spends gold on them step by step. Results are returned as values or through
 * reference parameters, and functions that take a unit's id look the unit up by OwnUnit.
 */
#include "rules/UnitGrowth.h"

#include "data/ClanBattleRecords.h"
#include "data/DungeonRecords.h"
#include "data/SkillLimitCounter.h"
#include "data/TowerRecords.h"
#include "data/UnitParameter.h"
#include "data/UnitRequests.h"
#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/exp/MasterLoveChara.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/skill/MasterSkillCost.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "data/master/unit/MasterUnlockSkillData.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/OwnUnits.h"
#include "rules/eUnitIcon.h"

static ExpLevels& UnitLevels() { return *MasterDataManager::Instance()->masterExperienceUnit; }

// A level without a row counts as 0 experience.
static int TotalExp(const ExpLevels& levels, int level) { return levels[level] ? levels[level]->total_exp : 0; }

// Serves units and bonds alike. A missing row or a next_exp of 0 means that nothing follows, so
// the bar is full; this check also keeps the division from having a zero below. From level 2 on
// the level's own start is taken off: with a start of 10 and 20 to the next level, 15 gives 5 / 20
// = 0.25.
static float RatioToNextLevel(const ExpLevels& levels, int level, int exp)
{
    const UnitExpTable* at = levels[level];
    if (!at || at->next_exp == 0)
        return 1;
    return static_cast<float>(exp - (level >= 2 ? at->total_exp : 0)) / static_cast<float>(at->next_exp);
}

int UnitUtility::CalcUnitLevel(int unitId, int addedExp)
{
    const UnitData& unit = OwnUnit(unitId);
    int level = unit.UnitLevel;
    // From here on exp counts from the start of the current level, not from zero.
    int exp = addedExp + unit.UnitExp - TotalExp(UnitLevels(), level);
    // Pays for one level after another. With 10 beyond the start of level 2 and 20 needed, exp
    // falls to -10 and the level stays; with exactly 20 it falls to 0 and level 3 is reached. A
    // last row with next_exp 0 still raises the level once when experience is left over, so the
    // result can be one past the table; the missing row then ends the loop.
    while (exp > 0 && UnitLevels()[level]) {
        exp -= UnitLevels()[level]->next_exp;
        if (exp >= 0)
            level++;
    }
    return level;
}

int UnitUtility::CalcRemainingUnitExp(int level, int exp)
{
    const UnitExpTable* next = UnitLevels()[level + 1];
    return next ? next->total_exp - exp : 0;
}

// Negative when the unit already has more than the level's start.
int UnitUtility::getRequiredExp(int unitId, int level)
{
    return TotalExp(UnitLevels(), level) - OwnUnit(unitId).UnitExp;
}

float UnitUtility::CalcExpRatio(const TempBeforeUnitLevelData& unit)
{
    return RatioToNextLevel(UnitLevels(), unit.Level, unit.Exp);
}

int UnitUtility::GetUnitLimitLevel(int playerLevel) { return playerLevel; }

// The id must have a row in the item table, since the result is used without a check.
static int ItemValue(int itemId) { return MasterDataManager::Instance()->masterItemData->Get(itemId)->Value; }

int UnitUtility::ExperienceOf(const Materials& items)
{
    int exp = 0;
    for (const auto& [itemId, count] : items)
        exp += ItemValue(itemId) * count;
    return exp;
}

int64_t UnitUtility::calcStrengthItemExp()
{
    int64_t exp = 0;
    // Widened before the multiplication, so that a large stock of valuable items doesn't overflow
    // an int.
    for (const UserItemParameter& item : UserData::Instance()->ListUpExpItems())
        exp += static_cast<int64_t>(ItemValue(item.ItemId)) * item.ItemCount;
    return exp;
}

bool UnitUtility::CanEquipByLevelUp(int unitId, int requiredLevel)
{
    // The items must give more than what is missing; an equal amount is refused.
    return UserData::Instance()->UserInfo->TeamLevel >= requiredLevel &&
           calcStrengthItemExp() > getRequiredExp(unitId, requiredLevel);
}

// Plans from the dearest kind down, but gives a dear kind only what the cheaper ones together
// can't cover. When the stock is too small the result holds what there is, so a caller can't take
// it as proof that the level is reached.
UnitUtility::Materials UnitUtility::CalcNeededStrengthItems(int unitId, int requiredLevel, const Materials& chosen)
{
    struct Item {
        int id, value, left;
    };
    List<Item> items;
    for (const UserItemParameter& item : UserData::Instance()->ListUpExpItems())
        if (int value = ItemValue(item.ItemId); value > 0)
            items.Add({item.ItemId, value, item.ItemCount - chosen.Get(item.ItemId, 0)});
    if (items.IsEmpty())
        return {};
    // The loops below rely on this order: the kinds before index i are the cheaper ones.
    items.Sort([](const Item& a, const Item& b) { return a.value < b.value; });

    int64_t need = getRequiredExp(unitId, requiredLevel);
    Materials result = chosen;
    // May fall to 0 or below when the choice already suffices; then nothing is added to it.
    need -= ExperienceOf(chosen);

    // Of each kind, from the dearest on, as many as it takes when all cheaper ones are used up.
    for (int i = items.Count() - 1; i >= 0; i--) {
        int64_t missing = need;
        for (int cheaper = 0; cheaper < i; cheaper++)
            missing -= static_cast<int64_t>(items[cheaper].value) * std::max(0, items[cheaper].left);
        const Item& item = items[i];
        // Rounded up, as an item can't be split. For 2500 with five of 1000 and five of 100, the
        // dear kind must cover 2000, which takes two, and the cheap kind the other 500. With three
        // of 100 it must cover 2200 and takes three; need drops to -500 and the cheap ones are
        // skipped.
        int64_t count = std::min<int64_t>((missing + item.value - 1) / item.value, item.left);
        if (missing <= 0 || count <= 0)
            continue;
        result.Set(item.id, result.Get(item.id, 0) + static_cast<int>(count));
        need -= item.value * count;
    }
    return result;
}

static MasterLoveChara& Bonds() { return *MasterDataManager::Instance()->masterLoveChara; }

// The stars are those of the form that the rank names, not of the unit passed in. Ownership is
// asked before OwnUnit is, and without a row for the rank the first test already ends it.
bool UnitUtility::IsLoveRankEnable(int unitId, int loveLevel)
{
    auto bond = Bonds().Get(loveLevel);
    int formId = bond ? GetUnitId(GetCharaId(unitId), bond->unlocked_class) : 0;
    return bond && UserData::Instance()->IsMyUnit(formId) && OwnUnit(formId).UnitRarity >= bond->rarity;
}

bool UnitUtility::IsLoveRankMax(int unitId, int love)
{
    // The first row that asks for more love is the next rank, so this relies on the rows coming in
    // rising order. A unit also counts as finished while that rank is barred to it.
    for (auto bond : Bonds().dictionary())
        if (bond->total_love > love)
            return !IsLoveRankEnable(unitId, bond->love_level);
    return true;
}

int UnitUtility::CalcRemainingLoveRankExp(int unitId, int loveLevel, int love)
{
    // IsLoveRankEnable is true only when the rank has a row, so the row can be read here without
    // another check.
    return IsLoveRankEnable(unitId, loveLevel + 1) ? Bonds().Get(loveLevel + 1)->total_love - love : 0;
}

int UnitUtility::GetUpperLimitLoveRank(int unitId, int rarity)
{
    // The last row that passes sets the limit, which again needs the rows in rising order.
    int highestForm = static_cast<int>(GetMaxClassId(unitId)), limit = 0;
    for (auto bond : Bonds().dictionary())
        if (bond->unlocked_class <= highestForm && bond->rarity <= rarity)
            limit = bond->love_level;
    return limit;
}

float UnitUtility::CalcLoveExpRatio(const TempBeforeUnitLevelData& unit)
{
    return RatioToNextLevel(Bonds(), unit.LoveLevel, unit.LoveExp);
}

int UnitUtility::GetUnitRarityMaxLevel(int unitId)
{
    // Counts rows, whereas GetUnitMaxRarity takes the highest star among them. A unit without rows
    // gets 5 here and 0 there.
    int count = MasterDataManager::Instance()->masterUnitRarity->GetListWithUnitId(unitId).Count();
    return count ? count : 5;
}

int UnitUtility::GetUnitMaxRarity(int unitId)
{
    int rarity = 0;
    for (auto row : MasterDataManager::Instance()->masterUnitRarity->GetListWithUnitId(unitId))
        rarity = std::max(rarity, row->rarity);
    return rarity;
}

int UnitUtility::GetUnitMaxRank(int unitId)
{
    auto promotion = MasterDataManager::Instance()->masterUnitPromotion->GetMaxUnitPromotion(unitId);
    return promotion ? promotion->promotion_level : 0;
}

// The label is set for every type, even when the unit is allowed, so the return value alone
// decides. The setting that belongs to the type must exist.
bool UnitUtility::IsLevelUpperLimitBeyond(ePartyType type, int supportLevel, int playerLevel,
                                          eUnitIconBottomLabel& label)
{
    const InitSettingParameter& settings = *UserData::Instance()->InitSettingParameter;
    int band;
    switch (type) {
    case ePartyType::DUNGEON:
        label = eUnitIconBottomLabel::UPPER_LIMIT_LEVEL_DUNGEON;
        band = settings.DungeonSetting->SupportLvBand;
        break;
    case ePartyType::CLAN_BATTLE:
        label = eUnitIconBottomLabel::UPPER_LIMIT_LEVEL_CLAN_BATTLE;
        band = settings.ClanBattleSetting->SupportLvBand;
        break;
    case ePartyType::TOWER:
    case ePartyType::TOWER_EX_1:
    case ePartyType::TOWER_EX_2:
    case ePartyType::TOWER_EX_3:
        label = eUnitIconBottomLabel::UPPER_LIMIT_LEVEL_TOWER;
        band = settings.TowerSetting->SupportLvBand;
        break;
    default:
        label = eUnitIconBottomLabel::NONE;
        return false;
    }
    // Without any leeway the general label replaces that of the party type.
    if (band == 0 && playerLevel < supportLevel)
        label = eUnitIconBottomLabel::UPPER_LIMIT_LEVEL;
    // A negative band means no limit. With a band of 10, a player of level 100 may borrow up to
    // level 110, and 111 is too much.
    return band >= 0 && playerLevel + band < supportLevel;
}

// Places are numbered on from the first one, so this needs a category's values to follow one
// another without gaps.
static void AddSkills(List<SkillLevelInfo>& list, const List<SkillLevelInfo>& skills, eSkillLocationCategory first)
{
    for (int i = 0; i < skills.Count(); i++)
        list.Add({skills[i].SkillId, skills[i].SkillLevel, static_cast<int>(first) + i});
}

static List<int> IdsOf(const List<SkillLevelInfo>& skills)
{
    List<int> ids;
    for (const SkillLevelInfo& skill : skills)
        ids.Add(skill.SkillId);
    return ids;
}

List<SkillLevelInfo> UnitUtility::createSkillLevelInfoList(int unitId)
{
    const UnitData& unit = OwnUnit(unitId);
    List<SkillLevelInfo> list;
    AddSkills(list, unit.UnionBurst, eSkillLocationCategory::UNION_BURST_SKILL);
    AddSkills(list, unit.MainSkill, eSkillLocationCategory::MAIN_SKILL_1);
    AddSkills(list, unit.ExSkill, eSkillLocationCategory::EX_SKILL_1);
    return list;
}

// Goes by the SlotNumber stored in the unit. The result points into the unit's own list, so a
// change through it changes the unit.
SkillLevelInfo* UnitUtility::SkillAt(UnitData& unit, int place)
{
    for (List<SkillLevelInfo>* skills : {&unit.UnionBurst, &unit.MainSkill, &unit.ExSkill})
        for (SkillLevelInfo& skill : *skills)
            if (skill.SlotNumber == place)
                return &skill;
    return nullptr;
}

List<int> UnitUtility::GetOpenMainSkill(int unitId)
{
    List<int> ids = IdsOf(OwnUnit(unitId).UnionBurst);
    ids.AddRange(IdsOf(OwnUnit(unitId).MainSkill));
    return ids;
}

List<int> UnitUtility::GetOpenExSkill(int unitId) { return IdsOf(OwnUnit(unitId).ExSkill); }

int UnitUtility::GetDefaultActionPatternId(int unitId) { return GetUnitResourceId(unitId) * 100 + 1; }

// The skills that the unit's rank has opened, as far as they aren't planned yet
static void AddOpenSkills(int unitId, List<SkillLevelUpDetail>& plan)
{
    List<SkillLevelInfo> skills = UnitUtility::createSkillLevelInfoList(unitId);
    // Backwards, because CalcMaxSkillLevelup turns the whole list round afterwards; the skills
    // added here then stand in their usual order, ahead of the chosen ones.
    for (int i = skills.Count() - 1; i >= 0; i--) {
        int place = skills[i].SlotNumber;
        auto unlock = MasterDataManager::Instance()->masterUnlockSkillData->Get(place);
        bool isPlanned = false;
        for (const SkillLevelUpDetail& detail : plan)
            isPlanned |= detail.location == place;
        if (unlock && unlock->promotion_level <= UnitUtility::OwnUnit(unitId).PromotionLevel && !isPlanned)
            plan.Add({place, 0, skills[i].SkillLevel});
    }
}

// usedGold must come in with what the chosen steps cost already; it is added to and counts against
// the player's gold. While skill levelling isn't released, the choice comes back as it is.
List<SkillLevelUpDetail> UnitUtility::CalcMaxSkillLevelup(int unitId, int maxLevel, List<SkillLevelUpDetail> chosen,
                                                          int& usedGold)
{
    auto master = MasterDataManager::Instance();
    if (!UserUtil::CheckReleaseContents(eSystemId::UNIT_SKILL_LVUP))
        return chosen;

    AddOpenSkills(unitId, chosen);
    List<SkillLevelUpDetail> plan;
    for (int i = chosen.Count() - 1; i >= 0; i--)
        plan.Add(chosen[i]);

    auto levelOf = [](const SkillLevelUpDetail& skill) { return skill.currentLevel + skill.step; };
    while (!plan.IsEmpty()) {
        int lowest = 0;
        for (int i = 1; i < plan.Count(); i++)
            if (levelOf(plan[i]) < levelOf(plan[lowest]))
                lowest = i;
        auto cost = master->masterSkillCost->Get(levelOf(plan[lowest]) + 1);
        // Stopping at the first failure is enough for the level limit and the end of the cost
        // table, since the others are at least as high. For gold it relies on higher levels not
        // being cheaper.
        if (levelOf(plan[lowest]) >= maxLevel || !cost || UserData::Instance()->TotalGold() - usedGold < cost->cost)
            break;
        usedGold += cost->cost;
        plan[lowest].step++;
    }
    // Skills that got no step were only there to be compared.
    plan.RemoveAll([](const SkillLevelUpDetail& skill) { return skill.step == 0; });
    return plan;
}

List<SkillLimitCounter> UnitUtility::CalcSkillLimitCount(const Dictionary<int, int>& useCounts)
{
    List<SkillLimitCounter> counters;
    for (const auto& [skillId, count] : useCounts)
        if (count != 0)
            counters.Add({skillId, count});
    return counters;
}

void UnitUtility::UpdateSkillLimitCount(List<SkillLimitCounter>& counters, const List<SkillLimitCounter>& reported)
{
    for (const SkillLimitCounter& skill : reported) {
        // Removing the old counter first keeps one per skill; if a report names a skill twice, its
        // last entry stays. Counters that the report doesn't name are kept.
        counters.RemoveAll([&](const SkillLimitCounter& old) { return old.skillId == skill.skillId; });
        counters.Add(skill);
    }
}
