using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Of a button in a window. A quick second tap was meant for what stood there before: nobody pays by it.</summary>
public class FirstMoment : Component
{
    private const double Seconds = 0.45;

    private double _end;

    /// <summary>Whether a tap means what is there now. Only fingers make mistakes.</summary>
    public bool IsOver => Touches.Current is not { IsClicking: true } || Clock.UnscaledTime >= _end;

    /// <summary>For what nobody can take back.</summary>
    public static void Protect(OMBButton button)
    {
        var moment = new FirstMoment();
        button.Node.Add(moment);
        button.MayClick = () => moment.IsOver;
    }

    protected override void OnEnable()
    {
        _end = 0.0;
        if (Node.GetAbove<BasePopup>() is not null) Run(Begin());
    }

    /// <summary>A slow computer takes long for the frame that builds a window, and nobody sees it before that.</summary>
    private IEnumerator Begin()
    {
        _end = double.PositiveInfinity;
        yield return null;
        _end = Clock.UnscaledTime + Seconds;
    }
}

/// <summary>Of a window with other things in it, which has grown or shrunk: the second tap may fall beside it, and was meant for what was there.</summary>
public sealed class FirstMomentOfSize : FirstMoment
{
    private Vector2 _size;

    protected override void OnBoxChanged()
    {
        var size = Node.RequireBox().Size;
        if (size == _size) return;
        _size = size;
        if (IsRunning) OnEnable();
    }
}
