/*
 * Turns the log in CoopTempData into the rows of a scrolling list. Each time messages come,
 * PartsCoopChatListCreate measures every entry with a hidden cell and lays the whole list out
 * anew; callbackContentSetData fills the cells, reading the same log by index. Initialize must
 * have made the hidden cell before the first messages come. When the row of the oldest entry is
 * filled, the owner is asked for older ones.
 */
#include "modes/coop/chat/PartsCoopChatList.h"

#include "data/UnitDataForView.h"
#include "engine/ui/UIPanel.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "outgame/clan/chat/PartsClanChatTemplate.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

static constexpr eResourceId CELL = eResourceId::SCROLL_ITEM_PARTS_COOP_CHAT_TEMPLATE;

static Shared<UnitDataForView> ViewOf(const NodeFavoriteUnitInfo& unit)
{
    auto view = MakeShared<UnitDataForView>();
    view->Id = unit.UnitId;
    view->UnitRarity = unit.UnitRarity;
    view->PromotionLevel = unit.PromotionLevel;
    view->SkinData = MakeShared<SkinData>();
    view->SkinData->IconSkinId = unit.SkinData.IconSkinId;
    return view;
}

static ClanChatData RowOf(const CoopChatData& message)
{
    ClanChatData row;
    row.Type = message.Type == eCoopChatMessageType::STAMP ? eClanChatMessageType::STAMP : eClanChatMessageType::MESSAGE;
    row.MessageId = message.MessageId;
    row.ViewerId = message.ViewerId;
    row.Unit = ViewOf(message.FavoriteUnit);
    row.Name = message.UserName;
    row.Time = message.CreateTime;
    // The age is counted from the stored base time and not from the clock, so the rows of one pass
    // agree.
    row.Age = CoopUtility::GetChatSentTimeStr(message.CreateTime, CoopTempData::Instance()->BaseTimeForChat);
    row.NormalComment = message.Comment;
    row.StampId = message.StampId;
    return row;
}

void PartsCoopChatListController::Initialize(Action<> getPastChat)
{
    getPastChatCallback = std::move(getPastChat);
    partsCoopChatForCalcSize = resourceMgr->InstantiateAndGetComponent<PartsClanChatTemplate>(CELL, sceneObject);
    partsCoopChatForCalcSize->SetActive(false);
}

void PartsCoopChatListController::PartsCoopChatListCreate(eRequestDirection direction, bool setBottom)
{
    List<int> heights;
    for (const CoopChatData& message : CoopTempData::Instance()->CoopChatLogList)
        heights.Add(partsCoopChatForCalcSize->HeightOf(RowOf(message)));
    if (heights.IsEmpty())
        return;
    // Laying out can fill row 0 itself; the flag keeps that from asking for yet another older
    // page.
    canAdditionalRequest = false;
    Layout(heights, direction, setBottom);
    ForceItemUpdate();   // the others are older now
    canAdditionalRequest = true;
}

void PartsCoopChatListController::SetLowerEnd(int offset)
{
    SetScrollViewSizeOffset(offset);
    PartsCoopChatListCreate(eRequestDirection::DOWN, true);
}

void PartsCoopChatListController::Layout(const List<int>& heights, eRequestDirection direction, bool setBottom)
{
    // The offset counts once per row: heights 100, 60 and 80 with an offset of 10 make 270, which
    // fits a view of 300. A list that fits ignores setBottom and direction.
    int length = 0;
    for (int height : heights)
        length += height + curUIScrollContent->ContentOffset();
    if (static_cast<float>(length) <= curUIScrollContent->CurUIPanel()->ViewSize().y)
        CreateVariable(CELL, heights.Count(), heights, true);
    else if (setBottom)
        CreateIndexVariable(CELL, heights.Count(), heights, heights.Count() - 1, eIndexPos::BOTTOM);
    else if (direction == eRequestDirection::UP)
        CreateFrontVariable(CELL, heights.Count(), heights);
    else
        CreateVariable(CELL, heights.Count(), heights, false);
}

void PartsCoopChatListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    const List<CoopChatData>& log = CoopTempData::Instance()->CoopChatLogList;
    FillContents<PartsClanChatTemplate>(contents, dataIndex, log.Count(), [&log, this](auto& cell, int index) {
        ClanChatData row = RowOf(log[index]);
        // RowOf can't set ItemSize itself, since HeightOf needs the finished row to measure it.
        row.ItemSize = partsCoopChatForCalcSize->HeightOf(row);
        cell.Initialize(row);
    });
    if (dataIndex == 0 && canAdditionalRequest)
        getPastChatCallback();
}
