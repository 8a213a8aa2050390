// For scripts that want to know how everybody is: `print tower` tells the next floor, the life of both sides in
// percent, and what is left of recoveries.
#pragma once

void AddTowerPrint();
