// The ways on from an event's first screen: pictures that may still be locked.
#pragma once

#include "engine/base/Fields.h"

class CustomUIButton;
class CustomUILabel;
class SceneObject;
class Texture;
class UIProgressBar;
class UISprite;
class UITexture;

struct ButtonInfo {
    void Fields(FieldList& list);

    void SetEnable(bool enable);   // or it is locked
    void Close();                  // the event is over: no lock, and yet no way
    void SetPicture(Ref<Texture> picture) const;

    Ref<CustomUIButton> Button;
    Ref<UISprite> LockIconSprite, NoticeBadge;
    Ref<UITexture> ThumbTexture;   // may be none
};

struct BossBattleInfo : ButtonInfo {
    void Fields(FieldList& list);

    Ref<UIProgressBar> HpProgress;   // once he was challenged
    Ref<CustomUILabel> RecommendLvLabel, UseTicketLabel;
};

// A character whom the event helps to get
struct RewardItemGetInfo {
    void Fields(FieldList& list);

    Ref<SceneObject> Base;
    Ref<UITexture> IconTexture;
    Ref<CustomUILabel> CountLabel;
    Ref<UISprite> NowReleaseSprite;   // she has come
    Ref<CustomUIButton> InfoButton;
};
