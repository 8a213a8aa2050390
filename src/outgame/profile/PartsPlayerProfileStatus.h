// Who a player is: the first page of his profile. His own has buttons to change it.
#pragma once

#include "engine/base/Callback.h"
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
    void Initialize(const ProfileDataForView& profile, int favoriteUnitId, Action<int> favoriteUnitUpdateFinishAction);
    void UpdateUnitIcon(int unitId);   // of the player's own

    void Fields(FieldList& list) override;

private:
    void ShowPlayer(const ProfileDataForView& profile);
    void SetUpButtons();
    void CreateUnitIcon();
    void onLongPressFavorite() const;
    void CopyGameId();

    Ref<PartsEmblemAndUserInfo> partsEmblemUserInfo;
    Ref<CustomUILabel> unitAllPowerLabel, clanNameLabel, introductionLabel, gameIDLabel;
    Ref<CustomUIButton> copyGameIDButton;
    Ref<SceneObject> favoriteUnitIconPostion;
    Ref<CustomUIButton> editEmblemButton, editPlayerNameButton, selectFavoriteUnitButton, editIntroductionButton;

    Ref<UnitIcon> favoriteUnitIcon;
    int viewerId = 0;
    int ownUnitId = 0;                             // the player's own, or
    Shared<UnitDataForView> favoriteUnitForView;   // another's
    Action<int> favoriteUnitUpdateFinishAction;
};
