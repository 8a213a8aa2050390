#pragma once

// The classes of moving figures.
void RegisterSkeleton();
