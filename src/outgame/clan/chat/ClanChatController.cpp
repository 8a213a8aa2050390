/*
 * Holds the rows of the chat, ordered by message id, and shows them in a scroll list whose cells
 * have different heights. Initialize merges a page into the rows, trims them, lays them out anew
 * and decides whether to scroll down or play a sound. While cells are being filled,
 * canAddtionalRequest is off, as filling the first or last row otherwise asks for more messages.
 * SeeWhereItStands derives from the scroll position which rows are in view and whether something
 * waits below; LateUpdate calls it when that position has changed.
 */
#include "outgame/clan/chat/ClanChatController.h"

#include "data/ClanRecords.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UIScrollBar.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "engine/ui/scroll/UIWrapContent.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "outgame/clan/chat/ClanChatRows.h"
#include "outgame/clan/chat/PartsClanChatTemplate.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"

// A position that no list has. Written to seenPlace, it makes LateUpdate look again although
// nothing has moved.
static constexpr float NOWHERE = -1e9f;
static constexpr eResourceId CELL = eResourceId::SCROLL_ITEM_PARTS_CLAN_CHAT_TEMPLATE;

void ClanChatController::Begin(Action<> older, Action<> newer)
{
    fetchOlder = std::move(older);
    fetchNewer = std::move(newer);
    readMessageId = saveDataMgr->ClanReadMessageId();
    requestMessageId = saveDataMgr->ClanRequestMessageId();
    // At least 1, so that Trim leaves a row and its index stays within the list.
    maxTotalMessageNum = std::max(1, UserData::Instance()->InitSettingParameter->ClanSetting->ChatMaxNum);
    // This hidden cell is never scrolled; it only tells how high a row will be.
    partsClanChatForCalcSize = resourceMgr->InstantiateAndGetComponent<PartsClanChatTemplate>(CELL, sceneObject);
    partsClanChatForCalcSize->sceneObject->SetActive(false);
}

static bool HaveOthersWritten(const List<ClanChatData>& rows, int sinceId)
{
    // Ids grow towards the end, so the search can stop at the first row that isn't newer than
    // sinceId.
    for (int i = rows.Count() - 1; i >= 0 && rows[i].MessageId > sinceId; i--)
        if (!ClanChatView::IsOwn(rows[i]))
            return true;
    return false;
}

void ClanChatController::Initialize(const ClanChatInfoListReceiveParam& page, bool isOlder)
{
    // Asked before rows are added, because afterwards the old end is no longer the end.
    bool isFirst = itemParamList.IsEmpty(), wasAtEnd = IsAtEnd();
    int lastId = isFirst ? 0 : itemParamList.Last().MessageId;
    canAddtionalRequest = false;
    int before = itemParamList.Count();
    AddRows(page, isOlder);
    if (itemParamList.IsEmpty())
        return;
    // The mark is placed once, with the first rows. Older pages need no trimming, as ClanChat asks
    // for no more than there is room for.
    if (isFirst)
        MarkUnread();
    else if (!isOlder)
        Trim(before);
    Layout(isOlder, isFirst);
    bool isNews = !isFirst && !isOlder && itemParamList.Last().MessageId > lastId;
    // Someone reading further up stays there, unless the newest message is his own.
    if (isNews && (wasAtEnd || ClanChatView::IsOwn(itemParamList.Last())))
        SetPositionBottom();
    if (isNews && HaveOthersWritten(itemParamList, lastId))
        soundMgr->PlaySe(eSE::SYS_CHAT_01);
    SeeWhereItStands();
    canAddtionalRequest = true;
}

static const ChatMemberInfo* SenderOf(const ChatMessageInfo& message, const List<ChatMemberInfo>& users)
{
    // The result points into the page's users, so it is valid only while they are.
    for (int i = 0; i < users.Count(); i++)
        if (users[i].ViewerId == message.ViewerId)
            return &users[i];
    return nullptr;
}

