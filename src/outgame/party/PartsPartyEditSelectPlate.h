// Switches between the parties that fight one after the other, or between the floors of the room.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class TabObject;

class PartsPartyEditSelectPlate final : public Component {
public:
    NAMED_ENUM_IN_CLASS(eType, PARTY, ROOM)

    void Init(eType type, int enabledCount, int shownCount, int selected);
    void SetSelectIndex(int index);
    Action<int> onSelect, onDisable;   // a tap; on one that isn't open yet

    void Fields(FieldList& list) override;

private:
    Ref<TabObject> partySelectButtons;
    List<Ref<SceneObject>> partySelectArrows;   // between them
};
