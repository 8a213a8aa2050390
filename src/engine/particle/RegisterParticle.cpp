/*
 * Hands ParticleSystem to REGISTER when its one function is called.
 */
#include "engine/particle/RegisterParticle.h"

#include "engine/particle/ParticleSystem.h"

void RegisterParticle() { REGISTER(ParticleSystem); }
