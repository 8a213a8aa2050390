// How a panel draws: it looks for what changed on its widgets, and writes only that into its runs.
#include "engine/ui/UIPanel.h"

#include "engine/app/Screen.h"
#include "engine/base/Log.h"
#include "engine/render/Material.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/ui/Letters.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIWidget.h"

#include <algorithm>

static constexpr float VISIBLE_ALPHA = 1.5f / 255;   // nobody sees less; it is there to be touched
static constexpr float SAME_SCALE = 0.001f;
static constexpr size_t MOST_GLYPH_PAGES = 4;

// A little more than a half is rounded up: neighbours that meet between two pixels go the same way.
static float ToWholePixel(float value) { return std::floor(value + 0.51f); }

static std::vector<UIPanel*> panels;
// While drawnBy is null, a widget's slot is its index in this list; otherwise it is the index in
// that panel's widgets. -1 means that it is in neither.
static std::vector<UIWidget*> newcomers;   // widgets that have no panel yet

UIPanel::UIPanel() = default;

UIPanel::~UIPanel()
{
    for (UIWidget* widget : widgets)
        if (widget) {
            // Widgets can outlive their panel. They are detached by hand, as the runs and lists
            // that Leave keeps in order are going away, and then wait for PlaceNewcomers to find
            // them another panel.
            widget->drawnBy = nullptr;
            widget->slot = -1;
            if (widget->IsTakingPart())
                Enter(*widget);
        }
}

const std::vector<UIPanel*>& UIPanel::All() { return panels; }

void UIPanel::OnEnable()
{
    // Makes FollowObject treat the panel as new, so it takes its pixel scale at once instead of
    // waiting for rest.
    place = -1;
    panels.push_back(this);
    MarkAllAsChanged();   // the atlas may have been emptied meanwhile
}

void UIPanel::OnDisable()
{
    std::erase(panels, this);
    // The runs are only hidden; Draw shows them again once the panel takes part.
    for (auto& run : runs)
        run->drawable.isVisible = false;
    for (size_t i = 0; i < widgets.size(); i++)   // who has just moved elsewhere is seen there
        if (UIWidget* widget = widgets[i]; widget && widget->GetHandle().IsAlive() && widget->Panel() != this) {
            // Leave puts null into the slot and removes nothing, so the loop's indices stay right.
            Leave(*widget);
            Enter(*widget);
        }
}

void UIPanel::Enter(UIWidget& widget)
{
    widget.slot = static_cast<int>(newcomers.size());
    newcomers.push_back(&widget);
}

void UIPanel::Leave(UIWidget& widget)
{
    if (widget.slot < 0)
        return;
    if (UIPanel* panel = widget.drawnBy) {
        // The gap keeps the slots of the other widgets right until Sort closes it.
        panel->widgets[widget.slot] = nullptr;
        // While the panel is unsorted, the widget's run may be out of date or not yet given, and
        // Sort will make all runs stale anyway.
        if (!panel->isUnsorted)
            panel->runs[widget.run]->isStale = true;
    } else {
        // The last one fills the gap: if slot 1 of five leaves, the widget from slot 4 moves to 1.
        // If the widget is itself the last, this changes nothing before the pop.
        newcomers[widget.slot] = newcomers.back();
        newcomers[widget.slot]->slot = widget.slot;
        newcomers.pop_back();
    }
    widget.drawnBy = nullptr;
    widget.slot = -1;
}

void UIPanel::PlaceNewcomers()
{
    for (size_t i = 0; i < newcomers.size(); i++) {
        UIWidget& widget = *newcomers[i];
        // The slot no longer counts from here on, so Leave would ignore the widget. One that is
        // dead just drops out of the list.
        widget.slot = -1;
        if (!widget.GetHandle().IsAlive())
            continue;
        UIPanel* panel = widget.Panel();
        if (!panel) {
            Ref<UIRoot> root = UIRoot::Above(*widget.sceneObject);
            // Without a panel above, one is added at the nearest root, or else at the top of the
            // widget's tree.
            SceneObject& top = root ? *root->sceneObject : *widget.sceneObject->Root();
            panel = top.AddComponent<UIPanel>().Get();
        }
        widget.drawnBy = panel;
        widget.slot = static_cast<int>(panel->widgets.size());
        // Marks the widget as new for FollowWidget, which then writes it even if its place looks
        // the same.
        widget.place = -1;
        widget.hasNewShape = true;
        panel->widgets.push_back(&widget);
        // Counts for widgets that are placed after FindChanges. For earlier ones FindChanges
        // empties this list and finds them again by their new shape.
        panel->changed.push_back(&widget);
        panel->isUnsorted = true;
    }
    newcomers.clear();
}

