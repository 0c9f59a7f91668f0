using Skivo.Client.Shell;

namespace Skivo.Client.Social.Bag;

/// <summary>What has come for the player: gifts, messages and news, a page each. A page asks for its list whenever it is shown.</summary>
public sealed class MyBagPopup : PopupBase;
