import { usualDemoPassword } from "../backend/server/sample-accounts";

/** Signs in a sample account, and returns its session in the form in which the pages store it. */
export async function sampleSession(
  backendUrl: string,
  account: string,
  password = usualDemoPassword,
): Promise<string> {
  const answer = await fetch(`${backendUrl}/auth/v1/token?grant_type=password`, {
    method: "POST",
    headers: { apikey: "vornacle-public-key", "content-type": "application/json" },
    body: JSON.stringify({ email: `${account}@vornacle.test`, password }),
  });
  if (!answer.ok) throw new Error(`${account}@vornacle.test can't sign in: ${await answer.text()}`);
  return answer.text();
}
