// Makes the classes, loaders and launch settings of every folder known.
#pragma once

void RegisterAll();
