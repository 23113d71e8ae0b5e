namespace Brambleholt.Events;

/// <summary>A look in use. Whoever shows it lets go of it when it is no longer valid.</summary>
public sealed class LoadedAsset(IEventLook look) : IDisposable
{
    public bool IsValid { get; private set; } = true;

    public bool TryGetText(string key, out ILocalizedString text)
    {
        text = look.FindText(key) ?? Localization.LiteralEmpty;
        return !Localization.IsNullOrEmpty(text);
    }

    public ILocalizedString GetText(string key)
    {
        if (!TryGetText(key, out var text)) Log.Error($"[LoadedAsset] Missing text with key '{key}'");
        return text;
    }

    public Sprite? FindImage(string key) => IsValid ? look.FindImage(key) : null;

    public void Dispose() => IsValid = false;
}
