// Events, before they begin.
#pragma once

void RegisterEvent();
