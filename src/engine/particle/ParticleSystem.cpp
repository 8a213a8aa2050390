/*
 * Moves and draws the particles of one system. Each frame Update hands the elapsed time to
 * Advance, which moves the living particles, lets Emit work out how many are due and Add make
 * them, and then Draw builds four vertices for each. Play, Pause and Stop only set flags and the
 * clock, and Advance decides when playing is over. Particles live in the object's own space, or in
 * the world if isLeftBehind is set, and unit and toWorld have to agree on which.
 */
#include "engine/particle/ParticleSystem.h"

#include "engine/render/Atlas.h"
#include "engine/scene/World.h"

FIELDS(ParticleSystem, duration, loop, startDelay, simulationSpeed, Optional(atlas), sprite, rate, burst, isLeftBehind,
       lifetime, size, speed, direction, spread, radius, area, gravity, drag, angle, spin, sizeOverLife, colors, sortingOrder)

// Its own numbers: nothing that is only seen may change how a battle goes.
static float Random(float from, float to)
{
    // All systems draw from this one sequence, which starts alike in every run. The upper 24 bits
    // fit a float exactly, so the factor is at least 0 and below 1.
    static uint32_t state = 1;
    state = state * 1664525 + 1013904223;
    return from + (to - from) * static_cast<float>(state >> 8) / (1 << 24);
}

static float Random(Vector2 range) { return Random(range.x, range.y); }

template <class Act>
void ParticleSystem::Each(bool withChildren, Act act)
{
    if (!withChildren)
        return act(*this);
    for (Ref<ParticleSystem> system : sceneObject->GetComponentsInChildren<ParticleSystem>(true))
        act(*system);
}

void ParticleSystem::Play(bool withChildren)
{
    // A system that is merely paused goes on where it was. One that was stopped starts its clock
    // again, while particles still alive fly on.
    Each(withChildren, [](ParticleSystem& system) {
        if (!system.isPlaying || system.isStopped)
            system.Restart();
        system.isPlaying = true;
        system.isPaused = false;
    });
}

void ParticleSystem::Pause(bool withChildren)
{
    Each(withChildren, [](ParticleSystem& system) { system.isPaused = system.isPlaying; });
}

void ParticleSystem::Stop(bool withChildren)
{
    Each(withChildren, [](ParticleSystem& system) { system.isStopped = true; });
}

void ParticleSystem::Clear(bool withChildren)
{
    // Drawn at once, since a paused system wouldn't do it in Update.
    Each(withChildren, [](ParticleSystem& system) {
        system.particles.clear();
        system.Draw();
    });
}

void ParticleSystem::Simulate(float seconds, bool withChildren, bool restart)
{
    // The time is taken in one step, so particles made in it still have age 0 at its end, however
    // long it was. The pause comes last and keeps Update from moving them further.
    Each(withChildren, [=](ParticleSystem& system) {
        if (restart) {
            system.particles.clear();
            system.Restart();
        }
        system.isPlaying = true;
        system.Advance(seconds);
        system.isPaused = true;
        system.Draw();
    });
}

void ParticleSystem::Restart()
{
    time = owed = 0;
    isStopped = false;
    drawable.sortingOrder = sortingOrder;
}

void ParticleSystem::OnDisable()
{
    particles.clear();
    isPlaying = isPaused = drawable.isVisible = false;
}

void ParticleSystem::Update()
{
    if (!IsPlaying())
        return;
    Advance(World::Current().DeltaTime());
    // Also needed in the frame in which the last particle goes: Update returns early from then on,
    // and its picture would stay.
    Draw();
}

void ParticleSystem::Advance(float seconds)
{
    seconds *= simulationSpeed;
    // Particles in the world don't get the object's scale from toWorld, so lengths are multiplied
    // by it here. A mirrored object has a negative scale, hence the absolute value.
    unit = isLeftBehind ? std::abs(sceneObject->LossyScale().x) : 1;
    // Before Emit, so that new particles don't age in the frame that makes them.
    Move(seconds);
    float before = time - startDelay;
    time += seconds;
    float now = time - startDelay;
    if (before <= 0)
        lastPlace = sceneObject->Position();   // the way to where it begins isn't a trail
    // Clamping makes the first step begin at exactly 0, by which Emit knows the beginning. Later
    // steps begin where the last one ended, above 0.
    if (!isStopped && now > 0)
        Emit(std::max(before, 0.0f), now);
    lastPlace = sceneObject->Position();

    // During the delay now is negative and thus below the duration, so a system without particles
    // still counts as playing.
    bool isEmitting = !isStopped && (loop || now < duration);
    isPlaying = isEmitting || !particles.empty();
}

void ParticleSystem::Move(float seconds)
{
    // The exponential makes the loss from drag independent of the frame rate: two steps of half a
    // second keep as much as one of a whole.
    float kept = std::exp(-drag * seconds);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + gravity * (unit * seconds)) * kept;
        particle.position = particle.position + Vector3(particle.velocity * seconds);
        particle.angle += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

