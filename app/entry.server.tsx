import { renderToReadableStream } from "react-dom/server.edge";
import { type EntryContext, ServerRouter } from "react-router";

/** Runs while the site is built only: every page is drawn once, whole. */
export default async function drawPage(request: Request, status: number, headers: Headers, context: EntryContext) {
  const body = await renderToReadableStream(<ServerRouter context={context} url={request.url} />, {
    // Everything stands where it belongs: a part that were sent after the rest would need a script to get there.
    progressiveChunkSize: Number.POSITIVE_INFINITY,
    onError(error) {
      throw error;
    },
  });
  await body.allReady;
  headers.set("content-type", "text/html");
  return new Response(body, { status, headers });
}
