/*
 * Shows the title of the current view, or the name of its id if it has no title, and moves the
 * panel aside where a navigator comments.
 */
#include "ui/screen/ViewStandIn.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eNaviComment.h"
#include "ui/screen/ViewDefine.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewStandIn, panel, nameLabel, backButton)

static constexpr float BESIDE_NAVIGATOR = 240;

void ViewStandIn::StartView()
{
    eViewId id = viewMgr->CurrentViewId();
    const ViewDefine::ViewData& data = ViewDefine::viewDataDic[id];
    nameLabel->SetText(data.titleTextId == eTextId::NONE ? NameOf(id) : ConstText::Name(data.titleTextId));
    if (data.naviCharaComment != eNaviComment::NONE)
        panel->SetLocalPosX(BESIDE_NAVIGATOR);
    backButton->onClick = {Bind(this, &ViewStandIn::OnBackKey)};
    // Nothing is loaded here, so the start is reported at once.
    callbackStartView();
}
