using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Table;

/// <summary>
/// One open table: the connection's messages go in, and what the player sees comes out. It knows no rules; the server does.
/// </summary>
/// <remarks>
/// <para>How a game is written.</para>
/// <para>
/// A game derives from <c>SeatedGame</c>, or from <c>BettingGame</c> when it is played with bets, pots and hole cards. Its
/// template completes the shared one: <c>&lt;Template name="OFCTable" template="SeatedTable" component="OFCGame"&gt;</c>.
/// Nodes of either template fill its fields that are marked with [Node].
/// </para>
/// <para>
/// In <see cref="InitHandlerTable"/> it names a method for each message class that it acts on. Messages of other classes are
/// dropped. One method serves the same message of several games when it takes the body that they have in common:
/// </para>
/// <code>
/// protected override void InitHandlerTable()
/// {
///     base.InitHandlerTable();
///     Handle&lt;MPSC_HO_SelectInfo&gt;(OnResSelectInfo);
///     Handle&lt;MPSC_TableState&gt;(OnResTableState);
/// }
///
/// private IEnumerator&lt;Wait&gt; OnResSelectInfo(SelectBody message)     // MPSC_OH_SelectInfo has the same body
/// {
///     ... show the chips on their way ...
///     yield return Wait.Seconds(0.9);                              // the next message waits for this
/// }
///
/// private void OnResTableState(MPSC_TableState message) => ...       // nothing to wait for
/// </code>
/// <para>
/// The pump starts one method a frame. A normal message takes the table's lock, which holds back the next normal one until
/// the method has ended, well or with an error: nobody has to give it back. Two exceptions: <see cref="OnPacketUnLock"/>
/// lets the next message in while the method goes on, and <see cref="KeepLock"/> leaves the lock, after the method's end,
/// to an animation that calls OnPacketUnLock when it is over. Quick messages (<see cref="IsQuickPacket"/>, and all lobby
/// messages) start in between and have nothing to do with the lock; their methods must not rely on what a running one does.
/// </para>
/// <para>
/// Once a method has run its first step, the game scene gets the same message for the strip and the automatic switch. A table
/// that is not shown stays active off the screen: methods need not care.
/// </para>
/// </remarks>
public abstract partial class BaseGame : AppComponent
{
    private const int AnteInBigBlinds = 10;

    // Who has wanted a seat for so long without getting it may have changed his mind.
    private const double LongestWish = 20;

    protected int _iServerId;
    protected byte _bGameKind;
    protected byte _bGSNo;
    protected int _iTableNo;
    protected TargetGameTable.eJoinType _bJoinType;

    /// <summary>The number of seats, from the table's options.</summary>
    protected byte _bMaxUser;

    /// <summary>What the player has won at this table.</summary>
    protected long _lIncomeMoney;

    /// <summary>The state that the table's last state message told, in the game's own bits.</summary>
    protected uint _iTableState;

    [Node(Optional = true)] private Label? _lbBlind;
    [Node(Optional = true)] private Label? _lblTableNo;
    [Node(Optional = true)] protected Picture? _sprVeloraTournaLogo;
    private bool _isReservation;
    private sbyte _wantedSeat = -1;
    private double _wishEnd;
    private sbyte _bMySeat = -1;
    private long _lSBlind, _lBBlind;

    /// <summary>The connection that the table belongs to.</summary>
    public int ServerID => _iServerId;

    /// <summary>The game kind; from 100 on a tournament table.</summary>
    public byte SINo => _bGameKind;

    /// <summary>The table's number, at a tournament table the tournament's.</summary>
    public int TableNo => _iTableNo;

    /// <summary>How many seats the table has.</summary>
    public int SeatCount => _bMaxUser;

    public bool IsTournament => Define.BITGAMETOURNA(_bGameKind);

    /// <summary>The player's own seat as the server counts, -1 for none.</summary>
    public virtual sbyte bMySeat
    {
        get => _bMySeat;
        set
        {
            _bMySeat = value;
            LeftFuncButtonSwitch();
        }
    }

    /// <summary>The small blind.</summary>
    public virtual long lSBlind
    {
        get => _lSBlind;
        set
        {
            _lSBlind = value;
            ShowStakes();
        }
    }

