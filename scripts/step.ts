import { spawn } from "node:child_process";
import { join } from "node:path";

const packages = join(import.meta.dirname, "../node_modules");

/** Runs a tool of an installed package, and returns whether it succeeded. Its output is shown only when it failed. */
export async function step(name: string, tool: string, args: string[]): Promise<boolean> {
  const began = Date.now();
  const run = spawn(process.execPath, [join(packages, tool), ...args], { stdio: ["ignore", "pipe", "pipe"] });
  const output: Buffer[] = [];
  run.stdout.on("data", (part) => output.push(part));
  run.stderr.on("data", (part) => output.push(part));
  const status = await new Promise((resolve) => run.once("close", resolve));
  const seconds = ((Date.now() - began) / 1000).toFixed(1);
  if (status === 0) console.log(`✓ ${name} (${seconds} s)`);
  else console.error(`✗ ${name}\n${Buffer.concat(output)}`);
  return status === 0;
}
