// Who speaks at the great moments of a battle, and which line. Groups of units have lines for each other, which are heard now
// and then when all of them are there.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "sound/SoundTables.h"

#include <optional>
#include <set>

class BattleManager;
class UnitCtrl;

struct VoiceGroupIdSet {
    int GroupId = 0, GroupUnitId = 0, UnitId = 0;
};

class BattleVoiceUtility {
public:
    explicit BattleVoiceUtility(BattleManager& battle);

    static void PlayBattleStartVoice(const List<int>& partyUnitIds);   // on the map, before there is a battle
    void PlayWaveStartVoice(UnitCtrl& unit) const;
    void PlayNextStageVoice(bool isLastWave) const;
    static std::optional<eVoiceType> UbResponceVoiceType(int skillIcon);   // how the others answer such a union burst
    void PlayDialogueVoice(eVoiceType voiceType, const UnitCtrl& unit, const List<Ref<UnitCtrl>>& otherUnits);
    void PlayCutinVoice(UnitCtrl& unit);   // over the movie of its union burst, or its motion
    void PlayWinVoice(bool isNomalOnly = false) const;
    void SelectLoseVoiceUnit();   // who speaks for the losers
    void PlayLoseVoice(bool isNomalOnly = false);

    int PlayVoiceUnitId = 0, PlayVoiceIndex = 0;   // of the losers' line, for the lips

private:
    enum class eConditionType { VICTORY, NOMAL, NARROW };

    static List<int> GetEnableSpecialVoiceGroupIdList(const List<int>& unitIds);
    List<VoiceGroupIdSet> getEnableGroupList(const List<int>& unitIds) const;
    List<int> getEnebleGroupIdList(int unitId, const List<int>* present) const;
    static int getGroupUnitIdFromUnitId(int groupId, int unitId);
    static List<Ref<UnitCtrl>> getUnitListIncludedGroup(const List<Ref<UnitCtrl>>& units, int groupUnitId);
    List<Ref<UnitCtrl>> GetAliveUnitList() const;
    eConditionType getWinCondition() const;
    static int getRandomNumber(int min, int max);
    static bool isSelectSpecialVoice();
    int SelectCutinGroup(const UnitCtrl& unit);   // 0: he speaks for himself

    BattleManager& battleManager;
    List<int> voiceGroupIdList;   // those whose units are all there, once groups are heard at all
    std::set<std::tuple<int, int, eVoiceType>> heard;   // who has said what for which group
};
