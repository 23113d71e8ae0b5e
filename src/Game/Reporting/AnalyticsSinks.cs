namespace Brambleholt.Reporting;

/// <summary>To whom an event goes. Some are of use to one of them only.</summary>
[Flags]
public enum AnalyticsSinks
{
    None = 0,
    Platform = 1,
    InHouse = 2,
    Both = Platform | InHouse,
}