void UIPanel::UpdateAll()
{
    static int screenHeight = 0;
    // Letters are drawn into the atlas in screen pixels, so another screen height makes them all
    // outdated. Too many pages are cured the same way: the atlas is emptied, and the widgets fill
    // it again with what they still use.
    if (Screen::Height() != screenHeight || Letters::Atlas().Pages().size() > MOST_GLYPH_PAGES) {
        screenHeight = Screen::Height();
        Letters::Atlas().Clear();
        for (UIPanel* panel : panels) {
            panel->place = -1;
            panel->MarkAllAsChanged();
        }
    }
    PlaceNewcomers();
    for (size_t i = 0; i < panels.size(); i++)
        panels[i]->FindChanges();
    // FindChanges may have sent widgets on to other panels. They are placed before any panel
    // draws, so they don't miss a frame.
    PlaceNewcomers();
    for (size_t i = 0; i < panels.size(); i++)
        panels[i]->Draw();
}

void UIPanel::MarkAllAsChanged()
{
    for (UIWidget* widget : widgets)
        if (widget)
            widget->MarkAsChanged();
}

void UIPanel::Refresh()
{
    MarkAllAsChanged();
    PlaceNewcomers();
    // Widgets that turn out to belong to another panel are sent to the newcomers here and wait
    // there for the next UpdateAll.
    FindChanges();
    Draw();
}

// In a still frame this is all that happens, so it looks at little.
void UIPanel::FindChanges()
{
    changed.clear();
    FollowObject();
    for (auto& run : runs)
        if (run->drawable.material.IsSet() && !run->drawable.material) {   // whoever owned the picture is gone
            MarkAllAsChanged();
            // The runs still hold the lost material; Sort hands them the ones that Fill finds.
            isUnsorted = true;
        }

    // While these numbers stay the same, the loop needs to ask no widget for its final alpha, and
    // for its panel only those that moved.
    bool alphasChanged = alphaChange != alphaChanges, structureChanged = structureChange != structureChanges;
    for (size_t i = 0; i < widgets.size(); i++) {
        UIWidget* widget = widgets[i];
        if (!widget)
            continue;
        bool hasMoved = widget->place != widget->sceneObject->PlaceVersion();
        if (!widget->GetHandle().IsAlive()) {
            Leave(*widget);
        } else if ((hasMoved || structureChanged) && widget->place >= 0 && widget->Panel() != this) {
            // It belongs to another panel now. Widgets with a negative place aren't asked, since
            // PlaceNewcomers has just chosen this panel for them.
            Leave(*widget);
            Enter(*widget);
        } else if (hasMoved || widget->hasNewShape || widget->isMoving ||
                   (alphasChanged && widget->FinalAlpha() != widget->drawnAlpha)) {
            // A widget that was moving is examined once more after it stops, so that it can come
            // to rest.
            changed.push_back(widget);
        }
    }
    alphaChange = alphaChanges;
    structureChange = structureChanges;
}

