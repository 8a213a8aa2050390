#include "modes/battle/BattleFile.h"

#include "battle/unit/CreateUnitParameter.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/base/Format.h"
#include "engine/base/Lines.h"
#include "engine/base/Text.h"

static int NumberIn(const std::string& word)
{
    if (auto number = ParseInt(word))
        return *number;
    throw BattleFileError("'" + word + "' is no number");
}

static List<SkillLevelInfo> Levels(const List<int>& skills, int level)
{
    List<SkillLevelInfo> levels;
    for (int skill : skills)
        levels.Add({.SkillId = skill, .SkillLevel = skill == 0 ? 0 : level});
    return levels;
}

// The `name=5` of a line, from its third word on; a name may be any of these.
static void ReadValues(const Line& line, const Dictionary<std::string, int*>& values, const char* help)
{
    for (size_t i = 2; i < line.words.size(); i++) {
        const std::string& word = line.words[i];
        size_t equals = std::min(word.find('='), word.size());
        std::string name = word.substr(0, equals);
        int value = NumberIn(word.substr(std::min(equals + 1, word.size())));
        if (!values.ContainsKey(name))
            throw BattleFileError(Format("{0}, but no '{1}'", help, name));
        *values[name] = value;
    }
}

static UnionBurstTap ReadTap(const Line& line)
{
    UnionBurstTap tap;
    int step = 0, wave = 1;
    tap.unitId = line.words.size() > 1 ? NumberIn(line.words[1]) : 0;
    ReadValues(line, {{"step", &step}, {"wave", &wave}}, "a tap has step and wave");
    tap.frame = (wave - 1) * BattleDefine::CHANGE_WAVE_FRAME_NUM + step;
    return tap;
}

static Shared<UnitParameter> ReadUnit(const Line& line)
{
    auto master = MasterDataManager::Instance();
    auto unit = MakeShared<UnitData>();
    unit->Id = line.words.size() > 1 ? NumberIn(line.words[1]) : 0;
    auto skills = master->masterUnitSkillData->Get(unit->Id);
    if (!skills || !master->masterUnitData->Get(unit->Id))
        throw BattleFileError(Format("nobody knows the unit {0}", unit->Id));
    unit->UnitLevel = unit->UnitRarity = unit->PromotionLevel = 1;
    ReadValues(line, {{"level", &unit->UnitLevel}, {"rarity", &unit->UnitRarity}, {"rank", &unit->PromotionLevel}},
               "a unit has level, rarity and rank");
    unit->UnionBurst = Levels(skills->UnionBurstIds(), unit->UnitLevel);
    unit->MainSkill = Levels(skills->MainSkillIds, unit->UnitLevel);
    unit->ExSkill = Levels(skills->ExSkillIds, unit->UnitLevel);
    return MakeShared<UnitParameter>(unit);
}

static void AddQuest(BattleStage& stage, int questId)
{
    auto master = MasterDataManager::Instance();
    auto quest = master->masterQuestData->Get(questId);
    if (!quest)
        throw BattleFileError(Format("nobody knows the quest {0}", questId));
    stage.BattleTimeLimit = static_cast<float>(quest->limit_time);
    for (int group : quest->wave_group_id) {
        auto forms = master->masterWaveGroupData->GetWaveGroup(group);
        if (forms.IsEmpty())
            continue;
        List<Shared<UnitParameter>> enemies;
        for (int enemy : forms[0]->enemy_id)
            if (enemy != 0)
                enemies.Add(UnitUtility::CreateUnitParameterFromEnemyParameter(enemy));
        stage.CurrentBattleWaves.Add(enemies);
    }
}

BattleOpening ReadBattle(const std::string& text)
{
    BattleOpening opening;
    opening.stage = MakeShared<BattleStage>();
    BattleStage& stage = *opening.stage;
    stage.BattleTimeLimit = 90;
    auto fail = [](int line, const std::string& problem) {
        throw BattleFileError("line " + std::to_string(line) + ": " + problem);
    };
    for (const Line& line : ReadLines(text, fail)) {
        try {
            const std::string& what = line.words[0];
            if (what == "unit") {
                opening.party.Add(ReadUnit(line));
            } else if (what == "tap") {
                opening.taps.Add(ReadTap(line));
            } else if (what == "auto") {
                opening.isAuto = true;
            } else if (what == "wave") {
                List<Shared<UnitParameter>> enemies;
                for (size_t i = 1; i < line.words.size(); i++)
                    enemies.Add(UnitUtility::CreateUnitParameterFromEnemyParameter(NumberIn(line.words[i])));
                stage.CurrentBattleWaves.Add(enemies);
            } else if (line.words.size() != 2) {
                throw BattleFileError("'" + what + "' takes one number");
            } else if (what == "seed") {
                stage.Seed = NumberIn(line.words[1]);
            } else if (what == "limit") {
                stage.BattleTimeLimit = static_cast<float>(NumberIn(line.words[1]));
            } else if (what == "quest") {
                AddQuest(stage, NumberIn(line.words[1]));
            } else {
                throw BattleFileError("there is no '" + what + "'; there are seed, limit, unit, wave, quest, auto and tap");
            }
        } catch (const std::exception& error) {   // the master data may lack what it names
            fail(line.number, error.what());
        }
    }
    return opening;
}
