// The place where a story plays: the story's own screen, or the dialog in which the tutorial tells its stories. Both have
// five characters, a large figure beside the text for whoever speaks, and a window with the text. The commands of the
// scripts act on either.
#pragma once

#include "engine/base/Callback.h"
#include "ui/figure/StoryLipSyncData.h"

class Component;
class CustomUILabel;
class SceneObject;
class StillCharacter;
class StoryCharacter;
class StoryMask;
class StoryPlayer;
class UIPanel;
class UIShake;
class UiSkeletonController;
enum class eSkeletonCharacterAnimeId : int;

class StoryStage {
public:
    virtual StoryPlayer& Player() const = 0;   // who plays here
    virtual Component& Host() = 0;             // for routines and timers that end with the scene
    virtual int CommandTimeScale() const { return 1; }   // how much faster everything goes while the reader hurries

    Ref<CustomUILabel> NameLabel() const { return nameLabel; }
    Ref<CustomUILabel> TextLabel() const { return textLabel; }
    Ref<CustomUILabel> DoubleLabel() const { return doubleLabel; }
    Ref<SceneObject> ParticleEffectObj() const { return particleEffectObj; }
    Ref<StoryMask> StoryFadeLayer() const { return storyFadeLayer; }
    void SetDoubleLabelVisible(bool visible);

    // The characters, by place (see AdvDefine::CHARACTER_POS_ARRAY) or by name: the id of the unit that one shows. Null
    // and -1 when there is none.
    Ref<StoryCharacter> GetCharacterWithPos(std::string_view position) const;
    Ref<StoryCharacter> GetCharacterWithName(std::string_view name) const;
    int GetCharacterWithIndex(std::string_view unitId) const;
    List<Ref<StoryCharacter>> GetActiveCharacter(bool isAllCharacter) const;   // those that can be seen, or all five
    void SwapCharacterInArray(const std::string& position0, const std::string& position1);
    void SetCharacterSoftClipMask();

    // The large figure. It comes invisible; unit 0 stands for none.
    void DrawTalkUnit(int talkUnitID, bool isEyeClose);
    void FadeInTalkUnit();
    void FadeOutTalkUnit(float fadeTime);
    void FadeWaitTalkUnit() { FadeOutTalkUnit(0); }
    void ChangeBustUpFaceSkeleton(int faceId);
    void DeleteBustUp();
    Ref<UiSkeletonController> BustUpSkeleton() const { return bustUpSkeleton; }

    // Mouths that move with the voice. Without ids everybody speaks who can be seen.
    void SkeletonLipSync(const List<StoryLipSyncDataDetail>& details, int targetUnitId, bool isEnable);
    void MultiLipSync(const List<StoryLipSyncDataDetail>& details, const List<int>& talkUnitIdList);
    void StoryCharacterEndTalkAnimation();
    void StoryCharacterSkeletonEyeAction(bool isEyeOpen);       // of whoever speaks
    void StoryCharacterSkeletonMouthAction(bool isMouthOpen);
    bool IsPlayLipsync() const { return isPlayLipsync; }

    // The window for who speaks. Some stages also mark the speaker.
    virtual void ChangeTextFrameSprite(int windowType, int posIndex) = 0;   // -1: nobody of the five
    virtual void DispSpeechOption(int /*talkUnitId*/) {}

    void ShakeText(Action<> callback);
    virtual void ShakeScreen(Action<> callback) = 0;
    virtual void StopShake() = 0;

protected:
    ~StoryStage() = default;

    void playLipsync();   // every frame

    // Figures in a still speak in place of the characters.
    virtual const Dictionary<int, StillCharacter>* StillCharacters() const { return nullptr; }

    List<Ref<StoryCharacter>> storyCharacters;
    Ref<UIPanel> bustUpSoftClipPanel;   // holds the large figure, and cuts it off
    Ref<UIShake> shakeTextFrame;
    Ref<CustomUILabel> nameLabel, textLabel;
    Ref<CustomUILabel> doubleLabel;     // the same text once more, beside itself
    Ref<SceneObject> particleEffectObj;
    Ref<StoryMask> storyFadeLayer;

private:
    struct Speaker {
        Ref<UiSkeletonController> skeleton;
        bool opensEyes;
    };

    Ref<UiSkeletonController> FindSpeaker(int unitId, bool& isEyeClose) const;
    void Begin(const List<StoryLipSyncDataDetail>& details);
    void ShowLipsyncState();
    void Speak(const Ref<UiSkeletonController>& skeleton, bool isTalking, bool isMouthMoving);
    void EndTalkAnimation(const Ref<UiSkeletonController>& skeleton);
    void OpenEyes(const Ref<UiSkeletonController>& skeleton, bool isOpen);

    Ref<UiSkeletonController> bustUpSkeleton;

    Ref<UiSkeletonController> lipSyncTargetSkeleton;   // who speaks alone, or did last
    List<Speaker> multiLispSyncList;                   // who speak together
    List<StoryLipSyncDataDetail> lipSyncDetails;
    int lipSyncIndex = 0;
    float lipsyncAnimationTime = 0, lipsyncPlayingTime = 0;
    bool isPlayLipsync = false;
    bool isLipsyncEnable = false;
    bool isForceEyeClose = false;   // whoever speaks keeps the eyes closed
};
