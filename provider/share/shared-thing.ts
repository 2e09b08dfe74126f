import { siteOrigin } from "~/core/settings";

/** What a shared link leads to. */
export interface SharedThing {
  type: "provider" | "signal" | "user";
  /** For a user the username or the id. */
  id: string;
  title: string;
  description?: string;
}

const kinds = {
  provider: { path: "p", word: "Provider" },
  signal: { path: "s", word: "Signal" },
  user: { path: "u", word: "Profile" },
};

export const sharedLink = ({ type, id }: SharedThing): string => `${siteOrigin}/${kinds[type].path}/${id}`;

export const sharedWord = ({ type }: SharedThing): string => kinds[type].word;

export const sharedText = ({ title, description }: SharedThing): string =>
  description ?? `Check out ${title} on Vornacle - the premium trading signals platform`;
