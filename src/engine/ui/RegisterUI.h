// The widgets' classes, by the names that templates use.
#pragma once

void RegisterUI();
