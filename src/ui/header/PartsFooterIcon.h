// One of the ways in the footer. It is lit while its screens are shown, and locked until its feature opens.
#pragma once

#include "engine/base/Fields.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class UISprite;

class PartsFooterIcon final : public Component {
public:
    enum class eType { ENABLE, UNABLE, DISABLE };   // where the player is, where he may go, and where he can't

    void SetType(eType type);   // a locked one can only be DISABLE
    void SetTypeNodeActiveForContentRelease(eType type);
    eType ShowType() const { return showType; }
    bool Locked = false;

    void SetNoticeIcon(bool on);
    void SetNewIcon(bool on);
    void SetBallonSprite(bool on);
    void ChangeBalloonSprite(const std::string& sprite);

    void OnPressNow();          // looks lit while it is held
    void UndoUnenableSprite();

    Ref<CustomUIButton> CurUIButton() const { return curUIButton; }
    Ref<UISprite> LockIcon() const { return lockIcon; }

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    Routine WaitForRelease();
    Ref<SceneObject> NodeOf(eType type) const;

    Ref<SceneObject> enableNode, unenableNode, disableNode;
    Ref<UISprite> enableBaseSprie, unenableBaseSprie;
    Ref<CustomUIButton> curUIButton;
    Ref<UISprite> badgeNoticeIcon, newIcon, lockIcon;
    Ref<SceneObject> balloonObject;
    Ref<UISprite> balloonSprite;

    eType showType = eType::UNABLE;
    std::string baseSpriteName, activeSpriteName;
    Routine pressing;
};