// At rest a panel stands on whole pixels. While it moves it does so smoothly.
void UIPanel::FollowObject()
{
    toWorld = sceneObject->ToWorld();
    bool hasMoved = place != sceneObject->PlaceVersion(), isNew = place < 0;
    place = sceneObject->PlaceVersion();
    // Screen pixels for one world unit.
    float pixels = Screen::Height() / UIRoot::WORLD_HEIGHT;
    if (hasMoved || isMoving || pixelsPerUnit.y <= 0) {
        Ref<UIRoot> root = UIRoot::Above(*sceneObject);
        isUpright = root && toWorld.m[1] == 0 && toWorld.m[4] == 0 && toWorld.m[0] != 0 && toWorld.m[5] != 0;
        Vector2 usual = Vector2{1, 1} * (pixels * (root ? root->sceneObject->ToWorld().m[5] : 1));
        Vector2 scale(Vector3{toWorld.m[0], toWorld.m[1], toWorld.m[2]}.Length() * pixels,
                      Vector3{toWorld.m[4], toWorld.m[5], toWorld.m[6]}.Length() * pixels);

        // What pops up grows from nothing: its letters are drawn for the size that it will have.
        bool isUsual = std::abs(scale.x / usual.x - 1) + std::abs(scale.y / usual.y - 1) < SAME_SCALE;
        // A panel that appears at a tenth of its usual scale takes the usual one here and counts
        // as moving. While it grows, the scale stays as it is; the first update without a move
        // measures again, and fills everything anew only if the result differs by more than a
        // thousandth.
        if (isNew && !isUsual)
            scale = usual;
        isMoving = hasMoved && (!isNew || !isUsual);
        bool hasNewScale =
            std::abs(scale.x - pixelsPerUnit.x) + std::abs(scale.y - pixelsPerUnit.y) > SAME_SCALE * scale.y;
        if ((isNew || !isMoving) && hasNewScale && scale.x > 0 && scale.y > 0) {
            pixelsPerUnit = scale;
            MarkAllAsChanged();
        }
    }
    if (isUpright && !isMoving) {
        auto snap = [&](float& value, int size) {
            // World 0 is the middle of the screen, which on an odd size falls inside a pixel. With
            // one pixel per unit, 10.3 goes to 10 at height 720, but to 10.5 at height 721.
            float half = size / 2.0f;
            value = (ToWholePixel(value * pixels + half) - half) / pixels;
        };
        snap(toWorld.m[12], Screen::Width());
        snap(toWorld.m[13], Screen::Height());
    }
}

void UIPanel::Draw()
{
    // Shapes come before the order, since Fill may find another material and ask for Sort. Runs
    // are written last, because Sort makes them stale and Write copies the finished shapes.
    for (size_t i = 0; i < changed.size(); i++)
        Examine(*changed[i]);
    if (isUnsorted)
        Sort();

    bool isShown = GetHandle().IsAlive() && IsTakingPart();
    // Asked for in each update, also when nothing else changed: a move of this panel or of one
    // above it changes the region.
    const ClipRegion* region = Clip();
    for (auto& run : runs) {
        if (run->isStale)
            Write(*run);
        Drawable& drawable = run->drawable;
        drawable.isVisible = isShown && !drawable.vertices.empty();
        drawable.layer = sceneObject->layer;
        drawable.sortingLayer = sortingLayer;
        drawable.sortingOrder = sortingOrder;
        drawable.depth = depth;
        // The vertices are in the panel's own space, so when the whole panel moves, only this
        // matrix has to change.
        drawable.toWorld = toWorld;
        drawable.clip = region;
    }
}

void UIPanel::Examine(UIWidget& widget)
{
    // Comes before the test for a new shape, because it may mark the widget as changed when its
    // pixel scale is a new one.
    bool needsWriting = FollowWidget(widget);
    if (widget.hasNewShape) {
        Fill(widget);
        needsWriting = true;
    }
    float finalAlpha = widget.FinalAlpha();
    bool fades = finalAlpha != widget.drawnAlpha;
    widget.drawnAlpha = finalAlpha;
    // Before Sort the widget's run and first vertex can't be relied on, and Sort has all runs
    // written again anyway.
    if (isUnsorted || (!needsWriting && !fades))
        return;

    // A widget that can't be seen takes no vertices: an alpha of 1/255 gives 0, one of 2/255 the
    // whole shape.
    int count = finalAlpha < VISIBLE_ALPHA ? 0 : static_cast<int>(widget.shape.size());
    Run& run = *runs[widget.run];
    // Another count shifts the vertices of all that follow in the run, so the run is written as a
    // whole. With the same count the widget is overwritten where it stands.
    if (count != widget.vertexCount) {
        run.isStale = true;
    } else if (!run.isStale && count > 0) {
        if (needsWriting)
            Write(widget, &run.drawable.vertices[widget.firstVertex]);
        else
            WriteAlpha(widget, &run.drawable.vertices[widget.firstVertex]);
        run.drawable.Changed();
    }
}

