using System.Numerics;

namespace Engine;

/// <summary>Content that can be dragged and flung inside a frame, with elastic ends.</summary>
public sealed class ScrollArea : UiElement
{
    /// <summary>Share of its speed that flung content keeps after a second.</summary>
    const float Glide = .135f;

    /// <summary>Seconds in which content pulled over its end comes most of the way back.</summary>
    const float Return = .1f;

    /// <summary>Units that a notch of the wheel moves the content; seconds in which half of them are done.</summary>
    const float WheelStep = 120, WheelHalf = 1 / 30f;

    /// <summary>Share of the finger's way that content follows just beyond its end.</summary>
    const float Give = .55f;

    /// <summary>Units a second below which it rests, and below which a player takes it for resting.</summary>
    const float Slowest = 5, SlowestSeen = 60;

    Vector2 grip, dragged;

    /// <summary>What the wheel still has to move.</summary>
    Vector2 turning;

    public bool Horizontal, Vertical = true;

    /// <summary>Moves inside this object; its size is the length of the list.</summary>
    public SceneObject? Content;

    public ScrollBar? Bar;

    /// <summary>Called whenever the content has moved; 0 to 1 each, y = 1 is the top.</summary>
    public event Action<Vector2>? Changed;

    /// <summary>
    /// 0 to 1 each; y = 1 is the top, x = 0 the left end. Content that is shorter than the frame stays at the top.
    /// </summary>
    public Vector2 Normalized
    {
        get
        {
            var hidden = Hidden;
            var scrolled = Scrolled;
            return new(hidden.X > 0 ? Math.Clamp(scrolled.X / hidden.X, 0, 1) : 0,
                hidden.Y > 0 ? Math.Clamp(1 - scrolled.Y / hidden.Y, 0, 1) : 1);
        }
        set
        {
            StopMovement();
            Scrolled = new(Hidden.X > 0 ? value.X * Hidden.X : Scrolled.X, (1 - value.Y) * Hidden.Y);
        }
    }

    /// <summary>Units a second; plus lets the content go left and up.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>A finger moves the content now.</summary>
    public bool Dragging { get; private set; }

    public void StopMovement() => Velocity = turning = default;

    /// <summary>Length of the content that does not fit into the frame.</summary>
    Vector2 Hidden => Content == null ? default : Vector2.Max(Content.Size - Object.Size, default);

    /// <summary>Way of the content from its beginning, which lies at the upper left.</summary>
    Vector2 Scrolled
    {
        get => Content == null ? default : new(Start.X - Content.LocalPosition.X, Content.LocalPosition.Y - Start.Y);
        set
        {
            if (Content == null || value == Scrolled) return;
            Content.LocalPosition = new(Start.X - value.X, Start.Y + value.Y, Content.LocalPosition.Z);
            Changed?.Invoke(Normalized);
        }
    }

    Vector2 Start => new((Content!.Size.X - Object.Size.X) / 2, (Object.Size.Y - Content.Size.Y) / 2);

    internal override bool Clickable => false;

    internal Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    internal bool Scrolls => Interactable && Content != null && (Horizontal || Vertical);

    /// <summary>The player sees it move by itself.</summary>
    internal bool Glides => !Dragging && Velocity.Length() > SlowestSeen;

    internal void BeginDrag(Vector2 place)
    {
        Dragging = true;
        grip = place;
        dragged = new(Pulled(Scrolled.X, Hidden.X, Object.Size.X), Pulled(Scrolled.Y, Hidden.Y, Object.Size.Y));
        StopMovement();
    }

    /// <summary>The content stays under the finger, but gives way less and less beyond its ends.</summary>
    internal void Drag(Vector2 place)
    {
        var way = new Vector2(grip.X - place.X, place.Y - grip.Y) * Axes;
        Scrolled = new(
            Held(dragged.X + way.X, Hidden.X, Object.Size.X), Held(dragged.Y + way.Y, Hidden.Y, Object.Size.Y));
    }

    /// <summary>Where content shows that a finger has pulled to a place, maybe beyond its end.</summary>
    static float Held(float place, float end, float frame)
    {
        var over = place - Math.Clamp(place, 0, end);
        return over == 0
            ? place
            : place - over + Math.Sign(over) * frame * (1 - 1 / (Math.Abs(over) * Give / frame + 1));
    }

    /// <summary>The other way round, for content that is caught beyond its end.</summary>
    static float Pulled(float place, float end, float frame)
    {
        var over = place - Math.Clamp(place, 0, end);
        return over == 0 ? place : place - over + Math.Sign(over) * frame / Give * (1 / (1 - Math.Abs(over) / frame) - 1);
    }

    /// <summary>Let go by a finger of that speed, in units a second.</summary>
    internal void Fling(Vector2 speed) => Velocity = new Vector2(-speed.X, speed.Y) * Axes;

    internal void EndDrag() => Dragging = false;

    internal void Turn(float notches)
    {
        var way = (Vertical ? new Vector2(0, -notches) : new Vector2(-notches, 0)) * WheelStep;
        Velocity = default;
        turning = Vector2.Clamp(Scrolled + turning + way, default, Hidden) - Scrolled;
    }

    /// <summary>
    /// Once a frame: the content glides on or comes back from beyond its end, and the bar follows it, or leads while it
    /// is held.
    /// </summary>
    internal void Advance(float seconds)
    {
        if (Content == null) return;
        if (Bar is { Pressed: true }) Normalized = new(Normalized.X, Bar.Value);
        else if (!Dragging && seconds > 0)
            Scrolled = new Vector2(Glided(Horizontal, 0, seconds), Glided(Vertical, 1, seconds)) + Turned(seconds);
        if (Bar == null) return;
        Bar.Value = Normalized.Y;
        Bar.Share = Content.Size.Y > 0 ? Math.Clamp(Object.Size.Y / Content.Size.Y, 0, 1) : 1;
        Bar.PlaceHandle();
    }

    Vector2 Turned(float seconds)
    {
        var way = turning.Length() < 1 ? turning : turning * (1 - MathF.Pow(.5f, seconds / WheelHalf));
        turning -= way;
        return way;
    }

    float Glided(bool free, int axis, float seconds)
    {
        var place = Scrolled[axis];
        var speed = free ? Velocity[axis] : 0;
        var end = Math.Clamp(place, 0, Hidden[axis]);
        if (free && place != end)
        {
            // Back to the end, without the speed that led beyond it.
            speed = 0;
            place = end + (place - end) * MathF.Exp(-seconds / Return * 2);
            if (MathF.Abs(place - end) < .5f) place = end;
        }
        else if (speed != 0)
        {
            // The whole way of that time, so that long and short steps lead equally far.
            var slower = speed * MathF.Pow(Glide, seconds);
            place += (slower - speed) / MathF.Log(Glide);
            speed = MathF.Abs(slower) < Slowest ? 0 : slower;
        }
        Velocity = axis == 0 ? Velocity with { X = speed } : Velocity with { Y = speed };
        return place;
    }
}
