#include "outgame/clan/ClanDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenIDSearchPlayer(nullptr, 2, ClanDefine::eClanMemberViewType::SEARCH_PLAYER_LEVEL_LIST));
SAMPLE_DIALOG(OpenIDSearchPlayer(nullptr, 2, ClanDefine::eClanMemberViewType::SEARCH_PLAYER_ID_LIST));
