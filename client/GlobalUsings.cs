global using System.Numerics;
global using com.quarn.common.message;
global using Engine;
global using GameLog;
global using Karvell.Common;
global using Karvell.Common.Resource;
global using Karvell.Common.Utility;
global using Karvell.Config;
global using Karvell.Daved.FileAPI;
global using Karvell.Net;
global using Kw.Follow;
global using Maps;
global using static InReach;

// The framework has types of the same names.
global using Timer = Engine.Timer;

// Every file sees these, whoever fills them first.
namespace com.quarn.common.message { }
namespace Karvell.Common { }
namespace Karvell.Common.Resource { }
namespace Karvell.Config { }
namespace Karvell.Net { }
namespace Kw.Follow { }
