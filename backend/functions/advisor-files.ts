/**
 * Builds the source files of a small terminal program as text, keyed by file name. Only the main
 * file is filled in, with the address and key of the caller; the two helpers are the same for
 * everybody. The main file includes the helpers by name and calls their functions, so names have
 * to be changed on both sides.
 */
const copier = (
  address: string,
  key: string,
) => `// Connects this terminal to Vornacle. Keep the file to yourself: the key below is yours alone.
#property copyright "Vornacle"
#property version "1.00"

#include <Vornacle_JSON.mqh>
#include <Vornacle_HTTP.mqh>

const string VornacleAddress = "${address}";
const string VornacleKey = "${key}";

// Tells whether the terminal may reach Vornacle, which has to be allowed in its options.
int OnInit()
{
   int status = VornacleGet(VornacleAddress, VornacleKey);
   Print("{", JsonPair("account", (string)AccountInfoInteger(ACCOUNT_LOGIN)), ",", JsonPair("status", (string)status), "}");
   return status > 0 ? INIT_SUCCEEDED : INIT_FAILED;
}
`;

/**
 * Backslashes are doubled before quotes are escaped; the other way round, the backslashes added
 * for the quotes would be doubled too.
 */
const jsonHelper = String.raw`// Text as it stands in JSON.
string JsonPair(string name, string value)
{
   StringReplace(value, "\\", "\\\\");
   StringReplace(value, "\"", "\\\"");
   return "\"" + name + "\":\"" + value + "\"";
}
`;

/**
 * The raw string keeps \r\n as typed, so that the terminal's compiler turns it into a line break,
 * not this template.
 */
const httpHelper = String.raw`// Asks an address in the key's name. Gives the status of the answer, or -1 when the terminal refuses.
int VornacleGet(string address, string key)
{
   char nothing[], answer[];
   string headers;
   return WebRequest("GET", address, "Authorization: Bearer " + key + "\r\n", 5000, nothing, answer, headers);
}
`;

/** Short versions of the advisor's source files, which only try the connection. */
export const advisorFiles = (address: string, key: string): Record<string, string> => ({
  "Vornacle_Copier.mq5": copier(address, key),
  "Vornacle_JSON.mqh": jsonHelper,
  "Vornacle_HTTP.mqh": httpHelper,
});
