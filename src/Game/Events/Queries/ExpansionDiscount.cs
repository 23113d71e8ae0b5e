/*
 * Lowers a price by the multiplier of the running event, which it asks for anew at each call.
 */
namespace Brambleholt.Events;

/// <summary>Land is cheaper while an event says so, but never free.</summary>
public sealed class ExpansionDiscount(EventQuerier events, ExpansionDiscountType type) : ICurrencyModificationEffector
{
    private readonly EventQuery<EmergencyExpansionsEvent> _query = events.GetEmergencyExpansionsEventByDiscountType(type);

    public bool HasEffect => _query.ActiveEvent is not null;

    public float Priority => 1f;

    /// <summary>
    /// Rounds up, and not below 1: 10 at 0.25 gives 3, 10 at 0 gives 1. A price of 0 stays 0.
    /// </summary>
    public Currency GetModifiedCurrency(Currency baseCurrency) => _query.ActiveEvent is { } liveEvent
        ? baseCurrency with { Value = Math.Max(Math.Min(1L, baseCurrency.Value), (long)Math.Ceiling(baseCurrency.Value * liveEvent.Specs.Multiplier)) }
        : baseCurrency;
}