void ParticleSystem::Emit(float from, float to)
{
    // With a duration of 0.5, a step from 0.45 to 0.55 goes from round 0 to round 1 and brings a
    // burst. A step over several rounds brings just one.
    auto rounds = [this](float at) { return duration > 0 ? std::floor(at / duration) : 0; };
    if (from == 0 || (loop && rounds(to) > rounds(from)))
        Add(burst);
    // Without a loop only the time up to the duration counts, and past it nothing. At a rate of 20
    // and steps of 0.02 seconds 0.4, 0.8 and 1.2 are owed: the third step makes one particle and
    // 0.2 stays.
    owed += rate * (loop ? to - from : std::max(0.0f, std::min(to, duration) - from));
    int count = static_cast<int>(owed);
    owed -= static_cast<float>(count);
    Add(count);
}

void ParticleSystem::Add(int count)
{
    // Limits those alive at once. What goes beyond it is dropped and not made up for later.
    constexpr size_t MOST = 1000;   // whatever a template says
    Vector3 place = isLeftBehind ? sceneObject->Position() : Vector3();
    Vector3 before = isLeftBehind ? lastPlace : Vector3();
    for (int i = 0; i < count && particles.size() < MOST; i++) {
        // Each has its own part of the spread, so that a few of them still look like many.
        float part = (static_cast<float>(i) + Random(0, 1)) / static_cast<float>(count);
        // With four particles, direction 90 and spread 360, the third has a part from 0.5 to 0.75,
        // which is 90 to 180 degrees.
        float way = (direction + (part - 0.5f) * spread) / DEGREES_PER_RADIAN;
        Vector2 towards = Vector2{std::cos(way), std::sin(way)} * unit;
        // Spread over the way that the object has made since the last frame, so that a quick trail has no holes.
        Vector3 origin = Lerp(before, place, static_cast<float>(i + 1) / static_cast<float>(count));
        Vector2 within{Random(-0.5f, 0.5f) * area.x, Random(-0.5f, 0.5f) * area.y};
        // Braces evaluate from left to right, so the random numbers are drawn in a fixed order.
        // Another order of the members changes how effects look.
        particles.push_back({origin + Vector3(towards * radius + within * unit), towards * Random(speed), 0, Random(lifetime),
                             Random(size) * unit, Random(angle), Random(spin)});
    }
}

// Between values that stand at equal distances.
template <class T>
static T ValueAt(const List<T>& values, float part, T otherwise)
{
    if (values.IsEmpty())
        return otherwise;
    // Three values and a part of 0.75 give place 1.5, halfway between the second and the third. A
    // single value holds throughout.
    float place = part * static_cast<float>(values.Count() - 1);
    int index = std::min(static_cast<int>(place), values.Count() - 1);
    return Lerp(values[index], values[std::min(index + 1, values.Count() - 1)], place - static_cast<float>(index));
}

void ParticleSystem::Draw()
{
    // Without a picture nothing is shown, but the particles have moved all the same.
    const Sprite* picture = atlas ? atlas->Find(sprite) : nullptr;
    bool wasEmpty = drawable.vertices.empty();
    drawable.vertices.clear();
    drawable.isVisible = picture && !particles.empty() && IsTakingPart();
    if (drawable.isVisible) {
        drawable.layer = sceneObject->layer;
        drawable.toWorld = isLeftBehind ? Matrix4() : sceneObject->ToWorld();
        if (!drawable.material)
            drawable.material = &atlas->DefaultMaterial();
        Rect uv = picture->uv;
        float height = picture->size.y / picture->size.x;
        for (const Particle& particle : particles) {
            float part = particle.age / particle.lifetime;
            float half = particle.size / 2 * ValueAt(sizeOverLife, part, 1.0f);
            float turn = particle.angle / DEGREES_PER_RADIAN;
            // The size is the width. Up is right turned by 90 degrees and stretched by the
            // picture's proportions: a half width of 10 and a picture twice as high as wide give
            // 10 by 20.
            Vector2 right = Vector2{std::cos(turn), std::sin(turn)} * half, up = Vector2{-right.y, right.x} * height;
            uint32_t color = PackColor(ValueAt(colors, part, WHITE));
            // Bottom left, top left, top right, bottom right; the places in the picture below must
            // keep this order.
            Vector2 corners[] = {-right - up, up - right, right + up, right - up};
            Vector2 places[] = {
                {uv.x, uv.y + uv.height}, {uv.x, uv.y}, {uv.x + uv.width, uv.y}, {uv.x + uv.width, uv.y + uv.height}};
            for (int i = 0; i < 4; i++)
                drawable.vertices.push_back({particle.position + Vector3(corners[i]), places[i], color});
        }
    }
    // A system that was empty and stays unseen reports nothing; one that has just become empty
    // still does.
    if (!wasEmpty || drawable.isVisible)
        drawable.Changed();
}
