/*
 * Gives the skip button's panel one number as depth and as sorting order, so that both agree on
 * what lies in front.
 */
#include "motion/presentation/PartsSkipButton.h"

#include "engine/ui/UIAnchor.h"
#include "engine/ui/UIPanel.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsSkipButton, curUiPanel, curUiAnchor, curUiButton)

void PartsSkipButton::SetDepth(int depth)
{
    curUiPanel->SetDepth(depth);
    curUiPanel->SetSortingOrder(depth);
}
