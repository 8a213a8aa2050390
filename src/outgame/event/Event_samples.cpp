#include "outgame/event/EventDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenEventTeaserDialog(eResourceId::RIZUZUZ_EVENT_TEASER_NEW_VER142, 10001, "To the Story", nullptr,
                                    nullptr));
