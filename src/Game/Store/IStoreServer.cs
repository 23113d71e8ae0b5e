using System.Collections;

namespace Brambleholt.Store;

/// <summary>The publisher's own server, which may change prices. Without one the game's list counts.</summary>
public interface IStoreServer
{
    /// <param name="callback">Hears the text, or null when none came; always once, within seconds.</param>
    IEnumerator DownloadPricePoints(Action<string?> callback);
}
