import type { Backend } from "../backend/server/backend";
import { accountsOpenTo, usualDemoPassword } from "../backend/server/sample-accounts";

/** One sample account for each kind of user. */
const samples = ["follower", "trader", "pro", "elite", "provider", "moderator", "admin"];

/** The text that the start prints on who can sign in. It names only accounts that are really open. */
export async function whoGetsIn({ db, settings }: Backend): Promise<string> {
  const { adminEmail, sampleData } = settings;
  const password = settings.demoPassword ?? usualDemoPassword;
  const open = await accountsOpenTo(db, password, samples);
  if (open.length > 0) return `Sign in as ${open.join("@, ")}@vornacle.test\n  with the password ${password}`;
  const [administrators] = await db.service((sql) => sql("select has_administrator() as exist"));
  if (administrators?.exist) {
    return sampleData ? "The sample accounts have an earlier password: DEMO_PASSWORD gives them another" : "";
  }
  return adminEmail
    ? `Sign up as ${adminEmail}, or choose a new password if you have, and open the link in the mail: you are administrator`
    : "ADMIN_EMAIL names nobody who could become the first administrator";
}
