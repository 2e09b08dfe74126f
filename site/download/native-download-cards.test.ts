/*
 * Checks platformOf and installHint with fixed user agents, which works without a browser because
 * both take the agent as an argument.
 */
import { expect, it } from "vitest";
import { installHint, platformOf } from "./native-download-cards";

/**
 * Names Safari but no Mac, so installHint passes over its Safari case.
 */
const chrome = "Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/140.0 Safari/537.36";
const safari = "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 Version/18.0 Safari/605.1.15";
const firefox = "Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0";

// The safari agent stands twice: touch alone turns it from desktop to ios.
it.each([
  ["Mozilla/5.0 (Linux; Android 15; Pixel 9) Chrome/140.0 Mobile", true, "android"],
  ["Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)", true, "ios"],
  [safari, true, "ios"], // an iPad that asks for the pages of computers
  [safari, false, "desktop"],
  [chrome, true, "desktop"],
])("takes %s with touch %s for %s", (agent, hasTouch, platform) => {
  expect(platformOf(agent, hasTouch)).toBe(platform);
});

it.each([
  [safari, "macOS Safari"],
  [firefox, "Firefox doesn't support installing web apps natively"],
  [chrome, "Look for the install icon in your address bar"],
])("tells %s: %s", (agent, title) => {
  expect(installHint(agent)[0]).toBe(title);
});
