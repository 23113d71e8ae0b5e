namespace Engine.Host.Driving;

/// <summary>The script asked for what can't be, or what it asserted doesn't hold.</summary>
public sealed class ScriptException(string message) : Exception(message);
