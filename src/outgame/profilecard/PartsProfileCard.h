// A profile card: a picture with a character on it, and labels. Which piece shows what is up to the kind of card.
#pragma once

#include "engine/base/Fields.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class FacialCharacter;
class ProfileSetting;
class UITexture;
enum class eResourceId : int;

class PartsProfileCard : public Component {
public:
    NAMED_ENUM_IN_CLASS(eLabelKind, PLAYER_NAME, PLAYER_LV, TOTAL_POWER, PLAYER_ID, CLAN_BATTLE_RECORD_MONTH,
                        CLAN_BATTLE_RECORD, BATTLE_ARENA_RECORD, VESSA_ARENA_RECORD, TOWER_FLOOR, TOWER_EX_QUEST,
                        COMMENT)

    virtual void Initialize(const ProfileSetting& setting) = 0;
    virtual void Setting(const ProfileSetting& setting) = 0;   // draws what differs from before
    void SetBlinking(bool on);                                 // not while a picture is taken

    void Fields(FieldList& list) override;

protected:
    // A hidden value leaves a hyphen. -1 stands for no value: the label stays as it is.
    void setLabel(eLabelKind kind, int param, bool disp);
    void setLabel(eLabelKind kind, const std::string& text, bool disp);
    void ShowDesign(int baseId, eResourceId background, eResourceId frame);
    void ShowCharacter(const ProfileSetting& setting);
    void OnDestroy() override;

    Ref<UITexture> frameTexture;          // behind the character
    Ref<UITexture> previewFrameTexture;   // and in front of it
    Ref<FacialCharacter> facialCharacter;
    Ref<UITexture> stillTexture;              // in its place
    List<Ref<CustomUILabel>> profileLabels;   // by eLabelKind; the first one is the name
    List<Ref<CustomUILabel>> captions;
    Ref<SceneObject> figureSide, textSide;    // move with the design

private:
    void ComeAlive(int unitId);
};
