using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>Contracts a fan when its object is clicked.</summary>
public sealed class CardsFanContractor : Component, IClickHandler
{
    public CardsFan fan { get; set; } = null!;

    public void OnClick() => fan.Contract();
}
