// The screen on which battles are fought, and the reports about them.
#pragma once

void RegisterBattleView();
