using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <content>Flights of chips: into the pot, out of it, and from one player to another.</content>
public sealed partial class ChipPlacer
{
    private const float FlightTime = 0.5f;

    /// <summary>Seconds within which all chips of a stack take off.</summary>
    private const float TimeToTakeOff = 0.2f;
    private const float TimeToGrow = 0.25f;
    private const float GrownScale = 1.5f;
    private const float FarScale = 0.35f;
    private const float SpinInFlight = 720f;
    private const float FlyingZ = -0.1f;

    /// <summary>The number of seats whose chips are sliding onto the pot.</summary>
    private int seatsSliding;

    /// <summary>The number of chips on the pot's stack, including those that are still sliding there.</summary>
    private int potPlaces;

    /// <summary>Takes the pot's chips away.</summary>
    public void ClearPotChips(Action? onComplete)
    {
        PutAway(potChips);
        lastAmount = potPlaces = 0;
        onComplete?.Invoke();
    }

    private void MoveAllPlayersChipsToPot(Action onLanded)
    {
        SimpleSoundManager.Play(CommonSounds.CHIPS_POT_ADD)?.SetRandomPitch(SoundControl.SlightVariation);
        var seatsLeft = Seats;
        for (var seat = 0; seat < Seats; seat++) MoveChipsToPot(seat, CountSeat);

        void CountSeat()
        {
            if (--seatsLeft == 0) onLanded();
        }
    }

    /// <summary>Slides the chips in front of a seat onto the pot.</summary>
    private void MoveChipsToPot(int seat, Action? onComplete)
    {
        var chips = playersChips[seat];
        if (seat < Game.avatars.Count) Game.avatars[seat].ClearBet();
        if (chips.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }

        seatsSliding++;
        for (var i = 0; i < chips.Count; i++)
        {
            var chip = chips[i];
            chip.StopRoutines();
            chip.isMoving = false;
            chip.Object.LocalScale = Vector3.One;
            SetIndex(chip, potPlaces);
            MyTween.MoveTo(chip, PlaceInStack(potPosition.Position, potPlaces++), FlightTime, onComplete: i == 0 ? OnLanded : null);
            potChips.Add(chip);
        }

        chips.Clear();

        void OnLanded()
        {
            seatsSliding--;
            onComplete?.Invoke();
        }
    }

    /// <summary>Replaces the chips in the pot by new ones that match the sum.</summary>
    /// <param name="amount">The new sum; null for the pot's current one.</param>
    private void UpdateChipsInPot(int? amount = null) => StartRoutine(ChangePot(amount));

    private IEnumerator ChangePot(int? newAmount)
    {
        // Don't replace chips that still slide onto the pot: other routines wait for them.
        while (seatsSliding > 0) yield return null;
        var amount = newAmount ?? Game.pokerTable?.getPot().Amount ?? 0;
        if (amount == lastAmount || HasSameChips(amount)) yield break;
        SimpleSoundManager.Play(CommonSounds.CHIPS_POT_COLLAPSE);
        ClearPotChips(null);
        AddToPot(lastAmount = amount);
    }

    private bool HasSameChips(int amount)
    {
        var kinds = SplitIntoChips(amount, atLeastOne: false);
        for (var i = 0; i < kinds.Count; i++)
        {
            if (i >= potChips.Count || potChips[i].face.SpriteName != chipMaterials[kinds[i]]) return false;
        }

        return true;
    }

    private void PayOut(Player.CollectedFromPotInfo info) => MoveAllPlayersChipsToPot(() =>
    {
        Game.UpdatePot();
        HxDebug.LogSF("Number of winners {0}", info.players.Count);
        ClearPotChips(null);
        // Each winner's share becomes a stack at the pot, then flies to the winner.
        foreach (var (index, winner) in info.players.Index()) MoveChipsToPlayer(AddToPot(info.amounts[index]), winner);
        potChips.Clear();
        potPlaces = 0;
    });

    private void MoveChipsToPlayer(List<Chip> chips, Player player)
    {
        HxDebug.LogSF("Moving chips to player {0}{1}", player.Name, chips.Count == 0 ? " aborted" : "");
        if (chips.Count == 0) return;
        // Let the chips fly to where the player's stack will be once the hero has returned to the seat.
        var avatar = player.Avatar;
        MoveChipsToPosition(chips, avatar.HeroHome + avatar.chipstackAmount.Object.Position - avatar.hero.Object.Position);
    }

    /// <summary>Moves a stack to a place, the topmost chip first. The stack keeps its shape on the way.</summary>
    private void MoveChipsToPosition(List<Chip> chips, Vector3 target)
    {
        var way = (target - chips[0].Object.Position) with { Z = FlyingZ };
        SimpleSoundManager.Play(CommonSounds.CHIPS_COLLECT)?.LoopForAmountOfTime(FlightTime);
        for (var i = 0; i < chips.Count; i++)
        {
            var chip = chips[i];
            var delay = (chips.Count - 1 - i) * TimeToTakeOff / chips.Count;
            var index = i;
            chip.shadow.IsActive = false;
            MyTween.ValueTo(chip, 0f, SpinInFlight, FlightTime, angle => chip.Object.LocalAngles = new(0f, angle, 0f), delay);
            MyTween.ScaleTo(chip, new(GrownScale), TimeToGrow, delay);
            MyTween.ScaleTo(chip, new(FarScale), TimeToGrow, delay + TimeToGrow, MyTween.Ease.InCubic);
            MyTween.MoveTo(chip, chip.Object.Position + way, FlightTime, delay, ease: MyTween.Ease.Linear, onComplete: () =>
            {
                HxDebug.LogSF("Chip moved {0}", index);
                chip.Despawn();
                if (index > 0) return;
                HxDebug.Log("All chips moved");
                NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
                SimpleSoundManager.Play(CommonSounds.GOT_CASH);
            });
        }
    }
}
