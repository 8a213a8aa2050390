/*
 * Holds what all widgets share: size, pivot, depth and colour. Each setter asks for no more work
 * than its change needs: a new size, pivot or colour has the shape filled again, a new depth only
 * has the panel sort again, and a new alpha is reported by itself. Enabling and disabling enter
 * the widget with UIPanel and take it out.
 */
#include "engine/ui/UIWidget.h"

#include "engine/ui/UIPanel.h"

// Only counts up, so the serial keeps the order of creation for widgets of equal depth.
static uint32_t widgetsCreated = 0;

FIELDS(UIWidget, width, height, pivot, depth, color)

UIWidget::UIWidget() : serial(widgetsCreated++) {}

UIWidget::~UIWidget() = default;

void UIWidget::OnEnable() { UIPanel::Enter(*this); }
void UIWidget::OnDisable() { UIPanel::Leave(*this); }

void UIWidget::SetSize(int newWidth, int newHeight)
{
    if (width == newWidth && height == newHeight)
        return;
    width = newWidth;
    height = newHeight;
    MarkAsChanged();
}

void UIWidget::SetPivot(Pivot value)
{
    if (pivot == value)
        return;
    pivot = value;
    MarkAsChanged();
}

void UIWidget::SetDepth(int value)
{
    if (depth == value)
        return;
    depth = value;
    // Without a panel there is no order to renew yet.
    if (drawnBy)
        drawnBy->isUnsorted = true;
}

void UIWidget::SetColor(Color value)
{
    if (color == value)
        return;
    // Compared without alpha, so that fading a widget doesn't fill its shape again in every frame.
    if (color.WithAlpha(0) != value.WithAlpha(0))
        MarkAsChanged();
    if (color.a != value.a)
        AlphaChanged();
    color = value;
}

bool UIWidget::IsVisible() const { return IsTakingPart() && FinalAlpha() > 0; }

Rect UIWidget::LocalRect() const
{
    // The object is the origin: 100 x 40 with parts (0.5, 0.5) begins at (-50, -20).
    Vector2 parts = PartsOf(pivot), size(width, height);
    return {-parts.x * size.x, -parts.y * size.y, size.x, size.y};
}

std::array<Vector3, 4> UIWidget::LocalCorners() const
{
    Rect rect = LocalRect();
    float right = rect.x + rect.width, top = rect.y + rect.height;
    return {Vector3{rect.x, rect.y}, {rect.x, top}, {right, top}, {right, rect.y}};
}

std::array<Vector3, 4> UIWidget::WorldCorners() const
{
    std::array<Vector3, 4> corners = LocalCorners();
    for (Vector3& corner : corners)
        corner = sceneObject->ToWorld().Point(corner);
    return corners;
}

void UIWidget::SetRect(Rect inParent)
{
    SetSize(inParent.width, inParent.height);
    // The object goes where the pivot lies in the rectangle: x 10, width 100 and parts.x 0.5 give
    // 60. Its z is kept.
    Vector2 parts = PartsOf(pivot);
    sceneObject->SetLocalPosition({inParent.x + parts.x * inParent.width, inParent.y + parts.y * inParent.height,
                                   sceneObject->LocalPosition().z});
}
