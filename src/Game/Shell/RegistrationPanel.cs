namespace Faceoff.GameCore.Shell;

/// <summary>The input fields for one step of a log-in or a registration.</summary>
/// <param name="state">The step of the log-in or the registration.</param>
/// <param name="parent">The object that holds the fields.</param>
/// <param name="labelInputData">The one or two input fields.</param>
public sealed record RegistrationPanel(ConnectDialog.State state, SceneObject parent, LabelInputData[] labelInputData)
{
    public string titleMsg => CustomLocalisationKey("title");

    public string initMsg => CustomLocalisationKey("initmsg");

    public LabelInputData Primary => labelInputData[0];

    public LabelInputData? Secondary => labelInputData.Length > 1 ? labelInputData[1] : null;

    public string CustomLocalisationKey(string customKey) => $"connectDialog.{state}.{customKey}";

    public void Init()
    {
        foreach (var line in labelInputData)
        {
            line.Reset();
            line.SetActive(true);
        }
    }

    public void SetActive(bool value) => parent.IsActive = value;

    public void SetInputsActive(bool value)
    {
        foreach (var line in labelInputData) line.SetActive(value);
    }
}
