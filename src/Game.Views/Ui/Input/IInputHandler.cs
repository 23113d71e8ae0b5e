namespace Brambleholt.Ui;

/// <summary>A part of the input that can be switched off. It may be told its state again without a change.</summary>
public interface IInputHandler
{
    /// <summary>Never none; it is off only while all of them are.</summary>
    InputHandlerFlags Flags { get; }

    void EnableInput();

    void DisableInput();
}
