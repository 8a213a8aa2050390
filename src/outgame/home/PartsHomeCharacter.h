// The favourite character on the home screen: it stands before the place where it lives, or its picture fills the
// background, and it says something. The player turns to the next of his favourites, and taps to hear more.
#pragma once

#include "core/ManagerSingleton.h"
#include "ui/figure/LipSyncPlayer.h"

class FacialCharacter;
class LivingPicture;
class ParticleSystem;
class PartsBackGround;
class PartsCommentPanel;
class PartsPlaceName;
namespace Master {
struct UnitComments;
}

class PartsHomeCharacter final : public Component, private ManagerReferences {
public:
    enum class eIllustMode { SKELETON, STILL, MOVIE };   // it stands there itself, or its picture, which may move

    void FadeOut();   // home is left

    struct CharacterInfo {
        explicit CharacterInfo(int unitId);

        int GetIllustId(eIllustMode mode) const { return mode == eIllustMode::SKELETON ? UnitId : StillId; }
        int GetCommentId(eIllustMode mode) const { return GetIllustId(mode); }   // whose lines it says
        int GetResourceId(eIllustMode mode) const;                               // by which its voices are found
        eIllustMode FirstMode() const;   // as the player has chosen, or by its stars

        int UnitId;
        int StillId;           // the look of its picture
        bool IsRarity3OrMore;
        int SetStillSkin;      // the look that its picture shall have: only 3 has one
    };

    void Init(Action<CharacterInfo> onUpdateCharacter);
    void UpdateParty(bool fadeExec);             // the favourites are others now; shows the first one
    void OnClickUpdateCharacter(int addIndex);   // 1: the next one
    void ChangeIllustMode();                     // from the figure to the picture, and back
    void UpdateCommentAndIndexByTimer();         // the next line
    void PlayVoice();
    void SetAddIgnoreRemoveCueSheet();           // its voices stay while the screen changes
    void ChangeRotateMode(bool isRotate);        // it fits the screen upright, or turned by 90 degrees
    void StartPlaceNameAnimation();
    void OnFinishView();

    Ref<PartsCommentPanel> CommentPanel() const { return partsCommentPanel; }
    Ref<PartsPlaceName> PlacePlate() const { return placePlate; }
    int nowSelectUnitId() const { return charaInfoList.IsEmpty() ? 0 : Selected().UnitId; }
    int NowSelectCharaIllustId() const { return charaInfoList.IsEmpty() ? 0 : Selected().GetIllustId(illustMode); }

    void Fields(FieldList& list) override;

private:
    const CharacterInfo& Selected() const { return charaInfoList[nowCharaIndex]; }
    Routine StepCharacter(int addIndex);
    void updateCharacter(bool fadeExec, bool playChangeParticle);
    Routine ShowStill(int stillId, bool fadeExec, bool playChangeParticle);
    Routine ShowFigure(int unitId, bool fadeExec, bool playChangeParticle);
    void ShowMovie(int stillId, bool fadeExec, bool playChangeParticle);
    Routine HideBlack(int illustId);
    void HideFigure() const;
    void TurnFigure(bool isRotate);
    void ShowContent(bool fadeExec, bool playChangeParticle);
    void Breathe(bool alive) const;

    // What it says: HomeCharacterLines.cpp
    void initSelectCommenIndex();
    Routine StepComment();
    void updateCommentContents(bool playVoice);
    void playCharacterLipSync();
    void StopCharacterLipsync();

    Ref<FacialCharacter> facialCharacter;
    Ref<PartsCommentPanel> partsCommentPanel;
    Ref<ParticleSystem> changeParticle;
    Ref<PartsPlaceName> placePlate;   // of figures: pictures show where they are

    List<CharacterInfo> charaInfoList;   // the favourites, in their order
    int nowCharaIndex = 0;
    eIllustMode illustMode = eIllustMode::STILL;
    List<Ref<const Master::UnitComments>> commentDataList;
    int commentIndex = 0;
    Action<CharacterInfo> onUpdateCharacterCallback;
    Ref<PartsBackGround> partsBackground;
    LipSyncPlayer lipSync;
    Vector3 backupCharaPosBeforeRotation;
};
