// What lies over a room, the player's own or another one's: its sides go while an item is chosen, and all of it when he
// only wants to look.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/room/data/RoomConstants.h"

class CustomUIButton;
class CustomUILabel;
class PartsBanner;

class PartsRoomUIBase : public Component, protected ManagerReferences {
public:
    void Init(int likeNum);   // for a room that was built
    virtual void SetUIType(eRoomUIType uiType);
    eRoomUIType UiType() const { return uiType; }
    void UpdateNewLikeNum(int likeNum);

    Ref<CustomUIButton> FullDispBtn() const { return fullDispBtn; }
    Ref<CustomUIButton> LikeLogBtn() const { return likeLogBtn; }

    void Fields(FieldList& list) override;

protected:
    virtual void onInit() {}
    virtual bool HasHeader() const { return true; }
    virtual bool HasSides() const { return true; }   // nor a footer without them

private:
    void Wake() override { FindManagers(); }
    void initBanner();

    Ref<SceneObject> rightObj, leftObj;
    Ref<CustomUIButton> fullDispBtn, likeLogBtn;
    Ref<SceneObject> likeNumObj, bannerParent;
    Ref<CustomUILabel> likeNumLabel;

    eRoomUIType uiType = eRoomUIType::NORMAL;
    Ref<PartsBanner> banner;
};