// Messages of whom nobody knows have no row. Those that came before bring what has changed.
void ClanChatController::AddRows(const ClanChatInfoListReceiveParam& page, bool isOlder)
{
    List<ClanChatData> rows;
    for (const ChatMessageInfo& message : page.ClanChatMessage) {
        const ChatMemberInfo* sender = SenderOf(message, page.Users);
        std::optional<ClanChatData> row;
        if (sender)
            row = ClanChatRows::Make(message, *sender, page.EquipRequests, page.CooperationData);
        // The order matters: a known message is replaced, and only one beyond the end in question
        // is added. With rows 100 to 120, a newer page of 118 to 123 updates three and adds three.
        // A message that falls between known rows without having one is left out, which keeps the
        // order.
        if (row && !Replace(*row) && IsNew(row->MessageId, isOlder))
            rows.Add(std::move(*row));
    }
    rows.Sort([](const ClanChatData& a, const ClanChatData& b) { return a.MessageId < b.MessageId; });
    for (ClanChatData& row : rows)
        row.ItemSize = partsClanChatForCalcSize->HeightOf(row);
    // After the swap, rows holds the old list, so the line below appends the old messages to the
    // older ones.
    if (isOlder)
        std::swap(rows, itemParamList);
    itemParamList.AddRange(rows);
}

bool ClanChatController::IsNew(int messageId, bool isOlder) const
{
    return itemParamList.IsEmpty() || (isOlder ? messageId < itemParamList[0].MessageId
                                               : messageId > itemParamList.Last().MessageId);
}

bool ClanChatController::Replace(const ClanChatData& row)
{
    int index = IndexOf(row.MessageId);
    if (index < 0)
        return false;
    // The list was laid out with the old height, and the new row hasn't been measured here.
    // Keeping it leaves the layout valid.
    int height = itemParamList[index].ItemSize;
    itemParamList[index] = row;
    itemParamList[index].ItemSize = height;
    return true;
}

int ClanChatController::IndexOf(int messageId) const
{
    for (int i = itemParamList.Count() - 1; i >= 0; i--)
        if (itemParamList[i].MessageId == messageId)
            return i;
    return -1;
}

// It stands above the first message that he hasn't read, if he has read the one before.
void ClanChatController::MarkUnread()
{
    // With 105 read and rows 103 to 108, index is 2 and the mark goes to 3, above 106. No mark is
    // set if that message isn't in the list or is its last row.
    int index = readMessageId > 0 ? IndexOf(readMessageId) : -1;
    if (index < 0 || index == itemParamList.Count() - 1)
        return;
    ClanChatData mark;
    mark.Type = eClanChatMessageType::UNREAD;
    mark.ItemSize = partsClanChatForCalcSize->HeightOf(mark);
    itemParamList.Insert(index + 1, mark);
}

int ClanChatController::UnreadIndex() const
{
    for (int i = 0; i < itemParamList.Count(); i++)
        if (itemParamList[i].Type == eClanChatMessageType::UNREAD)
            return i;
    return -1;
}

// Only so many are kept. The oldest go, and whoever reads doesn't notice.
void ClanChatController::Trim(int before)
{
    int surplus = itemParamList.Count() - maxTotalMessageNum;
    if (surplus <= 0)
        return;
    // A mark always has a message after it, so one more can go without emptying the list.
    if (itemParamList[surplus].Type == eClanChatMessageType::UNREAD)   // it says nothing above the first row
        surplus++;
    List<ClanChatData> kept;
    for (int i = surplus; i < itemParamList.Count(); i++)
        kept.Add(std::move(itemParamList[i]));
    itemParamList = std::move(kept);
    // First the list is laid out with the old rows that remain; Layout then adds the new ones.
    // With a limit of 100, 98 rows before and 5 new ones, 3 go and 95 are laid out here. If the
    // new rows outnumber the limit, 1 is used instead of a negative count.
    CreateFrontVariable(CELL, std::max(1, before - surplus), Heights(std::max(1, before - surplus)));
}

List<int> ClanChatController::Heights(int count) const
{
    List<int> heights;
    for (int i = 0; i < count; i++)
        heights.Add(itemParamList[i].ItemSize);
    return heights;
}

void ClanChatController::Layout(bool isOlder, bool isFirst)
{
    int count = itemParamList.Count(), length = 0;
    List<int> heights = Heights(count);
    for (int height : heights)
        length += height + curUIScrollContent->ContentOffset();
    // If everything fits, there is nothing to scroll. Otherwise the first page opens at the unread
    // mark or at the end, older rows come in at the front, and the remaining case is new rows or
    // changed heights.
    if (static_cast<float>(length) <= curUIScrollContent->CurUIPanel()->ViewSize().y)
        CreateVariable(CELL, count, heights, true);
    else if (isFirst && UnreadIndex() > 0)
        CreateIndexVariable(CELL, count, heights, UnreadIndex(), eIndexPos::CENTER);
    else if (isFirst)
        CreateIndexVariable(CELL, count, heights, count - 1, eIndexPos::BOTTOM);
    else if (isOlder)
        CreateFrontVariable(CELL, count, heights);
    else
        CreateVariable(CELL, count, heights, false);
    seenPlace = NOWHERE;
}

