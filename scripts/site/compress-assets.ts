import { readdirSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress } from "node:zlib";

/**
 * Writes a compressed copy beside each script and stylesheet, under the name that hosts look for. It is as small as
 * possible, for which a host has no time while somebody waits.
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
