// The way to all stories: the main one, those of characters, of guilds, and all others.
#pragma once

#include "data/StoryDefine.h"
#include "ui/screen/ViewBase.h"

class ParticleSystem;
class UISprite;
class UnlockContentsAnimationController;
class WithLockButton;
namespace TutorialDefine {
enum class SceneID : int;
}

class ViewStoryTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void startSlideOut() override;
    void Show();
    void ShowLocks();
    void ShowNewIcon(const Ref<UISprite>& icon, bool isNew);
    void Unlock(const Ref<WithLockButton>& kind, Action<> onEnd);
    void PointAt(TutorialDefine::SceneID scene, const Ref<WithLockButton>& kind);
    void AnnounceNews();

    Ref<WithLockButton> mainStoryUnlockButton, characterStoryUnlockButton, guildStoryUnlockButton,
        extraStoryUnlockButton;
    Ref<UISprite> mainStoryNewIcon, characterStoryNewIcon, guildStoryNewIcon, extraStoryNewIcon;

    bool hasOtherStories = false;                // of the room, events and the like
    List<Ref<ParticleSystem>> newIconEffects;    // while the screen stands
    Shared<UnlockContentsAnimationController> unlockAnimation;
};
