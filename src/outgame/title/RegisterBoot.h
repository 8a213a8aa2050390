// The classes of the scenes through which every start leads.
#pragma once

void RegisterBoot();
