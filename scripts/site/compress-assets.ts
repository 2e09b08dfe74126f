import { readdirSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress } from "node:zlib";

/**
 * Lays a copy beside each script and stylesheet that is as small as it gets, under the name that hosts look for. A host
 * that compresses while somebody waits has no time for that.
 */
export async function compressAssets(site: string): Promise<void> {
  const assets = join(site, "assets");
  const texts = readdirSync(assets).filter((name) => /\.(js|css)$/.test(name));
  await Promise.all(
    texts.map(async (name) => {
      const file = join(assets, name);
      await writeFile(`${file}.br`, await promisify(brotliCompress)(await readFile(file)));
    }),
  );
}
