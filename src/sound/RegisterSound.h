// The sound and movie managers' classes, by the names that templates use.
#pragma once

void RegisterSound();
