using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A line of a login panel.</summary>
/// <param name="input">Where the player types.</param>
/// <param name="localisezKeyForInitText">The text key of the hint in the empty field.</param>
public sealed record LabelInputData(UiInput input, string localisezKeyForInitText)
{
    /// <summary>What the player has typed, without blanks around it.</summary>
    public string Value => input.Text.Trim();

    public bool ValueCheckOk => Value.Length > 0;

    public void Reset()
    {
        input.Text = "";
        input.Placeholder = World.Current.Localisation.Get(localisezKeyForInitText);
    }

    public void SetActive(bool value) => input.Object.IsActive = value;
}
