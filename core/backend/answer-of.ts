import { learnTime } from "~/ui/clock";

export const noAnswer = "Vornacle isn't answering right now. Check your connection and try again.";

const patience = 60_000;

/**
 * Fails after some seconds without an answer. When a connection breaks off unnoticed, the browser itself would wait for
 * minutes.
 */
export async function inTime<T>(answer: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<never>((_, fail) => {
    timer = setTimeout(fail, patience, new Error(noAnswer));
  });
  return Promise.race([answer, silence]).finally(() => clearTimeout(timer));
}

/**
 * The browser's `fetch`, which fails in one sentence meant for people. Each client package hands on something else: the
 * REST package writes an error's name in front of its message but leaves a refusal alone, and the sign-in package
 * drops what a failing server says.
 */
export const answerOf: typeof fetch = async (address, request) => {
  const isFor = (service: string) => String(address).includes(`/${service}/v1/`);
  try {
    const sentAt = Date.now();
    const sent = fetch(address, request);
    // Files have no time limit, since large ones take long, and teach no time: one from the browser's cache has an old
    // date.
    if (isFor("storage")) return await sent;
    const answer = await inTime(sent);
    learnTime(answer, sentAt);
    if (answer.status < 500 || !isFor("auth")) return answer;
  } catch (error) {
    if (request?.signal?.aborted) throw error;
    if (isFor("rest")) return Response.json({ message: noAnswer }, { status: 503 });
  }
  throw new Error(noAnswer);
};
