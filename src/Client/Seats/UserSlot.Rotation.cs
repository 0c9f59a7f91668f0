using Skivo.Client.Table.Cards;

namespace Skivo.Client.Seats;

/// <summary>
/// Where the seats stand. The lists keep the server's order; only the places on the screen turn, so that mine is the one in the
/// middle in front.
/// </summary>
public sealed partial class UserSlot
{
    /// <summary>Lays the seats out for a table. Done again it uses what there is.</summary>
    public void InitUserSlot(byte bMaxPlayer, int iServerId)
    {
        Log.Info($"UserSlot::InitUserSlot {bMaxPlayer}");
        ServerID = iServerId;
        _bMaxUser = Math.Min(bMaxPlayer, (byte)MostSeats);
        _listPos.Clear();
        _listPos.AddRange(App.GameManager.GetPosTargetObject(_bMaxUser, _obj5, _obj6, _obj9).Children.Take(_bMaxUser));
        for (var i = lUser.Count; i < _bMaxUser; i++)
        {
            lSit.Add(_SitButton!.Instantiate(_objSeats, $"SitButton_{i}").Get<SitButton>()!);
            lUser.Add(_User!.Instantiate(_objSeats, $"User_{i}").Get<User>()!);
        }

        for (var i = 0; i < lUser.Count; i++)
        {
            lUser[i].InitUser(i, iServerId, _bMaxUser);
            lUser[i].ResetCard(tDeal);
            lSit[i].Hide();
        }

        CardFaces.Prepare(App, SeatCards.FaceWidth);
        ResetUserSlot();
        for (var i = 0; i < _bMaxUser; i++)
        {
            lUser[i].Object.Position = lSit[i].Object.Position = _listPos[i].Position;
        }
    }

    /// <summary>Empties all seats and takes back their turn on the screen.</summary>
    public void ResetUserSlot()
    {
        (isAllinBattle, isRunitTwice) = (false, false);
        for (byte i = 0; i < _bMaxUser; i++)
        {
            lUser[i].ResetCard(tDeal);
            lUser[i].EvtUser_Reset();
            lUser[i].bServerSeatNum = lUser[i].bClientSeatNum = i;
            lSit[i].cSeat = i;
            if (IsTournament)
            {
                lSit[i].Hide();
            }
            else
            {
                lSit[i].Show();
            }
        }
    }

    /// <summary>Turns the seats so that this one stands in the middle in front.</summary>
    public void EvtUser_ResetPos(int iMySeatNum)
    {
        if (iMySeatNum < 0 || iMySeatNum >= _bMaxUser)
        {
            Log.Error($"UserSlot::EvtUser_ResetPos() _bMaxUser:{_bMaxUser} seat:{iMySeatNum}");
            return;
        }

        var turn = App.GameManager.GetUserCenterIdx(_bMaxUser) + _bMaxUser - iMySeatNum;
        for (var i = 0; i < _bMaxUser; i++)
        {
            var place = (i + turn) % _bMaxUser;
            lUser[i].bClientSeatNum = (byte)place;
            lUser[i].SetServerSeat(_listPos[place].Position);
            lSit[i].SetServerSeat(_listPos[place].Position);
        }

        CheckSitButton(bMySeat);
    }

    /// <summary>Offers the free seats to somebody who has none.</summary>
    public void CheckSitButton(sbyte bMySeat)
    {
        if (IsTournament)
        {
            return;
        }

        for (var i = 0; i < _bMaxUser; i++)
        {
            if (bMySeat >= 0 || lUser[i].IsTaken)
            {
                lSit[i].Hide();
            }
            else
            {
                lSit[i].Show();
            }
        }
    }
}
