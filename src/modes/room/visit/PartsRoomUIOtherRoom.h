// What lies over the room of another player: who lives there, a like for him, and the way home.
#pragma once

#include "modes/room/ui/PartsRoomUIBase.h"

class PartsEmblemAndUserInfo;
class UnitIcon;
struct RoomUserInfo;

// Init shows the whole host, while SetLikeNum can change the count alone after a like.
class PartsRoomOtherUserInfo final : public Component {
public:
    void Init(const RoomUserInfo& userInfo);
    void SetLikeNum(int likeNum);

    Ref<CustomUIButton> InfoBtn() const { return infoBtn; }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> infoBtn;
    Ref<CustomUILabel> userName, likeNum;
    Ref<PartsEmblemAndUserInfo> partsEmblemAndUserInfo;
    Ref<SceneObject> iconParent;
    // Not among the Fields: ShowFavoriteUnit fills it during Init, under iconParent.
    Ref<UnitIcon> favoriteUnitIcon;
};

// Sets no click actions for its buttons itself; the getters hand them out so that they can be set
// from outside. InfoBtn passes through otherUserInfo, which must be wired by then.
class PartsRoomUIOtherRoom final : public PartsRoomUIBase {
public:
    void UpdateLikeInfo();   // after a like

    Ref<CustomUIButton> ReturnMyRoomBtn() const { return returnMyRoomBtn; }
    Ref<CustomUIButton> LikeExecBtn() const { return likeExecBtn; }
    Ref<CustomUIButton> InfoBtn() const { return otherUserInfo->InfoBtn(); }
    void Fields(FieldList& list) override;

private:
    void onInit() override;
    bool HasHeader() const override { return false; }

    Ref<PartsRoomOtherUserInfo> otherUserInfo;
    Ref<CustomUIButton> returnMyRoomBtn, likeExecBtn;
    Ref<CustomUILabel> likeExecBtnTxt;
};
