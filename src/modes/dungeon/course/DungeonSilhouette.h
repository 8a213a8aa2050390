// Who waits on a floor that is still to come: outlines in the mist, as many as there are, by what they fight with.
#pragma once

#include "data/DungeonRecords.h"
#include "engine/scene/Component.h"

class UISprite;

class DungeonSilhouette final : public Component {
public:
    void Show(const DungeonQuest& floor);
    void Fields(FieldList& list) override;

private:
    List<Ref<UISprite>> outlines;   // the first one stands in front
};
