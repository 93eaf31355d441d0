using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <content>The ways of the chips: into the pot, out of it, and from one player to another.</content>
public sealed partial class ChipPlacer
{
    private const float FlightTime = 0.5f;
    private const float TimePerFlyingChip = 0.2f;
    private const float TimeToGrow = 0.25f;
    private const float GrownScale = 1.5f;
    private const float FarScale = 0.35f;
    private const float SpinInFlight = 720f;
    private const float FlyingZ = -0.1f;

    private bool isAlreadyClearingPotChips;
    private bool isChangingPot;

    /// <summary>The seats whose chips slide onto the pot.</summary>
    private int seatsSliding;

    /// <summary>The places on the pot's stack that are taken: the next chip lands on the following one.</summary>
    private int potPlaces;

    /// <summary>Takes the pot's chips away, one a frame.</summary>
    public void ClearPotChips(Action? onComplete) => StartRoutine(ClearPot(onComplete));

    private IEnumerator ClearPot(Action? onComplete)
    {
        if (isAlreadyClearingPotChips)
        {
            while (isAlreadyClearingPotChips) yield return null;
        }
        else
        {
            isAlreadyClearingPotChips = true;
            // Somebody waits for these to land.
            while (seatsSliding > 0) yield return null;
            while (potChips.Count > 0)
            {
                potChips[^1].Despawn();
                potChips.RemoveAt(potChips.Count - 1);
                yield return null;
            }

            lastAmount = potPlaces = 0;
            isAlreadyClearingPotChips = false;
        }

        onComplete?.Invoke();
    }

    /// <param name="amount">What the pot then consists of; none for what is in it by then.</param>
    /// <param name="onComplete">Called when it does.</param>
    private void MoveAllPlayersChipsToPot(int? amount, Action? onComplete)
    {
        GameController.PlaySound(CommonSounds.CHIPS_POT_ADD);
        var seatsLeft = Seats;
        for (var seat = 0; seat < Seats; seat++) MoveChipsToPot(seat, CountSeat);

        void CountSeat()
        {
            if (--seatsLeft == 0) UpdateChipsInPot(amount, onComplete);
        }
    }

    /// <summary>Slides what lies before a seat onto the pot.</summary>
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

    /// <summary>Changes the pot's many small chips into few large ones.</summary>
    private void UpdateChipsInPot(int? amount = null, Action? onComplete = null) => StartRoutine(ChangePot(amount, onComplete));

    private IEnumerator ChangePot(int? newAmount, Action? onComplete)
    {
        while (isChangingPot || isAlreadyClearingPotChips) yield return null;
        var amount = newAmount ?? Game.pokerTable?.getPot().Amount ?? 0;
        if (amount == lastAmount || HasSameChips(amount))
        {
            HxDebug.Log("calling oncomplete");
        }
        else
        {
            isChangingPot = true;
            GameController.PlaySound(CommonSounds.CHIPS_POT_COLLAPSE);
            yield return ClearPot(null);
            lastAmount = amount;
            yield return BuildPot(amount);
            isChangingPot = false;
        }

        onComplete?.Invoke();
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

    private void PayOut(Player.CollectedFromPotInfo info) => MoveAllPlayersChipsToPot(info.amounts.Sum(), () =>
    {
        Game.UpdatePot();
        HxDebug.LogSF("Number of winners {0}", info.players.Count);
        if (info.players is [var winner])
        {
            HxDebug.LogSF("Moving pot chips to {0}", winner.Name);
            MoveChipsToPlayer([.. potChips], winner);
            potChips.Clear();
            // The places stay taken: the next pot begins at the height of this one, until its small chips are changed.
            lastAmount = 0;
            return;
        }

        ClearPotChips(() =>
        {
            for (var i = 0; i < info.players.Count; i++)
            {
                var player = info.players[i];
                // The shares stand side by side, as piles do.
                Throw(PlaceInStack(potPosition.Position, i * ChipsInPile), info.amounts[i], chips => MoveChipsToPlayer(chips, player));
            }
        });
    });

    private void MoveChipsToPlayer(List<Chip> chips, Player player)
    {
        HxDebug.LogSF("Moving chips to player {0}{1}", player.Name, chips.Count == 0 ? " aborted" : "");
        if (chips.Count > 0) MoveChipsToPosition(chips, Game.avatars[player.localSeatIndex].chipstackAmount.Object.Position);
    }

    /// <summary>Throws a stack somewhere, the topmost chip first. It keeps its shape on the way.</summary>
    private void MoveChipsToPosition(List<Chip> chips, Vector3 target)
    {
        var way = (target - chips[0].Object.Position) with { Z = FlyingZ };
        for (var i = 0; i < chips.Count; i++)
        {
            var chip = chips[i];
            var delay = (chips.Count - 1 - i) * TimePerFlyingChip;
            var index = i;
            chip.shadow.IsActive = false;
            MyTween.ValueTo(chip, 0f, SpinInFlight, FlightTime, angle => chip.Object.LocalAngles = new(0f, angle, 0f), delay);
            MyTween.ScaleTo(chip, new(GrownScale), TimeToGrow, delay);
            MyTween.ScaleTo(chip, new(FarScale), TimeToGrow, delay + TimeToGrow, MyTween.Ease.InCubic);
            MyTween.Wait(chip, delay, static () => GameController.PlaySound(CommonSounds.CHIPS_COLLECT)?.LoopForAmountOfTime(FlightTime));
            MyTween.MoveTo(chip, chip.Object.Position + way, FlightTime, delay, ease: MyTween.Ease.Linear, onComplete: () =>
            {
                HxDebug.LogSF("Chip moved {0}", index);
                chip.Despawn();
                if (index > 0) return;
                HxDebug.Log("All chips moved");
                NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
                GameController.PlaySound(CommonSounds.GOT_CASH);
            });
        }
    }
}
