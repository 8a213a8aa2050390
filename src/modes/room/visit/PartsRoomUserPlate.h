// Players whose rooms can be visited: who likes the player's room, whose he likes, and the members of his clan.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/RoomRecords.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemAndUserInfo;
class UnitIcon;

// One plate for all the lists; the type passed to Initialize decides which parts are visible.
class PartsRoomUserPlate final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    enum class eType { BeLiked, DoLike, Clan, None };

    void Initialize(const RoomUserInfo& info, eType plateType);
    void Fields(FieldList& list) override;

private:
    // onVisitOther needs dialogMgr from ManagerReferences, so the managers are looked up when the
    // plate wakes.
    void Wake() override { FindManagers(); }
    void ShowLike(const RoomUserInfo& info);
    void onVisitOther(int targetViewerId);

    Ref<SceneObject> iconParent, newIcon, likeDateRoot, likeRewardRoot;
    Ref<CustomUILabel> userName, comment, levelLabel, likeDateLabel, likeRewardLabel;
    Ref<CustomUIButton> visitButton;
    Ref<PartsEmblemAndUserInfo> partsEmblemAndUserInfo;

    // Filled by ShowFavoriteUnit and not through Fields.
    Ref<UnitIcon> unitIcon;
};

// Init can be called again at each change of tab: it replaces type and list and creates the rows
// anew.
class PartsRoomLikeHistoryPlateController final : public CustomUIScrollContentController {
public:
    void Init(PartsRoomUserPlate::eType type, const List<RoomUserInfo>& memberList);
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<CustomUILabel> nothingLabel;

    // Kept here because rows are filled through a callback, when the list given to Init, such as a
    // fetched one, may be gone.
    List<RoomUserInfo> activeList;
    PartsRoomUserPlate::eType currentType = PartsRoomUserPlate::eType::DoLike;
};
