namespace Engine.Data;

/// <summary>The computer that the game runs on, as far as the game wants to know it.</summary>
public interface IMachine
{
    /// <summary>As "de-AT", the most wanted first.</summary>
    IReadOnlyList<string> PreferredLanguages { get; }

    /// <summary>Two letters.</summary>
    string Country { get; }

    string Model { get; }

    string OperatingSystem { get; }

    string GraphicsDevice { get; }

    int GraphicsMemoryMegabytes { get; }

    int MemoryMegabytes { get; }

    int Processors { get; }
}

public static class Machine
{
    public static IMachine Current { get; set; } = new PlainMachine();

    private sealed class PlainMachine : IMachine
    {
        public IReadOnlyList<string> PreferredLanguages => ["en-GB"];

        public string Country => "GB";

        public string Model => "Test";

        public string OperatingSystem => "None";

        public string GraphicsDevice => "None";

        public int GraphicsMemoryMegabytes => 1024;

        public int MemoryMegabytes => 8192;

        public int Processors => 4;
    }
}
