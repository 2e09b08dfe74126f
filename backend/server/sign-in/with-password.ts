import { z } from "zod";
import type { Backend } from "../backend";
import type { Sql } from "../database";
import { Refusal } from "../http";
import { visitorOf } from "../read-request";
import { Turns } from "../turns";
import { passwordMatches } from "./passwords";
import { isKnownPlace, placeOf } from "./places";
import { awaitTry } from "./slow-tries";
import type { AccountRow } from "./users";

const tooOften = () => new Refusal(429, "Request rate limit reached", "over_request_rate_limit");
const wrongPassword = () => new Refusal(400, "Invalid login credentials", "invalid_credentials");

export const credentials = z.object({ email: z.string().max(255, wrongPassword().message), password: z.string() });

/** So few are checked at once that the wrong ones of a flood are counted before the next ones are checked. */
const tries = new Turns(4);

/** Does something for whoever knows the password of an account with a confirmed address. Tries are limited. */
export async function withPassword<Result>(
  request: Request,
  backend: Backend,
  typed: z.infer<typeof credentials>,
  work: (sql: Sql, account: AccountRow) => Promise<Result>,
): Promise<Result> {
  const email = typed.email.trim().toLowerCase();
  /** Tries for one account from one place. */
  const near = backend.shared.limit("passwords near", 10, 300);
  /**
   * Tries for one account from all places where it has never signed in. After these there is one try a second, so that
   * nobody guesses more than 500 times in five minutes.
   */
  const everywhere = backend.shared.limit("passwords everywhere", 200, 300);
  /**
   * Wrong passwords for all accounts from one household, since somebody who tries a leaked list takes another account
   * each time.
   */
  const wrong = backend.shared.limit("wrong passwords", 100, 3600);
  const [household] = visitorOf(request);
  const here = placeOf(request, email);
  // First of all, so that a try which is refused here isn't counted for all places.
  if (!(await near.allows(here))) throw tooOften();
  if (!((await everywhere.allows(email)) || (await isKnownPlace(backend.db, here)))) await awaitTry(backend, email);

  const find = "select * from auth.users where email = $1";
  const [known] = await backend.db.service((sql) => sql<AccountRow>(find, [email]));
  await tries.take(async () => {
    if (!((await wrong.allows(household, 0)) || (await isKnownPlace(backend.db, here)))) throw tooOften();
    if (await passwordMatches(typed.password, known?.encrypted_password ?? null)) return;
    await wrong.allows(household);
    throw wrongPassword();
  });
  await near.forget(here);
  await everywhere.forget(email);

  return backend.db.service(async (sql) => {
    const [account] = await sql<AccountRow>(find, [email]);
    // The password may have changed while the old one was being tested.
    if (!account || account.encrypted_password !== known?.encrypted_password) throw wrongPassword();
    if (!account.email_confirmed_at) throw new Refusal(400, "Email not confirmed", "email_not_confirmed");
    return work(sql, account);
  });
}
