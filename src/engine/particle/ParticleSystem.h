// Small pictures that fly apart and fade, such as sparkles, smoke and trails. It plays by itself once it is told to,
// and ends when the last of them has gone, whether or not somebody sees it. Its look is set by its template:
//
//     .ParticleSystem atlas=effects sprite=star burst=8 lifetime=0.3,0.5 speed=120,260 size=16,30
//         sizeOverLife=0.4,1,0 colors=#ffffff,#ffd86000 gravity=0,-300
//
// Two numbers are a range, from which each particle takes its own.
#pragma once

#include "engine/render/DrawnComponent.h"

class Atlas;

class ParticleSystem final : public DrawnComponent {
public:
    // Particle systems on objects below it follow, unless told otherwise.
    void Play(bool withChildren = true);    // also on from a pause
    void Pause(bool withChildren = true);
    void Stop(bool withChildren = true);    // no new particles; those that live finish
    void Clear(bool withChildren = true);   // away with them
    void Simulate(float seconds, bool withChildren = true, bool restart = true);   // moves by hand, and pauses

    bool IsPlaying() const { return isPlaying && !isPaused; }   // until the last particle has gone
    bool IsPaused() const { return isPaused; }
    float Time() const { return time; }
    int Count() const { return static_cast<int>(particles.size()); }
    void SetSpriteName(const std::string& name) { sprite = name; }

    float duration = 1;          // how long it makes particles
    bool loop = false;
    float startDelay = 0;
    float simulationSpeed = 1;

    void Fields(FieldList& list) override;

private:
    struct Particle {
        Vector3 position;
        Vector2 velocity;
        float age, lifetime, size, angle, spin;
    };

    void Update() override;
    void OnDisable() override;

    template <class Act>
    void Each(bool withChildren, Act act);
    void Restart();
    void Advance(float seconds);
    void Emit(float from, float to);
    void Add(int count);
    void Move(float seconds);
    void Draw();

    Ref<Atlas> atlas;
    std::string sprite;
    float rate = 0;              // particles a second
    int burst = 0;               // at the beginning, and of each round of a loop
    bool isLeftBehind = false;   // they stay where they are when the object moves on

    Vector2 lifetime{1, 1};      // seconds
    Vector2 size{20, 20};        // units
    Vector2 speed;               // units a second
    float direction = 90;        // degrees, from the right counterclockwise
    float spread = 360;          // around the direction
    float radius = 0;            // of the circle on which they begin
    Vector2 area;                // of the rectangle in which they begin, in its place or added to it
    Vector2 gravity;
    float drag = 0;              // the part of the speed that a second takes away, roughly
    Vector2 angle, spin;         // degrees, and degrees a second
    List<float> sizeOverLife;    // factors at equal distances, from the beginning to the end
    List<Color> colors;          // the same

    bool isPlaying = false, isPaused = false, isStopped = false;
    float time = 0;
    float owed = 0;              // the part of a particle that the rate has not made yet
    Vector3 lastPlace;
    float unit = 1;              // of the object, in the space in which the particles live
    std::vector<Particle> particles;
};
