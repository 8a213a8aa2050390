/*
 * Gives each object a slot in a table of generations, by which its handles tell whether it still
 * lives. The constructor takes the slot freed last, or else a new one, and notes its count. Ending
 * the life raises that count, so handles from before no longer match.
 */
#include "engine/base/Object.h"

#include <cstdlib>
#include <cxxabi.h>
#include <string>
#include <vector>

// Slot 0 alone starts at 1, so an empty handle, with generation 0, doesn't match it.
uint32_t Handle::generations[MAX_OBJECTS] = {1};

static std::vector<uint32_t>& FreeHandles()
{
    static auto* free = new std::vector<uint32_t>;   // outlives every static object
    return *free;
}

Object::Object()
{
    static uint32_t used = 1;
    auto& free = FreeHandles();
    if (!free.empty()) {
        handle.index = free.back();
        free.pop_back();
    } else if (used < Handle::MAX_OBJECTS) {
        handle.index = used++;
    } else {
        throw std::length_error("more than four million objects are alive: something creates them without end");
    }
    handle.generation = Handle::generations[handle.index];
}

Object::~Object()
{
    EndLife();
    FreeHandles().push_back(handle.index);
}

void Object::EndLife()
{
    // The destructor may come here a second time; the count must rise just once for each life.
    if (handle.IsAlive())
        Handle::generations[handle.index]++;
}

void ThrowUnusable(const std::type_info& type, bool wasSet)
{
    char* plain = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    std::string name = plain ? plain : type.name();
    std::free(plain);
    throw ReferenceError(wasSet ? "a " + name + " is used after it was destroyed" : "a " + name + " is used that was never set");
}
