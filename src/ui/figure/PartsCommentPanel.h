// A speech bubble: who speaks, what he says, and his voice.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
namespace Master {
struct UnitComments;
}

class PartsCommentPanel : public Component, protected ManagerReferences {
public:
    void SetOnClickCallback(Action<> onClick) { onClickCallback = std::move(onClick); }
    void SetUp(int unitId, Ref<const Master::UnitComments> comment, int voiceId);
    void PlayVoice();
    void SetAddIgnoreRemoveCueSheet();   // the voice may go on when the screen changes

    void Fields(FieldList& list) override;

protected:
    void Wake() override;

    Ref<CustomUILabel> unitNameLabel, commentLabel;
    Ref<UISprite> voiceIcon;
    Ref<CustomUIButton> speechBubbleButton;

private:
    Action<> onClickCallback;
    Ref<const Master::UnitComments> commentData;
    int resourceId = 0;   // whose voices these are
};
