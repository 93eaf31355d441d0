using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Writes to the database how many pots each table has paid. If the service ends, this number shows which players were disconnected before the last payment:
/// they get no bets back, as others have won them.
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
                // To get a bet back, a player must have heard of hands_to_know pot payments. Raise this number only for players on this machine: another
                // machine may have failed before its players heard of this payment.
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
