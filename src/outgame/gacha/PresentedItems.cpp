/*
 * Lends a panel of drawn items to a presentation and takes it back. Begin leaves the count and the
 * callbacks in the shared GachaTemp and lifts the panel to the dialog layer; End restores layer
 * and depth, so it needs a Begin before it.
 */
#include "outgame/gacha/PresentedItems.h"

#include "engine/ui/UIPanel.h"
#include "player/TempData.h"
#include "ui/screen/LayerDefine.h"
#include "ui/util/ExtensionMethods.h"

static void SetDepth(UIPanel& panel, int depth)
{
    panel.SetDepth(depth);
    panel.SetSortingOrder(depth);
}

void PresentedItems::Begin(Ref<UIPanel> items, int count, Action<int> onIcon)
{
    constexpr int BEFORE_DIALOGS = 9510;
    panel = items;
    // Read before the panel is lifted, because End returns to this value.
    defaultDepth = panel->Depth();
    GachaTempData& shared = TempData::Instance()->GachaTemp;
    shared.ItemCount = count;
    shared.StartIconAnimation = std::move(onIcon);
    shared.SetItemsDepth = Bind(panel, [items](int depth) { SetDepth(*items, depth); });
    panel->sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_DIALOG);
    SetDepth(*panel, defaultDepth + BEFORE_DIALOGS);
}

void PresentedItems::End()
{
    panel->sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_UI);
    SetDepth(*panel, defaultDepth);
}
