// The favourite character on the home screen: its picture fills the background, and it says something. The player turns
// to the next of his favourites, and taps to hear more.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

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
    struct CharacterInfo {
        explicit CharacterInfo(int unitId);

        int UnitId;
        int StillId;            // the look of its picture
        bool IsRarity3OrMore;   // the others will stand here as figures; so far they have their pictures, too
    };

    void Init(Action<CharacterInfo> onUpdateCharacter);
    void UpdateParty(bool fadeExec);             // the favourites are others now; shows the first one
    void OnClickUpdateCharacter(int addIndex);   // 1: the next one
    void UpdateCommentAndIndexByTimer();         // the next line
    void PlayVoice();
    void ChangeRotateMode(bool isRotate);   // its picture fits the screen upright, or turned by 90 degrees
    void StartPlaceNameAnimation();
    void OnFinishView();

    Ref<PartsCommentPanel> CommentPanel() const { return partsCommentPanel; }
    Ref<PartsPlaceName> PlacePlate() const { return placePlate; }
    int nowSelectUnitId() const { return charaInfoList.IsEmpty() ? 0 : charaInfoList[nowCharaIndex].UnitId; }

    void Fields(FieldList& list) override;

private:
    Routine StepCharacter(int addIndex);
    void updateCharacter(bool fadeExec, bool playChangeParticle);
    Routine ShowStill(CharacterInfo info, bool fadeExec, bool playChangeParticle);
    void Breathe(bool alive) const;

    // What it says: HomeCharacterLines.cpp
    void initSelectCommenIndex();
    Routine StepComment();
    void updateCommentContents(bool playVoice);

    Ref<PartsCommentPanel> partsCommentPanel;
    Ref<ParticleSystem> changeParticle;
    Ref<PartsPlaceName> placePlate;   // of figures: pictures show where they are

    List<CharacterInfo> charaInfoList;   // the favourites, in their order
    int nowCharaIndex = 0;
    List<Ref<const Master::UnitComments>> commentDataList;
    int commentIndex = 0;
    Action<CharacterInfo> onUpdateCharacterCallback;
    Ref<PartsBackGround> partsBackground;
};
