namespace Ferrowick;

/// <summary>
/// A text that appears letter by letter, with a syllable of the speaker's voice for each word. The whole text is laid out from the start,
/// so that no word jumps into the next line while it grows.
/// </summary>
public sealed class TypeWriterEffect(string name, TextStyle style) : Text(name, style)
{
    // Seconds after a letter, and after the end of a sentence.
    const float delay = 0.02f;
    const float longPause = 0.2f;

    /// <summary>A syllable's pitch is raised by a random share of this.</summary>
    const float PitchSpread = 0.25f;

    /// <summary>The key that is being typed, or the words themselves if it does not translate.</summary>
    string source = "";
    string fullText = "";
    int shownLetters;
    int textsVersion;
    float secondsToNextLetter;
    SoundClip? voice;
    Action? typed;

    /// <summary>False if it is given the words themselves instead of their key.</summary>
    public bool Translates { get; init; } = true;

    /// <summary>The typing has begun and not yet ended.</summary>
    public bool writing { get; private set; }

    /// <summary>It types the text of its own key as soon as it is shown.</summary>
    public bool doEffectOnStart { get; init; }

    protected override void OnEnabled()
    {
        if (!doEffectOnStart || (Key ?? source) is not { Length: > 0 } own)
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
        source = key;
        shownLetters = 0;
        secondsToNextLetter = 0;
        writing = true;
        Show();
    }

    /// <summary>Shows the rest of the text at once.</summary>
    public void StopTypewriter()
    {
        if (!writing)
            return;
        shownLetters = fullText.Length;
        writing = false;
        Show();
        typed?.Invoke();
    }

    public void Wipe()
    {
        source = "";
        fullText = "";
        Value = "";
        writing = false;
    }

    // It types in real time, so that it goes on while the game is paused.
    protected override void OnFrame()
    {
        if (source.Length > 0 && textsVersion != World.Current.Texts.Version)
            Show();
        if (!writing)
            return;
        var before = shownLetters;
        for (secondsToNextLetter -= World.Current.Real.Delta; secondsToNextLetter <= 0 && shownLetters < fullText.Length; shownLetters++)
        {
            secondsToNextLetter += fullText[shownLetters] is '.' or '!' or '?' ? longPause : delay;
            if (fullText[shownLetters] == ' ')
                AudioManager.instance?.Play(voice, AudioType.SFX, 1, 1 + PitchSpread * Random.Shared.NextSingle());
        }
        if (shownLetters == fullText.Length)
            StopTypewriter();
        else if (shownLetters != before)
            Show();
    }

    /// <summary>The letters that are not typed yet are laid out too, but transparent.</summary>
    void Show()
    {
        fullText = Translates ? World.Current.Texts[source] : source;
        textsVersion = World.Current.Texts.Version;
        if (!writing)
            shownLetters = fullText.Length;
        shownLetters = Math.Min(shownLetters, fullText.Length);
        Value =
            shownLetters == fullText.Length ? fullText : $"{fullText[..shownLetters]}<color=#00000000>{fullText[shownLetters..]}</color>";
    }
}
