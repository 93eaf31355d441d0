using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Writes to the database how many pots each table has paid. If the service fails, the players want their last bets back: this number shows whether the pot
/// with these bets was already paid to others.
/// </summary>
internal sealed class PaymentBook(Payments payments, House house, Database database, Clerks clerks, ILogger<PaymentBook> logger)
    : Rounds(TimeSpan.FromSeconds(0.2), logger)
{
    protected override async Task Go(CancellationToken stoppingToken)
    {
        foreach (var paid in payments.Heard.Chunk(SeatBook.SeatsAtOnce))
        {
            await clerks.Write(() =>
            {
                using var transaction = database.Begin("seats");
                // A player who knows of fewer paid pots than hands_to_know gets no bet back. Raise this number only for players connected to this machine
                // (house = @Name). Those of a failed machine couldn't hear of the payment, and must still get their bets back.
                transaction.Run(
                    "UPDATE seats SET hands_paid = @Hands, hands_to_know = CASE house WHEN @Name THEN @Hands ELSE hands_to_know END WHERE room = @Room",
                    paid.Select(payment => new { payment.Room, payment.Hands, house.Name }));
                transaction.Commit();
                return true;
            });
            payments.Forget(paid);
        }
    }
}
