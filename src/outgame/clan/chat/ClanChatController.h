// The messages of a clan, the oldest first. Pages of older ones come in front, news at the end, and whoever reads stays
// where he is: only one who has read to the end goes on with the news.
#pragma once

#include "core/ManagerSingleton.h"
#include "outgame/clan/chat/ClanChatData.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsClanChatTemplate;
struct ClanChatInfoListReceiveParam;

class ClanChatController final : public CustomUIScrollContentController, private ManagerReferences {
public:
    // Asked for the messages before the first one, or after the last
    void Begin(Action<> fetchOlder, Action<> fetchNewer);
    void Initialize(const ClanChatInfoListReceiveParam& page, bool isOlder);
    void UpdateChatRequests(const ClanChatInfoListReceiveParam& page);   // there was nothing else new
    void AddDonation(int messageId, int count);   // the player has given so much
    void updateItemSize();                        // with the time some rows need less room
    void EndChat();                               // he leaves: what he has read is remembered

    const List<ClanChatData>& ItemParamList() const { return itemParamList; }
    List<int> GetUpdateMessageIdList() const;     // requests for equipment that he sees
    void ShowRow(int index);                      // as the first one
    void SetPositionBottom();
    bool IsAtEnd() const { return bottomIndex >= itemParamList.Count() - 1; }
    void SetLowerEnd(int offset);   // the view becomes that much longer; who was at the end stays there

    enum class eBelow { NOTHING, READ, NEWS };
    Action<eBelow> onBelowChanged;   // what there is below the view

private:
    void Wake() override { FindManagers(); }
    void LateUpdate() override;
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void AddRows(const ClanChatInfoListReceiveParam& page, bool isOlder);
    bool IsNew(int messageId, bool isOlder) const;
    bool Replace(const ClanChatData& row);
    void MarkUnread();
    void Trim(int before);
    void Layout(bool isOlder, bool isFirst);
    void Remeasure();
    void Refill();
    void ReleaseIcons();
    void SeeWhereItStands();
    void setRequestIndex(int index);
    List<int> Heights(int count) const;
    int IndexOf(int messageId) const;
    int UnreadIndex() const;   // of the mark above what he hasn't read; -1: there is none
    Routine ScrollToEnd();

    List<ClanChatData> itemParamList;
    int topIndex = 0, bottomIndex = 0;   // the rows that he sees
    int readMessageId = 0, requestMessageId = 0;   // the newest that he has read, and one some rows before
    int maxTotalMessageNum = 0;
    bool canAddtionalRequest = false;
    bool isOutdated = false;
    eBelow below = eBelow::NOTHING;
    int64_t shownMinute = 0;
    float seenPlace = 0;   // where the view stood when this was found out

    Ref<PartsClanChatTemplate> partsClanChatForCalcSize;   // measures rows, and is never seen
    Action<> fetchOlder, fetchNewer;
    Routine scrolling;
};
