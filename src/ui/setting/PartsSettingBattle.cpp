/*
 * Ties the toggle rows of the battle settings to their saved values through one table. Init reads
 * each value into its row, taps change only the rows, and SaveBattleSetting writes back those that
 * differ. A row missing from ROWS would be neither filled nor stored. While the frame rate is
 * fixed, its row is left out of saving.
 */
#include "ui/setting/PartsSettingBattle.h"

#include "data/SystemSettingDefine.h"
#include "ui/setting/PartsToggleSetting.h"
#include "ui/setting/StoredChoice.h"

FIELDS(PartsSettingBattle, partsCutInSetting, partsFpsSetting, partsQuestSetting, partsClanBattleStartConfirm,
       partsTowerStartConfirm, partsDungeonStartConfirm)

using Save = SaveDataManager;

// The order of the buttons in the row: index 0 is 60, index 1 is 30.
enum eTypeFpsSetting : int { FPS_60, FPS_30 };

// Any stored rate but 60 shows as 30. A stored 45 reads as index 1 and stays 45 until the player
// takes 60, because an unchanged index isn't written.
static constexpr StoredChoice FRAME_RATE{
    [](const Save& save) -> int { return save.BattleFrameRate() == 60 ? FPS_60 : FPS_30; },
    [](Save& save, int index) { save.SetBattleFrameRate(index == FPS_60 ? 60 : 30); },
};

// Whether the next battle takes over what the last one ended with, which stays as it is.
static constexpr StoredChoice AUTO_SPEED{
    [](const Save& save) { return static_cast<int>(save.AutoSpeedSetting().ButtonState); },
    [](Save& save, int index) {
        // Only ButtonState is replaced in the copy, so the other members go back as they were.
        AutoSpeedSetting setting = save.AutoSpeedSetting();
        setting.ButtonState = static_cast<SystemSettingDefine::eTypeButtonState>(index);
        save.SetAutoSpeedSetting(setting);
    },
};

struct PartsSettingBattle::Row {
    // A pointer to a member, so that one static table serves every object of the class.
    Ref<PartsToggleSetting> PartsSettingBattle::* toggle;
    StoredChoice choice;
};

const PartsSettingBattle::Row PartsSettingBattle::ROWS[] = {
    {&PartsSettingBattle::partsCutInSetting, PLACE<&Save::CutInPlaybackType, &Save::SetCutInPlaybackType>},
    {&PartsSettingBattle::partsFpsSetting, FRAME_RATE},
    {&PartsSettingBattle::partsQuestSetting, AUTO_SPEED},
    {&PartsSettingBattle::partsDungeonStartConfirm, PLACE<&Save::DungeonStartConfirm, &Save::SetDungeonStartConfirm>},
    {&PartsSettingBattle::partsClanBattleStartConfirm,
     PLACE<&Save::ClanBattleStartConfirm, &Save::SetClanBattleStartConfirm>},
    {&PartsSettingBattle::partsTowerStartConfirm, PLACE<&Save::TowerStartConfirm, &Save::SetTowerStartConfirm>},
};

void PartsSettingBattle::Init()
{
    for (const auto& [toggle, choice] : ROWS)
        (this->*toggle)->InitParam(choice.Read(*Save::Instance()));
}

void PartsSettingBattle::FixFrameRate(bool isFixed)
{
    isFrameRateFixed = isFixed;
    partsFpsSetting->SetAllButtonEnable(!isFixed);
    // Lifting the lock doesn't bring back the stored choice; only Init does.
    if (isFixed)
        partsFpsSetting->SelectToggle(FPS_30);
}

void PartsSettingBattle::SaveBattleSetting() const
{
    Save& save = *Save::Instance();
    for (const auto& [toggle, choice] : ROWS) {
        int selected = (this->*toggle)->Selected();
        // With 60 stored and the locked row at 30, the selected 1 differs from the read 0. Without
        // this check, closing an arena's dialog would store 30.
        bool isFixed = isFrameRateFixed && toggle == &PartsSettingBattle::partsFpsSetting;
        if (!isFixed && selected != choice.Read(save))
            choice.Store(save, selected);
    }
}
