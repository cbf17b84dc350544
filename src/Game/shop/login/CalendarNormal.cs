using Layers = AeId.LoginBonusLoop;

namespace LoginBonus;

/// <summary>The calendar of the bonus of every day: four weeks.</summary>
public sealed class CalendarNormal() : Calendar<CalendarNormal>(
    Id.Ae.LoginBonusLoop,
    cells: 28,
    new(Layers.ItemIcon160, Layers.TodayFlame1, Layers.EffectArea1, Layers.DayNumber1, Layers.DayStamp1));
