using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>The sound device. It asks for sound when it needs some, on a thread of its own.</summary>
sealed unsafe class Speaker : IDisposable
{
    /// <summary>Static, because the device can only call a static function.</summary>
    static Mixer? source;
    static readonly float[] samples = new float[4096];
    readonly SDL_AudioStream* stream;

    public Speaker(Mixer mixer)
    {
        source = mixer;
        // ALSA complains on the terminal when it is asked where there is no card.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd"))
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio,dummy"u8);
        stream = Open();
        // Without a device a silent one plays, so that sounds still come to their end.
        if (stream == null)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
            stream = Open();
        }
        Play(true);
    }

    public void Play(bool on)
    {
        if (stream == null)
            return;
        if (on)
            SDL_ResumeAudioStreamDevice(stream);
        else
            SDL_PauseAudioStreamDevice(stream);
    }

    public void Dispose() => SDL_DestroyAudioStream(stream);

    static SDL_AudioStream* Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        var form = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = 48000,
        };
        return SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint unused, SDL_AudioStream* stream, int bytes, int total)
    {
        var wholePairs = (bytes / sizeof(float) + 1) & ~1;
        for (var left = wholePairs; left > 0; left -= samples.Length)
        {
            var part = samples.AsSpan(0, Math.Min(left, samples.Length));
            source!.Read(part);
            fixed (float* first = part)
                SDL_PutAudioStreamData(stream, (nint)first, part.Length * sizeof(float));
        }
    }
}
