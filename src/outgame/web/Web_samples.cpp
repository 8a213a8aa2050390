/*
 * Hands four ways of opening a web dialog to SAMPLE_DIALOG, the last with an argument.
 */
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenWebInformation());
SAMPLE_DIALOG(OpenWebView(eUrlId::HELP_MENU));
SAMPLE_DIALOG(OpenWebView(eUrlId::USER_POLICY_FIRST_VIEW));
SAMPLE_DIALOG(OpenWebViewHalf(eUrlId::INFORMATION_SEASON_PACK, "1"));
