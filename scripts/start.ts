import { mailTrouble } from "../backend/server/mail/post-office";
import { isForOthers, isPublic, publicOrigin, settingsFrom } from "../backend/server/settings";
import { startBackendProcess, stopWith } from "./backend-process";
import { otherBuilds, prepareSite } from "./prepare-site";
import { serveSite } from "./static-server";

const sitePort = Number(process.env.SITE_PORT ?? 4400);

// The backend starts first, since it ends everything when a setting, the port, the data folder or the database can't be
// used.
console.log("Starting the backend (a few seconds the first time) …");
const { backend, people } = await startBackendProcess();
const settings = settingsFrom(process.env);
const backendUrl = `http://localhost:${settings.port}`;
const pagesBackend = settings.publicUrl ?? backendUrl;
// The content is read from this machine on a public site, whose own address may not work yet, or not from here.
const folder = await prepareSite(isForOthers(settings) ? backendUrl : pagesBackend);
stopWith(backend);
try {
  await serveSite({ folder, port: sitePort, backendUrl: () => pagesBackend, earlier: otherBuilds(folder) });
} catch (error) {
  console.error(
    `The site can't start on port ${sitePort}: ${(error as Error).message}. Choose another with SITE_PORT.`,
  );
  process.exit(1);
}

async function mails(): Promise<string> {
  if (settings.smtpUrl) {
    const trouble = await mailTrouble(settings.smtpUrl);
    return trouble ? `wait: the server of SMTP_URL takes none (${trouble})` : "go out through the server of SMTP_URL";
  }
  if (!isForOthers(settings)) return `${backendUrl}/_dev/outbox`;
  return "stay in the outbox (table auth.outbox): SMTP_URL names no server";
}

/** Lists settings that are missing on a site for others, and what that leads to. */
function missing(): string {
  const { siteOrigin, supportEmail, dataDir } = settings;
  const hasOthers = isForOthers(settings);
  const effects = {
    SITE_ORIGIN: hasOthers && !publicOrigin(process.env) && `links in mails lead to ${siteOrigin}`,
    VITE_BACKEND_URL: isPublic(settings) && `pages look for the backend at ${backendUrl}`,
    SUPPORT_EMAIL:
      hasOthers &&
      `pages lead to /contact in its place, and what people write there ${supportEmail ? `goes to ${supportEmail}` : "reaches nobody"}`,
    FILES_KEY: hasOthers && `identity papers lie unencrypted in ${dataDir}`,
  };
  const lines = Object.entries(effects).map(([name, effect]) =>
    effect && !process.env[name] ? `\n  ${name} isn't set: ${effect}` : "",
  );
  if (!Object.values(settings.wallets).some(Boolean)) lines.push("\n  No WALLET_… is set: nobody can pay for a plan");
  return lines.some(Boolean) ? `${lines.join("")}\n` : "";
}

console.log(`
  Vornacle is running.

  Site      http://localhost:${sitePort}
  Backend   ${backendUrl}
  Mails     ${await mails()}
${people && `\n  ${people}\n`}${missing()}
  Ctrl+C stops it.
`);
