/*
 * Fills a cell of the chat from a row. Initialize asks each view whether it shows the row,
 * switches the others off, and then fills the sender on the left or right if the view wants one.
 * HeightOf asks the same views, so that the list can learn the height of a row before a cell shows
 * it.
 */
#include "outgame/clan/chat/PartsClanChatTemplate.h"

#include "data/UserRecords.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "player/UserUtil.h"
#include "resource/ResourceIcons.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanChatSender, unitIconNode, userNameLabel, commentTime, emblemTexture)
FIELDS(PartsClanChatTemplate, content, ownSender, otherSender, views)

void ClanChatSender::Show(const ClanChatData& row)
{
    // Has to be read before the call below, which creates the icon the first time. The collider is
    // then switched off once, not for each row.
    bool isNew = !unitIcon;
    ShowFavoriteUnit(unitIcon, unitIconNode, row.Unit, row.ViewerId);
    if (isNew)
        unitIcon->ButtonObject()->SetCollider(false);
    userNameLabel->SetText(row.Name);
    bool hasEmblem = row.Emblem && row.Emblem->EmblemId && UserUtil::IsReleaseEmblem();
    emblemTexture->SetActive(hasEmblem);
    if (hasEmblem)
        emblemTexture->SetMainTexture(ResourceIcons::LoadEmblemImmediately(row.Emblem->EmblemId));
    // An age that the row brings along goes before the one reckoned from its time.
    commentTime->SetText(row.Age.empty() ? UserUtil::CalcTimeExpression(DateTime(row.Time)) : row.Age);
    LineUp();
}

// Needs the name and the emblem to be set already, as it measures them. A name at 0 that is 80
// wide puts an emblem of width 30 at 90 and the time at 130; with the pivot at the right these are
// -90 and -130. Without an emblem the time takes its place.
void ClanChatSender::LineUp()
{
    constexpr float GAP = 10;
    float direction = userNameLabel->GetPivot() == Pivot::RIGHT ? -1 : 1;
    auto after = [&](UIWidget& widget, float x) {
        Vector3 place = widget.sceneObject->LocalPosition();
        widget.sceneObject->SetLocalPosition({x, place.y, place.z});
    };
    float x = userNameLabel->sceneObject->LocalPosition().x + direction * (userNameLabel->PrintedSize().x + GAP);
    if (emblemTexture->sceneObject->IsActiveSelf()) {
        after(*emblemTexture, x);
        x += direction * (static_cast<float>(emblemTexture->Width()) + GAP);
    }
    after(*commentTime, x);
}

int PartsClanChatTemplate::HeightOf(const ClanChatData& row) const
{
    // The first view that claims the row decides, whereas Initialize shows each that does. The two
    // agree as long as a kind has one view.
    for (Ref<ClanChatView> view : views)
        if (view->Shows(row))
            return view->HeightOf(row);
    return 0;
}

// The shown one is moved so that its upper end lies on that of the row.
void PartsClanChatTemplate::Initialize(const ClanChatData& row, Ref<ClanChatController> list)
{
    constexpr int DRAWN_HEIGHT = 176;
    // Half the difference, as places are counted from the middle: a row of 108 moves the content
    // by (108 - 176) / 2 = -34, and its upper end from 88 to 54, half of 108.
    content->SetLocalPosition({0, static_cast<float>((row.ItemSize - DRAWN_HEIGHT) / 2)});
    bool hasSender = false;
    for (Ref<ClanChatView> view : views) {
        bool isShown = view->Shows(row);
        view->SetActive(isShown);
        if (!isShown)
            continue;
        // Set before Show, which may start a countdown that calls the list.
        view->list = list;
        view->Show(row);
        hasSender = view->HasSender();
    }
    bool isOwn = ClanChatView::IsOwn(row);
    ownSender->SetActive(hasSender && isOwn);
    otherSender->SetActive(hasSender && !isOwn);
    if (hasSender)
        (isOwn ? ownSender : otherSender)->Show(row);
}
