// The box of presents.
#pragma once

void RegisterPresent();
