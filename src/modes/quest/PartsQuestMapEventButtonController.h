// The modes that run for some days, as a row of round buttons: who opened last comes first.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class PartsButtonCircle;
class UIGrid;

class PartsQuestMapEventButtonController final : public Component {
public:
    void Init();
    void ShowEvents();   // only the way to the story events
    void PlayButtonAnimation() const;   // once the screen is there
    void SetCollider(bool isActive) const;

    void Fields(FieldList& list) override;

private:
    void AddEvents();

    Ref<UIGrid> uiGrid;
    List<Ref<PartsButtonCircle>> buttons;
};
