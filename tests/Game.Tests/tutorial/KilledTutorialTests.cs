using System.Reflection;
using Engine;
using Network;

namespace Game.Tests.Tutorial;

public class KilledTutorialTests
{
    /// <summary>
    /// A kill takes the requests behind it along, so the game's own reports of an action need a walk of their own.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void KilledAtEachRequestTheTutorialGoesOn(bool onlyReports, bool replyRead)
    {
        using var pupil = new Pupil();
        var killedAt = new HashSet<string>();
        while (!Pupil.IsFree)
        {
            pupil.Walk(() => Pupil.IsFree || IsNewRequest());
            if (Pupil.IsFree) break;

            var request = Network.System.Current;
            Assert.True(Background.WaitForWork(TimeSpan.FromMinutes(1)));
            if (replyRead) pupil.Game.Until(() => request.Done);
            pupil.Kill();
        }
        TutorialTests.AssertOutcome(pupil);
        Assert.InRange(killedAt.Count, onlyReports ? 12 : 20, 80);

        bool IsNewRequest()
        {
            if (Scenes.Active == "Title" || !Icon.Active || Network.System.Current is not { } request) return false;
            if (onlyReports && request is not (ApiTutorialComplete or ApiDeckEdit)) return false;

            // Both summons send the same, and a box is drawn anew with its battle.
            var body = (byte[])typeof(Api).GetProperty("Body", BindingFlags.NonPublic | BindingFlags.Instance)
                .GetValue(request);
            return killedAt.Add(
                $"{request} {Convert.ToHexString(body)} {(request is ApiCharacterSummon ? UserData.Chara.Count : 0)}");
        }
    }
}
