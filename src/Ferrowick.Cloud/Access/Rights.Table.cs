using static Ferrowick.Cloud.Databases;

namespace Ferrowick.Cloud;

static partial class Rights
{
    // csharpier-ignore
    static readonly Rule[] Table =
    [
        //  database             pattern                                          who may read  what may be written, and how much

        // What only operators and keepers write
        new(Default,             "000-WorldEvents",                               Anybody,      Nothing),
        new(Default,             "000-MailBox",                                   Anybody,      Nothing),
        new(Default,             "000-MailBoxIndividual/{id}",                    Anybody,      Nothing),
        new(Default,             "000-MailBoxIndividual/{id}/*",                  Nobody,       Removal),
        new(Default,             "000-Codes/*",                                   Nobody,       Taking),

        // The bar, public records and boards
        new(Default,             "000-Bar",                                       Anybody,      Nothing),
        new(Default,             "000-Bar/PlayersOnBar/*",                        Nobody,       OwnPresence, Size.Line),
        new(Default,             "000-Social/*",                                  Anybody,      Nothing),
        new(Default,             "000-Social/{id}",                               Nobody,       Anything, Size.Record),
        new(Default,             "000-CPList",                                    Anybody,      Nothing),
        new(Default,             "000-CPList/{id}",                               Nobody,       OneValue),
        new(Default,             "000-PVPTop",                                    Anybody,      Nothing),
        new(Default,             "000-PVPTop/{id}",                               Nobody,       OneValue),
        new(Default,             "000-PVPTopPos",                                 Anybody,      Nothing),
        new(Main,                "000-TopAll",                                    Anybody,      Nothing),
        new(Main,                "000-TopAll/{id}",                               Nobody,       OneValue),
        new(Main,                "000-TopAllPos",                                 Anybody,      Nothing),
        new(Main,                "000-DayRankAll",                                Anybody,      Nothing),
        new(Main,                "000-DayRankAll/{id}",                           Nobody,       OneValue),
        new(Main,                "000-DayRankAllPos",                             Anybody,      Nothing),
        new(Forest,              "000-DayRankAll",                                Anybody,      Nothing),
        new(Forest,              "000-DayRankAll/{id}",                           Nobody,       OneValue),
        new(Forest,              "000-DayRankAllPos",                             Anybody,      Nothing),
        new(Snow,                "000-DayRankAll",                                Anybody,      Nothing),
        new(Snow,                "000-DayRankAll/{id}",                           Nobody,       OneValue),
        new(Snow,                "000-DayRankAllPos",                             Anybody,      Nothing),

        // The world boss
        new(Default,             "000-WorldBossRoom",                             Anybody,      Nothing),
        new(Default,             "000-WorldBossRoom/Players/{id};*",              Nobody,       OneValue),
        new(Default,             "000-WorldBossRoom/Positions/{id};*",            Nobody,       LastPlace),
        new(Databases.Files,     "Bosses/*",                                      Anybody,      Nothing),

        // The log and the buyers' chat
        new(Default,             "000-GlobalChat",                                Anybody,      Nothing),
        new(Default,             "000-GlobalChat/*",                              Nobody,       LogLine, Size.Line),
        new(Default,             "000-ChestLog",                                  Anybody,      Nothing),
        new(Default,             "000-ChestLog/chest",                            Nobody,       RareFind),
        new(Default,             "000-SecretChat/ChatBody",                       Admitted,     Nothing),
        new(Default,             "000-SecretChat/ChatBody/*",                     Nobody,       BuyersChatLine, Size.Line),
        new(Default,             "000-SecretChat/Requests/{id}",                  Nobody,       OneValue),
        new(Default,             "000-SecretChat/Allowed/{id}",                   Anybody,      Nothing),

        // A player's private records
        new(Databases.Files,     "Saves/{id}.dat",                                Anybody,      OneValue),
        new(Databases.Files,     "Saves/{id}_*.dat",                              Anybody,      Nothing),
        new(Databases.Files,     "Saves/{id}_backup.dat",                         Nobody,       OneValue),
        new(Databases.Files,     "Saves/{id}_manualbackup.dat",                   Nobody,       OneValue),
        new(MultiplayerSettings, "LastSavePlaytime/{id}",                         Anybody,      OneValue),
        new(Default,             "000-Purchases/{id}",                            Anybody,      Anything),
        new(Default,             "000-MessagingTokens/{id}",                      Nobody,       OneValue),
        new(Default,             "000-SeasonEvents/*/InviteFriendsEvent/{id}",    Anybody,      CountOfZero),
        new(Default,             "000-SeasonEvents/*/InviteFriendsEvent/a_*",     Nobody,       OneMoreForAnother),

        // What a player writes under a key that is not his id
        new(Default,             "ServerTime/*",                                  Anybody,      TimeStamp),
        new(Default,             "000-Users/*",                                   Nobody,       OwnId),
        new(Default,             "000-MailBoxRewardError/*",                      Nobody,       OwnReport),

        // Statistics and the console's feeds
        new(Default,             "Events",                                        TheConsole,   Nothing),
        new(Default,             "Events/General/{id}",                           Anybody,      Anything),
        new(Default,             "Events/Day/*/*/{id}",                           Anybody,      Anything),
        new(Default,             "Events/OS/*/*/{id}",                            Anybody,      Anything),
        new(Default,             "Events/Country/*/*/{id}",                       Anybody,      Anything),
        new(Default,             "Events/ConsoleUsers/*",                         Nobody,       NewLine, Size.Line),
        new(Default,             "Events/ConsolePurchases/*",                     Nobody,       NewLine, Size.Line),
        new(Default,             "Events/DevilFruits/*",                          Nobody,       NewLine, Size.Line),
    ];
}
