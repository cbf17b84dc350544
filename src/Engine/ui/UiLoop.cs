using System.Numerics;

namespace Engine;

/// <summary>Turns the touches and keys of a step into gestures of the toolkit. Finger 0 governs it.</summary>
internal static class UiLoop
{
    static Press Press => Press.Of(0);

    static UiElement? pressed;
    static ScrollArea? area;

    /// <summary>After input was read, before the component updates.</summary>
    public static void Update()
    {
        if (pressed is { Live: false }) Release();
        if (area is { Live: false }) area = null;
        if (Input.ToolkitEnabled) ReadInput();
        else Release();
        var all = SceneLoop.All;
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i] is ScrollArea { Live: true } moving) moving.Advance(Time.UnscaledDelta);
        if (TextInput.Target is TextField field) ShowPlace(field);
    }

    static void ReadInput()
    {
        var touches = Input.Touches;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Finger == 0) Follow(touches[i]);
        if (Input.Wheel != 0
            && Find(Input.PointerX, Input.PointerY) is { } under
            && (under is ScrollBar bar ? ScrolledBy(bar) : AreaOf(under)) is { } turned)
        {
            turned.Turn(Input.Wheel);
            Input.WheelTaken = true;
        }
    }

    static void Follow(in Touch touch)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                Release();
                Begin(touch.X, touch.Y);
                break;
            case TouchPhase.Moved or TouchPhase.Stationary:
                Move(touch.X, touch.Y);
                break;
            case TouchPhase.Ended:
                Move(touch.X, touch.Y);
                var clicked =
                    pressed is { Live: true, Clickable: true } && pressed.Hit(touch.X, touch.Y) && Press.Taps(pressed)
                        ? pressed
                        : null;
                if (area is { Dragging: true }) Fling(area);
                Release();
                clicked?.Click();
                break;
            default:
                Release();
                break;
        }
    }

    static void Begin(float x, float y)
    {
        pressed = Find(x, y);
        if (TextInput.Target is TextField field && field != pressed && field.Stays?.Invoke(x, y) != true)
            field.Deactivate();
        if (pressed == null) return;
        pressed.Pressed = true;
        pressed.Grip(pressed.ToLocal(x, y));
        area = AreaOf(pressed);
        // A finger stops gliding content and holds it.
        if (area is { Glides: true }) TakeFor(area);
        else area?.StopMovement();
    }

    static void Move(float x, float y)
    {
        if (area != null && Press.Drags(area.Axes)) TakeFor(area);
        if (area is { Dragging: true }) area.Drag(area.ToLocal(x, y));
        else pressed?.Hold(pressed.ToLocal(x, y));
    }

    static void TakeFor(ScrollArea list)
    {
        Press.Take();
        list.BeginDrag(list.ToLocal(Press.Start.X, Press.Start.Y));
    }

    static void Fling(ScrollArea list)
    {
        const float Moment = .01f;
        var (from, to) = (Press.Place, Press.Place + Press.Speed * Moment);
        list.Fling((list.ToLocal(to.X, to.Y) - list.ToLocal(from.X, from.Y)) / Moment);
    }

    static void Release()
    {
        if (pressed != null) pressed.Pressed = false;
        area?.EndDrag();
        pressed = null;
        area = null;
    }

    /// <summary>
    /// The scroll area that a drag on the element moves. A held scroll bar keeps the finger to itself.
    /// </summary>
    static ScrollArea? AreaOf(UiElement element)
    {
        if (element is ScrollBar) return null;
        for (var place = element.Object; place != null; place = place.Parent)
            if (place.Get<ScrollArea>() is { Live: true, Scrolls: true } found) return found;
        return null;
    }

    static ScrollArea? ScrolledBy(ScrollBar bar)
    {
        var all = SceneLoop.All;
        for (var i = 0; i < all.Count; i++)
            if (all[i] is ScrollArea { Live: true, Scrolls: true } area && area.Bar == bar) return area;
        return null;
    }

    /// <summary>The element in front at a place in device pixels.</summary>
    static UiElement? Find(float x, float y)
    {
        UiElement? found = null;
        var order = int.MinValue;
        Search(Scenes.Kept, 0, null);
        Search(Scenes.Standing, 0, null);
        return found;

        void Search(IReadOnlyList<SceneObject> objects, int canvas, SceneObject? unseen)
        {
            for (var i = 0; i < objects.Count; i++)
            {
                if (!objects[i].Active || objects[i] == unseen) continue;
                var own = objects[i].Get<Canvas>()?.Order ?? canvas;
                if (own >= order
                    && objects[i].Get<UiElement>() is { Live: true, Interactable: true } element
                    && element.Hit(x, y))
                {
                    found = element;
                    order = own;
                }
                // Content is seen only within the frame of its scroll area.
                Search(objects[i].Children, own,
                    objects[i].Get<ScrollArea>() is { } frame && !frame.Hit(x, y) ? frame.Content : null);
            }
        }
    }

    static void ShowPlace(TextField field)
    {
        var half = new Vector3(field.Object.Size / 2, 0);
        var low = Canvas.ToScreen(field.Object, Vector3.Transform(-half, field.Object.World));
        var high = Canvas.ToScreen(field.Object, Vector3.Transform(half, field.Object.World));
        TextInput.Area = (low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
