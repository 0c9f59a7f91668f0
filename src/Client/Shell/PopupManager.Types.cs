namespace Skivo.Client.Shell;

/// <summary>The popups that are opened by type, and the ways in which they come and go.</summary>
public sealed partial class PopupManager
{
    /// <summary>Each type opens the template that has its name. A popup that is not among them is opened by its class, and needs no entry.</summary>
    public enum Popup_Type
    {
        None = 0,
        LoginPopup = 1,
        SignInPopup = 2,
        AdultConfirmPopup = 3,
        OptionPopup = 4,
        ProfilePopup = 5,
        ChangePasswardPopup = 6,
        EmailChagePopup = 7,
        StorePopup = 8,
        TournamentPopup = 9,
        TournaRegistPopup = 10,
        SportsOrderPopup = 11,
        SportsConfirmPopup = 12,
        TicketListPopup = 13,
        AvatarChagePopup = 14,
        SelectReceiverPopup = 15,
        EventPopup = 16,
        MyBagPopup = 17,
        TransferPopup = 18,
        SendChipConfirmPopup = 19,
        InviteFriendPopup = 20,
        DailyBonusPopup = 21,
        StarterPackPopup = 22,
        CheerUpPopup = 23,
        LevelUpPopup = 24,
        TournaSpecialPopup = 25,
        WelcomMoneyPopup = 26,
        HourlyBonusTable = 27,
        SpecailOffer = 28,
        OpeningPopup = 29,
        PickerPopup = 30,
        ClubCreateEMailVerificationPopup = 31,
        ClubCreatePopup = 32,
        ClubImageSelectUIPopup = 33,
        ClubLobbyUIPopup = 34,
        ClubSearchPopup = 35,
        ClubTablePasswordInputPopup = 36,
    }

    public enum Popup_ActionType
    {
        /// <summary>Is there and is gone.</summary>
        None = 0,

        /// <summary>Grows from its middle.</summary>
        ScaleAction = 1,

        /// <summary>Comes from the left.</summary>
        RightMoveAction = 2,

        /// <summary>Comes from the right.</summary>
        LeftMoveAction = 3,

        /// <summary>Comes from below.</summary>
        UpMoveAction = 4,

        /// <summary>Comes from above.</summary>
        DownMoveAction = 5,

        /// <summary>Appears out of nothing.</summary>
        FadeInAction = 6,
    }
}
