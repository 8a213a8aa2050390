// The particle system's class, by the name that templates use.
#pragma once

void RegisterParticle();