    /// <summary>The big blind.</summary>
    public virtual long lBBlind
    {
        get => _lBBlind;
        set
        {
            _lBBlind = value;
            ShowStakes();
        }
    }

    /// <summary>Whether the player sits at the table.</summary>
    public bool IsSeated => bMySeat >= 0;

    /// <summary>The state of the player's seat: MD_ST_ bits, 0 without one.</summary>
    public uint MySeatState { get; protected set; }

    /// <summary>The player is on the table's waiting list.</summary>
    public bool Reservation
    {
        get => _isReservation;
        set
        {
            _isReservation = value;
            UpdateUIWaitList();
        }
    }

    /// <summary>How many players are on the table's waiting list.</summary>
    public int bTotWaitUserCnt { get; private set; }

    /// <summary>What the betting bar has sent last, 0 since the last turn prompt and for games without one.</summary>
    public virtual uint GetSendBtnFlag => 0;

    /// <summary>The betting bar will fold, or check where that is free, as soon as it is asked: the player need not be called.</summary>
    public virtual bool FoldsAhead => false;

    /// <summary>The seconds of a whole turn, as far as the table's options tell them: what a full clock stands for when a turn has begun earlier.</summary>
    public int TurnTime { get; protected set; }

    /// <summary>Seconds that are left of the tournament's blind level.</summary>
    public float _fLevelupTime { get; protected set; }

    /// <summary>The stakes as the table, the buy-in and the strip show them: both blinds, unless a game has others.</summary>
    public virtual string StakeText => lBBlind == 0 ? ""
        : App.StringPack.Format("STRING_GAME_ROOM_STAKE", Bare(lSBlind), Bare(lBBlind));

    /// <summary>Tells the table which connection it belongs to. Comes before the table starts.</summary>
    public void SetGameInfo(int serverId, TargetGameTable table)
    {
        _iServerId = serverId;
        _bGameKind = table._SINo;
        _bGSNo = table._GSNo;
        _bJoinType = table._bJoinType;
        WishSeat(table.cSeat);
        SetTableNo(IsTournament ? table.nTournamentNo : table._iTableNo);
        ShowStakes();
        LeftFuncButtonSwitch();
        SetSubTableLogo(isFinalTable: false);
        Log.Info($"BaseGame::SetGameInfo ServerId:{_iServerId} _iTableNo:{_iTableNo} _bGameKind:{_bGameKind}");
    }

    /// <summary>The player wants that seat, or else another one: it is asked for as soon as one is free; -1 for none.</summary>
    public void WishSeat(sbyte seat)
    {
        (_wantedSeat, _wishEnd) = (seat, Stage.Now + LongestWish);
        TakeWantedSeat();
    }

    /// <summary>Another player has joined or left the table's waiting list.</summary>
    public void AddWaitTotUserCnt(bool isAdd)
    {
        bTotWaitUserCnt = Math.Max(0, bTotWaitUserCnt + (isAdd ? 1 : -1));
        UpdateUIWaitList();
    }

    /// <summary>The strip's fold key: the betting bar folds, or checks where that is free, now or as soon as it can.</summary>
    public virtual void OnShortcutFold()
    {
    }

    /// <summary>Takes over changed options of the player, such as the four-colour deck.</summary>
    public virtual void UpdateOption() => LeftFuncButtonSwitch();

    /// <summary>The scene that holds all tables.</summary>
    protected GameSceneManager? Scene => Object.Parent?.Get<GameSceneManager>();

    /// <summary>The money that the table is played for.</summary>
    protected Define.eMoneyType MoneyType => IsTournament ? Define.eMoneyType.MONEY_TOURNA : Define.IS_REAL_MONEY(_iServerId);

    /// <summary>
    /// Whether a message's seat is the player's own. Never compare the two numbers: a watching player has seat -1, and so
    /// does a message that means nobody.
    /// </summary>
    protected bool IsMySeat(sbyte seat) => seat >= 0 && seat == bMySeat;

