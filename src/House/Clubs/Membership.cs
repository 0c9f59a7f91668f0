namespace Skivo.House.Clubs;

/// <summary>How a player stands with a club; the numbers are those on the wire.</summary>
internal enum Standing : byte
{
    None = 0,
    Member = 1,
    Applicant = 2,
    Rejected = 3,
}

internal enum Grade : byte
{
    Founder = 1,
    Manager = 2,
    Agent = 3,
    None = 4,
}

/// <param name="Decision">When an application is answered.</param>
internal sealed record Membership(Standing Standing, Grade Grade = Grade.None, DateTimeOffset Decision = default);
