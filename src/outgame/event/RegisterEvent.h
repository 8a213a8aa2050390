// What events announce and give outside their own screens.
#pragma once

void RegisterEvent();
