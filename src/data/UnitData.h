// A unit as it stands now: the player's own, another player's, an enemy or a summoned one. The server tells how far it
// has grown; its status follows from the master data (UnitStatus.h).
#pragma once

#include "data/StatusParam.h"
#include "data/eParamType.h"

struct UnitDataForView;

// The rank. The server may know higher ones.
NAMED_ENUM(ePromotionLevel,
    INVALID_VALUE = -1, Bronze = 1, Copper1, Copper2, Silver1, Silver2, Silver3, Gold1, Gold2, Gold3, Gold4, Purple1,
    Purple2, Purple3, Purple4)

// The place of a skill
NAMED_ENUM(eSkillLocationCategory,
    INVALID_VALUE = -1, NO_SKILLSLOT, UNION_BURST_SKILL = 101, MAIN_SKILL_1 = 201, MAIN_SKILL_2, EX_SKILL_1 = 301,
    EX_SKILL_2, EX_SKILL_3, FREE_SKILL_1 = 401, FREE_SKILL_2, FREE_SKILL_3)

struct SkillLevelInfo {
    void Fields(FieldList& list);

    int SkillId = 0;
    int SkillLevel = 0;
    int SlotNumber = 0;   // an eSkillLocationCategory
};

// A place for equipment, and what belongs there
struct EquipSlot {
    void Fields(FieldList& list);

    int Id = 0;
    bool IsSlot = false;   // it is worn
    int EnhancementLevel = 0;
    int EnhancementPt = 0;
    int Rank = 0;     // of unique equipment
    int Status = 0;   // a UnitDefine::UnitEquipmentStatus, see UpdateUnitEquipmentSlot
};

// The looks that the player has chosen; 0: none
struct SkinData {
    void Fields(FieldList& list);

    int IconSkinId = 0;
    int SdSkinId = 0;   // in battle
    int StillSkinId = 0;
    int MotionId = 0;
};

struct UnitParam {
    StatusParam BaseParam;   // from level, stars and rank
    StatusParam EquipParam;
};

struct UnitData {
    void Fields(FieldList& list);

    int Id = 0;            // from 1000000 on it is an enemy's
    int64_t GetTime = 0;   // when the player got it
    int StartRarety = 0;   // stars
    int UnitRarity = 0;
    int UnitLevel = 0;
    int UnitExp = 0;
    int PromotionLevel = -1;   // an ePromotionLevel
    List<SkillLevelInfo> UnionBurst, MainSkill, ExSkill, FreeSkill;
    List<::EquipSlot> EquipSlot;   // of the present rank
    List<::EquipSlot> UniqueEquipSlot;
    Shared<::UnitParam> UnitParam;         // empty until it has been worked out
    Shared<StatusParamShort> BonusParam;   // from stories; may be empty
    int ResistStatusId = 0;
    int Power = -1;   // -1: not known yet
    Shared<::SkinData> SkinData;   // may be empty
    int IdentifyNum = 0;           // tells units with the same id apart that keep their HP from battle to battle

    // Its status: 0 until it has been worked out
    int64_t GetTotalParam(eParamType type) const;
    int64_t TotalHp() const { return GetTotalParam(eParamType::HP); }
    int TotalAtk() const { return Total(eParamType::ATK); }
    int TotalDef() const { return Total(eParamType::DEF); }
    int TotalMagicAtk() const { return Total(eParamType::MAGIC_ATK); }
    int TotalMagicDef() const { return Total(eParamType::MAGIC_DEF); }
    int TotalCritical() const { return Total(eParamType::PHYSICAL_CRITICAL); }
    int TotalMagicCritical() const { return Total(eParamType::MAGIC_CRITICAL); }
    int TotalWaveHpRecovery() const { return Total(eParamType::WAVE_HP_RECOVERY); }
    int TotalWaveEnergyRecovery() const { return Total(eParamType::WAVE_ENERGY_RECOVERY); }
    int TotalHpRecoveryRate() const { return Total(eParamType::HP_RECOVERY_RATE); }
    int TotalPhysicalPenetrate() const { return Total(eParamType::PHYSICAL_PENETRATE); }
    int TotalMagicPenetrate() const { return Total(eParamType::MAGIC_PENETRATE); }
    int TotalLifeSteal() const { return Total(eParamType::LIFE_STEAL); }
    int TotalDodge() const { return Total(eParamType::DODGE); }
    int TotalEnergyRecoveryRate() const { return Total(eParamType::ENERGY_RECOVERY_RATE); }
    int TotalEnergyReduceRate() const { return Total(eParamType::ENERGY_REDUCE_RATE); }
    int TotalAccuracy() const { return Total(eParamType::ACCURACY); }

    Shared<UnitDataForView> CreateUnitDataForView() const;
    Shared<UnitData> CreateRarityUpUnitDataForView(int nextRarity) const;   // as it would be with these stars
    void UpdateSkinData(const ::SkinData& source) { SkinData = MakeShared<::SkinData>(source); }

private:
    int Total(eParamType type) const { return static_cast<int>(GetTotalParam(type)); }
};
