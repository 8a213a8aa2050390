/*
 * Keeps the vertices of the visible drawables in one buffer on the card and turns the drawables
 * into few draw calls. Update sorts the shared list, copies what changed into `vertices` through
 * Store, and sends it. Draw can then follow for a camera: it only builds indices in the sorted
 * order, where neighbours that fit together become one Run. Each drawable remembers in `stored`
 * where its vertices lie and in which packing, so counting `packing` up makes all these places
 * void at once.
 */
#include "engine/render/DrawList.h"

#include "engine/render/Program.h"

#include <algorithm>
#include <tuple>

static std::vector<Drawable*>& MutableDrawables()
{
    static std::vector<Drawable*> all;
    return all;
}

Drawable::Drawable()
{
    static uint64_t created = 0;
    serial = ++created << 16;
    MutableDrawables().push_back(this);
}

Drawable::~Drawable() { std::erase(MutableDrawables(), this); }

const std::vector<Drawable*>& Drawable::All() { return MutableDrawables(); }

static bool LiesBehind(const Drawable* a, const Drawable* b)
{
    auto place = [](const Drawable* d) {
        float z = d->toWorld.m[14];   // not always a number, which would upset the sorting
        // The serial decides last, so that drawables alike in everything else still have a fixed
        // order and the sort need not be stable.
        return std::tuple(d->sortingLayer, d->sortingOrder, d->depth, z == z ? -z : 0, d->serial);
    };
    return place(a) < place(b);
}

DrawList& DrawList::Current()
{
    static DrawList list;
    return list;
}

void DrawList::Update()
{
    auto& all = MutableDrawables();
    if (!std::is_sorted(all.begin(), all.end(), LiesBehind))
        std::sort(all.begin(), all.end(), LiesBehind);

    // An empty span, which Store widens with min and max.
    changedFrom = static_cast<int>(vertices.size());
    changedTo = 0;
    while (!StoreAll()) {   // everything moves together, into more room if that is what lacks
        int wanted = 0;
        for (const Drawable* drawable : Drawable::All())
            if (drawable->isVisible)
                wanted += static_cast<int>(drawable->vertices.size());
        // Twice what is needed leaves room for drawables that grow or appear later: 3,000 vertices
        // get at least 7,024 places. After this each drawable is stored anew with exactly the room
        // it needs, so the next round succeeds.
        vertices.resize(std::max<size_t>(vertices.size(), 2 * wanted + 1024));
        used = 0;
        packing++;
    }
    Send();
}

bool DrawList::StoreAll()
{
    for (Drawable* drawable : Drawable::All())
        if (drawable->isVisible && !drawable->vertices.empty() && !Store(*drawable))
            return false;
    return true;
}

static int NeedOf(uint16_t source)
{
    return source == Vertex::PICTURE ? Program::PICTURES : source == Vertex::PLAIN ? Program::PLAIN : Program::LETTERS;
}

// False when there is no room left.
bool DrawList::Store(Drawable& drawable)
{
    Drawable::Stored& stored = drawable.stored;
    // Both numbers begin at 0, so a packing of 0 must not pass for a place that was given.
    bool isStored = stored.packing == packing && packing;
    // The stored vertices are in world space, so a drawable that only moved has to be written
    // again as well.
    if (isStored && stored.version == drawable.version && stored.toWorld == drawable.toWorld)
        return true;

    int count = static_cast<int>(drawable.vertices.size());
    if (!isStored || count > stored.room) {
        // With room for 100 vertices, one that grows to 120 gets a new place for 180. Its old
        // place stays unused until the next packing.
        int room = count + (isStored ? count / 2 : 0);   // what has grown goes on growing
        if (used + room > static_cast<int>(vertices.size()))
            return false;
        stored.first = used;
        stored.room = room;
        used += room;
    }
    stored.packing = packing;
    stored.version = drawable.version;
    stored.toWorld = drawable.toWorld;
    stored.needs = 0;
    Vertex* to = &vertices[stored.first];
    for (const Vertex& vertex : drawable.vertices) {
        *to = vertex;
        to->position = stored.toWorld.Point(vertex.position);
        stored.needs |= NeedOf(vertex.source);
        to++;
    }
    changedFrom = std::min(changedFrom, stored.first);
    changedTo = std::max(changedTo, stored.first + count);
    return true;
}

void DrawList::Send()
{
    mesh.Select();
    // After a new packing the buffer may have to be larger, which glBufferSubData can't do, and in
    // a new context there is no old content to build on. Both need the whole buffer.
    if (sentPacking != packing || sentContext != Card::Context()) {
        sentPacking = packing;
        sentContext = Card::Context();
        glBufferData(GL_ARRAY_BUFFER, vertices.size() * sizeof(Vertex), vertices.data(), GL_DYNAMIC_DRAW);
    } else if (changedFrom < changedTo) {
        // One span covers all changes: if vertices 0 to 3 and 1000 to 1003 changed, the ones in
        // between are sent, too.
        glBufferSubData(GL_ARRAY_BUFFER, changedFrom * sizeof(Vertex), (changedTo - changedFrom) * sizeof(Vertex),
                        &vertices[changedFrom]);
    }
}

