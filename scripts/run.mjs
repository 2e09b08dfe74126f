// Plain JavaScript: this runs on a fresh clone, before any package is there.
// `node scripts/run.mjs <command>` installs what is missing and then runs `scripts/<command>.ts`.
import { spawn, spawnSync } from "node:child_process";
import { readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";

const root = fileURLToPath(new URL("..", import.meta.url));
const [major, minor] = process.versions.node.split(".").map(Number);

if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Vornacle needs Node 20.19 or later; this is ${process.version}.`);
  process.exit(1);
}

const packagesIn = (lock) => JSON.parse(readFileSync(`${root}/${lock}`, "utf8")).packages;

/**
 * Whether all packages of the lock file are installed. npm writes its own list of them once an installation is
 * complete.
 */
function isInstalled() {
  try {
    const installed = packagesIn("node_modules/.package-lock.json");
    return Object.entries(packagesIn("package-lock.json")).every(
      ([path, { optional, integrity }]) => path === "" || optional || installed[path]?.integrity === integrity,
    );
  } catch {
    return false;
  }
}

if (!isInstalled()) {
  console.log("Installing packages (about a minute the first time) …");
  const npm = process.platform === "win32" ? "npm.cmd" : "npm";
  // `--include=dev`: with NODE_ENV=production, npm would leave out what builds the site.
  const { status } = spawnSync(npm, ["ci", "--include=dev", "--no-audit", "--no-fund"], {
    cwd: root,
    stdio: "inherit",
  });
  if (status !== 0) process.exit(status ?? 1);
}

const [command, ...rest] = process.argv.slice(2);
const script = spawn(process.execPath, ["--import", "tsx", `scripts/${command}.ts`, ...rest], {
  cwd: root,
  stdio: "inherit",
});
script.once("exit", (status) => process.exit(status ?? 1));
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, () => script.kill(signal));

// When npm is ended, only the shell between it and this process ends. The servers would go on, and keep their ports and
// the data folder.
const { ppid } = process;
if (process.env.npm_lifecycle_event) {
  setInterval(() => {
    if (process.ppid !== ppid) script.kill();
  }, 500);
}
