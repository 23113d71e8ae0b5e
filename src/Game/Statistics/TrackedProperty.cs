using System.Globalization;

namespace Brambleholt.Statistics;

/// <summary>
/// A value that tells whenever it is set, also to what it was. Its owner holds it writable; everybody else gets this view of
/// the same object, which stays the same for as long as the owner lives.
/// </summary>
public abstract class TrackedPropertyReadOnly<T>(T value)
{
    public delegate void ValueChangedHandler(T oldValue, T newValue);

    public event ValueChangedHandler? ValueChangedEvent;

    public T Value { get; private set; } = value;

    public override string ToString() => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    protected void SetValue(T value)
    {
        var old = Value;
        Value = value;
        ValueChangedEvent?.Invoke(old, value);
    }
}

public abstract class TrackedProperty<T>(T value) : TrackedPropertyReadOnly<T>(value)
{
    public virtual void UpdateValue(T newValue) => SetValue(newValue);
}

/// <summary>A number that counts.</summary>
public class TrackedNumber<T>(T value) : TrackedProperty<T>(value) where T : INumber<T>
{
    public void Increment(T delta) => UpdateValue(Value + delta);

    public void Decrement(T delta) => UpdateValue(Value - delta);
}

public sealed class TrackedIntProperty(int value) : TrackedNumber<int>(value);

public sealed class TrackedLongProperty(long value) : TrackedNumber<long>(value);

public sealed class TrackedDecimalProperty(decimal value) : TrackedNumber<decimal>(value);

public sealed class TrackedBoolProperty(bool value) : TrackedProperty<bool>(value);

public sealed class TrackedCurrenciesProperty(Currencies value) : TrackedProperty<Currencies>(value)
{
    public override void UpdateValue(Currencies newValue) => base.UpdateValue(newValue.Filter(CurrencyNames.Invalid));

    public void Increment(Currencies delta) => UpdateValue((Value + delta)!);

    public void Increment(Currency delta) => UpdateValue(Value + delta);
}
