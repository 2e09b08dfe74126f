import { renderToReadableStream } from "react-dom/server.edge";
import { type EntryContext, ServerRouter } from "react-router";

/** Runs while the site is built only: every page is drawn once, whole. */
export default async function drawPage(request: Request, status: number, headers: Headers, context: EntryContext) {
  const body = await renderToReadableStream(<ServerRouter context={context} url={request.url} />, {
    // Keeps all parts of the page in one piece. By default large parts are sent after the rest, and a script has to put
    // them in their places.
    progressiveChunkSize: Number.POSITIVE_INFINITY,
    onError(error) {
      throw error;
    },
  });
  await body.allReady;
  headers.set("content-type", "text/html");
  return new Response(body, { status, headers });
}
