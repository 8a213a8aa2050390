// The classes of the resource layer, by the names that templates use.
#pragma once

void RegisterResource();
