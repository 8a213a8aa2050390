// Reports of battles.
#pragma once

void RegisterReport();
