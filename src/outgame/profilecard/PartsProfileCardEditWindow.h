// Where the player designs his card, or a leader that of his clan. He changes a copy of it, and the screen shows each change
// at once; saving sends the copy to the server.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/profilecard/ProfileSetting.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemContent;
class PartsToggleSetting;
class TabObject;
class UITable;
class UITexture;
class UnitIcon;

class PartsProfileCardEditWindow final : public Component {
public:
    void InitializeSetting(const ProfileSetting& setting, Action<> callbackChange);   // as it is stored
    const ProfileSetting& CurrentSetting() const { return *currentSetting; }
    bool IsRevertButtonEnabled() const;   // something isn't saved

    void SetOnClickFullDisplay(Action<> callback) { fullDisplayAction = std::move(callback); }
    void SetOnClickRevert(Action<bool> callback) { revertAction = std::move(callback); }   // whether to say so
    void SetOnClickSave(Action<const ProfileSetting&> callback) { saveAction = std::move(callback); }

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;
    void OnDisable() override;

    void BindButtons();
    void BindEmblem();
    void BindRequirement();
    void onClickTab(int tab);
    void ShowThumbnail(int baseId);
    void ShowCharacter(int unitId);
    void setEmblem(int emblemId);
    void ShowComment(const std::string& comment);
    void ShowRequirement(const std::string& text);
    void OnCharacterChosen(int unitId);
    void Save();
    void OnSaved();

    bool IsClan = false;
    Ref<TabObject> tabObject;
    List<Ref<SceneObject>> tabLinkageObject;   // a page for each tab
    Ref<UITable> layoutTable;
    Ref<UITexture> baseTexture;
    Ref<SceneObject> charaIconParent;
    Ref<SceneObject> emblemParent;   // only the player has one
    Ref<SceneObject> raritySelect;   // only who has stars enough has a picture
    Ref<PartsToggleSetting> stateChara;
    List<Ref<PartsToggleSetting>> radioButtons;   // by ProfileSetting::eDisplay
    Ref<CustomUILabel> commentLabel;
    Ref<CustomUILabel> requireLabel;   // only a clan has some
    Ref<CustomUIButton> baseButton, charaButton, emblemButton, commentButton, requireButton, fullDisplayButton,
        revertButton, saveButton;

    Ref<UnitIcon> unitIcon;
    Ref<PartsEmblemContent> emblemContent;
    Shared<ProfileSetting> currentSetting, baseSetting;   // as he has it now, and as it is stored
    List<int> releaseEmblemIdList;
    bool callbackSwitchAction = false;   // something has changed since the last frame
    Action<> fullDisplayAction, switchDisplayStatus;
    Action<bool> revertAction;
    Action<const ProfileSetting&> saveAction;
};
