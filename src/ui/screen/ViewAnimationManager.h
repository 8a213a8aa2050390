// Plays the small animations with which groups of widgets come and go. Each is registered once, for one moment in the
// life of a screen (see TweenPatternSetting); the view manager says when that moment has come, and may wait for their
// end.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class DelayExecManager;
class PartsNaviCharacter;
class TweenPattern;
enum class eViewId : int;

// The templates in content/templates/animations
NAMED_ENUM(eTweenPattern, NONE, SLIDE_IN_R, SLIDE_IN_L, SLIDE_IN_B, SCALE_IN, ALPHA_ANIM_LOOP, BALLOON_ANIM_LOOP,
           SERIF_BALLOON_ANIM, VIEW_SLIDE_IN_R, VIEW_SLIDE_IN_L, VIEW_FADE_OUT, VIEW_FADE_OUT_R, VIEW_FADE_OUT_L,
           WIDGET_OFF, WIDGET_ON, ADV_AFTER_SLIDE_IN_R, ADV_AFTER_SLIDE_IN_L)

// Rows of a list slide in one after the other: the delay of each, in seconds
constexpr float CalcStepwiseDelay(int step) { return 0.06f + 0.03f * static_cast<float>(step); }

class ViewAnimationManager final : public ManagerSingleton<ViewAnimationManager> {
public:
    NAMED_ENUM_IN_CLASS(eStartTiming, IMMEDIATELY, ON_START_VIEW_SLIDE_IN, ON_START_VIEW_SLIDE_OUT,
                        ON_START_NAVI_CHARA_SLIDE_IN, ON_START_NAVI_CHARA_SLIDE_OUT, ON_START_WAIT_NAVI_CHARA,
                        ON_START_WAIT, ON_CHANGE_VIEW__NO_AUTO_SLIDE, ON_ADV_AFTER_SLIDE_IN)

    struct SettingParam {
        Ref<SceneObject> TargetTransform;   // the group
        eTweenPattern Pattern;
        eStartTiming StartTiming;
        float StartDelay = 0;
        bool DestoryOnFinishSlideIn = true;    // only needed until the screen has come in
        bool ExcludePlayingJudgment = false;   // nobody waits for it
    };
    void CreateAndRegisterTweenParam(const SettingParam& setting, bool isSetTargetAsChild = false);
    void UnregisterTweenParam(const SceneObject& target);

    void Play(eStartTiming timing);
    bool IsPlaying() const;
    Routine WaitFinish(Action<> callback = nullptr);   // to be started or waited for

    void Clear(Ref<PartsNaviCharacter> naviCharacter);   // between two screens
    void DestroySlideInTweenParam(eViewId view);         // the screen has come in

    void Fields(FieldList& list) override;

private:
    struct TweenParam : SettingParam {
        Ref<TweenPattern> PatternObject;
        Vector3 targetInitLocalPosition;
        enum eState { NONE, WAIT, PLAY } State = NONE;

        bool IsPlaying() const;
        void Play();
    };

    void onInit() override;
    void Begin(Shared<TweenParam> tween);

    Ref<DelayExecManager> delayExecManager;
    Ref<SceneObject> usedTweenParamPool;   // what isn't needed any more, until nothing moves
    List<Shared<TweenParam>> activeTweenParamList;
};
