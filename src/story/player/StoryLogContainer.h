// One page in the back log: who spoke, what, and a button that says it again.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class Texture;
class UITexture;
struct StoryLogInfo;

class StoryLogContainer final : public CustomUIScrollContentObject {
public:
    void SetupLogData(const StoryLogInfo& info, const List<Ref<Texture>>& icons, Action<> voicePlayCallback);

    void Fields(FieldList& list) override;

protected:
    void Wake() override;

private:
    void onclickVoice();

    Ref<SceneObject> charaParts, narratorParts, hasVoiceParts, noVoiceParts;
    Ref<UITexture> charaIcon;
    Ref<CustomUILabel> nameLabel, textLabel;
    Ref<CustomUIButton> playVoiceButton;
    std::string voiceCueName;
    float voEffectValue = 0;
    Action<> voicePlayCallback;
};