// The place of an object seen from one above it. What isn't turned, which is nearly everything, needs no matrices.
static Matrix4 PlaceIn(const SceneObject& top, const SceneObject& object)
{
    // Gathers offset and scale on the way up. An object at x = 10 below a parent at 5 with scale 2
    // ends at 5 + 2 * 10 = 25, with scale 2.
    Vector3 offset, scale{1, 1, 1};
    for (const SceneObject* o = &object; o && o != &top; o = o->Parent().Get()) {
        if (o->LocalRotation() != Quaternion()) {
            const SceneObject* parent = o->Parent().Get();
            Matrix4 above = parent && parent != &top ? PlaceIn(top, *parent) : Matrix4();
            // At the first turned object the short way ends: what lies above it, its own place and
            // what was gathered below it are multiplied in this order.
            return above * Matrix4::Place(o->LocalPosition(), o->LocalRotation(), o->LocalScale()) *
                   Matrix4::Place(offset, {}, scale);
        }
        offset = o->LocalPosition() + o->LocalScale() * offset;
        scale = o->LocalScale() * scale;
    }
    return Matrix4::Place(offset, {}, scale);
}

// Whether the widget stands elsewhere within the panel, or has just come to rest.
bool UIPanel::FollowWidget(UIWidget& widget) const
{
    widget.sceneObject->ToWorld();   // from here on a move changes the version
    bool isNew = widget.place < 0, hasMoved = isNew;
    if (widget.place != widget.sceneObject->PlaceVersion()) {
        widget.place = widget.sceneObject->PlaceVersion();
        Matrix4 toPanel = PlaceIn(*sceneObject, *widget.sceneObject);
        // The version also changes when the panel itself moves. Only a different place within the
        // panel counts, so scrolling rewrites no vertices.
        hasMoved |= toPanel != widget.toPanel;
        widget.toPanel = toPanel;
        widget.isUpright = toPanel.m[1] == 0 && toPanel.m[4] == 0;
    }
    // The last writing was done while it moved and left out the whole pixels; one more puts the
    // widget onto them.
    bool rests = widget.isMoving && !hasMoved;
    widget.isMoving = hasMoved && !isNew;

    const float* m = widget.toPanel.m;
    float scale = Vector3{m[4], m[5], m[6]}.Length() * pixelsPerUnit.y;
    bool isUsual = std::abs(scale / widget.pixelsPerUnit - 1) < SAME_SCALE;
    if (isNew && std::abs(scale / pixelsPerUnit.y - 1) > SAME_SCALE) {
        // A new widget that pops up small is filled for the panel's scale, not its own. Counting
        // it as moving gets it examined again in the next update.
        widget.pixelsPerUnit = pixelsPerUnit.y;
        widget.isMoving = true;
    } else if (!widget.isMoving && !isUsual && scale > 0) {
        // At rest the shape is filled again for the scale that was reached. A scale of 0 has no
        // size to draw letters for and is left out.
        widget.pixelsPerUnit = scale;
        widget.MarkAsChanged();
    }
    return hasMoved || rests;
}

void UIPanel::Fill(UIWidget& widget)
{
    // Cleared before OnFill, so a mark that is set while it runs lasts until the next update.
    widget.hasNewShape = false;
    widget.shape.clear();
    Ref<Material> material;
    try {
        widget.OnFill(widget.shape);
        material = widget.MaterialToDraw();
    } catch (const std::exception& error) {
        // Drops what was written before the error. The widget stays empty, with no material if
        // OnFill threw, and the rest of the panel is still drawn.
        widget.shape.clear();
        Log::Error(widget.ClassName() + "::OnFill on '" + widget.sceneObject->Path() + "': " + error.what());
    }
    if (material != widget.drawnMaterial)
        isUnsorted = true;
    widget.drawnMaterial = material;
}

static bool JoinsAnything(const Material* material)
{
    return !material || &material->GetShader() == &Shader::Default();
}

