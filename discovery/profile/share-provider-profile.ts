/*
 * Passes on a provider's public address, with a title and a short text if the browser can share.
 * Otherwise it copies the address alone and says whether that worked.
 */
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { publicAddress } from "~/core/public-address";
import { say } from "~/core/say";
import type { ProviderRecord } from "../provider-record";

type Shared = Pick<ProviderRecord, "id" | "name" | "description">;

function shareTexts({ name, description }: Omit<Shared, "id">): { title: string; text: string } {
  // Spreading splits the text by code points, so the cut after 120 can't halve an emoji. A null
  // description gives "", which selects the general invitation below.
  const start = [...(description ?? "")].slice(0, 120).join("");
  return {
    title: `${name || "Provider"} · Vornacle`,
    text: start ? `${name || "Provider"} on Vornacle — ${start}` : `Check out ${name || "this provider"} on Vornacle`,
  };
}

/** Hands the profile's address to the device's share sheet or, without one, to the clipboard. */
export async function shareProviderProfile(provider: Shared): Promise<void> {
  const url = publicAddress(`/provider/${provider.id}`);
  // `share` also rejects when the user dismisses the sheet, so a rejection is swallowed and brings
  // up no message.
  if ("share" in navigator) await navigator.share({ ...shareTexts(provider), url }).catch(() => {});
  else if (await copyToClipboard(url)) say("success", "Link copied to clipboard");
  else say("error", "Couldn't copy — try again");
}
