using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>An input field in a log-in dialog, with its hint.</summary>
/// <param name="input">The input field.</param>
/// <param name="localisezKeyForInitText">The text key of the hint in the empty field.</param>
public sealed record LabelInputData(UiInput input, string localisezKeyForInitText)
{
    /// <summary>The typed text, without spaces at its beginning and end.</summary>
    public string Value => input.Text.Trim();

    public bool ValueCheckOk => Value.Length > 0;

    public void Reset()
    {
        input.Text = "";
        input.Placeholder = World.Current.Localisation.Get(localisezKeyForInitText);
    }

    public void SetActive(bool value) => input.Object.IsActive = value;
}
