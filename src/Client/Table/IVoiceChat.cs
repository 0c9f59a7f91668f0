namespace Skivo.Client.Table;

/// <summary>The key of a table with which the player speaks, and its panel.</summary>
public interface IVoiceChat
{
    /// <summary>Shows the key or takes it away.</summary>
    void SetActive(bool isOffered);

    /// <summary>Closes the panel; a recording that is under way is given up.</summary>
    void OnClose();
}
