/*
 * Decides for a row whether a view shows it, and fills that view. Text is measured and drawn with
 * the same label, so the height of a row and the size of its bubble follow from the same wrapping.
 * Announcements take their wording and background from one table, which also tells which kinds
 * count as announcements.
 */
#include "outgame/clan/chat/ClanChatMessages.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanChatText, ownerBg, otherBg, comment)
FIELDS(ClanChatStamp, stamp, ownPlace, otherPlace)
FIELDS(ClanChatAnnounce, positiveBg, negativeBg, label, commentTime)

bool ClanChatView::IsOwn(const ClanChatData& row) { return row.ViewerId == UserData::Instance()->UserInfo->ViewerId; }

// As wide as it needs to be; what is longer than a line wraps.
void ClanChatText::SetText(const std::string& text)
{
    // Taken once, before the label is first changed: later calls alter its width, and Show moves
    // it.
    if (mostWidth == 0) {
        mostWidth = comment->Width();
        textStart = -comment->sceneObject->LocalPosition().x;
    }
    // Set anew each time, as a long text before this one has left the label at a fixed width. Only
    // without a limit does the width tell whether the text fits on one line.
    comment->SetOverflow(TextOverflow::RESIZE_FREELY);
    comment->SetText(text);
    if (comment->Width() < mostWidth)
        return;
    comment->SetOverflow(TextOverflow::RESIZE_HEIGHT);
    comment->SetWidth(mostWidth);
}

int ClanChatText::HeightOf(const ClanChatData& row)
{
    // A text 40 high gives 112; one 20 high would give 92 and is raised to 100. Measuring leaves
    // the text in the label, so Show sets its own again.
    constexpr int AROUND = 72, LEAST = 100;   // the sender's line, and what the bubble adds
    SetText(row.NormalComment);
    return std::max(static_cast<int>(comment->PrintedSize().y) + AROUND, LEAST);
}

// A bubble points at its sender and is as large as its text.
void ClanChatText::Show(const ClanChatData& row)
{
    // With textStart 200, a text 120 wide and 40 high starts at 80 if it is the player's own, and
    // so ends at 200; anyone else's starts at -200. Its bubble is 156 wide and 63 high.
    constexpr int PADDING = 14, TIP = 8, LEADING = 5;   // below its last line
    bool isOwn = IsOwn(row);
    SetText(row.NormalComment);
    int width = comment->Width();
    Vector3 place = comment->sceneObject->LocalPosition();
    comment->sceneObject->SetLocalPosition({isOwn ? textStart - static_cast<float>(width) : -textStart, place.y});
    ownerBg->SetActive(isOwn);
    otherBg->SetActive(!isOwn);
    (isOwn ? ownerBg : otherBg)->SetSize(width + 2 * PADDING + TIP, comment->Height() + 2 * PADDING - LEADING);
}

void ClanChatStamp::Show(const ClanChatData& row)
{
    stamp->sceneObject->SetLocalPosition((IsOwn(row) ? ownPlace : otherPlace)->LocalPosition());
    stamp->SetMainTexture(ResourceIcons::LoadStampImmediately(row.StampId));
}

struct Announcement {
    eClanChatMessageType type;
    eTextId text;
    bool isGood;
};
// A kind that isn't listed here is not shown as an announcement.
static constexpr Announcement ANNOUNCEMENTS[] = {
    {eClanChatMessageType::JOIN, eTextId::CLAN_JOIN_MESSAGE, true},
    {eClanChatMessageType::LEAVE, eTextId::CLAN_LEAVE_MESSAGE, false},
    {eClanChatMessageType::LEADER, eTextId::NOTICE_LEADER, true},
    {eClanChatMessageType::SUB_LEADER, eTextId::NOTICE_SUBLEADER, true},
    {eClanChatMessageType::ORGANIZATION, eTextId::CLAN_CHAT_ORGANIZATION, true},
    {eClanChatMessageType::REMOVE, eTextId::CLAN_REMOVE_MESSAGE, false},
};

static const Announcement* AnnouncementOf(const ClanChatData& row)
{
    for (const Announcement& news : ANNOUNCEMENTS)
        if (news.type == row.Type)
            return &news;
    return nullptr;
}

bool ClanChatAnnounce::Shows(const ClanChatData& row) const { return AnnouncementOf(row); }

void ClanChatAnnounce::Show(const ClanChatData& row)
{
    // Needs a row that Shows has accepted, since for any other the lookup gives null.
    const Announcement& news = *AnnouncementOf(row);
    label->SetText(news.text, row.Name);
    positiveBg->SetActive(news.isGood);
    negativeBg->SetActive(!news.isGood);
    commentTime->SetText(UserUtil::CalcTimeExpression(DateTime(row.Time)));
}
