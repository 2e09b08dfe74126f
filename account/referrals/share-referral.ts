import { copyToClipboard } from "~/core/copy-to-clipboard";
import { say } from "~/core/say";

export const shareMessage = "I trade with Vornacle — structured signals, verified providers, full journal. Join me:";

/** True when the link is on the clipboard. */
export async function copyReferralLink(link: string): Promise<boolean> {
  const isCopied = await copyToClipboard(link);
  if (isCopied) say("success", "Referral link copied!");
  else say("error", "Couldn't copy — long-press the link to copy manually.");
  return isCopied;
}

/** Opens the device's share sheet, and copies the link where there is none. */
export async function shareReferralLink(link: string): Promise<boolean> {
  if (!("share" in navigator)) return copyReferralLink(link);
  // `share` also rejects when somebody closes the sheet, which is no failure.
  await navigator.share({ title: "Join Vornacle", text: shareMessage, url: link }).catch(() => {});
  return false;
}
