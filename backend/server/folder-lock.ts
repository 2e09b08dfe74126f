import { createHash } from "node:crypto";
import { linkSync, mkdirSync, readFileSync, realpathSync, rmSync, writeFileSync } from "node:fs";
import { createServer } from "node:net";
import { join } from "node:path";

/** Two processes on one folder would each lose what the other writes. */
export class FolderInUse extends Error {
  constructor(folder: string, owner: number | null) {
    super(
      `The data folder ${folder} is in use by ${owner ? `process ${owner}` : "another process"}. Stop it first, or choose another folder with DATA_DIR.`,
    );
  }
}

export function isRunning(processId: number): boolean {
  try {
    process.kill(processId, 0);
    return true;
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === "EPERM";
  }
}

/** The process that a lock file names; null when it names none. */
function ownerIn(file: string): number | null {
  try {
    return Number(readFileSync(file, "utf8")) || null;
  } catch {
    return null;
  }
}

/**
 * On Linux the lock is a socket's name, which one process at a time can hold. It is free again however that process
 * ends.
 */
async function holdName(folder: string): Promise<() => void> {
  const name = createHash("sha256").update(realpathSync(folder)).digest("hex");
  const socket = createServer((caller) => caller.destroy()).unref();
  await new Promise<void>((resolve, reject) => {
    socket.once("error", reject).listen(`\0vornacle-${name}`, resolve);
  });
  return () => socket.close();
}

/** Elsewhere the file itself is the lock. One whose process is gone is taken over. */
function holdFile(file: string): () => void {
  const owner = ownerIn(file);
  if (!owner || owner === process.pid || !isRunning(owner)) rmSync(file, { force: true });
  const own = `${file}-${process.pid}`;
  writeFileSync(own, String(process.pid));
  try {
    linkSync(own, file); // there with its content at once, or not at all
  } finally {
    rmSync(own);
  }
  return () => {};
}

/** Takes the folder for this process and gives back what frees it. */
export async function lockFolder(folder: string): Promise<() => void> {
  mkdirSync(folder, { recursive: true });
  const file = join(folder, "lock");
  try {
    const free = process.platform === "linux" ? await holdName(folder) : holdFile(file);
    writeFileSync(file, String(process.pid));
    return () => {
      rmSync(file, { force: true });
      free();
    };
  } catch (error) {
    const { code = "" } = error as NodeJS.ErrnoException;
    throw ["EADDRINUSE", "EEXIST"].includes(code) ? new FolderInUse(folder, ownerIn(file)) : error;
  }
}
