export const noAnswer = "Vornacle isn't answering right now. Check your connection and try again.";

/**
 * The browser's `fetch`, which fails in one sentence meant for people. Each client package hands on something else: the
 * REST package writes an error's name in front of its message but leaves a refusal alone, and the sign-in package
 * drops what a failing server says.
 */
export const answerOf: typeof fetch = async (address, request) => {
  const isFor = (service: string) => String(address).includes(`/${service}/v1/`);
  try {
    const answer = await fetch(address, request);
    if (answer.status < 500 || !isFor("auth")) return answer;
  } catch (error) {
    if (request?.signal?.aborted) throw error;
    if (isFor("rest")) return Response.json({ message: noAnswer }, { status: 503 });
  }
  throw new Error(noAnswer);
};