void ClanChatController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsClanChatTemplate>(contents, dataIndex, itemParamList.Count(), [this](auto& cell, int index) {
        const ClanChatData& row = itemParamList[index];
        cell.Initialize(row, this);
        // Filling a cell counts as reading it, so readMessageId only grows here.
        if (row.MessageId > readMessageId)
            setRequestIndex(index);
    });
    if (!canAddtionalRequest)
        return;
    // A list with a single row asks for older messages, not for newer ones.
    if (dataIndex == 0)
        fetchOlder();
    else if (dataIndex == itemParamList.Count() - 1)
        fetchNewer();
}

void ClanChatController::setRequestIndex(int index)
{
    constexpr int ROWS_BEFORE = 10;
    readMessageId = itemParamList[index].MessageId;
    // For row 25 it takes the id of row 15; in the first ten rows the earlier value stays.
    if (index >= ROWS_BEFORE)
        requestMessageId = itemParamList[index - ROWS_BEFORE].MessageId;
}

void ClanChatController::EndChat()
{
    // What was read is kept in this object until now, so without this call the next visit starts
    // from the old marks. The request id replaces what ClanChat stored with its pages.
    saveDataMgr->SetClanReadMessageId(readMessageId);
    saveDataMgr->SetClanRequestMessageId(requestMessageId);
    saveDataMgr->Save();
}

void ClanChatController::UpdateChatRequests(const ClanChatInfoListReceiveParam& page)
{
    bool hasChanged = false;
    // |= doesn't stop at the first change, so Take reaches each row.
    for (ClanChatData& row : itemParamList)
        hasChanged |= ClanChatRows::Take(row, page.EquipRequests);
    if (hasChanged)
        Refill();
}

// That asks for no further messages, whatever row is seen.
void ClanChatController::Refill()
{
    // The earlier value comes back, not simply true, so a call made while requests are off doesn't
    // turn them on.
    bool canAsk = std::exchange(canAddtionalRequest, false);
    ForceItemUpdate();
    canAddtionalRequest = canAsk;
    shownMinute = UserData::Instance()->NowUnixTime() / TimeUtil::MINUTE_SECOND;
}

// Of equipment that no row asks for any more, and what a dialog has left. They would add up in a long evening.
void ClanChatController::ReleaseIcons()
{
    const auto* icons = resourceMgr->GetResourceIndexDictionary(eResourceId::ICON_EQUIPMENT);
    // An open dialog may still use its icons, and requested jobs may be loading some.
    if (!icons || dialogMgr->IsOpen() || resourceMgr->IsExistRequestedJob())
        return;
    HashSet<int64_t> needed;
    for (const ClanChatData& row : itemParamList)
        needed.Add(row.ItemId);
    List<int64_t> unneeded;
    // Ids are gathered first, because unloading inside this loop could change the dictionary that
    // it walks through.
    for (const auto& [id, icon] : *icons)
        if (!needed.Contains(id))
            unneeded.Add(id);
    for (int64_t id : unneeded)
        resourceMgr->UnloadResourceId(eResourceId::ICON_EQUIPMENT, id);
}

void ClanChatController::AddDonation(int messageId, int count)
{
    int index = IndexOf(messageId);
    // The row may have been trimmed while the player was donating.
    if (index < 0)
        return;
    itemParamList[index].DonationNum += count;
    itemParamList[index].UserDonationNum += count;
    Refill();
}

// In the next frame: a cell may be the one that asks, while the list is filling it.
void ClanChatController::updateItemSize() { isOutdated = true; }

void ClanChatController::Remeasure()
{
    isOutdated = false;
    bool hasChanged = false;
    // Text messages keep their height; the other kinds are measured again, and only a real
    // difference leads to a new layout.
    for (ClanChatData& row : itemParamList)
        if (row.Type != eClanChatMessageType::MESSAGE) {
            int height = partsClanChatForCalcSize->HeightOf(row);
            hasChanged |= std::exchange(row.ItemSize, height) != height;
        }
    if (!hasChanged)
        return;
    Layout(false, false);
    Refill();
}

