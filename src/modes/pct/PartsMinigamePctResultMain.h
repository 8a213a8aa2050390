// The page of a round's result: the cake, how well the taps were, stars for what went really well, and what the one
// who has baked says to it. Its animation calls for the stars and for the points that they add.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class Animator;
class AnimatorFunction;
class CustomUIButton;
class CustomUILabel;
class PartsNaviCharacter;
class UIPanel;
class UITexture;
struct PctFinishReceiveParam;
struct PctGradeInfo;
namespace Master {
struct NaviComment;
}

class PartsMinigamePctResultMain final : public Component, private ManagerReferences {
public:
    void Initialize(int point, const PctFinishReceiveParam& receiveParam, int maxCombo,
                    const List<PctGradeInfo>& gradeInfoList, int cakeLevel);
    void SetDepth(int depth);   // of the page; what lies on it comes before it
    void Show(const Action<>& onToldAll);   // once

    void Fields(FieldList& list) override;

private:
    void CreateStars(const PctFinishReceiveParam& receiveParam);
    void LoadComment();
    void ShowNavigator(Ref<const Master::NaviComment> comment);
    void ShowStill(const Master::NaviComment& comment);
    void PlayVoice() const;
    void startStarAnimation();
    void startSecondCountUp();
    Routine CountUp(Ref<CustomUILabel> label, int from, int to, bool isCurrency);

    // Set by the template
    Ref<AnimatorFunction> animatorFunction;   // calls for the stars, for their points, and when that is over
    Ref<CustomUILabel> pointLabel;
    List<Ref<CustomUILabel>> countLabels;   // the longest combo, then the grades from perfect to missed
    Ref<SceneObject> comboBadgeParent, cakeParent, naviParent;
    List<Ref<SceneObject>> starParents;
    Ref<UITexture> stillTexture;
    List<Ref<UIPanel>> frontPanels;   // stand before the one who has baked
    Ref<CustomUILabel> nameLabel, textLabel;
    Ref<CustomUIButton> commentButton;

    int pointValue = 0, pointValueAddBunus = 0;   // before and after the bonuses
    List<int> countValues, starValues;
    int cakeLevel = 1;
    List<Ref<Animator>> starAnimators;
    Ref<Animator> cakeAnimator, comboBadgeAnimator;
    Ref<PartsNaviCharacter> naviCharacter;   // null: his picture is there
    std::string voiceCueSheet, voiceCueName;
};
