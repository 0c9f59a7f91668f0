/*
 * Carries level rises from the table to the seats: one seat's new level comes directly, a hand's
 * result is first compared with the level stored at each taken seat, and both end in Raise, which
 * also serves my own login record and the table's popup.
 */
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Seats;

/// <summary>Players rise in level at the table.</summary>
public sealed partial class UserSlot
{
    private const string LevelPopup = "OnLevelUpPopup";

    /// <summary>A player has reached another level.</summary>
    public void EvtUser_LevelUp(byte bSeat, byte bUserLevel) => Seat(bSeat, user => Raise(user, bUserLevel, 0));

    /// <summary>The levels after a hand; those that have risen are celebrated.</summary>
    public void EvtUser_ResultUserInfo(ResultUsersBody message)
    {
        foreach (var user in Taken)
        {
            // The list is indexed by server seat; a seat beyond its end reads 0, which is never
            // higher and so celebrates nothing.
            var level = message.bChangedLevel.ElementAtOrDefault(user.bServerSeatNum);
            if (level > user.bUserLevel)
            {
                // Stored before the celebration, so the same result coming again no longer counts
                // as a rise.
                user.bUserLevel = level;
                Raise(user, level, message.n64LevelUpBonusMoney);
            }
        }
    }

    private void Raise(User user, byte level, long bonus)
    {
        Log.Info($"EvtUser_LevelUp seat:{user.bServerSeatNum} New Lv:{level}");
        user.EvtUser_LevelUp(level);
        if (bMySeat < 0 || user.bServerSeatNum != bMySeat)
        {
            return;
        }

        if (App.DataHelper.Find<MS_DBLoginInfo4>() is { } player)
        {
            player.bUserLevel = level;
        }

        TellTable(LevelPopup, bonus);
    }
}
