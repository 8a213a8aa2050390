// The navigator: a character at the edge of the screen who says something that belongs there, in a speech bubble and
// with its voice. Who speaks and what is chosen by ViewBackgroundController.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "sound/AudioPlayback.h"
#include "story/script/StoryLipSyncData.h"
#include "ui/screen/eNaviComment.h"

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
    void Load(Ref<const Master::NaviComment> comment);   // null: nobody is there
    void Unload();                                       // unless he stays on the next screen
    void SlideIn();
    void SlideOut();
    void Hide(bool hide);
    void SetScale(float scale);
    void SetGlobalPosition(Vector3 position);
    void AddLocalPositionY(float addY);
    void SetEnableAnchor(bool enable);                   // off: others put him somewhere

    AudioPlayback PlayVoice(eViewId view);               // of the screen's comment; an error where he has none
    void StopLipsync() { stopLipsyncData(); }

    int UnitId() const { return unitId; }
    eComment WhereType() const { return whereType; }
    bool IsStaying() const { return isStaying; }

    void Fields(FieldList& list) override;

private:
    void SetUpFigure(int unitId);
    void ShowVoiceButton();
    void loadLipsync(eViewId view, int cueIndex, int mainId);
    void playLipsync();
    Routine MoveMouth();
    void stopLipsyncData();
    void startFaceChange();
    Routine ChangeFaceLater(float seconds, int face);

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
    eResourceId loadLipsyncId{};   // what is loaded, with its index
    int loadLipsyncIndex = 0;
    StoryLipSyncData entryLipsyncData;
    int playLipsyncIndex = 0;
    Routine mouth, face;
};
