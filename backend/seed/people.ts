/*
 * Builds the sample accounts in memory and lets other seed files find them by a short key; nothing
 * here writes to the database. Each entry goes through `person`, which derives id, handle and
 * address and fills the gaps with defaults. The lists are joined and indexed by id, and the
 * lookups read that index. One of the lookups already runs while the module loads, so the order of
 * the declarations matters.
 */
import { idOf } from "./sample-ids";

export type Tier = "free" | "trader" | "pro" | "elite";
export type Role = "follower" | "provider" | "moderator" | "admin";

export interface Person {
  id: string;
  name: string;
  email: string;
  handle: string;
  role: Role;
  tier: Tier;
  /** Days until the membership ends; below zero it has ended. */
  paidFor: number | null;
  /** Days since sign-up, and since the last visit. */
  joined: number;
  seen: number;
  interests: string[];
  risk: "conservative" | "moderate" | "aggressive";
  bio: string | null;
  /** Signed up, but never opened the link in the mail. */
  unconfirmed?: boolean;
}

/**
 * What an entry may override. Name and sign-up are arguments of `person`, and the handle is left
 * out because it follows from the name.
 */
type Known = Partial<Omit<Person, "name" | "handle" | "joined">>;

/**
 * The id depends only on the key, so a new name changes the handle but not the id that other rows
 * refer to. `known` is spread last and therefore wins over the defaults. For the handle, NFD
 * splits an accented letter into letter and mark, and the filter drops the mark; without that step
 * the whole letter would be lost. Apostrophes go too: "Declan O'Connell" becomes declan_oconnell.
 */
const person = (key: string, name: string, joined: number, known: Known = {}): Person => ({
  id: idOf(`user/${key}`),
  name,
  // "Zoë van Dijk" becomes zoe_van_dijk
  handle: name
    .normalize("NFD")
    .toLowerCase()
    .replace(/[^a-z ]/g, "")
    .replaceAll(" ", "_")
    .slice(0, 20),
  email: `${key}@vornacle.test`,
  role: "follower",
  tier: "free",
  paidFor: null,
  joined,
  seen: (key.length * 37) % 9,
  interests: ["forex", "crypto"],
  risk: "moderate",
  bio: null,
  ...known,
});

/** One account for each standing. */
export const standings: Person[] = [
  person("follower", "Lena Brandt", 74, {
    seen: 0.1,
    interests: ["forex", "indices"],
    risk: "conservative",
    bio: "Evenings after work, two trades a week at most.",
  }),
  person("trader", "Marcus Oyelaran", 131, {
    tier: "trader",
    paidFor: 19,
    seen: 0.05,
    interests: ["forex", "commodities"],
    bio: "Gold and majors. I write down every trade, also the embarrassing ones.",
  }),
  person("pro", "Priya Raman", 168, {
    tier: "pro",
    paidFor: 24,
    seen: 0.02,
    interests: ["crypto", "stocks", "indices"],
    risk: "aggressive",
    bio: "Portfolio of five providers, half a percent each.",
  }),
  person("elite", "Viktor Saarinen", 212, {
    tier: "elite",
    paidFor: 27,
    seen: 0.01,
    interests: ["indices", "forex", "commodities", "crypto", "stocks"],
    bio: "Former dealer. I let the terminal copy and read the journal on Sundays.",
  }),
  person("provider", "Nadia Rehn", 236, {
    role: "provider",
    tier: "pro",
    paidFor: 16,
    seen: 0.01,
    interests: ["forex"],
    bio: "London session, majors only. Flat by New York lunch.",
  }),
  person("moderator", "Jonas Ekdahl", 190, { role: "moderator", seen: 0.2, bio: "I keep the groups readable." }),
  person("admin", "Claire Devereux", 260, { role: "admin", seen: 0.1 }),
];

/** Staff hold their rights by `staff_members`; see staff.ts. */
export const staff: Person[] = [
  person("senior-admin", "Amara Osei", 255, { seen: 0.3 }),
  person("kyc-viewer", "Pedro Villalba", 120, { seen: 1 }),
  person("former-staff", "Greta Lindholm", 248, { seen: 40 }),
];

/**
 * Sets neither tier nor membership, so these accounts stay on `free`: being a provider is separate
 * from paying.
 */
const provider = (key: string, name: string, joined: number, bio: string, interests: string[]) =>
  person(key, name, joined, { role: "provider", bio, interests });

/**
 * The `person` fields in providers.ts refer to these keys. Only northline has its person
 * elsewhere, in the `provider` account among the standings.
 */
