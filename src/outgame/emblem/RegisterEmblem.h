// The emblems that players earn and show, and what their screens share with the missions.
#pragma once

void RegisterEmblem();
