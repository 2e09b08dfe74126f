import type { Database } from "../server/database";
import { hashPassword } from "../server/sign-in/passwords";
import { addAccounts } from "./accounts";
import { fillingOf } from "./filling";
import { addCopies, addFollowing } from "./following";
import { addOpenSignals } from "./open-signals";
import { addPastSignals } from "./past-signals";
import { addProviders } from "./providers";

/** Fills a fresh database with people, signals and messages whose times lie relative to `now`. */
export async function seed(db: Database, { password, now }: { password: string; now: Date }): Promise<void> {
  const passwordHash = await hashPassword(password);
  await db.service(async (sql) => {
    const filling = fillingOf(sql, now);
    await addAccounts(filling, passwordHash);
    await addProviders(filling);
    const endPastSignals = await addPastSignals(filling);
    await addFollowing(filling);
    await addOpenSignals(filling);
    await addCopies(filling);
    await endPastSignals();
  });
}
