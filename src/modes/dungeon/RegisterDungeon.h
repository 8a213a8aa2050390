#pragma once

void RegisterDungeon();
