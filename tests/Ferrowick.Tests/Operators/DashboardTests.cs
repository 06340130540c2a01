using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ferrowick.Tests.Operators;

public sealed class DashboardTests : IDisposable
{
    const string Today = "02-12-2026";
    const string Real = """{"BRLUSD":{"code":"BRL","codein":"USD","bid":"0.25"}}""";

    static readonly string[] lines = ["Android", "OrganicAndroid", "PaidAndroid", "InvitedAndroid", "IOS", "Galaxy", "Unkown"];

    readonly ConsoleFixture console = new();

    public void Dispose() => console.Dispose();

    void Buy(string buyer, string values, string day = Today) =>
        console.Records.Push($"Events/Day/{day}/Purchases/{buyer}", $"pack | {values}");

    void CameBy(string buyer, string referrer) => console.Records.Set($"Events/General/{buyer}/install_referrer", referrer);

    [Theory, InlineData("en-US", '.'), InlineData("pt-BR", ',')]
    public void Todays_takings_are_summed_by_platform_and_origin(string culture, char separator)
    {
        using var rates = new RateService(pair => pair == "BRL-USD" ? Real : "{}");
        console.Device.Culture = new(culture);
        CameBy("a_1", "utm_medium=organic&ref_code=X");
        CameBy("a_2", "gclid=7");
        CameBy("a_3", "ref_code=MAILBOX|a_1");
        Buy("a_1", "KRW|5900");
        Buy("a_1", "USD|4.99");
        Buy("a_2", "BRL|10,00");
        Buy("a_2", "BRL|2.80|more", day: "02- 12- 2026");
        Buy("a_3", "USD|1e2");
        Buy("a_4", "USD|0,01");
        Buy("a_4", "USD|77", day: "01-12-2026");
        Buy("T_" + new string('x', 32), "BRL|0.5");
        Buy(new string('f', 32), "USD|1284.6");
        Buy("T_" + new string('x', 29), "../x|3");
        foreach (var malformed in (string[])["USD", "USD|much", "USD|NaN", "USD|1e308", "USD|1.000,00"])
            Buy("a_1", malformed);

        console.Open(rates: rates.Address);
        string[] expected = ["KRW 5900.00 | USD 108.20", "KRW 5900.00 | USD 05.00", "USD 03.20", "USD 100.00", "USD 00.13", "USD 1284.60"];
        expected = [.. expected.Select(line => line.Replace('.', separator)), $"../x 03{separator}00"];
        Assert.Equal(expected, lines.Select(console.Takings));
        Assert.Equal(["KRW-USD", "BRL-USD"], rates.Asked);

        // A second count starts from nothing, and asks only for the rate that it did not get.
        console.Click("DashboardTab");
        console.Click("Button");
        console.Until(() => !console.Screen.Counting);
        Assert.Equal(expected, lines.Select(console.Takings));
        Assert.Equal(["KRW-USD", "BRL-USD", "KRW-USD"], rates.Asked);
    }

    [Theory]
    [InlineData("unset", null)]
    [InlineData("absent", "Erro na requisição: ")]
    [InlineData("slow", "Erro na requisição: ")]
    [InlineData("null", "Erro ao buscar a chave no JSON: BRLUSD")]
    [InlineData("<html>", "Erro ao parsear o JSON: ")]
    [InlineData("""{"BRLUSD":{}}""", "Erro ao parsear o JSON: ")]
    [InlineData("""{"BRLUSD":{"bid":"NaN"}}""", "Erro ao parsear o JSON: ")]
    public void Without_a_rate_a_currency_keeps_its_code_and_the_button_comes_back(string service, string? logged)
    {
        using var rates = new RateService(_ => service == "slow" ? null : service);
        var address = service switch
        {
            "unset" => "",
            "absent" => "http://127.0.0.1:1/",
            _ => rates.Address,
        };
        Buy("a_1", "BRL|8");
        Buy("a_1", "USD|2");
        console.Open(rates: address, ratePatience: service == "slow" ? TimeSpan.FromSeconds(0.2) : null);
        Assert.Equal(["BRL 08.00 | USD 02.00", "BRL 08.00 | USD 02.00", "–", "–", "–", "–", "–"], lines.Select(console.Takings));
        Assert.True(console.Screen.Below<Button>().Single(button => button.Name == "Button").Interactable);
        if (logged is null)
            Assert.Empty(console.Log);
        else
            Assert.StartsWith(logged, Assert.Single(console.Log));
    }

    [Fact]
    public void When_the_cloud_is_lost_the_figures_stay_and_the_button_comes_back()
    {
        CameBy("a_1", "gclid=7");
        Buy("a_1", "USD|2");
        console.Open();
        console.Line.Drop();
        console.Click("DashboardTab");
        console.Click("Button");
        List<ConsoleScreenManager.UserTrafficOriginState> origins = [];
        console.Screen.UserTrafficOrigin("a_1", origins.Add);
        console.Until(() => !console.Screen.Counting);
        Assert.Equal("USD 02.00", console.Takings("PaidAndroid"));
        Assert.Equal([ConsoleScreenManager.UserTrafficOriginState.ORGANIC], origins);
        Assert.Contains($"The purchases of {Today} could not be read.", console.Log);
    }

    [Fact]
    public void A_rate_has_single_precision()
    {
        using var rates = new RateService(_ => """{"BRLUSD":{"bid":"0.1834"}}""");
        console.Open(rates: rates.Address);
        List<(bool, double)> results = [];
        console.Screen.Start(console.Screen.ConvertCurrency("BRL", "USD", 100, (success, amount) => results.Add((success, amount))));
        console.Until(() => results.Count > 0);
        Assert.Equal([(true, 18.34000051021576)], results);
    }

    /// <summary>An exchange-rate service on loopback. Where it has no reply for a pair, it stays silent.</summary>
    sealed class RateService : IDisposable
    {
        readonly TcpListener listener = new(IPAddress.Loopback, 0);
        readonly ConcurrentBag<TcpClient> callers = [];

        public RateService(Func<string, string?> reply)
        {
            listener.Start();
            new Thread(() => Serve(reply)) { IsBackground = true }.Start();
        }

        public ConcurrentQueue<string> Asked { get; } = [];
        public string Address => $"http://{listener.LocalEndpoint}/";

        public void Dispose()
        {
            listener.Dispose();
            foreach (var caller in callers)
                caller.Dispose();
        }

        void Serve(Func<string, string?> reply)
        {
            try
            {
                while (true)
                {
                    var caller = listener.AcceptTcpClient();
                    callers.Add(caller);
                    var request = new StreamReader(caller.GetStream());
                    var pair = request.ReadLine()?.Split(' ')[1].Replace("/json/last/", "") ?? "";
                    while (request.ReadLine() is { Length: > 0 }) { }
                    Asked.Enqueue(pair);
                    if (reply(pair) is { } body)
                        caller
                            .GetStream()
                            .Write(
                                Encoding.ASCII.GetBytes(
                                    $"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {body.Length}\r\n\r\n{body}"
                                )
                            );
                }
            }
            catch (Exception error) when (error is SocketException or IOException or InvalidOperationException)
            {
                // The test is over.
            }
        }
    }
}
