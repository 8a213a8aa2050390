// `print cake` tells where the heart is and how the round stands, so that scripts can tap in time.
#pragma once

void AddCakePrint();
