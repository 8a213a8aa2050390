#include "outgame/event/RegisterEvent.h"

#include "outgame/event/PartsEventTeaserDetail.h"

void RegisterEvent()
{
    REGISTER(PartsEventTeaserDetail);
}
