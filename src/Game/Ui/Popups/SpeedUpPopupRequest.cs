namespace Brambleholt.Ui;

/// <summary>Offers to end a wait at once.</summary>
public sealed class SpeedUpPopupRequest(object subject, UpspeedableProcess process) : PopupRequest("SpeedUpPopup")
{
    /// <summary>What is being built, cleared or improved.</summary>
    public object Subject => subject;

    public UpspeedableProcess Process => process;

    public override bool IsValid => process.CanSpeedup;
}
