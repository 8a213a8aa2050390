// The picture of the New Year's fortunes: the box, what it says, the gifts, and characters who celebrate with the player.
#pragma once

#include "outgame/login_bonus/FortuneBox.h"
#include "outgame/login_bonus/LoginBonusLogo.h"

class FacialCharacter;
class LoginBonusUnitAnimationGroupData;
class PartsNaviCharacterCommentPanel;
class UIWidget;
class UnitSkeletonController;

// Lends its parts to the presentation, which writes texts and gifts into them itself. SetPaper has
// to come before the clips play, because their events use the data and the skeletons that it
// loads.
class PartsNewYearLoginBonusLogo final : public LoginBonusLogo, public ClipReceiver {
public:
    // The place of a character that celebrates
    struct UnitControlParam {
        void Fields(FieldList& list);

        Ref<SceneObject> ParentObject;
        Ref<UIWidget> MainWidget;   // he fades together with it
    };

    // To be called once for a logo: units are added to the list without clearing it.
    void SetPaper(int campaignId, int luckPattern);
    // Writes position, angle and scale to the scene and keeps none of them, so it has to be called
    // again whenever the box has changed.
    void PlaceBox(const FortuneBox& box) const;
    // Both names are needed; with one of them empty the box rattles unheard.
    bool HasSound() const { return !lotteryShakeCueSheetName.empty() && !lotteryShakeCueName.empty(); }

    Ref<CustomUILabel> SceudleLabel() const { return sceduleLabel; }
    Ref<UIWidget> FacialCharacterWidget() const { return facialCharacterWidget; }
    Ref<::FacialCharacter> FacialCharacter() const { return facialCharacter; }
    Ref<PartsNaviCharacterCommentPanel> CharaCommentPanel() const { return charaCommentPanel; }
    Ref<SceneObject> HandParentObject() const { return handParentObject; }
    const List<RewardInfo>& RewardInfos() const { return rewardInfos; }
    Ref<CustomUILabel> TodayLuckMessageLabel() const { return todayLuckMessageLabel; }
    // By default 160 by 280. The presentation takes this off the screen's size in units before it
    // lets the box follow.
    Vector2 LotteryObjectSize() const { return {float(lotteryObjectWidth), float(lotteryObjectHeight)}; }
    int LotteryShakeAngleMax() const { return lotteryShakeAngleMax; }
    FortuneBox::Rattling LotteryShakeSound() const { return {lotteryShakeSePlayAngle, lotteryShakeSePlayLength}; }
    const std::string& LotteryShakeCueSheetName() const { return lotteryShakeCueSheetName; }
    const std::string& LotteryShakeCueName() const { return lotteryShakeCueName; }

    // For clips:
    void playUnitAnime(int animeIndex);   // what they all do

    bool OnClipEvent(const ClipEvent& event) override;
    void Fields(FieldList& list) override;

private:
    void LateUpdate() override;
    void LoadUnits(int luckPattern);

    Ref<CustomUILabel> sceduleLabel;   // may be missing
    Ref<UIWidget> facialCharacterWidget;
    Ref<::FacialCharacter> facialCharacter;
    Ref<PartsNaviCharacterCommentPanel> charaCommentPanel;
    Ref<SceneObject> fortuneControlObject, handParentObject;
    List<RewardInfo> rewardInfos;
    Ref<CustomUILabel> todayLuckMessageLabel;
    List<UnitControlParam> unitControlParams;

    int lotteryObjectWidth = 160, lotteryObjectHeight = 280;
    int lotteryShakeAngleMax = 40, lotteryShakeSePlayAngle = 30, lotteryShakeSePlayLength = 120;
    std::string lotteryShakeCueSheetName, lotteryShakeCueName;   // empty: it isn't heard

    // Set by SetPaper; playUnitAnime needs it to play motions by their names.
    int campaignId = 0;
    Ref<LoginBonusUnitAnimationGroupData> unitAnimeGroupData;   // null: nobody celebrates
    // Each at the index of its place in unitControlParams; null where the character couldn't be
    // loaded.
    List<Ref<UnitSkeletonController>> unitSkeletonControllers;
};
