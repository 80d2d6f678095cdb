/*
 * Shows one NPC's talk from the moment the window loads until it is released. SetUI must come
 * before OnLoad, because it stores the NPC's row, the options and the line that OnLoad builds the
 * figure, text and menu from. OnRelease then releases the options and lets the NPC turn back.
 * TypeLine and DisableParticle are static and need no open window.
 */
using Engine.UI;

/// <summary>An NPC's talk: its figure, its line letter by letter, and a menu of what it offers.</summary>
public sealed class NPCDialogueUI : WindowUI
{
    /// <summary>
    /// The mark in a line that TypeLine replaces with the player's name; a line without it is typed
    /// unchanged.
    /// </summary>
    const string playersName = "[%d]";

    [Child("Event")] readonly Node goOn = null!;
    [Child("Panel_task_dialogue_npc/NPC_Node")] readonly ModelView figure = null!;
    [Child("Panel_task_dialogue_npc/ObjBackgroud/Label_npcWords")] readonly Typewriter words = null!;
    [Child("Panel_task_dialogue_npc/ObjBackgroud/NPC_Name/Label_npcName")] readonly Label speaker = null!;
    [Child("ObjBackgroud/GoOn")] readonly Node goOnSign = null!;
    [Child("ObjBackgroud/Leave")] readonly Node leaveSign = null!;
    [Child("MenuNode")] readonly Node menu = null!;
    [Child("MenuNode/Menu_Grid")] readonly Grid grid = null!;
    [Child("MenuNode/BG_Sprite")] readonly Sprite menuGround = null!;

    NPCPrototype? _npcData;
    List<InteractConditionBase> _listMenu = [];
    string _talkContent = "";

    protected override Backdrop Backdrop => Backdrop.Clear;
    protected override bool ClosesOnClickBeside => true;

    public static void DisableParticle(Node? model)
    {
        if (model == null) return;
        foreach (var emitter in model.GetAllBelow<Emitter>()) emitter.Node.Active = false;
    }

    /// <summary>Lets a line appear at the pace of talk, with the player's name in it.</summary>
    public static void TypeLine(Typewriter words, string line)
    {
        words.CharsPerSecond = SystemPrototype.GetIntConfig(EnumSystemIntParam.MissionDialogueSpeed);
        words.Type(line.Replace(playersName, Markup.Literal(EntityManager.User?.entityName)));
    }

    /// <param name="uiParams">The NPC, its options and its line.</param>
    public override void SetUI(object?[] uiParams)
    {
        // Exactly three values are accepted. With any other number the fields keep what they had,
        // and on a new window OnLoad then finds no row and closes it.
        if (uiParams is [var npc, var options, var line])
        {
            _npcData = (npc as NPCEntity)?.npcPrototype;
            // Options of another type count as none, which leaves the window with its go-on sign
            // and no menu.
            _listMenu = options as List<InteractConditionBase> ?? [];
            _talkContent = line?.ToString() ?? "";
        }
    }

    public override void OnLoad()
    {
        if (_npcData is not { } row)
        {
            Close();
            return;
        }
        goOn.OnClick(Close);
        figure.OnClick(Close);
        LoadNPCModel(row);
        SetNPCInfo(row);
        SetMenuItem();
    }

    public override void OnRelease()
    {
        foreach (var option in _listMenu) option.OnRelease();
        InteractManager.Instance.ResetTempEntity();
    }

    void LoadNPCModel(NPCPrototype row)
    {
        if (figure.Show(row.ModelName) is not { } model) return;
        DisableParticle(model);
        Utilities.CharacterTransform(model, row.MissionPosition, row.MissionRotate, row.MissionScale);
    }

    void SetNPCInfo(NPCPrototype row)
    {
        speaker.Text = row.Name;
        SetTalkContent(row);
    }

    void SetTalkContent(NPCPrototype row)
    {
        // The line handed in wins. The row's own dialogue steps in only when that line is empty
        // and DialogueId is above 0.
        string line = _talkContent.Length == 0 && row.DialogueId > 0 ? row.Dialogue : _talkContent;
        AudioManager.Instance.PlayAudio(row.SoundID);
        TypeLine(words, line);
    }

    void SetMenuItem()
    {
        // The number of options decides between two looks: menu and leave sign with at least one,
        // the go-on sign alone with none.
        menu.Active = leaveSign.Active = _listMenu.Count > 0;
        goOnSign.Active = !menu.Active;
        // Signs count from 1, in the order of the list.
        foreach (var (i, option) in _listMenu.Index())
            UIUtility.LoadAndInstance<NPCDialogueMenuItem>(grid, "NPCDialogue_Item")?.SetContent(option, sign: i + 1);
        // The menu grows upwards from the talk; the grid stands as far above its lower edge as there is room at the top.
        menuGround.Height = (int)(grid.CellHeight * _listMenu.Count + grid.Node.LocalPosition.Y);
        // With three options, cells 60 high and the grid at 20, the ground becomes 200 high and
        // the grid moves to 180. This overwrites the value that the height was worked out from, so
        // a second run would start from 180 instead of 20.
        grid.Node.LocalPosition = grid.Node.LocalPosition with { Y = menuGround.Height - grid.Node.LocalPosition.Y };
        grid.Reposition();
        // The guide is told last, when the buttons have been set up with their signs and the grid
        // has been arranged.
        foreach (var option in _listMenu) NoviceGuideManager.Instance.NpcInteract(option.InteractData.PrototypeId);
    }
}
