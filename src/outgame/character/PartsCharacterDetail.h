// Who a character is, whether the player has it or not: its picture, what it can do at its best, and how it sounds.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/GachaInfo.h"
#include "data/UnitData.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"

class CustomUIButton;
class CustomUILabel;
class PartsPositionPlate;
class PartsStarControl;
class UISprite;
class UITexture;
struct AudioPlayback;

class CharaDetailUnitSkillInfo final : public Component {
public:
    void SetSkillData(const SkillLevelInfo& skillInfo, int slotIndex);
    // All of a unit's, which needn't be the player's; the places go by PartsCharacterDetail::eSkillType.
    static void ShowSkills(const List<Ref<CharaDetailUnitSkillInfo>>& places, Shared<UnitData> unit);
    Ref<CustomUIButton> IconButton() const { return iconButton; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> iconButton;
    Ref<UITexture> skillIcon;
    Ref<UISprite> skillTypeIcon;
};

class PartsCharacterDetail final : public Component, protected ManagerReferences {
public:
    NAMED_ENUM_IN_CLASS(eSkillType, UNION_BURST, MAIN_SKILL_1, MAIN_SKILL_2, EX_SKILL)

    // The callback learns the cue sheet of each voice that plays, to give it back. The trial story is the first one.
    void SetData(Shared<UnitData> unitData, bool trialStoryEnable, Action<const std::string&> cueSheetName);

    // With her two looks, for a screen that has something to do before she speaks
    void SetData(Shared<UnitData> unitData, Action<const std::string&> cueSheetName, Action<> playBeforeVoice);

    // The forms of a character take turns. The picture has the look of so many stars, or of its own for 0; whoever shows
    // this learns of each change: the character, and the look.
    void SetData(const List<RecommendUnit>& forms, Action<const std::string&> cueSheetName, int thumbnailRarity,
                 Action<int, int> onSwitchThumbnail);

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void ShowUnit(Shared<UnitData> unitData);
    void SetThumbnail(int rarity);
    void onClickSwitchThumbnail();
    void onClickClassChange();
    void setUnitData(const UnitData& unit);
    void onClickVoice();
    void OnVoice(AudioPlayback playback, int nextIndex);
    void onClickTrialStoryButton();

    Ref<CustomUIButton> switchThumbnailButton, classChangeButton;
    Ref<CustomUILabel> unitNameLabel, characterVoiceNameLabel;
    Ref<PartsPositionPlate> unitPositionPlate;
    Ref<PartsStarControl> rarityStars;
    Ref<CustomUIButton> trialStoryViewingButton, playCharacterVoiceButton;
    Ref<UITexture> thumbUnitProfileTexture;
    Ref<CustomUILabel> alertLabel;
    Ref<CustomUILabel> hpLabel, atkLabel, matLabel, defLabel, mdefLabel;
    Ref<CustomUILabel> serifuLabel;
    List<Ref<CharaDetailUnitSkillInfo>> skillInfos;   // by eSkillType

    Shared<UnitData> unitDataOne;
    Action<const std::string&> cueSheetNameCallback;
    Action<> playBeforeVoiceCallback;
    int playVoiceIndex = 0;
    List<RecommendUnit> recommendUnitData;   // the forms; empty when it is a single unit
    int selectClassIndex = 0;
    int currentDispRarity = 0;
    Action<int, int> switchThumbnail;
};
