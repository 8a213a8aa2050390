// The likes of the player's room and those that he has given, by tabs; the last one leads to his clan's rooms.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/visit/PartsRoomUserPlate.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsDialogListingObject;
class TabObject;

// Shares the history instead of copying it, so the dialog reads the same object that
// openRoomBeLikedResult and the closing callback change.
class ParamDialogRoomLikeHistory final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogRoomLikeHistory(Shared<RoomLikeHistoryData> historyData);
    const Shared<RoomLikeHistoryData> HistoryData;
};

// InitializeParam has to run before StartShow: it sets historyParam, which setCurrentType uses
// without a check.
class PartsDialogRoomLikeHistory final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override;
    void Fields(FieldList& list) override;

private:
    // These values are compared directly with the tab index from tabRoot, so their order must
    // match the order of its tabs.
    enum eTabIdx { BeLiked, DoLike, ClanMember };

    void setCurrentType(int selectedTabIndex);

    Ref<TabObject> tabRoot;
    Ref<PartsDialogListingObject> doLikeToday, beLikedToday, totalLike;
    Ref<PartsRoomLikeHistoryPlateController> plateController;

    Shared<ParamDialogRoomLikeHistory> historyParam;
};

// Has a member list of its own, unlike the param of the history.
class ParamDialogRoomClanMember final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogRoomClanMember(const List<RoomUserInfo>& clanMemberList);
    const List<RoomUserInfo> ClanMemberList;
};

// A single list without tabs; here too InitializeParam must come before StartShow.
class PartsDialogRoomClanMember final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsRoomLikeHistoryPlateController> panelController;

    Shared<ParamDialogRoomClanMember> memberParam;
};
