namespace Brambleholt.Core;

/// <summary>How a gain is to be seen: where its coins start from and how many fly. With none, it is simply there.</summary>
public sealed record FlyingCurrenciesData(object? EarnSource = null, int AmountOfFlyingCurrencies = 1, float Multiplier = 1f, bool PlayOneAudioClipAtATime = false)
{
    public const int MaxAmountOfFlyingCurrencies = 30;

    public static FlyingCurrenciesData Default { get; } = new();

    public int AmountOfFlyingCurrencies { get; } = Math.Clamp(AmountOfFlyingCurrencies, 0, MaxAmountOfFlyingCurrencies);
}
