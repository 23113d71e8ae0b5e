/*
 * Lets the caller choose whether setting the value raises the slider's event.
 */
namespace Brambleholt.Ui;

public sealed class OMBSlider : Slider
{
    public void SetValue(float input, bool sendCallback)
    {
        if (sendCallback) Value = input;
        else SetWithoutEvent(input);
    }
}
