// Who a player is: the first page of his profile.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemAndUserInfo;
class ProfileDataForView;
class SceneObject;
class UnitIcon;
struct UnitDataForView;

class PartsPlayerProfileStatus final : public Component {
public:
    void Initialize(const ProfileDataForView& profile, const Shared<UnitDataForView>& favoriteUnit);   // of another

    void Fields(FieldList& list) override;

private:
    void CopyGameId();

    Ref<PartsEmblemAndUserInfo> partsEmblemUserInfo;
    Ref<CustomUILabel> unitAllPowerLabel, clanNameLabel, introductionLabel, gameIDLabel;
    Ref<CustomUIButton> copyGameIDButton;
    Ref<SceneObject> favoriteUnitIconPostion;

    Ref<UnitIcon> favoriteUnitIcon;
    int viewerId = 0;
};