const providerPeople: Person[] = [
  provider("havlik", "Tomas Havlik", 228, "Metals from Brno. Twenty years of gold charts on paper.", ["commodities"]),
  provider("okafor", "Imani Okafor", 221, "Bitcoin and ether, a handful of trades a month.", ["crypto"]),
  provider("baek", "Jun Baek", 174, "Small coins, small stakes, no stories.", ["crypto"]),
  provider("kessler", "Ruth Kessler", 217, "Index futures since the pit. Frankfurt hours.", ["indices"]),
  provider("tallis", "Owen Tallis", 203, "I read filings before charts.", ["stocks"]),
  provider("benali", "Farid Benali", 199, "Oil and gas, inventories on Wednesdays.", ["commodities"]),
  provider("morishita", "Aiko Morishita", 185, "Yen crosses from Osaka.", ["forex"]),
  provider("lindqvist", "Sofia Lindqvist", 161, "Slow trades in the quiet pairs.", ["forex"]),
  provider("ruales", "Mateo Ruales", 148, "Ranges break. I wait for the close.", ["crypto", "indices", "commodities"]),
  provider("vosloo", "Hannah Vosloo", 139, "Grew up on a wheat farm, now I trade it.", ["commodities"]),
  provider("conti", "Dario Conti", 96, "US tech, the hour after lunch.", ["stocks", "indices"]),
  provider("adeyemi", "Tobi Adeyemi", 12, "New here. Swing trades in majors and gold.", ["forex", "commodities"]),
];

/**
 * The order counts: `regulars` keeps it, and the paywall sample picks variant, device and dates by
 * position, so a new entry in the middle shifts those after it. Of the 23 people here 19 become
 * regulars: turner, vandijk and weiss joined too recently, and petrov is left out by name.
 */
export const followers: Person[] = [
  person("abreu", "Tiago Abreu", 176, { tier: "trader", paidFor: 8, bio: "Lisbon. Forex before breakfast." }),
  person("amundsen", "Ida Amundsen", 171, { tier: "pro", paidFor: 21 }),
  person("bellweather", "Grace Bellweather", 166, { interests: ["stocks"] }),
  person("chowdhury", "Arif Chowdhury", 160, { tier: "trader", paidFor: 3 }),
  person("dlamini", "Thandi Dlamini", 152, { tier: "elite", paidFor: 12, interests: ["indices", "commodities"] }),
  person("eriksen", "Mads Eriksen", 147, { interests: ["crypto"], risk: "aggressive" }),
  person("ferrante", "Chiara Ferrante", 140, { tier: "pro", paidFor: 18 }),
  person("gallagher", "Niamh Gallagher", 133, { tier: "trader", paidFor: -6 }),
  person("haddad", "Karim Haddad", 127, { interests: ["commodities"] }),
  person("ivanova", "Mila Ivanova", 118, { tier: "trader", paidFor: 14 }),
  person("jansen", "Bram Jansen", 109, { interests: ["indices"] }),
  person("kowalski", "Piotr Kowalski", 101, { tier: "pro", paidFor: 9, interests: ["crypto", "stocks"] }),
  person("laurent", "Elodie Laurent", 93),
  person("mbeki", "Sipho Mbeki", 85, { risk: "aggressive" }),
  person("nakamura", "Ren Nakamura", 77, { tier: "trader", paidFor: 22, interests: ["forex"] }),
  person("oconnell", "Declan O'Connell", 66, { interests: ["stocks", "indices"] }),
  person("petrov", "Anton Petrov", 58, { seen: 21, bio: "Signals for everybody, ask me how." }),
  person("quiroga", "Valentina Quiroga", 45, { tier: "elite", paidFor: 25 }),
  person("rahimi", "Laleh Rahimi", 33, { risk: "conservative" }),
  person("svensson", "Oskar Svensson", 24, { tier: "trader", paidFor: 8 }),
  person("turner", "Maya Turner", 15),
  person("vandijk", "Zoë van Dijk", 6),
  person("weiss", "Emil Weiss", 1, { unconfirmed: true, seen: 1 }),
];

export const everybody = [...standings, ...staff, ...providerPeople, ...followers];

/**
 * Has to stand above `regulars`, whose filter calls `user` during loading: reading a `const`
 * before its line has run throws. Two entries with the same key would share an id, and the map
 * would silently keep the later one.
 */
const byId = new Map(everybody.map((one) => [one.id, one]));

/** A person by the name before the "@". */
export function user(key: string): string {
  const id = idOf(`user/${key}`);
  // An id can be computed for any text, so without this check a misspelt key would give an id that
  // belongs to nobody, and the mistake would surface far from its cause.
  if (!byId.has(id)) throw new Error(`The sample data has no person ${key}`);
  return id;
}

/**
 * Takes an id, not a key, and doesn't throw as `user` does: an unknown id gives an empty string.
 */
export const nameOf = (id: string) => byId.get(id)?.name ?? "";
export const emailOf = (id: string) => byId.get(id)?.email ?? "";

/** The people in good standing who have been here for a while: they follow, copy and write. */
export const regulars = followers.filter((one) => one.joined > 20 && one.id !== user("petrov"));
