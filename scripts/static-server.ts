import { readFile, stat } from "node:fs/promises";
import { createServer, type Server } from "node:http";
import { extname, join, normalize, sep } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import { log } from "../backend/server/log";
import { backendTag } from "../core/settings";

const types: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".xml": "application/xml; charset=utf-8",
  ".txt": "text/plain; charset=utf-8",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".ico": "image/x-icon",
  ".woff2": "font/woff2",
  ".zip": "application/zip",
  ".apk": "application/vnd.android.package-archive",
  // pictures without an ending, such as "/icon", whose addresses other sites know
  "": "image/png",
};
const isText = /^(text|application\/(json|xml)|image\/svg)/;

interface SiteHost {
  folder: string;
  port: number;
  /** The address of the backend, which is written into the pages. A plain host doesn't do that. */
  backendUrl?: () => string;
  /** The folders of other builds, whose scripts and styles are served as well. Their names are all different. */
  earlier?: () => string[];
  /** If this is false, "/x/" isn't answered with "/x/index.html", as in the phone shell. */
  directories?: boolean;
}

const isFile = async (path: string) => (await stat(path).catch(() => null))?.isFile() === true;

/** The file at an address, or the address with a slash if that is a folder. */
async function find(folder: string, path: string, directories: boolean): Promise<{ file?: string; moved?: string }> {
  // An encoded slash is part of a name, and no file has one in its name.
  if (/%2f/i.test(path)) return {};
  let name: string;
  try {
    name = normalize(decodeURIComponent(path));
  } catch {
    return {};
  }
  if (name.includes("\0") || name.split(sep).includes("..")) return {};
  const target = join(folder, name);
  if (!path.endsWith("/") && (await isFile(target))) return { file: target };
  if (!directories || !(await isFile(join(target, "index.html")))) return {};
  return path.endsWith("/") ? { file: join(target, "index.html") } : { moved: `${path}/` };
}

interface Content {
  headers: Record<string, string>;
  body: Buffer;
  /** Compressed forms of texts with the names of their encodings, the smallest first. */
  compressed: [encoding: string, body: Buffer][];
}

/**
 * Scripts and styles have been compressed by the build. Pages are compressed here, since the address of their backend
 * is added only now.
 */
async function compress(file: string, body: Buffer): Promise<Content["compressed"]> {
  const quickly = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };
  return [
    ["br", await readFile(`${file}.br`).catch(() => promisify(brotliCompress)(body, quickly))],
    ["gzip", await promisify(gzip)(body)],
  ];
}

async function read(file: string, backendUrl?: string): Promise<Content> {
  const type = types[extname(file)] ?? "application/octet-stream";
  const forever = file.includes(`${sep}assets${sep}`);
  let body = await readFile(file);
  if (backendUrl && extname(file) === ".html") {
    const tag = `<meta name="${backendTag}" content="${backendUrl}">`;
    body = Buffer.from(body.toString().replace("<head>", `<head>${tag}`));
  }
  return {
    headers: {
      "content-type": type,
      "cache-control": forever ? "public, max-age=31536000, immutable" : "no-cache",
      // Another site could show ours in a frame, and lead people to press its buttons unknowingly.
      "content-security-policy": "frame-ancestors 'none'",
      // The phone app has another origin, and looks here for its updates.
      ...(file.includes(`${sep}api${sep}`) && { "access-control-allow-origin": "*" }),
    },
    body,
    compressed: isText.test(type) ? await compress(file, body) : [],
  };
}

/** Serves the built site as a plain host would: real files, and `404.html` for everything else. */
export async function serveSite({
  folder,
  port,
  backendUrl,
  earlier = () => [],
  directories = true,
}: SiteHost): Promise<Server> {
  // The files of a built site don't change, so each is read and compressed only once.
  const contents = new Map<string, Promise<Content>>();
  const contentOf = (file: string): Promise<Content> => {
    const content = contents.get(file) ?? read(file, backendUrl?.());
    contents.set(file, content);
    return content;
  };
  const server = createServer(async (request, reply) => {
    const address = request.url?.replace(/^\/+/, "/") ?? "/";
    if (!URL.canParse(address, "http://localhost")) {
      reply.writeHead(400).end();
      return;
    }
    const { pathname, search } = new URL(address, "http://localhost");
    try {
      const path = pathname === "/" ? "/index.html" : pathname;
      let { file, moved } = await find(folder, path, directories);
      if (!file && path.startsWith("/assets/")) {
        const found = await Promise.all(earlier().map((other) => find(other, path, false)));
        file = found.find((one) => one.file)?.file;
      }
      if (moved) {
        reply.writeHead(301, { location: moved + search }).end();
        return;
      }
      const { headers, body, compressed } = await contentOf(file ?? join(folder, "404.html"));
      const accepted = String(request.headers["accept-encoding"]).split(/[;,\s]+/);
      const [encoding, small] = compressed.find(([name]) => accepted.includes(name)) ?? [];
      reply.writeHead(file ? 200 : 404, encoding ? { ...headers, "content-encoding": encoding } : headers);
      reply.end(small ?? body);
    } catch (error) {
      log("site", error);
      reply.writeHead(500).end();
    }
  });
  await new Promise<void>((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, "127.0.0.1", resolve);
  });
  return server;
}
