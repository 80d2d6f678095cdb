/*
 * Shows a quest's talk one line at a time in a single window. SetUI stores the row's id, OnLoad
 * draws it, and RefreshData then puts further rows in its place. Each row goes to ShowHero or
 * ShowNpc, which switches to its own panel, and both end in Say for the words and the voice. A
 * click closes nothing here: it asks DialogueManager for the next line, as does a row that can't
 * be drawn.
 */
using Engine.UI;

/// <summary>A quest's talk: who speaks, the player or an NPC, and his line letter by letter.</summary>
public sealed class MissionDialogueUI : WindowUI
{
    /// <summary>The settings that say how the player stands.</summary>
    const int CharacterPosition = 4003, CharacterRotate = 4004, CharacterSacle = 4005;

    /// <summary>
    /// Stands both for a line without a voice and, in _audioID, for a window that has played none
    /// yet.
    /// </summary>
    const int noVoice = -1;

    [Child("Event")] readonly Node _btnContinue = null!;
    [Child("Skip_Button")] readonly Button _Skip = null!;
    [Child("Panel_task_dialogue_npc")] readonly Node _npcPanelObj = null!;
    [Child("Panel_task_dialogue_npc/NPC_Node")] readonly ModelView _npcNode = null!;
    [Child("Label_npcWords")] readonly Typewriter _labContentNPC = null!;
    [Child("Label_npcName")] readonly Label _npcName = null!;
    [Child("Panel_task_dialogue_juese")] readonly Node _heroPanelObj = null!;
    [Child("Panel_task_dialogue_juese/Character_Node")] readonly ModelView _heroNode = null!;
    [Child("Label_roleWords")] readonly Typewriter _labContentHero = null!;
    [Child("Label_rolename")] readonly Label _heroName = null!;

    /// <summary>
    /// shownNpc is the NPC whose model was posed last, so that a run of lines by one speaker
    /// doesn't load it again.
    /// </summary>
    int _talkId, shownNpc;
    long _audioID = noVoice;
    bool isLoaded;

    protected override Backdrop Backdrop => Backdrop.Clear;
    protected override bool ClosesOnClickBeside => true;

    static DialogueManager Talk => DialogueManager.Instance;

    /// <param name="uiParams">The line's row, and whether more follow.</param>
    public override void SetUI(object?[] uiParams) => _talkId = Param(0, otherwise: 0);

    public override void OnLoad()
    {
        isLoaded = true;
        Intent.Renewed(Node, PopUps.IsInFight ? Change.AmidBlows : Change.Unexpected);
        _Skip.Node.Active = Param(1, otherwise: false);
        _Skip.OnClick(Talk.SkipDialogueUI);
        foreach (var area in (Node[])[_btnContinue, _npcNode.Node, _heroNode.Node]) area.OnClick(OnCloseClicked);
        RefreshData(_talkId);
    }

    /// <summary>Any click passes a line. A quest waits for the talk's end, so nothing closes it before its last one.</summary>
    protected override void OnCloseClicked() => Talk.ShowNextDialogueUI();

    public override void OnRelease() => InteractManager.Instance.ResetTempEntity();

    /// <summary>A line that can't be shown is passed: a quest waits for the talk's end.</summary>
    public void RefreshData(int talkId)
    {
        // Stored before the check: a row that comes before OnLoad is only remembered, and OnLoad
        // draws it once the child nodes can be used.
        _talkId = talkId;
        if (!isLoaded) return;
        var line = MissionTalkPrototype.Of(talkId);
        if (line is { IsHeroTalk: true }) ShowHero(line);
        else if (line is not null && NPCPrototype.Of(line.npcId) is { } npc) ShowNpc(line, npc);
        else Talk.ShowNextDialogueUI();
    }

    void ShowHero(MissionTalkPrototype line)
    {
        (_npcPanelObj.Active, _heroPanelObj.Active) = (false, true);
        _heroName.Text = EntityManager.User?.entityName ?? "";
        // The player's figure is built and posed for his first line only; later ones find it in
        // place and change just the words.
        if (_heroNode.Figure is null)
        {
            _heroNode.ShowUserAsSeen();
            Pose(_heroNode.Figure, Setting(CharacterPosition), Setting(CharacterRotate), Setting(CharacterSacle));
        }
        Say(_labContentHero, line);
    }

    void ShowNpc(MissionTalkPrototype line, NPCPrototype npc)
    {
        (_npcPanelObj.Active, _heroPanelObj.Active) = (true, false);
        _npcName.Text = npc.Name;
        // A new model is needed only when the speaker changes. Going back and forth between the
        // player and one NPC keeps both figures, as the panels are merely hidden.
        if (shownNpc != line.npcId) Pose(_npcNode.Show(npc.ModelName), npc.MissionPosition, npc.MissionRotate, npc.MissionScale);
        shownNpc = line.npcId;
        Say(_labContentNPC, line);
    }

    void Say(Typewriter words, MissionTalkPrototype line)
    {
        NPCDialogueUI.TypeLine(words, line.talk);
        // Leaves on noVoice and otherwise binds the result to voice. A line without a voice thus
        // leaves _audioID and the sound before it alone; only a new voice stops the old one.
        if (VoiceOf(line) is not (not noVoice and var voice)) return;
        if (_audioID != noVoice) AudioManager.Instance.StopAudio(_audioID);
        _audioID = AudioManager.Instance.PlayAudio(voice);
    }

    /// <summary>
    /// Picks the sound by the list's length. With [11, 12] a female player hears 12 and anyone else
    /// 11, also while there is no User. A player's list of another length is logged and its first
    /// entry taken, which exists because the empty list has returned already.
    /// </summary>
    static int VoiceOf(MissionTalkPrototype line)
    {
        if (line.soundID is []) return noVoice;
        if (!line.IsHeroTalk) return line.soundID[0];
        if (line.soundID is [var man, var woman]) return EntityManager.User?.professionData?.sex == EnumSex.Female ? woman : man;
        LogCtrl.Error($"英雄ID应该有两个。  Play Sound  Error {line.PrototypeId}  Length {line.soundID.Count}");
        return line.soundID[0];
    }

    static void Pose(Node? model, Vector3 position, Vector3 angles, Vector3 scale)
    {
        if (model == null) return;
        NPCDialogueUI.DisableParticle(model);
        Utilities.CharacterTransform(model, position, angles, scale);
    }

    /// <summary>
    /// Needs exactly three numbers in the setting's text; any other count gives the zero vector,
    /// for the scale too.
    /// </summary>
    static Vector3 Setting(int id) =>
        MissionActionData.Numbers(SystemPrototype.GetStringParam(id)) is [var x, var y, var z] ? new(x, y, z) : default;
}
