// What the presentations of campaigns have in common: a tap leads on, a button ends them, and characters speak.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "sound/AudioPlayback.h"
#include "ui/figure/LipSyncPlayer.h"

class CustomUIButton;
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

    // A character's voice in this campaign, by the number of its line
    std::string LineName(int unitId, int voiceId) const;   // as lip syncs call it, too
    Ref<LipSyncOthersData> LipSyncs() const;               // may be missing
    void PlayVoice(int unitId, int voiceId);
    bool IsVoiceOver() const;
    void StopVoice();

    // Who speaks alone: a large figure that stands quietly until then. It may be missing, and still be heard.
    void CreateNavigator(int unitId, const List<int>& voiceIds, Ref<SceneObject> parent);
    void Speak(int voiceId);   // until isVoiceEnd
    void StopSpeaking();

    static std::string PeriodOf(const Master::LoginBonusData& bonus);

    int campaignId = 0;
    Ref<CustomUIButton> nextButton, skipButton;
    Routine playAnimeCoroutine;
    AudioPlayback voicePlayBack = AudioPlayback::Error(SoundGroup::Voice);
    bool isTapWait = false, isVoiceEnd = false;
    Ref<UnitSkeletonController> skeletonController;   // the navigator's

private:
    Routine HearVoice(int voiceId);

    int navigatorId = 0;
    LipSyncPlayer lipSyncPlayer;
    Routine voiceCoroutine;
    Action<> finishCallback;
};
