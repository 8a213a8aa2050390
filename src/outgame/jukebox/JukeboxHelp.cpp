/*
 * Has one button open the jukebox tutorial and the other a web page of help; the handlers capture
 * nothing, so they don't depend on the screen.
 */
#include "outgame/jukebox/JukeboxHelp.h"

#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "ui/widget/CustomUIButton.h"

void BindJukeboxHelp(CustomUIButton& howToButton, CustomUIButton& helpButton)
{
    howToButton.onClick = {[] { Dialogs::OpenTutorial(eTutorialId::JUKEBOX, nullptr); }};
    helpButton.onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_ROOM); }};
}
