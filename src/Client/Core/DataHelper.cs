namespace Skivo.Client.Core;

/// <summary>Holds at most one object of each type: the login record and the lists decoded from lobby messages.</summary>
public sealed class DataHelper(App app) : AppService(app);
