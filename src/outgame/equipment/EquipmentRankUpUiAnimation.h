// The words that jump out when a piece of equipment has become better.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class CustomUILabel;

class EquipmentRankUpUiAnimation final : public Component {
public:
    enum eTextType { RankUp, LevelUp };   // a star; a level of unique equipment

    void Play(eTextType type);   // with its sound
    bool IsPlaying() const;
    void Stop();
    void Fields(FieldList& list) override;

private:
    Ref<Animator> animator;
    Ref<CustomUILabel> textLabel;
};
