using Layers = AeId.LoginBonusEvent;

namespace LoginBonus;

/// <summary>The calendar of an event's bonus: two weeks.</summary>
public sealed class CalendarSpecial() : Calendar<CalendarSpecial>(
    Id.Ae.LoginBonusEvent,
    cells: 14,
    new(Layers.ItemIcon160, Layers.TodayFlame1, Layers.EffectArea1, Layers.DayNumber1, Layers.DayStamp1));
