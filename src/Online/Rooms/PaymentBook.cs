using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Writes into the database how many hands a poker table has paid, once all its players know it. If the service ends after that, players who were disconnected
/// before the payment don't get back bets that others have won.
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
                // Leave hands_to_know of players on another machine: if its failure disconnects them before the payment, they get their bets back.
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
