// The ribbon with the name of an area, which unrolls when the player arrives there.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class CustomUILabel;

class PartsQuestMapTitleAnimation final : public Component {
public:
    void HideTitle();
    void PlayTitleAnime();
    void SetAreaName(const std::string& name);

    void Fields(FieldList& list) override;

private:
    Ref<Animator> titleAnimation;
    Ref<CustomUILabel> areaNameLabel;
};