    /// <summary>Names the method for each message class, with <see cref="Handle{T}(Func{T, IEnumerator{Wait}})"/>.</summary>
    protected abstract void InitHandlerTable();

    /// <summary>Shows or hides what the player joins the waiting list with, and how many are on it.</summary>
    protected virtual void UpdateUIWaitList()
    {
    }

    protected override void Started()
    {
        App.AssignManager.bTryToLeaveGameRoom = false;
        App.GameManager.FindBaseGameInfo(_iServerId).isTounaFinalTable = false;
        InitHandlerTable();
    }

    protected override void Update(float seconds)
    {
        _fLevelupTime = Math.Max(0, _fLevelupTime - seconds);
        UpdatePacket();
        GoWhenPlayedOut();
    }

    /// <summary>An amount of the table's money without its sign, as stakes are written.</summary>
    protected string Bare(long amount) => App.GameManager.ToLabelMoney(amount, MoneyType, isDollor: false);

    /// <summary>Takes over and shows the table's number.</summary>
    protected void SetTableNo(int number)
    {
        _iTableNo = number;
        _lblTableNo?.Text = App.StringPack.Format("UI_TABLE_NO", number);
    }

    /// <summary>Takes stakes and number off the table's head, for something else to stand there.</summary>
    protected void HideStakes()
    {
        _lbBlind?.Object.SetActive(false);
        _lblTableNo?.Object.SetActive(false);
    }

    /// <summary>Prints the game's name on the felt, or that this is the final table.</summary>
    protected void SetSubTableLogo(bool isFinalTable)
    {
        if (_sprVeloraTournaLogo != null)
        {
            _sprVeloraTournaLogo.Name = isFinalTable ? "logo_table_tournamentfinaltable" : _bGameKind switch
            {
                _ when IsTournament => "logo_table_tournamenttable",
                VLDefine.MD_CLIENTTYPE_HO or VLDefine.MD_CLIENTTYPE_FL_HO => "logo_table_nlholdem",
                VLDefine.MD_CLIENTTYPE_OH or VLDefine.MD_CLIENTTYPE_AN_OH => "logo_table_omaha",
                VLDefine.MD_CLIENTTYPE_OFC => "logo_table_ofc",
                VLDefine.MD_CLIENTTYPE_AN_HO => "logo_table_anteholdem",
                VLDefine.MD_CLIENTTYPE_PRO_OFC => "logo_table_progressive",
                VLDefine.MD_CLIENTTYPE_SHORTDECK => "logo_table_sixplus",
                _ => "",
            };
            if (!isFinalTable && _sprVeloraTournaLogo.Name.Length > 0 && App.GameManager.FindBaseGameInfo(_iServerId).IsClub)
            {
                _sprVeloraTournaLogo.Name += "_club";
            }
        }
    }

    // It can be asked for once the table is known. If it is gone by then, another will do, also one that becomes free in a moment:
    // the lobby may tell of it sooner than the table.
    private void TakeWantedSeat()
    {
        if (!_isKnown || _wantedSeat < 0)
        {
            return;
        }

        if (IsSeated || Stage.Now > _wishEnd)
        {
            _wantedSeat = -1;
        }
        else if (Object.AllBelow<ISitButton>().Where(key => key.IsFree).MinBy(key => Math.Abs(key.cSeat - _wantedSeat)) is { } free)
        {
            _wantedSeat = -1;
            free.OnSitButtonClick();
        }
    }

    // A club sets its own.
    private long Ante => App.GameManager.FindBaseGameInfo(_iServerId) is { IsClub: true, lClubAnte: var ante } ? ante : AnteInBigBlinds * lBBlind;

    protected void ShowStakes()
    {
        if (_lbBlind != null)
        {
            var stakes = _bGameKind == VLDefine.MD_CLIENTTYPE_AN_HO && lBBlind > 0
                ? App.StringPack.Format("STRING_GAME_ROOM_STAKE_ANTE", Bare(lSBlind), Bare(lBBlind), Bare(Ante))
                : StakeText;
            _lbBlind.Text = $"{App.GameManager.ToStringGameKind(_bGameKind % 100)} [AEBCC7]{stakes}[-]";
        }
    }
}
