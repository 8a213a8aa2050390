// The player himself, beside what an arena tells of the others: his name, favourite and how strong his parties are.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class PartsEmblemAndUserInfo;
class UnitIcon;
enum class ePartyType : int;

class PartsArenaOwnInfo final : public Component {
public:
    void Show(const List<ePartyType>& parties);
    void Fields(FieldList& list) override;

private:
    Ref<PartsEmblemAndUserInfo> playerInfo;
    Ref<SceneObject> favoriteIconParent;
    List<Ref<CustomUILabel>> partyPowerLabels;

    Ref<UnitIcon> favoriteIcon;
};
