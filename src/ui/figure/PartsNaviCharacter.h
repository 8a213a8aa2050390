// The navigator: a character at the edge of the screen who says something that belongs there, in a speech bubble and
// with its voice. ViewBackgroundController finds out who speaks, and what.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/eNaviComment.h"
#include "sound/AudioPlayback.h"
#include "ui/figure/LipSyncPlayer.h"

class CustomUIButton;
class FacialCharacter;
class PartsNaviCharacterCommentPanel;
class UIAnchor;
enum class eResourceId : int;
enum class eViewId : int;
namespace Master {
struct NaviComment;
}

class PartsNaviCharacter final : public Component, private ManagerReferences {
public:
    using eComment = eNaviComment;

    void Init();
    void Load(Ref<const Master::NaviComment> comment);   // null: nobody is there. Whoever stays goes on as he is.
    void Unload();                                       // unless he stays on the next screen
    void SlideIn();
    void SlideOut();
    void Hide(bool hide);
    void SetScale(float scale);
    void SetGlobalPosition(Vector3 position);
    void AddLocalPositionY(float addY);
    void SetEnableAnchor(bool enable);   // off: he is put somewhere by position

    AudioPlayback PlayVoice(eViewId view);   // an error where he has nothing to say
    void StopLipsync() { stopLipsyncData(); }

    int UnitId() const { return unitId; }
    eComment WhereType() const { return whereType; }
    bool IsStaying() const { return isStaying; }

    void Fields(FieldList& list) override;

private:
    void ShowComment();
    void loadLipsync(eResourceId id, int index, const std::string& voiceName);
    void stopLipsyncData();

    Ref<SceneObject> mainObject;
    Ref<FacialCharacter> facialCharacter;
    Ref<PartsNaviCharacterCommentPanel> commentPanel;
    Ref<CustomUIButton> voicePlayButton;   // in place of a bubble
    Ref<UIAnchor> anchor;

    int unitId = 0;
    eComment whereType{};
    bool isStaying = false, isHide = false;
    bool isEnabledVoicePlayButton = false;
    Ref<const Master::NaviComment> commentData;
    eResourceId loadLipsyncId{};   // of the line that is heard
    int loadLipsyncIndex = 0;
    std::string lipsyncVoice;
    LipSyncPlayer lipSync;
};
