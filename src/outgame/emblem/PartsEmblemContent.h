// An emblem as it lies in a list: a tap chooses it.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class UISprite;
class UITexture;

class PartsEmblemContent final : public CustomUIScrollContentObject {
public:
    struct State {
        bool isRelease = true;   // the player owns it; others show only that there is one
        bool isCurrent = false;
        bool isSelected = false;
        bool isNewAppear = false;
    };

    void Initialize(int emblemId, State state, Action<int> onClickEmblemCallback);
    void ChangeSelectedEmblem(int selectedEmblemId);
    void SetCollider(bool on);

    void Fields(FieldList& list) override;

private:
    void onClick();

    Ref<UITexture> emblemTexture;
    Ref<CustomUIButton> button;
    Ref<UISprite> checkSprite, borderSprite, newSprite;
    int emblemId = -1;
    Action<int> onClickEmblemCallback;
};
