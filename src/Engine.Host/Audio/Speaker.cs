using Engine.Audio;
using Raylib_cs;

namespace Engine.Host.Audio;

/// <summary>Brings the mixer's stream to the sound device, from a thread that a slow frame doesn't hold up.</summary>
internal sealed unsafe class Speaker : IDisposable
{
    private const int FramesAtOnce = 1024;

    private readonly float[] _samples = new float[FramesAtOnce * 2];
    private readonly AudioStream _stream;
    private readonly Thread? _thread;
    private volatile bool _isStopping;

    public Speaker()
    {
        // One line of ours says more than forty of the libraries'.
        SystemSound.Quieten();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("There is no sound device: the game plays on in silence.");
            return;
        }

        Raylib.SetAudioStreamBufferSizeDefault(FramesAtOnce);
        _stream = Raylib.LoadAudioStream(SoundData.Rate, 32, 2);
        Raylib.PlayAudioStream(_stream);
        Mixer.HasDevice = true;
        _thread = new Thread(Play) { IsBackground = true, Name = "Sound", Priority = ThreadPriority.AboveNormal };
        _thread.Start();
    }

    public void Dispose()
    {
        _isStopping = true;
        _thread?.Join();
        if (!Mixer.HasDevice) return;
        Mixer.HasDevice = false;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    private void Play()
    {
        try
        {
            Feed();
        }
        catch (Exception exception)
        {
            // Here it would end the program on the spot, and with it whatever hasn't been saved.
            Log.Exception(exception);
        }
    }

    private void Feed()
    {
        while (!_isStopping)
        {
            if (!Raylib.IsAudioStreamProcessed(_stream))
            {
                Thread.Sleep(4);
                continue;
            }

            Array.Clear(_samples);
            Mixer.Mix(_samples);
            fixed (float* samples = _samples) Raylib.UpdateAudioStream(_stream, samples, FramesAtOnce);
        }
    }
}
