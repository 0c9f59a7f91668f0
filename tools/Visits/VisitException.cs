namespace Skivo.Visits;

/// <summary>Something else was to be seen than a visitor expected.</summary>
internal sealed class VisitException(string message) : Exception(message);
