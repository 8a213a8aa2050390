// What the presentations of campaigns have in common: a tap leads on, a button ends them, and characters speak.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "sound/AudioPlayback.h"

class CustomUIButton;
class LipSyncOthersData;
class LipSyncPlayer;
class UnitSkeletonController;
namespace Master {
struct LoginBonusData;
}

class LoginBonusPresentation : public Component, protected ManagerReferences {
public:
    void PlayAnimation(Action<> onFinished);   // which is called once, however it ends

    void Fields(FieldList& list) override;

protected:
    void Wake() override;

    virtual Routine Present() = 0;   // from its beginning to Finish()
    virtual void onClickSkipButton();
    void Finish() { std::exchange(finishCallback, nullptr)(); }

    void AwaitTap();   // isTapWait tells until when
    void onClickNext();

    // A character's voice, by the campaign, the character and the number of its line
    static std::string LineName(int campaignId, int unitId, int voiceId);   // as lip syncs call it, too
    void PlayVoice(int campaignId, int unitId, int voiceId);
    bool IsVoiceOver() const;
    void StopVoice();
    Routine HearVoice(int campaignId, int unitId, int voiceId);   // sets isVoiceEnd; one that is missing takes a while

    // A large figure that stands quietly; null when there is none
    static Ref<UnitSkeletonController> LoadNavigator(int unitId, Ref<SceneObject> parent);
    static std::string PeriodOf(const Master::LoginBonusData& bonus);

    Ref<CustomUIButton> nextButton, skipButton;
    Routine playAnimeCoroutine;
    AudioPlayback voicePlayBack = AudioPlayback::Error(SoundGroup::Voice);
    bool isTapWait = false, isVoiceEnd = false;

private:
    Action<> finishCallback;
};
