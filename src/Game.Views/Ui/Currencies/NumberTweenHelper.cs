namespace Brambleholt.Ui;

/// <summary>A number that counts to its goal, with a click whenever another one is seen.</summary>
public sealed class NumberTweenHelper : TweenHelper
{
    private decimal _previousValue;

    public required OMBText Text { get; init; }

    public bool PlayIncrementSound { get; init; }

    public bool PlayReduceSound { get; init; }

    protected override void UpdateValue(decimal value)
    {
        Text.LocalizedString = Localization.Integer(value);
        var rounded = decimal.Round(value);
        if ((PlayIncrementSound && rounded > _previousValue) || (PlayReduceSound && rounded < _previousValue)) AudioManager.PlayClip(Clip.Click);
        _previousValue = rounded;
    }
}
