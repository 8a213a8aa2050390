// Motion assets and what plays them.
#pragma once

void RegisterMotion();
