/*
 * Registers the components for scrolling, which has to happen before a template that names one of
 * them, such as .UIScrollView, is parsed.
 */
#include "engine/ui/scroll/RegisterUIScroll.h"

#include "engine/ui/scroll/SpringPanel.h"
#include "engine/ui/scroll/UICenterOnChild.h"
#include "engine/ui/scroll/UIDragScrollView.h"
#include "engine/ui/scroll/UIScrollBar.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "engine/ui/scroll/UIWrapVariableContent.h"

void RegisterUIScroll()
{
    REGISTER(SpringPanel);
    REGISTER(UICenterOnChild);
    REGISTER(UIDragScrollView);
    REGISTER(UIScrollBar);
    REGISTER(UIScrollView);
    REGISTER(UIWrapContent);
    REGISTER(UIWrapVariableContent);
}
