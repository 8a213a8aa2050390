// The master tables, as the server reads them.
#pragma once

#include "engine/database/DBProxy.h"

void OpenMasterData(DBProxy& database);   // an error when the build hasn't made them
