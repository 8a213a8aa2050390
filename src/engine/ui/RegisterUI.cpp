/*
 * Passes the UI components to REGISTER, one line for each class. A class that a template is to
 * name needs its line here.
 */
#include "engine/ui/RegisterUI.h"

#include "engine/ui/TypewriterEffect.h"
#include "engine/ui/UIAnchor.h"
#include "engine/ui/UICover.h"
#include "engine/ui/UIEdges.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITall.h"
#include "engine/ui/UITexture.h"

void RegisterUI()
{
    REGISTER(TypewriterEffect);
    REGISTER(UIAnchor);
    REGISTER(UICover);
    REGISTER(UIEdges);
    REGISTER(UIGrid);
    REGISTER(UILabel);
    REGISTER(UIPanel);
    REGISTER(UIRoot);
    REGISTER(UISprite);
    REGISTER(UITable);
    REGISTER(UITall);
    REGISTER(UITexture);
    // The base class is registered too, so it can be used by itself. Its declaration comes with
    // the headers above, such as UIEdges.h.
    REGISTER(UIWidget);
}
