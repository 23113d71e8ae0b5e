/*
 * Passes text to and from Raylib's clipboard; a null reads as empty.
 */
using Engine.Ui;
using Raylib_cs;

namespace Engine.Host;

internal sealed class WindowClipboard : IClipboard
{
    public string Text
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }
}
