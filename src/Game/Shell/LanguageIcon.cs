/*
 * Shows one language's flag and moves the selection between icons through a static reference to
 * the last one selected. Initialise needs the flag and frame in place, and selects the icon of the
 * current language without setting it again; a click selects and sets it.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The flag of a language that the player can choose. The chosen one has a frame.</summary>
public sealed class LanguageIcon : Component
{
    private static LanguageIcon? previousLanguageIcon;

    public UiSprite flag { get; set; } = null!;

    public UiSprite frame { get; set; } = null!;

    public Action<LanguageIcon>? onSelect { get; set; }

    public bool selected { get; private set; }

    public string ISOCode { get; private set; } = "";

    public void Initialise(string isoCode)
    {
        ISOCode = isoCode;
        flag.SpriteName = "language_" + isoCode;
        if (isoCode == LanguageManager.GetCurrentLanguage().isoCode) Select(setLanguage: false);
        else Deselect();
    }

    public void OnClick()
    {
        if (!selected) Select(setLanguage: true);
    }

    public void Select(bool setLanguage)
    {
        selected = frame.Enabled = true;
        if (setLanguage)
        {
            HxDebug.LogSF("Changing Language to: {0}", ISOCode);
            LanguageManager.SetLanguageUsingIsoCode(ISOCode, changeLanguageOnServer: true);
        }

        // Initialise can select the remembered icon again; without this check it would deselect
        // itself.
        if (previousLanguageIcon != this) previousLanguageIcon?.Deselect();
        previousLanguageIcon = this;
        onSelect?.Invoke(this);
    }

    public void Deselect() => selected = frame.Enabled = false;

    protected override void OnDestroy()
    {
        // The static reference outlives the icon, so a later Select would otherwise call Deselect
        // on a destroyed one.
        if (previousLanguageIcon == this) previousLanguageIcon = null;
    }
}
