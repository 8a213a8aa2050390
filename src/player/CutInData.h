// Whose cut-in presentations have been played, for players who want to see each only once a day.
#pragma once

#include "engine/base/Fields.h"

enum class ePlaybackType : int { EVERY_TIME, NONE, ONCE_A_DAY, INVALID_VALUE = -1 };

class CutInData {
public:
    void Fields(FieldList& list);

    void AddCharaIdPlayedCutIn(int charaId) { CutInPlayedCharaList.Add(charaId); }
    void ClearCutInPlayedCharaList() { CutInPlayedCharaList.Clear(); }
    bool IsCutInPlayedChara(int unitId) const;

    ePlaybackType PlaybackType = ePlaybackType::EVERY_TIME;

private:
    List<int> CutInPlayedCharaList;
};
