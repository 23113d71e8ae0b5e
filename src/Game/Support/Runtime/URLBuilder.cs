namespace Brambleholt.Support;

/// <summary>An address with parameters. Whatever a name or value holds stays a name or value.</summary>
public sealed class URLBuilder(string baseUrl)
{
    private string _url = baseUrl;
    private bool _hasParameters;

    public void AddParameter(string parameterName, string parameterValue)
    {
        _url += $"{(_hasParameters ? '&' : '?')}{Uri.EscapeDataString(parameterName)}={Uri.EscapeDataString(parameterValue)}";
        _hasParameters = true;
    }

    public override string ToString() => _url;
}
