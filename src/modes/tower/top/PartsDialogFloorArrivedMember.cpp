/*
 * Carries a list of clan members from the caller into a scrolling dialog.
 * OpenFloorArrivedClanMember packs the list, the extra quest id and the tap callback into a
 * parameter object. InitializeParam casts that object back and passes its contents to the scroll
 * controller, which fills one plate per data index. The extra quest id travels the whole way,
 * because it picks the titles and, in each plate, which clear time is shown.
 */
#include "modes/tower/top/PartsDialogFloorArrivedMember.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/TowerDefine.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogFloorArrivedMemberItem, unitIconParent, emblemAndUserInfo, clearedTimeLabel)
FIELDS(PartsDialogFloorArrivedMember, floorArrivedMemberController, subTitleLabel)

class ParamDialogFloorArrivedMember final : public ParamDialogCommonAbstract {
public:
    ParamDialogFloorArrivedMember(const List<TowerClanMemberInfo>& members, int exQuestId, Action<int> onClickIcon)
        : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_FLOOR_ARRIVED_MEMBER), MemberList(members),
          ExQuestId(exQuestId), OnClickIconCallback(std::move(onClickIcon))
    {
    }

    const List<TowerClanMemberInfo> MemberList;
    const int ExQuestId;
    const Action<int> OnClickIconCallback;
};

void Dialogs::OpenFloorArrivedClanMember(int floorNum, int exQuestId, const List<TowerClanMemberInfo>& members,
                                         Action<int> onClickIcon)
{
    auto param = MakeShared<ParamDialogFloorArrivedMember>(members, exQuestId, std::move(onClickIcon));
    bool isExtra = exQuestId != TowerDefine::INVALID_EX_QUEST_ID;
    param->SetTitle(ConstText::Format(
        isExtra ? eTextId::TOWER_EX_ARRIVED_MEMBER_TITLE : eTextId::TOWER_ARRIVED_MEMBER_TITLE, floorNum));
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::TOWER_FLOOR_ARRIVED_MEMBER_LIST, param);
}

void PartsDialogFloorArrivedMember::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // The members read below exist only in the parameter type made by OpenFloorArrivedClanMember,
    // so this dialog has to be opened with that type.
    auto param = given.As<ParamDialogFloorArrivedMember>();
    bool isExtra = param->ExQuestId != TowerDefine::INVALID_EX_QUEST_ID;
    subTitleLabel->SetText(isExtra ? eTextId::TOWER_EX_CLEAR_CLAN_MEMBER : eTextId::TOWER_CLEAR_CLAN_MEMBER);
    floorArrivedMemberController->InitializeForClanMember(param->MemberList, param->ExQuestId,
                                                          param->OnClickIconCallback);
}

void PartsDialogFloorArrivedMemberController::InitializeForClanMember(const List<TowerClanMemberInfo>& members,
                                                                      int extraQuestId, Action<int> onClickIcon)
{
    // All three fields are set before Create, because callbackContentSetData reads them whenever a
    // plate is filled.
    memberList = members;
    exQuestId = extraQuestId;
    onClickIconCallback = std::move(onClickIcon);
    Create(eResourceId::PARTS_DIALOG_FLOOR_ARRIVED_MEMBER_ITEM, memberList.Count(), true);
}

void PartsDialogFloorArrivedMemberController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsDialogFloorArrivedMemberItem>(
        contents, dataIndex, memberList.Count(),
        [this](auto& plate, int index) { plate.Init(memberList[index], exQuestId, onClickIconCallback); });
}

static int64_t TimeOf(const TowerClanMemberInfo& member, int exQuestId)
{
    // The floor's own time lies in ClearedData. An extra quest's time is searched by id, where the
    // first match wins and a member without an entry gets 0.
    if (exQuestId == TowerDefine::INVALID_EX_QUEST_ID)
        return member.ClearedData.ClearedTime;
    for (const ClearedExQuestList& quest : member.ClearedExQuestList)
        if (quest.QuestId == exQuestId)
            return quest.ExClearedTime;
    return 0;
}

void PartsDialogFloorArrivedMemberItem::Init(const TowerClanMemberInfo& member, int exQuestId,
                                             const Action<int>& onClickIcon)
{
    const TowerClearedUserInfo& data = member.ClearedData;
    // This comes before the button is wired, since unitIcon is not among the FIELDS above and the
    // next line already needs it.
    ShowFavoriteUnit(unitIcon, unitIconParent, data.FavoriteUnit, data.ViewerId);
    // The callback and the viewer id are captured by value, as the handler runs long after the
    // references given to Init have ended. Assigning the list, instead of adding to it, lets a
    // plate that is filled again answer for its new member only.
    unitIcon->ButtonObject()->onClick = {Bind(this, [onClickIcon, id = data.ViewerId] { onClickIcon(id); })};
    emblemAndUserInfo->SetEmblemAndUserName(data.UserName, data.Emblem);
    emblemAndUserInfo->SetUserLevel(data.TeamLevel);
    clearedTimeLabel->SetText(
        DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime(TimeOf(member, exQuestId)), true));
}