// Puts the widgets in order and gives each row of them that can be drawn at once a run.
void UIPanel::Sort()
{
    isUnsorted = false;
    std::erase(widgets, nullptr);
    auto isBefore = [](const UIWidget* a, const UIWidget* b) {
        // Equal depths fall back on the serial, since std::sort keeps no order among equals and
        // they could change places from one sorting to the next.
        return a->depth != b->depth ? a->depth < b->depth : a->serial < b->serial;
    };
    if (!std::is_sorted(widgets.begin(), widgets.end(), isBefore))
        std::sort(widgets.begin(), widgets.end(), isBefore);

    size_t count = 0;
    Material* material = nullptr;   // of the run; letters have none and go with any picture
    for (int i = 0; i < static_cast<int>(widgets.size()); i++) {
        Material* own = widgets[i]->drawnMaterial.Get();
        // A picture A, letters, and A again share a run; a picture B after them starts the next
        // one, though both use the default shader. Another shader joins only its very own
        // material.
        bool joins =
            count > 0 && (own == material || (JoinsAnything(own) && JoinsAnything(material) && !(own && material)));
        if (!joins) {
            if (++count > runs.size()) {
                runs.push_back(std::make_unique<Run>());   // in front of the others, behind the next panel's
                runs.back()->drawable.serial = runs[0]->drawable.serial + count - 1;
            }
            runs[count - 1]->first = i;
            // A run that begins with letters has no material yet and takes that of the first
            // picture that joins.
            material = nullptr;
        }
        material = own ? own : material;
        Run& run = *runs[count - 1];
        run.drawable.material = material;
        run.last = i + 1;
        run.isStale = true;
        widgets[i]->slot = i;
        widgets[i]->run = static_cast<int>(count) - 1;
    }
    for (size_t i = count; i < runs.size(); i++) {
        // Runs that are left over are kept for later. Being stale and without widgets, they are
        // written empty, and Draw hides them.
        runs[i]->first = runs[i]->last = 0;
        runs[i]->drawable.material = nullptr;
        runs[i]->isStale = true;
    }
}

void UIPanel::Write(Run& run) const
{
    run.isStale = false;
    // The first pass only counts, so the vertices are resized once, before pointers into them are
    // handed out. Widgets with 4, 0 and 36 vertices start at 0, 4 and 4.
    int count = 0;
    for (int i = run.first; i < run.last; i++)
        if (UIWidget* widget = widgets[i]) {
            widget->firstVertex = count;
            widget->vertexCount = widget->drawnAlpha < VISIBLE_ALPHA ? 0 : static_cast<int>(widget->shape.size());
            count += widget->vertexCount;
        }
    run.drawable.vertices.resize(count);
    for (int i = run.first; i < run.last; i++)
        if (const UIWidget* widget = widgets[i]; widget && widget->vertexCount > 0)
            Write(*widget, &run.drawable.vertices[widget->firstVertex]);
    run.drawable.Changed();
}

void UIPanel::Write(const UIWidget& widget, Vertex* vertices) const
{
    const float* m = widget.toPanel.m;
    // While something moves, rounding would make it jump from pixel to pixel; when it is turned,
    // its edges don't follow the pixels at all.
    bool snaps = widget.isSharp && isUpright && widget.isUpright && !widget.isMoving;
    for (size_t i = 0; i < widget.shape.size(); i++) {
        const Vertex& from = widget.shape[i];
        Vertex& to = vertices[i] = from;
        to.position = {m[0] * from.position.x + m[4] * from.position.y + m[8] * from.position.z + m[12],
                       m[1] * from.position.x + m[5] * from.position.y + m[9] * from.position.z + m[13],
                       m[2] * from.position.x + m[6] * from.position.y + m[10] * from.position.z + m[14]};
        if (snaps) {
            to.position.x = ToWholePixel(to.position.x * pixelsPerUnit.x) / pixelsPerUnit.x;
            to.position.y = ToWholePixel(to.position.y * pixelsPerUnit.y) / pixelsPerUnit.y;
        }
    }
    WriteAlpha(widget, vertices);
}

void UIPanel::WriteAlpha(const UIWidget& widget, Vertex* vertices)
{
    // Scaled to 256 instead of 255, so that the shift by 8 divides exactly: alpha 1 keeps 255 as
    // (255 * 256 + 128) >> 8 = 255, and 0.5 gives 128.
    uint32_t factor = static_cast<uint32_t>(Clamp01(widget.drawnAlpha) * 256 + 0.5f);
    // Starts from the shape's own alpha, not from what was written last, so repeated fades don't
    // add up.
    for (const Vertex& from : widget.shape)
        vertices++->color = (from.color & 0xFFFFFF) | ((from.color >> 24) * factor + 128) >> 8 << 24;
}
