// The movie classes, by the names that templates use.
#pragma once

void RegisterMovie();
