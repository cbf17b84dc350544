using System.Reflection;
using Engine;
using Network;

namespace Game.Tests.Tutorial;

public class KilledTutorialTests
{
    /// <summary>
    /// The first walk kills at every request, when the server has acted and its reply is unread. That takes the game's
    /// own reports of each action along, so a second walk kills at those, after their replies.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void KilledAtEachRequestTheTutorialGoesOn(bool onlyReports)
    {
        using var pupil = new Pupil();
        var killedAt = new HashSet<string>();
        while (!Pupil.IsFree)
        {
            pupil.Walk(() => Pupil.IsFree || IsNewRequest());
            if (Pupil.IsFree) break;

            var request = Network.System.Current;
            Assert.True(Background.WaitForWork(TimeSpan.FromMinutes(1)));
            if (onlyReports) pupil.Game.Until(() => request!.Done);
            pupil.Kill();
        }
        TutorialTests.AssertOutcome(pupil);
        Assert.InRange(killedAt.Count, onlyReports ? 12 : 20, 80);

        bool IsNewRequest()
        {
            if (Scenes.Active == "Title" || !Icon.Active || Network.System.Current is not { } request) return false;
            if (onlyReports && request is not (ApiTutorialComplete or ApiDeckEdit)) return false;

            // Both summons send the same, and a box is drawn anew with its battle.
            var body = (byte[])typeof(Api).GetProperty("Body", BindingFlags.NonPublic | BindingFlags.Instance)!
                .GetValue(request)!;
            return killedAt.Add(
                $"{request} {Convert.ToHexString(body!)} {(request is ApiCharacterSummon ? UserData.Chara.Count : 0)}");
        }
    }
}
