// The members of a clan, each with his favourite character and what the player may do with him.
#pragma once

#include "core/ManagerSingleton.h"
#include "outgame/clan/ClanDefine.h"
#include "rules/UnitSort.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemAndUserInfo;
class UISprite;
class UnitIcon;

class PartsClanBattleMemberPlate final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    void Init(Shared<ClanMemberInfo> member, ClanDefine::eClanMemberViewType viewType, Action<> updateView);
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void ShowFavorite();
    void ShowButtons();
    void UpdateLikes();
    void OpenProfile();
    void Like();
    void TellOfLike(int staminaBefore);

    Ref<SceneObject> unitIconNode;
    Ref<UISprite> roleIcon;
    Ref<PartsEmblemAndUserInfo> userInfo;
    Ref<CustomUILabel> totalPowerLabel, lastLoginLabel;
    Ref<CustomUIButton> userProfileButton, memberManagementButton, bigLikeButton, smallLikeButton;

    Ref<UnitIcon> unitIcon;
    Shared<ClanMemberInfo> clanMemberInfo;
    ClanDefine::eClanMemberViewType viewType{};
    Action<> updateView;
    bool isOther = false;
};

class PartsClanMemberListController final : public CustomUIScrollContentController {
public:
    // They are shown once they are sorted. `updateView` shows the clan anew after something has changed.
    void CreateMemberList(const List<Shared<ClanMemberInfo>>& members, ClanDefine::eClanMemberViewType viewType,
                          Action<> updateView);
    void SetSort(ClanDefine::eClanMemberSortType type, UnitSort::eSortOrderType order);

    // By role, members of one are in the order of their ids; otherwise the higher role decides between equals.
    static void Sort(List<Shared<ClanMemberInfo>>& members, ClanDefine::eClanMemberSortType type,
                     UnitSort::eSortOrderType order);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Shared<ClanMemberInfo>> clanMemberInfoList;
    ClanDefine::eClanMemberViewType clanMemberViewType{};
    Action<> updateView;
};
