/*
 * Reads a value off the line between two keys at the motion's time, going on from the key the
 * caller's last read ended at.
 */
#include "motion/runtime/VxKeyParameter.h"

#include "motion/runtime/VxMotion.h"

static constexpr float SHORTEST_WAY = 0.001f;   // seconds; nearer keys are a jump

float VxKeyParameter::GetValue(float otherwise, const VxMotion& motion, int& startIndex) const
{
    int count = keyList.Count();
    if (count == 0)
        return otherwise;
    const Vector2* keys = &keyList[0];
    float time = motion.FixObjectTime();
    if (time <= keys[0].x) {
        startIndex = 0;
        return keys[0].y;
    }
    if (time >= keys[count - 1].x) {
        startIndex = count - 1;
        return keys[count - 1].y;
    }
    int at = startIndex;
    if (motion.CurrentTime() < motion.PrevTime() || at < 0 || at >= count || time < keys[at].x)
        at = 0;
    // Stops in time, because the time is known to lie before the last key.
    while (keys[at + 1].x <= time)
        at++;
    startIndex = at;
    float duration = keys[at + 1].x - keys[at].x;
    if (duration < SHORTEST_WAY)
        return keys[at + 1].y;
    // Keys (1, 10) and (3, 20) give 12.5 at 1.5 seconds.
    return keys[at].y + (time - keys[at].x) * (keys[at + 1].y - keys[at].y) / duration;
}
