// Lets the clips of the animator beside it reach the game: they call back what was added here, by its place, and play
// sound effects.
#pragma once

#include "engine/animator/ClipEvent.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "sound/AudioPlayback.h"

class Animator;
enum class eSE : int;

class AnimatorFunction : public Component, public ClipReceiver {
public:
    void Init(const Action<>& action);   // in place of all that were added
    void Add(const Action<>& action);
    void SetAudioPlayback(const Action<AudioPlayback>& action) { audioPlaybackAction = action; }
    Ref<::Animator> Animator() const { return animator; }

    // For clips:
    void CallbackAction() { CallbackIndexAction(0); }
    void CallbackIndexAction(int idx);
    void onAnimationSeEvent(const std::string& cueName);
    void onAnimationSeEventFromName(const std::string& seName);   // "sheet,cue"
    void onAnimationSeEventFromEnum(eSE sound);

    bool OnClipEvent(const ClipEvent& event) override;
    void Fields(FieldList& list) override;

private:
    Ref<::Animator> animator;
    List<Action<>> callback;
    Action<AudioPlayback> audioPlaybackAction;   // learns what onAnimationSeEventFromName started
};
