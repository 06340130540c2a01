namespace Ferrowick;

/// <summary>Words that appear letter by letter, with a syllable for each of them. All are laid out from the start, so that none jumps into the next line.</summary>
public sealed class TypeWriterEffect(string name, TextStyle style) : Text(name, style)
{
    const float delay = 0.02f,
        longPause = 0.2f;

    string fullText = "";
    int shown,
        language;
    float wait;
    SoundClip? voice;
    Action? typed;

    /// <summary>Off, it is given the words themselves and not their key.</summary>
    public bool Translates { get; init; } = true;

    /// <summary>Not all of it is there yet.</summary>
    public bool writing { get; private set; }

    /// <summary>It types the text of its own key as soon as it is shown.</summary>
    public bool doEffectOnStart { get; init; }

    protected override void OnEnabled()
    {
        if (!doEffectOnStart || (Key ?? Typed) is not { Length: > 0 } own)
            return;
        Key = null;
        Wipe();
        DoTypewriteEffect(own, Voice.HOMEM);
    }

    /// <summary>Types the text of a key. While another is being typed, that one is finished instead.</summary>
    public void DoTypewriteEffect(string key, Voice voice, Action? typed = null)
    {
        if (writing)
        {
            StopTypewriter();
            return;
        }
        this.typed = typed;
        this.voice = AudioManager.instance?.GetVoice(voice);
        Typed = key;
        shown = 0;
        wait = 0;
        writing = true;
        Show();
    }

    string Typed { get; set; } = "";

    /// <summary>Shows all at once.</summary>
    public void StopTypewriter()
    {
        if (!writing)
            return;
        shown = fullText.Length;
        writing = false;
        Show();
        typed?.Invoke();
    }

    public void Wipe()
    {
        Typed = "";
        fullText = "";
        Value = "";
        writing = false;
    }

    // The player's time: people also talk while the game stands still.
    protected override void OnFrame()
    {
        if (Typed.Length > 0 && language != World.Current.Texts.Version)
            Show();
        if (!writing)
            return;
        var before = shown;
        for (wait -= World.Current.Real.Delta; wait <= 0 && shown < fullText.Length; shown++)
        {
            wait += fullText[shown] is '.' or '!' or '?' ? longPause : delay;
            if (fullText[shown] == ' ')
                AudioManager.instance?.Play(voice, AudioType.SFX, 1, 1 + 0.25f * Random.Shared.NextSingle());
        }
        if (shown == fullText.Length)
            StopTypewriter();
        else if (shown != before)
            Show();
    }

    /// <summary>What is not typed yet is there already, without a colour.</summary>
    void Show()
    {
        fullText = Translates ? World.Current.Texts[Typed] : Typed;
        language = World.Current.Texts.Version;
        if (!writing)
            shown = fullText.Length;
        shown = Math.Min(shown, fullText.Length);
        Value = shown == fullText.Length ? fullText : $"{fullText[..shown]}<color=#00000000>{fullText[shown..]}</color>";
    }
}
