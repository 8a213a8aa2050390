// A way from home to one of its parts: with the number of things that wait there, and now and then a little jump.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class MissionData;
class UISprite;
class UITweener;

class PartsHomeIcon final : public Component {
public:
    Ref<CustomUIButton> Button() const { return button; }
    Ref<UISprite> LockIconSprite() const { return lockIconSprite; }

    void SetNumIcon(int count);        // 0: nothing waits
    void SetIconActive(bool on);       // something waits, without a number
    void SetNoticeIcon(int receiveCount, int challengeCount);   // a dot when there is only something to do
    void SetNumIconAndNoticeIcon(const MissionData& missions);
    void SetVisibleNewIcon(bool on);
    void SetVisibleLockIcon(bool isLocked);
    bool IsLock() const;
    void SetCollider(bool on);
    void PlayAnimation(float delay = 0);

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> button;
    Ref<SceneObject> numIconNodeObj, newIconObj, lockIconObj;
    Ref<CustomUILabel> numIconLabel;
    Ref<UISprite> lockIconSprite, badgeNoticeIcon;
    Ref<UITweener> iconAnimation;
};