// Letters and plain colours need no texture of a material, so they go along with any picture.
bool DrawList::Run::Join(const Run& next)
{
    // Two missing materials are equal and end the test at once, so in the other cases the material
    // that is asked for IsPlain exists.
    bool fits =
        material == next.material || (!next.material && material->IsPlain()) || (!material && next.material->IsPlain());
    if (!fits || clip != next.clip || *properties != *next.properties)
        return false;
    // A run that began with letters takes over the first material that joins. From then on a
    // different one is compared with that and, unless one of the two is missing, begins a new run.
    material = material ? material : next.material;
    needs |= next.needs;
    return true;
}

void DrawList::AddIndices(const Drawable& drawable)
{
    uint32_t first = drawable.stored.first, count = static_cast<uint32_t>(drawable.vertices.size());
    // Vertices that don't complete a quad are left out: 6 of them give one quad, from the first
    // four.
    if (drawable.indices.empty())
        for (uint32_t i = first; i + 3 < first + count; i += 4)
            indices.insert(indices.end(), {i, i + 1, i + 2, i, i + 2, i + 3});
    // An index beyond the end falls on the drawable's own last vertex; otherwise it would reach
    // into the vertices of another. The count is at least 1, since Plan passes over empty
    // drawables.
    for (uint16_t index : drawable.indices)
        indices.push_back(first + std::min<uint32_t>(index, count - 1));
}

void DrawList::Plan(int layers)
{
    runs.clear();
    indices.clear();
    for (const Drawable* drawable : Drawable::All()) {
        const Material* material = drawable->material.Get();
        // A mask of 5 sees layers 0 and 2.
        bool isSeen = drawable->isVisible && (layers >> drawable->layer & 1) && !drawable->vertices.empty();
        if (!isSeen || (drawable->material.IsSet() && !material))   // its texture is gone
            continue;
        Run run{material, &drawable->properties, drawable->clip,
                drawable->stored.needs | (drawable->clip ? Program::CLIP : 0), static_cast<int>(indices.size())};
        if (runs.empty() || !runs.back().Join(run))
            runs.push_back(run);
        AddIndices(*drawable);
    }
}

// Pixels that the clip region can't reach would cost time all the same.
static void LimitToRegion(const ClipRegion* clip, const Matrix4& toScreen, int width, int height)
{
    if (!clip) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    // The region may be turned or tilted, so its four corners are taken to the screen and the
    // upright rectangle around them is used. The exact edge isn't the scissor's task.
    Matrix4 toWorld = clip->toRegion.Inverse();
    Vector2 low{1, 1}, high{-1, -1};
    for (Vector2 corner : {Vector2{-1, -1}, Vector2{-1, 1}, Vector2{1, -1}, Vector2{1, 1}}) {
        Vector3 place = toScreen.Project(toWorld.Point(corner));
        low = {std::min(low.x, place.x), std::min(low.y, place.y)};
        high = {std::max(high.x, place.x), std::max(high.y, place.y)};
    }
    auto pixel = [](float place, int size) {
        return static_cast<int>((std::clamp(place, -1.0f, 1.0f) + 1) / 2 * size);
    };
    int left = pixel(low.x, width), bottom = pixel(low.y, height);
    glEnable(GL_SCISSOR_TEST);
    // One pixel more takes in the one that the far edge touches: from -0.5 to 0.5 on a width of
    // 1280 are pixels 320 to 960, so 641.
    glScissor(left, bottom, pixel(high.x, width) - left + 1, pixel(high.y, height) - bottom + 1);
}

void DrawList::Draw(const Matrix4& toScreen, int layers, int width, int height)
{
    Plan(layers);
    mesh.Select();
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(uint32_t), indices.data(), GL_STREAM_DRAW);
    for (size_t i = 0; i < runs.size(); i++) {
        const Run& run = runs[i];
        // A run doesn't store its end: it reaches to where the next one begins, or to the last
        // index.
        int end = i + 1 < runs.size() ? runs[i + 1].firstIndex : static_cast<int>(indices.size());
        LimitToRegion(run.clip, toScreen, width, height);
        const Shader* shader = run.material ? &run.material->GetShader() : &Shader::Default();
        // Select gives back the shader that is to draw the same triangles next, and null after the
        // last, so a run can take several calls.
        for (; shader; callCount++) {
            shader = Program::Select(*shader, run.material, run.needs, toScreen, run.clip, *run.properties);
            mesh.DrawTriangles(run.firstIndex, end - run.firstIndex);
        }
    }
    // The scissor would limit later clears as well, not only drawing.
    glDisable(GL_SCISSOR_TEST);
}
