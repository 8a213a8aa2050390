// What there is to know of a character apart from her strength. From her own screen there are ways to her stories.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;

class PartsUnitprofileInformation final : public Component {
public:
    void SetData(int unitId, bool isViewCharaDetail = false, bool isSupportUnit = false);

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> guildNameLabel, speciesLabel, heightLabel, weightLabel, birthdayLabel, bloodtypeLabel, hobbyLabel,
        cvLabel, ageLabel;
    Ref<SceneObject> cvObject;   // not for who is never heard
    Ref<CustomUIButton> eventMemoryButton, storyButton, albumButton;
};
