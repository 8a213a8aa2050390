// The rows of the battle settings, which the system settings and the battle's menu both show.
#pragma once

#include "engine/base/Fields.h"

class PartsToggleSetting;

class PartsSettingBattle {
public:
    void Fields(FieldList& list);

    void Init();                       // shows what is stored
    void FixFrameRate(bool isFixed);   // some battles always run at 30 frames a second; the stored rate stays
    void SaveBattleSetting() const;    // what has changed

private:
    struct Row;
    static const Row ROWS[];

    Ref<PartsToggleSetting> partsCutInSetting, partsFpsSetting, partsQuestSetting;
    Ref<PartsToggleSetting> partsClanBattleStartConfirm, partsTowerStartConfirm, partsDungeonStartConfirm;
    bool isFrameRateFixed = false;
};
