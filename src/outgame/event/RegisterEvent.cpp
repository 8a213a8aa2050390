#include "outgame/event/RegisterEvent.h"

#include "outgame/event/PartsEventTeaserDetail.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogSamples.h"

void RegisterEvent()
{
    REGISTER(PartsEventTeaserDetail);
    SAMPLE_DIALOG(
        OpenEventTeaserDialog(eResourceId::RIZUZUZ_EVENT_TEASER_NEW_VER142, 10001, "To the Story", nullptr, nullptr));
}
