/*
 * Follows the slider's event only while enabled, and swaps two nodes by its value.
 */
namespace Brambleholt.Ui;

/// <summary>One picture while a slider stands at zero, another while it doesn't.</summary>
public sealed class SliderIcon : Component
{
    public required Slider Slider { get; init; }

    public required Node EnabledImage { get; init; }

    public required Node DisabledImage { get; init; }

    public void UpdateImage(float value)
    {
        // The two tests are opposites, so one picture replaces the other; a value below zero
        // counts as zero.
        EnabledImage.SetActive(value > 0f);
        DisabledImage.SetActive(value <= 0f);
    }

    protected override void OnEnable()
    {
        Slider.ValueChanged += UpdateImage;
        // Changes made while this was off went unheard, so the present value is read at once.
        UpdateImage(Slider.Value);
    }

    protected override void OnDisable() => Slider.ValueChanged -= UpdateImage;
}
