import { countries } from "./countries";

/** Without accents and capitals: "sao" finds "São Tomé and Príncipe". */
const plain = (text: string): string => text.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase();

/** The countries whose name holds the text; those that begin with it come first. */
export function matchingCountries(text: string): string[] {
  const wanted = plain(text.trim());
  const found = countries.filter((name) => plain(name).includes(wanted));
  const begins = (name: string) => plain(name).startsWith(wanted);
  return [...found.filter(begins), ...found.filter((name) => !begins(name))];
}
