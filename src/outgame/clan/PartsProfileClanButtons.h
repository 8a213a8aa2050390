// On another player's profile: what the officers of a clan can do about him. They invite him, or send him away from their
// own clan.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class ProfileDataForView;

class PartsProfileClanButtons final : public Component, private ManagerReferences {
public:
    // `onRemove` comes when he has been sent away. Without it he wasn't looked at from the clan.
    void Initialize(const ProfileDataForView& profile, Action<> onRemove);
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void SetUpInvitation(const ProfileDataForView& profile);
    void onClickRecruit(int viewerId, const std::string& name);
    void onClickDisabledRecruit(int resultCode, int64_t from, bool isInClan);
    void onClickRemove(int viewerId, const std::string& name);

    Ref<CustomUIButton> recruitButton, removeButton;

    Action<> onRemoveCallback;
    Routine waiting;   // until he can be invited
};