List<int> ClanChatController::GetUpdateMessageIdList() const
{
    List<int> ids;
    // The indexes date from the last look at the view and the rows may have become fewer since,
    // hence the second bound.
    for (int i = topIndex; i <= bottomIndex && i < itemParamList.Count(); i++)
        if (itemParamList[i].Type == eClanChatMessageType::DONATION)
            ids.Add(itemParamList[i].MessageId);
    return ids;
}

void ClanChatController::ShowRow(int index)
{
    // Otherwise the jump itself would ask for messages if it fills an end of the list.
    canAddtionalRequest = false;
    CreateIndexVariable(CELL, itemParamList.Count(), Heights(itemParamList.Count()), index, eIndexPos::TOP);
    canAddtionalRequest = true;
    SeeWhereItStands();
}

void ClanChatController::LateUpdate()
{
    // Before the minute is checked: if heights have changed, Remeasure refills the cells and sets
    // shownMinute, and the second refill falls away.
    if (isOutdated)
        Remeasure();
    if (UserData::Instance()->NowUnixTime() / TimeUtil::MINUTE_SECOND != shownMinute) {   // all messages are older now
        Refill();
        ReleaseIcons();
    }
    if (curUIScrollContent->CurUIScrollView()->sceneObject->LocalPosition().y != seenPlace)
        SeeWhereItStands();
}

// The rows that can be seen, be it in part
void ClanChatController::SeeWhereItStands()
{
    Ref<UIScrollView> scrollView = curUIScrollContent->CurUIScrollView();
    Ref<UIWrapContent> lines = curUIScrollContent->CurUIWrapContent();
    seenPlace = scrollView->sceneObject->LocalPosition().y;
    Rect view = scrollView->View();
    float start = lines->sceneObject->LocalPosition().y;
    auto end = [&](int row, float side) {   // 1: its upper edge, -1: its lower one
        // PlaceOf gives the middle of the row. A middle of -300 and a height of 80 put its edges
        // at -260 and -340.
        return start + lines->PlaceOf(-row) + side * static_cast<float>(itemParamList[row].ItemSize) / 2;
    };
    topIndex = 0;
    bottomIndex = itemParamList.Count() - 1;
    // A row that only touches the edge counts as outside. Both loops stop where the indexes meet,
    // so at least one row remains.
    while (topIndex < bottomIndex && end(topIndex, -1) >= view.y + view.height)
        topIndex++;
    while (bottomIndex > topIndex && end(bottomIndex, 1) <= view.y)
        bottomIndex--;
    eBelow now = IsAtEnd()                                         ? eBelow::NOTHING
                 : itemParamList.Last().MessageId > readMessageId ? eBelow::NEWS
                                                                  : eBelow::READ;
    // ClanChat hears of a change only, not of each look.
    if (std::exchange(below, now) != now)
        onBelowChanged(now);
}

void ClanChatController::SetLowerEnd(int offset)
{
    // Asked before the view is resized. Who was at the end stays there when the stamps open; who
    // reads further up isn't moved.
    bool wasAtEnd = IsAtEnd();
    SetScrollViewSizeOffset(offset);
    if (wasAtEnd && IsActiveScrollBar())
        curUIScrollContent->CurUIScrollView()->SetDragAmount(0, 1);
    seenPlace = NOWHERE;
}

void ClanChatController::SetPositionBottom()
{
    // A scroll that is under way isn't started a second time.
    if (IsActiveScrollBar() && !scrolling.IsRunning())
        scrolling = StartRoutine(ScrollToEnd());
}

// Whoever takes hold of it meanwhile reads on where he wants.
Routine ClanChatController::ScrollToEnd()
{
    constexpr float SECONDS = 0.3f;
    Ref<UIScrollView> view = curUIScrollContent->CurUIScrollView();
    // Spring and momentum would otherwise go on moving the view against the steps below.
    view->DisableSpring();
    view->currentMomentum = {};
    float start = curUIScrollContent->CurUIScrollBar()->Value();
    for (float time = 0; time < SECONDS && !view->IsDragging(); co_await NextFrame()) {
        time += World::Current().DeltaTime();
        float left = 1 - std::min(1.0f, time / SECONDS);
        // Fast at first, then slower. From 0.4, half the time gives left = 0.5 and 1 - 0.6 * 0.25
        // = 0.85; at the end left is 0 and the amount exactly 1.
        view->SetDragAmount(0, 1 - (1 - start) * left * left);
    }
}
