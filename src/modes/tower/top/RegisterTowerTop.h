// What the tower looks like from outside.
#pragma once

void RegisterTowerTop();
