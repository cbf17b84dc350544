using System.Numerics;

namespace Engine;

/// <summary>Turns the touches and keys of a step into gestures of the toolkit. Finger 0 governs it.</summary>
internal static class UiLoop
{
    /// <summary>Device pixels for a screen 1080 high that a finger may stray before a tap becomes a drag.</summary>
    const float TapRange = 12;

    static UiElement? pressed;
    static ScrollArea? area;
    static Vector2 start;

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
        if (Input.Wheel != 0 && Find(Input.PointerX, Input.PointerY) is { } under && AreaOf(under) is { } turned)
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
                var clicked = pressed is { Live: true }
                    && area is not { Dragging: true }
                    && pressed.Hit(touch.X, touch.Y)
                    ? pressed
                    : null;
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
        start = new(x, y);
        pressed = Find(x, y);
        if (TextInput.Target is TextField field && field != pressed) field.Deactivate();
        if (pressed == null) return;
        pressed.Pressed = true;
        pressed.Hold(pressed.ToLocal(x, y));
        area = AreaOf(pressed);
        // A finger on gliding content stops it.
        area?.StopMovement();
    }

    static void Move(float x, float y)
    {
        if (area is { Dragging: true }) area.Drag(area.ToLocal(x, y), Time.UnscaledDelta);
        else if (area != null && Vector2.Distance(start, new(x, y)) > TapRange * Window.Height / 1080)
            area.BeginDrag(area.ToLocal(x, y));
        else pressed?.Hold(pressed.ToLocal(x, y));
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
